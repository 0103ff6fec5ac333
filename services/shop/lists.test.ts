import { expect, test } from 'vitest'
import { openServices } from '../../tests/services.ts'

test.for([
  ['1', 'up', 'price', 1],
  ['1', 'down', 'price', -1],
  ['2', '', 'sold', -1],
] as const)('order %s %s holds over the pages', async ([sortType, priceSort, field, direction]) => {
  const { ask } = openServices()
  const pages = await Promise.all(
    ['0', '1'].map((page) => ask('applet_goods_list', { uid: '1001', sortType, priceSort, page })),
  )
  const values = pages.flatMap(({ data }) => data).map((row) => Number(row[field]))
  expect(values).toHaveLength(20)
  expect(values).toEqual(values.toSorted((one, other) => direction * (one - other)))
})

test('every hot word finds a course', async () => {
  const { ask } = openServices()
  for (const name of (await ask('applet_community_hot_search')).data)
    expect((await ask('applet_knowpay_search', { name })).data.total, name).toBeGreaterThan(0)
})
