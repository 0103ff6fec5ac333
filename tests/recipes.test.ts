/*
 * Tests the recipe lists and the recipe page. Tests on the local shop check that likes, shares and
 * the cart stay in step between a list and the page above it. Those that use `openRecipe` replace
 * the recipe's details, to reach edge cases such as a full like counter or a video without goods.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from './app'
import { arrivesAt, chooseTab, goBack, miss, open, pullDown, reachEnd, read, tap } from './user'

const menus = '/subpages0/finefood/finefood'
const detail = '/subpages0/finefoodDetail/finefoodDetail'

const inRow = (name: string, button: string) =>
  page.getByRole('article', { name }).getByRole('button', { name: button })

const openRecipe = (recipe: object, query = '') =>
  openApp(`${detail}?id=1${query}`, {
    stored: mother,
    replies: { applet_sequence_menu_detail: granted({ title: '蒸蛋', ...recipe }) },
  })

test('a recipe is liked, and what it needs goes into the cart', { timeout: 60_000 }, async () => {
  const { sent, world } = openApp(menus, { stored: mother })
  await inRow('南瓜小米粥', '点赞 326').click()
  await read('点赞成功')
  await tap('南瓜小米粥')
  await tap('商品(2)')
  await tap('把辅食碗勺套装加入购物车')
  await read('规格商品请到详情加入购物车')
  await tap('把硅胶辅食冷冻格加入购物车')
  await read('已加入购物车')
  // One request only: the bowl set comes in variants, so its tap ends in a hint and sends nothing.
  expect(sent('applet_add_cart')).toMatchObject([
    { gid: '1136607', num: '1', add: '1', checkStock: '1' },
  ])
  goBack()
  await tap('5 购物车')
  await arrivesAt('/subpages0/mycart/mycart')
  const video = document.querySelector('video')!
  // Rewound because a film that reaches its end is paused too, which would spoil the check after
  // the return.
  video.currentTime = 0
  expect(video.paused).toBe(true)
  // With the cart emptied behind the page's back, the button must lose its number, "5 购物车"
  // becoming "购物车".
  world.shop.cartEntries = []
  goBack()
  await expect.element(page.getByRole('button', { name: '购物车', exact: true })).toBeVisible()
  await expect.poll(() => video.paused).toBe(false)

  await tap('点赞 327')
  await read('已取消点赞')
  await tap('返回')
  await expect.element(inRow('南瓜小米粥', '点赞 326')).toHaveAttribute('aria-pressed', 'false')
})

test('a pull keeps the chosen category, and the rows when the index is refused', async () => {
  // Starts empty, so the shop answers; the refusal is put in between the two pulls.
  const replies: Record<string, unknown> = {}
  const { sent } = openApp('/pagesA/finefoodTab/finefoodTab', { replies })
  await read('胡萝卜泥')
  await reachEnd()
  await read('没有更多啦~')
  await chooseTab('孕产营养')
  await pullDown()
  replies.applet_sequence_menu_index = refused('菜谱已下线')
  await pullDown()
  await read('玉米排骨汤')
  await miss('孕产营养')
  const asked = sent('applet_sequence_menu_list').map(({ category, page }) => `${category}/${page}`)
  // In order: the first page, the one after it at the end of the list, the chosen category, and
  // the first pull. The second pull stops at the refused index and asks for no rows, so the old
  // ones stay.
  expect(asked).toEqual(['1/0', '1/1', '3/0', '3/0'])
})

test('a row shares its own recipe, which counts once it has earned points', async () => {
  const { sent } = openApp(menus, { stored: mother })
  await inRow('胡萝卜泥', '分享 55').click()
  await expect.element(page.getByRole('dialog').getByText('胡萝卜泥')).toBeVisible()
  await tap('发送')
  await expect.element(inRow('胡萝卜泥', '分享 56')).toBeVisible()
  expect(sent('applet_share_get_point')).toMatchObject([{ type: 'menu', id: '2' }])
})

test('a share from the recipe’s page counts in the list under it too', async () => {
  openApp(menus, { stored: mother })
  await tap('胡萝卜泥')
  await read('胡萝卜半根')
  await tap('分享 55')
  await tap('发送')
  await tap('返回')
  await expect.element(inRow('胡萝卜泥', '分享 56')).toBeVisible()
})

// The count stops at 9999: 9998 goes up by one, 9999 stays, and taking a like back from 9999 does
// not lower it either.
test.for([
  [9998, 0, 9999],
  [9999, 0, 9999],
  [9999, 1, 9999],
])('a like count of %i, liked %i, becomes %i', async ([likeNum, isLike, after]) => {
  openRecipe({ type: '1', likeNum: String(likeNum), isLike })
  await open('点赞')
  await expect
    .element(page.getByRole('button', { name: `点赞 ${after}` }))
    .toHaveAttribute('aria-pressed', String(!isLike))
})

test.for([
  [2, '/pagesA/audioDetail/audioDetail'],
  [0, '/subpages0/goodDetail/goodDetail'],
] as const)('a shared article opens its linked item of kind %i', async ([knowpayType, route]) => {
  const item = { id: 1136605, knowpayType, name: '绘本', price: 9, oldprice: 12, stock: '0' }
  openRecipe({ type: 1, goods: [item] }, '&from=share')
  await read('已售罄')
  await read('￥12')
  // Opened from a share, the recipe has no list beneath it, so it offers no way back.
  expect(page.getByRole('button', { name: '返回' }).elements()).toEqual([])
  await tap('绘本')
  await arrivesAt(route, { id: '1136605', from: 'menu' })
})

test('a video’s card makes way for its controls, and offers no sheet without goods', async () => {
  openRecipe({ type: 2, goodsNum: 0 })
  await expect.element(page.getByRole('button', { name: '商品(0)' })).toBeDisabled()
  // While the introduction is open the film has no controls; folding it away brings them.
  expect(document.querySelector('video')!.controls).toBe(false)
  await tap('收起介绍')
  expect(document.querySelector('video')!.controls).toBe(true)
})
