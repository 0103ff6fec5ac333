import { gzipSync } from 'node:zlib'
import type { Plugin, Rolldown } from 'vite'
import { fileOf, homeRoute, routeOf, signInRoute } from './screenFiles.ts'

/** Files of script and style, and their compressed kB. */
const limits = { homeFiles: 6, homeKb: 100, signInKb: 104, furtherFiles: 8 }

/** Fails a build whose screens would be slow to open on a phone's line. */
export const sizeLimits: Plugin = {
  name: 'size-limits',
  apply: 'build',
  writeBundle(_options, bundle) {
    const check = (what: string, figure: number, limit: number) => {
      if (figure > limit) this.error(`${what}: ${figure}, over the limit of ${limit}`)
      return `${what}: ${figure} of ${limit}`
    }
    const home = filesFor(bundle, [fileOf(homeRoute)])
    // The document asks for the home tab's code whichever page it opens at.
    const withHome = (file: string) => filesFor(bundle, [fileOf(homeRoute), file])
    const signIn = withHome(fileOf(signInRoute))
    const [widest] = [...routeOf]
      .map(([file, route]) => ({ route, files: withHome(file).length - home.length }))
      .sort((a, b) => b.files - a.files)

    const figures = [
      check('Files of the home tab', home.length, limits.homeFiles),
      check('kB of the home tab', kilobytes(home), limits.homeKb),
      check('kB of the sign-in page', kilobytes(signIn), limits.signInKb),
      check(`Further files of ${widest!.route}`, widest!.files, limits.furtherFiles),
    ]
    this.environment.logger.info(figures.join('\n'))
  },
}

/** The scripts and style sheets that the entry and these modules need. */
function filesFor(bundle: Rolldown.OutputBundle, modules: string[]) {
  const holds = (chunk: Rolldown.OutputChunk) =>
    modules.some((id) => chunk.facadeModuleId === id || chunk.moduleIds.includes(id))
  const needed = new Set(
    Object.values(bundle).filter((it) => it.type === 'chunk' && (it.isEntry || holds(it))),
  )
  for (const file of needed) {
    if (file.type !== 'chunk') continue
    for (const name of [...file.imports, ...file.viteMetadata!.importedCss])
      needed.add(bundle[name]!)
  }
  return [...needed]
}

function kilobytes(files: Rolldown.OutputBundle[string][]) {
  const sizes = files.map((it) => gzipSync(it.type === 'chunk' ? it.code : it.source).length)
  return Math.round(sizes.reduce((sum, size) => sum + size) / 100) / 10
}
