/*
 * Checks through the shop's own calls that prices, cart counts, stock and personal lists agree
 * wherever they show. Each test opens its own services and sends fields mostly as text, as a
 * request would. Where no goods or cart call brings about the state needed, a test changes `world`
 * directly with the catalogue's or the reviews' functions.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'
import { findItem, returnStock, takeStock } from './catalogue.ts'
import { addReview } from './reviews.ts'

/**
 * 1001 owns the sample cart and favourites. 1002 starts with neither, so the lists expected for
 * that member hold only what a test put there.
 */
const [mother, expecting] = [{ uid: '1001' }, { uid: '1002' }]
/**
 * A variant's id is the goods' id times 100 plus its place: 113662104 is the fourth variant of
 * 1136621.
 */
const pillow = { gid: '1136621', gfid: '113662104' }
const wipes = { gid: '1136617', gfid: '113661701' }

// The first buyer also asks for the wipes, to show that the sale price applies even to a card
// holder.
test.for([
  ['a card holder', mother, pillow, '雾蓝两个', '178.20'],
  ['anybody else', expecting, pillow, '雾蓝两个', '198.00'],
  ['everybody in a flash sale', mother, wipes, '5包', '29.90'],
] as const)('%s pays one price on the page and in the cart', async ([, who, item, key, price]) => {
  const { ask } = openServices()
  const detail = await ask('applet_goods_detail', { ...who, ...item })
  expect(detail.data.formatValue[key]).toMatchObject({ id: Number(item.gfid), price })
  await ask('applet_add_cart', { ...who, ...item, num: '1', add: '1' })
  // A new entry goes to the front of the cart, so it is the first row even for the member with
  // sample entries.
  expect((await ask('applet_cart_list', who)).data[0].price).toBe(price)
})

test('a goods has one price and one former price, wherever it shows', async () => {
  const { ask } = openServices()
  const { data: rows } = await ask('applet_goods_list', { goodsNum: '99' })
  for (const { id: gid, price, oriPrice, name } of rows) {
    // The answers arrive in the order asked, poster first, and `then` swaps them to fit the names
    // on the left.
    const [detail, poster] = await Promise.all(
      ['applet_goods_details_poster', 'applet_goods_detail'].map((map) => ask(map, { gid })),
    ).then(([poster, detail]) => [detail.data, poster.data])
    expect([detail.price, detail.oriPrice, Number(poster.price)], name).toEqual([
      ...[price, oriPrice, Number(price)],
    ])
  }

  const pages = await Promise.all([
    ask('applet_mall_limit_goods', { category: '0' }),
    ask('applet_bargain_activity_list', { timeStatus: '2' }),
    ask('applet_mall_group_list'),
  ])
  const promoted = pages.flatMap(({ data }) => data.goods ?? data)
  // Without this, empty answers would let the loop below pass with nothing compared.
  expect(promoted.length).toBeGreaterThan(25)
  for (const { name, gprice, price, oriPrice } of promoted) {
    const usual = rows.find((row: { name: string }) => row.name === name)
    // A goods without a former price has "0.00" in the list, which becomes 0 and gives way to its
    // usual price.
    const former = Number(usual.oriPrice) || Number(usual.price)
    expect(Number(gprice ? price : oriPrice), name).toBe(former)
  }
})

// The last two rows differ only in `add`: 1 held and 2 more make 3, over the limit of 2, while a
// plain 2 replaces the 1 and passes.
test.for([
  [{ gid: pillow.gid, num: '1' }, '商品或规格不存在'],
  [{ ...pillow, num: '-1' }, '请输入正确的商品数量'],
  [{ ...pillow, num: '17' }, '商品库存不足'],
  [{ ...wipes, num: '2', add: '1' }, '该商品每单限购2件'],
  [{ ...wipes, num: '2' }, ''],
] as const)('with one pack of wipes in the cart, %j is answered "%s"', async ([fields, em]) => {
  const { ask } = openServices()
  await ask('applet_add_cart', { ...expecting, ...wipes, num: '1' })
  expect(await ask('applet_add_cart', { ...expecting, ...fields })).toMatchObject({ em })
})

// The operator's page counts the whole cart, 2 + 1 + 1 pieces, those of another merchant included.
test.for([
  ["the operator's", '1136607', '', 4],
  ["a merchant's", '1136632', '113663201', 0],
] as const)('%s goods page counts what its cart button opens', async ([, gid, gfid, pieces]) => {
  const { ask } = openServices()
  const { esId, cartNum } = (await ask('applet_goods_detail', { ...mother, gid })).data
  expect(cartNum).toBe(pieces)
  const item = { gid, gfid, num: '1', add: '1', esId: String(esId || '') }
  expect((await ask('applet_add_cart', { ...mother, ...item })).data.cartNum).toBe(pieces + 1)
})

test("nobody deletes another's entries, and those that sell out are set apart", async () => {
  const { ask, world } = openServices()
  const listed = () => ask('applet_cart_list', { ...mother, includeEs: '1' })
  await ask('applet_cart_delete', { ...expecting, ids: '1,2,3' })
  const book = findItem(1136628, 0, world)!
  // This leaves the book nothing to sell, so its shop drops out of `data`. One piece returned
  // brings the shop back.
  takeStock(book, 157)
  expect(await listed()).toMatchObject({ data: [{ shop: { id: 0 } }], invalidData: [{ id: 1 }] })
  returnStock(book, 1)
  expect(await listed()).toMatchObject({ data: { length: 2 }, invalidData: [] })
})

test('what is collected, seen and reviewed shows in its list', async () => {
  const { ask, world } = openServices()
  const collect = () =>
    ask('applet_community_collection', { ...expecting, type: '2', id: '1136608' })
  const collection = () => ask('applet_community_my_collection', { ...expecting, type: '2' })
  await collect()
  expect((await collection()).data).toMatchObject([{ id: 1136608 }])
  await collect()
  expect((await collection()).data).toEqual([])

  // One after the other, because the order of the visits is what the list must show.
  for (const gid of ['1136608', '1136607', '1136608'])
    await ask('applet_goods_detail', { ...expecting, gid })
  const browsed = await ask('applet_goods_list', { ...expecting, browse: '1' })
  expect(browsed.data).toMatchObject([{ id: 1136608 }, { id: 1136607 }])

  const review = { gid: 1136607, star: 4, content: '好用', images: [], format: '' }
  addReview({ ...review, author: world.users[0]! }, world)
  const { data } = await ask('applet_goods_comment_list', { gid: '1136607' })
  // 1136607 leaves 15 when divided by 16, so it has 15 sample reviews, and the new one makes 16.
  expect([data.total, data.list[0]]).toMatchObject([16, { content: '好用', Desc: '满意' }])
})
