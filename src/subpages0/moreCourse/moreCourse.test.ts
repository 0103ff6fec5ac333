/*
 * Checks a course list whose request is carried by the link itself, as JSON in `requestparams`.
 * The tests share `address`, a valid link, or build a faulty one from `route`, and then look at
 * the fields that were really sent: a usable request is repeated page by page, an unusable one is
 * never made.
 */
import { expect, test } from 'vitest'
import { withQuery } from '@/host/page'
import { mother, openApp, refused } from '../../../tests/app'
import { isOn, miss, open, reachEnd, read } from '../../../tests/user'

const route = '/subpages0/moreCourse/moreCourse'
const map = 'applet_knowpay_index_goods_list'
const request = { map, goodsNum: 10, knowType: 2, goodsShop: '50%' }
/**
 * `&` and `%` have a meaning of their own in an address, so title and `goodsShop` arrive whole
 * only if encoding and decoding match.
 */
const address = withQuery(route, { title: '听&学', requestparams: JSON.stringify(request) })

test("lists a block's courses page by page", async () => {
  const { sent } = openApp(address, { stored: mother })
  await read('听&学')
  await read('小月亮晚安故事')
  await miss('没有更多数据啦~')
  await reachEnd()
  await read('没有更多数据啦~')
  const fields = { goodsNum: '10', knowType: '2', goodsShop: '50%' }
  expect(sent(map)).toMatchObject([
    { ...fields, page: '0' },
    { ...fields, page: '1' },
  ])
  await open('孕期轻音乐时光 免费')
  await isOn('/pagesA/audioDetail/audioDetail')
})

test('a refused first page is an empty list', async () => {
  openApp(address, { replies: { [map]: refused('不行') } })
  await read('暂时还没有更新内容')
  await miss('不行')
})

// In turn: no request, broken JSON, JSON without an object, a `map` that is no string, an
// operation that is no list, and an unknown name.
test.for([
  undefined,
  '{',
  'null',
  '{"map":["applet_goods_list"]}',
  '{"map":"applet_order_delete","tid":1}',
  '{"map":"applet_unknown_list"}',
])('a link with the request %s asks for nothing', async (requestparams) => {
  const { requests } = openApp(withQuery(route, { requestparams }), { stored: mother })
  await read('暂时还没有更新内容')
  await read('讲师列表')
  expect(requests.filter(({ fields }) => 'page' in fields)).toEqual([])
})

test('a stranger’s link can name neither a second operation nor another member', async () => {
  const stray = {
    ' map': 'applet_three_apply_tx_new',
    'map[]': 'x',
    UID: 1002,
    token: 'x',
    suid: 9,
  }
  const requestparams = JSON.stringify({ ...request, ...stray, money: 50 })
  const { requests } = openApp(withQuery(route, { requestparams }), { stored: mother })
  await read('小月亮晚安故事')
  const { fields } = requests.find(({ fields }) => 'page' in fields)!
  expect(fields).toMatchObject({ map, money: '50', uid: mother.uid, suid: 'pomelune' })
  // `suid` has to stay the last key of `stray`: the slice leaves it out because that field is
  // sent, though with the shop's value instead of 9. `money` shows that other fields pass.
  for (const name of Object.keys(stray).slice(0, -1)) expect(fields).not.toHaveProperty([name])
})
