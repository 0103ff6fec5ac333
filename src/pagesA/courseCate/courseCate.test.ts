/*
 * Looks at the category page: narrowing the tree by tab, opening a topic's course list, the
 * scrolling of the left pane, and the text shown when there are no categories.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, chooseTab, miss, read, tap } from '../../../tests/user'

test('narrows the tree, widens it again, and lists the courses of a topic', async () => {
  openApp('/pagesA/courseCate/courseCate', { stored: mother })
  await chooseTab('陪伴成长')
  await miss('喂养与辅食')
  await chooseTab('全部')
  await tap('喂养与辅食')
  await arrivesAt('/pagesA/productList/productList', { id: '3', oneid: '102', name: '喂养与辅食' })
  await read('辅食添加一步一步来')
  await miss('孕期四十周手账')
})

test('a long left pane keeps six entries above the chosen one', async () => {
  // Thirty entries make the pane long enough to scroll. Choosing number 8 should bring number 2 to
  // the top, six places above it.
  const tree = Array.from({ length: 30 }, (_, id) => ({ id, name: `分类${id}` }))
  openApp('/pagesA/courseCate/courseCate', {
    replies: { applet_goods_category_list: granted(tree) },
  })
  await chooseTab('分类8')
  const pane = page.getByRole('tablist').element()
  // Without `exact` the name would match 分类20 to 分类29 as well.
  const first = page.getByRole('tab', { name: '分类2', exact: true }).element() as HTMLElement
  // Scrolling takes time and may end on a fraction of a pixel, hence the poll and the tolerance.
  await expect.poll(() => Math.abs(pane.scrollTop - first.offsetTop)).toBeLessThan(1)
})

test.for([refused('店铺休息中'), granted([])])(
  'the answer %j leaves no blank page',
  async (reply) => {
    openApp('/pagesA/courseCate/courseCate', { replies: { applet_goods_category_list: reply } })
    // A refusal shows its own message; an empty list has none and falls back to the page's text.
    await read(reply.em || '暂无相关内容哦~')
  },
)
