/*
 * Checks the shop's lists and searches through real requests: that sorting holds across page
 * borders, and that each suggested search word leads to at least one result.
 */
import { expect, test } from 'vitest'
import { samples } from '../../src/components/mall/samples.ts'
import { openServices } from '../../tests/services.ts'

test.for([
  ['1', 'up', 'price', 1],
  ['1', 'down', 'price', -1],
  ['2', '', 'sold', -1],
] as const)('order %s %s holds over the pages', async ([sortType, priceSort, field, direction]) => {
  // The direction is 1 for rising and -1 for falling values.
  const { ask } = openServices()
  const pages = await Promise.all(
    ['0', '1'].map((page) => ask('applet_goods_list', { uid: '1001', sortType, priceSort, page })),
  )
  const values = pages.flatMap(({ data }) => data).map((row) => Number(row[field]))
  // Two full pages are required, as an empty or short list would pass the order check without
  // proving it.
  expect(values).toHaveLength(20)
  // toSorted returns a copy, so the received order is compared with a sorted one.
  expect(values).toEqual(values.toSorted((one, other) => direction * (one - other)))
})

test.for([
  ['', 'applet_knowpay_search', 'name'],
  ['', 'applet_knowpay_expert_list', 'keyword'],
  ['1', 'applet_community_shop_list', 'name'],
  ['2', 'applet_community_post_list', 'keyword'],
  ['3', 'applet_community_goods_list', 'keyword'],
] as const)('every hot word of the search %s finds something by %s', async ([type, map, field]) => {
  const { ask } = openServices()
  for (const word of (await ask('applet_community_hot_search', { type })).data) {
    const { data } = await ask(map, { type: 'all', [field]: word })
    // Some searches answer with an object holding a total, others with a bare array. The word is
    // passed as the message, to name the one that failed.
    expect(data.total ?? data.length, word).toBeGreaterThan(0)
  }
})

test('what the search of the notes suggests finds goods', async () => {
  const { post } = openServices()
  for (const search of [samples.searchHint, ...samples.searchWords])
    expect((await post('/v2/Goodindex/index', { search })).data.length, search).toBeGreaterThan(0)
})
