/*
 * Ties each route to the file of its screen, for the build and the app alike. `fileOf` and
 * `routeOf` lead from one to the other, with paths written as Vite writes its module ids. The
 * plugin answers an import of the virtual module with one loader for each file, in the order of
 * `routes`.
 */
import { fileURLToPath } from 'node:url'
import { normalizePath, type Plugin } from 'vite'
import { routes } from '../src/routes.ts'

const source = normalizePath(fileURLToPath(new URL('../src', import.meta.url)))

export const fileOf = (route: string) => `${source}${route}.vue`

export const earlyFile = `${source}/early.ts`

export const homeRoute = routes[0]!.path
export const signInRoute = '/pages/register/register'

/** The route of each screen's file. */
export const routeOf = new Map(routes.map(({ path }) => [fileOf(path), path]))

const name = 'virtual:screen-files'
/**
 * The leading null character marks an id that is no file, so that other plugins leave it alone.
 */
const id = `\0${name}`

/** Tells the app how to load the file of each route. */
export const screenFiles: Plugin = {
  name: 'screen-files',
  resolveId: (wanted) => (wanted === name ? id : undefined),
  load(wanted) {
    if (wanted !== id) return
    const loaders = [...routeOf.keys()].map((file) => `() => import(${JSON.stringify(file)})`)
    return `export default [${loaders.join(',\n')}]`
  },
}
