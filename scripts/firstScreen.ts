import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

const limit = 130_000

/** Fails a build whose first screen needs more compressed script than that. */
export const firstScreenLimit: Plugin = {
  name: 'first-screen-limit',
  generateBundle(_options, bundle) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
    const needed = new Set(
      chunks.filter(
        (chunk) => chunk.isEntry || chunk.facadeModuleId?.endsWith('/page/inoculations.vue'),
      ),
    )
    // A set also visits what is added on the way.
    for (const { imports } of needed)
      chunks.filter(({ fileName }) => imports.includes(fileName)).forEach((it) => needed.add(it))
    const size = [...needed].reduce((sum, { code }) => sum + gzipSync(code).length, 0)
    if (size > limit) this.error(`The first screen loads ${size} bytes of script, over ${limit}`)
  },
}
