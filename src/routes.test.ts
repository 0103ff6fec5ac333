/*
 * Checks that the app's page list and its routes agree, and that `findRoute` resolves a target
 * against the current page as a relative address.
 */
import { expect, test } from 'vitest'
import { appConfig } from './app-config'
import { findRoute, routes } from './routes'

test('every screen has one route, and the entry page comes first', () => {
  expect(new Set(appConfig.pages).size).toBe(appConfig.pages.length)
  expect(appConfig.pages[0]).toBe(appConfig.entryPagePath)
  // Only the tab pages carry `meta`. Route paths begin with a slash that the config lacks, and
  // both sides are sorted because their order does not matter.
  expect(
    routes
      .filter(({ meta }) => meta)
      .map(({ path }) => path.slice(1))
      .sort(),
  ).toEqual(appConfig.tabBar.list.map(({ pagePath }) => pagePath).sort())
})

// A query is ignored when the route is looked up. Climbing above the root stops there, so four
// steps up still reach a page, while an unknown or empty target gives undefined.
test.for([
  ['/pages/mines/evaluate', '../register/register?backtype=2', '/pages/register/register'],
  ['/pages/babyinfo/babyinfo', './myBaby', '/pages/babyinfo/myBaby'],
  ['/pages/babyinfo/babyinfo', 'myBaby', '/pages/babyinfo/myBaby'],
  ['/pages/news/news', '../../register/register', undefined],
  ['/pages/news/news', '../../../../pages/news/news', '/pages/news/news'],
  ['/pages/news/news', '/pages/nowhere', undefined],
  ['/pages/news/news', '', undefined],
] as const)('from %s, "%s" leads to %s', ([current, target, path]) => {
  expect(findRoute(target, current)?.path).toBe(path)
})
