import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { normalizePath, type Plugin } from 'vite'

const embeddedFont = /src:url\(data:font\/woff2;[^,]*,([^)]*)\)[^}]*/

let folder = ''

/**
 * Vant's style sheet holds its icon font, which would hold up the first paint, and names a foreign
 * host as well. The font becomes a file of the app's own.
 */
export const iconFont: Plugin = {
  name: 'icon-font',
  enforce: 'pre',
  configResolved({ cacheDir }) {
    folder = cacheDir
  },
  transform(code, id) {
    const [source, font] = (/\/vant\/.*\.css/.test(id) && code.match(embeddedFont)) || []
    if (!source || !font) return
    const file = join(folder, 'icons.woff2')
    mkdirSync(folder, { recursive: true })
    writeFileSync(file, font, 'base64')
    return { code: code.replace(source, `src:url("${normalizePath(file)}")`), map: null }
  },
}
