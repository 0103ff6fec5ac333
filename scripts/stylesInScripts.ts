import type { Plugin } from 'vite'

/**
 * Lets each file that loads later bring its styles in itself. That halves the requests, and styles
 * take effect in the order in which their modules run, as they do in development and in the tests.
 */
export const stylesInScripts: Plugin = {
  name: 'styles-in-scripts',
  apply: 'build',
  enforce: 'post',
  generateBundle(_options, bundle) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
    const atStart = chunks.flatMap((it) => (it.isEntry ? [it.fileName, ...it.imports] : []))
    const moved = new Set<string>()
    for (const chunk of chunks.filter(({ fileName }) => !atStart.includes(fileName))) {
      const sheets = chunk.viteMetadata!.importedCss
      for (const name of sheets) {
        const sheet = bundle[name]
        if (sheet?.type !== 'asset') continue
        chunk.code += `\n${addingStyle(Buffer.from(sheet.source).toString())}`
        moved.add(name)
      }
      sheets.clear()
    }
    moved.forEach((name) => delete bundle[name])
  },
}

function addingStyle(css: string) {
  // A picture's address is relative to the sheet, which lay beside the script.
  const text = JSON.stringify(css.trim()).replace(
    /url\((\.\.?\/[^)]+)\)/g,
    (_match, path) => `url("+new URL("${path}",import.meta.url)+")`,
  )
  // In the body, to come after the entry's own sheet.
  return `;document.body.appendChild(document.createElement("style")).textContent=${text};`
}
