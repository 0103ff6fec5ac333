import type { HtmlTagDescriptor, Plugin } from 'vite'

const soonNeeded = ['index', 'home', 'forms', 'basics', 'shop-tabs', 'shop-details']
const styleSheet = /\s*<link rel="stylesheet"[^>]*>/

/**
 * Lets the document ask at once for all that the home tab needs, and show the start screen without
 * waiting for any of it.
 */
export const headStart: Plugin = {
  name: 'head-start',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      // Chromium then compiles the file beside its download, not each function at its first call.
      for (const file of Object.values(bundle))
        if (file.type === 'chunk' && soonNeeded.includes(file.name))
          file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
    },
  },
  transformIndexHtml(html, { bundle = {}, chunk: entry }) {
    const files = Object.values(bundle)
    const home = files.filter((file) => file.type === 'chunk').find(({ name }) => name === 'home')!
    const scripts = [home.fileName, ...home.imports].filter((name) => name !== entry?.fileName)
    const fonts = files.map(({ fileName }) => fileName).filter((name) => name.endsWith('.woff2'))
    const [link = ''] = html.match(styleSheet) ?? []
    return {
      // From the body, the sheet holds up the script but not the start screen above it.
      html: html.replace(link, '').replace('</body>', `${link}\n  </body>`),
      tags: [
        ...scripts.map((name) => early(name, { rel: 'modulepreload' })),
        ...fonts.map((name) => early(name, { rel: 'preload', as: 'font', fetchpriority: 'low' })),
      ],
    }
  },
}

function early(file: string, attrs: Record<string, string>): HtmlTagDescriptor {
  return {
    tag: 'link',
    attrs: { ...attrs, crossorigin: true, href: `./${file}` },
    injectTo: 'head',
  }
}
