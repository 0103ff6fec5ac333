import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import { granted, lateReply, mother, openApp, refused } from '../../../../../tests/app'
import {
  arrivesAt,
  chooseTab,
  miss,
  open,
  pullDown,
  reachEnd,
  read,
  searchFor,
  tap,
} from '../../../../../tests/user'

const map = 'applet_knowpay_goods_list'
const route = '/pagesA/productList/productList'

test('keeps the keyword over a change of kind and filter', async () => {
  const { sent } = openApp(route, { stored: mother })
  await read('孕期四十周手账')
  await searchFor('睡眠')
  await chooseTab('音频')
  await tap('筛选')
  await tap('免费')
  await read('大自然的声音')
  await miss('小月亮晚安故事')
  expect(sent(map).at(-1)).toMatchObject({
    knowType: '2',
    category: '',
    type: '1',
    sourcetype: '',
    page: '0',
    keyword: '睡眠',
  })
  await open('大自然的声音')
  await arrivesAt('/pagesA/audioDetail/audioDetail')
})

test('a late answer for the former kind is dropped', async () => {
  const { reply, arrive } = lateReply()
  const replies = {
    [map]: ({ knowType }: Record<string, string>) => (knowType === '1' ? reply() : undefined),
  }
  openApp(route, { replies })
  await chooseTab('视频')
  await read('亲子手指操')
  arrive(granted([{ id: 1, name: '迟到的专栏' }]))
  await reachEnd()
  await read('没有更多数据啦~')
  await miss('迟到的专栏')
})

test.for([
  [granted({ type: [{ name: '听课', type: 2 }] }), '2'],
  [granted({ type: [] }), '1'],
  [refused('没有配置'), '1'],
  [null, '1'],
] as const)('after the kinds %j it lists kind %s', async ([kinds, knowType]) => {
  const { sent } = openApp(route, { replies: { applet_knowpay_cfg: kinds } })
  await expect.poll(() => sent(map)).toMatchObject([{ knowType }])
})

test('a link fixes the kind and the title; a share leads to the twin', async () => {
  const { sent } = openApp(`${route}?type=2&name=好课&sourcetype=hot`)
  await read('小月亮晚安故事')
  await miss('筛选')
  await expect.element(page.getByRole('heading', { name: '好课' })).toBeVisible()
  await pullDown()
  expect(sent(map)[1]).toMatchObject({ knowType: '2', sourcetype: 'hot' })
  expect(sent('applet_knowpay_category')).toHaveLength(2)
  expect(sent('applet_knowpay_cfg')).toHaveLength(1)
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toMatchObject([
    { path: '/pagesA/productListTab/productListTab' },
  ])
})
