/** Vant's style sheet holds its icons and names a foreign host as well, which the app never asks. */
export const ownFonts = {
  postcssPlugin: 'own-fonts',
  Declaration: {
    src(declaration: { value: string }) {
      declaration.value = declaration.value.replace(/,\s*url\((https?:)?\/\/[^)]*\)[^,]*/g, '')
    },
  },
}
