/*
 * Checks the configured pages through the same requests that the app makes: their kinds of block,
 * the rows behind them and the links in them.
 */
import { expect, test } from 'vitest'
import { findRoute } from '../../../src/routes.ts'
import { openServices } from '../../../tests/services.ts'
import { hostedIds } from './places.ts'

const uid = '1001'
const tabs = ['5964', '5965']
const everyPage = [...tabs, ...Object.values(hostedIds), '']

/**
 * Opens fresh services unless given some, and joins the blocks of all the pages asked for into one
 * list.
 */
async function blocksOf(tplIds: string[], { ask } = openServices()) {
  const pages = await Promise.all(tplIds.map((tplId) => ask('applet_custom_tpl_base', { tplId })))
  return pages.flatMap(({ data }) => data.templateData)
}

test('the two tabs show all 24 kinds of block', async () => {
  // Nine kinds are found only on the course page, nine only on the mall page and six on both: 9 +
  // 9 + 6 = 24.
  expect(new Set((await blocksOf(tabs)).map(({ type }) => type)).size).toBe(24)
})

test('every block finds rows at its source', async () => {
  const { ask } = openServices()
  for (const { requestDataCfg: source } of await blocksOf(everyPage)) {
    if (!source) continue
    // Reads the query back into fields, so the numbers arrive as text.
    const fields = Object.fromEntries(new URLSearchParams(source.params))
    const { data } = await ask(source.api, { ...fields, uid })
    expect(data?.length, JSON.stringify(source)).toBeGreaterThan(0)
  }
})

test('every link leads to a page that can be opened', async () => {
  const home = await openServices().ask('applet_knowpay_index', { uid })
  const text = JSON.stringify([home, await blocksOf(everyPage)])
  // Takes each JSON string that starts with a slash.
  const links = text.match(/(?<=")\/[^"]+/g)!
  // A link passes if it has a route and that route has no `meta`.
  expect(links.filter((link) => !findRoute(link) || findRoute(link)?.meta)).toEqual([])
})

test('a link that signs in shows on the home', async () => {
  // Both requests need the same services, or the sign-in would be lost.
  const { ask } = openServices()
  await ask('applet_sign_get_point', { uid })
  expect((await ask('applet_knowpay_index', { uid })).data.hadAttendance).toBe(1)
})
