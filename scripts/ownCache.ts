import { rmSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'

/**
 * Vite empties its cache whenever it optimises the dependencies anew, under the feet of every other
 * server or test run in the same folder. So each process has a cache of its own.
 */
export const ownCache: Plugin = {
  name: 'own-cache',
  config: {
    order: 'pre',
    handler({ root = '.', cacheDir: given }) {
      if (given) return
      const cacheDir = resolve(root, `node_modules/.vite/${process.pid}`)
      process.once('exit', () => rmSync(cacheDir, { recursive: true, force: true }))
      return { cacheDir }
    },
  },
}
