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
    const chunks = files.filter((file) => file.type === 'chunk')
    const [early, home] = ['early', 'home'].map((name) => chunks.find((it) => it.name === name)!)
    const scripts = [home!.fileName, ...home!.imports].filter(
      (name) => name !== entry?.fileName && !entry?.imports.includes(name),
    )
    const fonts = files.map(({ fileName }) => fileName).filter((name) => name.endsWith('.woff2'))
    const [link = ''] = html.match(styleSheet) ?? []
    return {
      // From the body, the sheet holds up the script but not the start screen above it.
      html: html.replace(link, '').replace('</body>', `${link}\n  </body>`),
      tags: [
        atOnce(early!.fileName),
        ...scripts.map((name) => preload(name, { rel: 'modulepreload' })),
        ...fonts.map((name) => preload(name, { rel: 'preload', as: 'font', fetchpriority: 'low' })),
      ],
    }
  },
}

/** Runs as soon as it has come, without waiting for the entry. */
function atOnce(file: string): HtmlTagDescriptor {
  return {
    tag: 'script',
    attrs: {
      type: 'module',
      async: true,
      fetchpriority: 'high',
      crossorigin: true,
      src: `./${file}`,
    },
    injectTo: 'head',
  }
}

function preload(file: string, attrs: Record<string, string>): HtmlTagDescriptor {
  return {
    tag: 'link',
    attrs: { ...attrs, crossorigin: true, href: `./${file}` },
    injectTo: 'head',
  }
}
