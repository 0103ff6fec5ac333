import type { Plugin, Rolldown } from 'vite'
import { commonScreens } from '../src/commonScreens.ts'
import { earlyFile, fileOf, homeRoute, routeOf, signInRoute } from './screenFiles.ts'

type Graph = Pick<Rolldown.PluginContext, 'getModuleIds' | 'getModuleInfo'>

/**
 * Cuts the app into files by who needs a module. The first rule that fits holds:
 *
 * 1. What the start needs is in `early` or the entry, and what the home tab needs in `home`.
 * 2. What one screen or sheet alone needs is in its own file, and so is what is loaded on demand.
 * 3. What the sign-in page needs is in `forms`. What one of the `commonScreens` needs is in the file
 *    of its step if only the shop uses it, else in `basics`.
 * 4. The rest is in the narrowest of: its users' subject, their half of the app, `shared`.
 *
 * So a screen needs at most four files by rule 3, three by rule 4 and its own, however many screens
 * there are. And no files import each other, so code and styles run in the order of their imports.
 */
export function chunks(): Plugin {
  let chunkOf = new Map<string, string>()
  const name = (id: string) => chunkOf.get(id) ?? null
  return {
    name: 'chunks',
    apply: 'build',
    config: () => ({
      build: {
        // The entry names every screen's file: short names, and each only once, keep it light.
        modulePreload: {
          polyfill: false,
          resolveDependencies: (file, needed) => needed.filter((other) => other !== file),
        },
        rolldownOptions: {
          preserveEntrySignatures: false,
          output: {
            chunkFileNames: ({ facadeModuleId }) =>
              routeOf.has(facadeModuleId ?? '') ? 'assets/[hash].js' : 'assets/[name]-[hash].js',
            codeSplitting: {
              groups: [{ name, debugName: 'chunks', includeDependenciesRecursively: false }],
            },
          },
        },
      },
    }),
    buildEnd(error) {
      if (!error) chunkOf = planChunks(this)
    },
  }
}

function planChunks(graph: Graph) {
  const modules = [...graph.getModuleIds()].map((id) => graph.getModuleInfo(id)!)
  const entries = modules.filter(({ isEntry }) => isEntry).map(({ id }) => id)
  const lazy = new Set(modules.flatMap(({ dynamicallyImportedIds }) => dynamicallyImportedIds))
  const needs = new Map([...lazy].map((id) => [id, neededBy(graph, [id])]))
  const usersOf = (id: string) => [...lazy].filter((user) => needs.get(user)!.has(id))

  const plan = new Map<string, string>()
  const place = (ids: Iterable<string>, chunk: string) => {
    for (const id of ids) if (!plan.has(id)) plan.set(id, chunk)
  }
  place(neededBy(graph, [earlyFile]), 'early')
  place(['\0rolldown/runtime.js', ...neededBy(graph, entries)], 'app')
  place(neededBy(graph, [fileOf(homeRoute)]), 'home')

  const isOnDemand = (id: string) => lazy.has(id) && !routeOf.has(id)
  const isShared = (id: string) => !isOnDemand(id) && usersOf(id).length > 1
  const shared = new Set(modules.map(({ id }) => id).filter(isShared))
  const sharedBy = (screens: string[]) =>
    [...neededBy(graph, screens.map(fileOf))].filter((id) => shared.has(id))
  const isShopOnly = (id: string) => usersOf(id).every(isShopScreen)
  place(sharedBy([signInRoute]), 'forms')
  for (const [step, screens] of Object.entries(commonScreens))
    for (const id of sharedBy(screens)) place([id], isShopOnly(id) ? `shop-${step}` : 'basics')

  const rest = [...shared].filter((id) => !plan.has(id))
  const restOf = (user: string) => rest.filter((id) => needs.get(user)!.has(id))
  const rooms = new Map([...lazy].map((user) => [user, roomsOf(user, restOf(user))]))
  for (const id of rest) {
    const [first = [], ...others] = usersOf(id).map((user) => rooms.get(user)!)
    place([id], first.find((room) => others.every((its) => its.includes(room))) ?? 'shared')
  }
  return plan
}

function isShopScreen(file: string) {
  return /^\/(pagesA|subpages0?|components\/ksvcom)\//.test(routeOf.get(file) ?? '')
}

/** A screen's subject and its half. A shop screen's path names no subject: its components do. */
function roomsOf(file: string, modules: string[]) {
  const route = routeOf.get(file)
  if (!route) return ['sheets']
  if (!isShopScreen(file)) return [`parenting-${route.split('/')[2]}`, 'parenting']
  const subjects = modules.flatMap((id) => id.match(/\/ksvcom\/(?!common\/)(\w+)\//)?.[1] ?? [])
  const count = (subject: string) => subjects.filter((other) => other === subject).length
  const [subject = 'other'] = subjects.toSorted((a, b) => count(b) - count(a))
  return [`shop-${subject}`, 'shop']
}

/** These modules and all that they import, directly or not. */
function neededBy(graph: Graph, ids: string[]) {
  const needed = new Set(ids)
  // A set also visits what is added on the way.
  for (const id of needed) importsOf(graph, id).forEach((imported) => needed.add(imported))
  return needed
}

/** Vant's index imports every control. Which ones a module uses shows in the styles that it imports. */
function importsOf(graph: Graph, id: string) {
  return (graph.getModuleInfo(id)?.importedIds ?? [])
    .filter((imported) => !imported.endsWith('/vant/es/index.mjs'))
    .flatMap((imported) => [
      imported,
      imported.replace(/(\/vant\/es\/[\w-]+)\/style\/index/, '$1/index'),
    ])
}
