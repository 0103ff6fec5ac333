/*
 * Drives the search page in its two forms, courses by default and lecturers by the searchtype in
 * the address. A search leads to a request, to results and to an entry in the stored history, and
 * the tests check these three apart, because a lost answer or a page already left affects them
 * differently. Several tests swap the canned replies between two searches.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { expecting, granted, lateReply, mother, openApp, refused } from '../../../tests/app'
import { arrivesAt, chooseTab, miss, reachEnd, read, searchFor, tap } from '../../../tests/user'

const route = '/subpages/searchPage/searchPage'
const lecturers = `${route}?searchtype=lecturer`
const history = () => storage.get('searchHistory')

test('a hot word finds courses, counted by tab, and joins the history', async () => {
  const { sent } = openApp(route, { stored: { ...mother, searchHistory: ['绘本'] } })
  await tap('睡眠')
  await read('共查到6个相关结果')
  await miss('热门搜索')
  await chooseTab('专栏')
  await read('共查到1个相关结果')
  await miss('小月亮晚安故事')
  expect(history()).toEqual(['睡眠', '绘本'])

  // Starts with an ideographic space and ends with a plain one; both must be gone from the
  // request. The word is in the history already and is neither added twice nor moved.
  await searchFor('\u3000绘本 ')
  await miss('宝宝睡整觉之前')
  expect(sent('applet_knowpay_search')).toMatchObject([{ name: '睡眠' }, { name: '绘本' }])
  expect(history()).toEqual(['睡眠', '绘本'])
})

test.for([route, lecturers])('blanks are not searched on %s', async (route) => {
  const { requests } = openApp(route)
  await read('热门搜索')
  await searchFor('  ')
  await read('搜索内容不能为空')
  await read('热门搜索')
  // The page may ask for its hot words or its first lecturers; what must not go out is a request
  // with a name or a filled keyword.
  expect(requests.filter(({ fields }) => 'name' in fields || fields.keyword)).toEqual([])
  expect(history()).toBe('')
})

test('a lost search keeps the results, a refused one takes them away', async () => {
  // Kept by reference and changed below, so that later searches get other answers than the first.
  const replies: Record<string, unknown> = {}
  openApp(route, { replies })
  await tap('睡眠')
  await read('小月亮晚安故事')
  replies.applet_knowpay_search = null
  await searchFor('辅食')
  // The old results are on the page before and after, so reading them proves nothing until the
  // history shows that the search has run.
  await expect.poll(history).toEqual(['辅食', '睡眠'])
  await read('小月亮晚安故事')
  replies.applet_knowpay_search = refused('出错了')
  await searchFor('辅食')
  await read('您搜索的内容还没有上线')
})

test('a search joins the history also when the page is left before its answer', async () => {
  const { reply, arrive } = lateReply()
  openApp(route, { replies: { applet_knowpay_search: reply } })
  await tap('睡眠')
  await tap('取消')
  // The page must be gone before the answer is let through, or the test would not cover leaving
  // early.
  await expect.element(page.getByRole('searchbox')).not.toBeInTheDocument()
  arrive()
  await expect.poll(history).toEqual(['睡眠'])
})

test('a new search shows its results from the top', async () => {
  openApp(route)
  await tap('睡眠')
  await read('共查到6个相关结果')
  const scroller = currentPage.value!.scroller!
  // Scrolled down first, since a scroller that never moved would pass the check as well.
  scroller.scrollTop = 200
  await searchFor('睡眠')
  expect(scroller.scrollTop).toBe(0)
})

test('a hot word that comes as a number is searched as a text', async () => {
  // The shop may send 42 as a number; the request must carry the text '42'.
  const { sent } = openApp(route, { replies: { applet_community_hot_search: granted([42]) } })
  await tap('42')
  await expect.poll(() => sent('applet_knowpay_search')).toMatchObject([{ name: '42' }])
})

test('history is deleted only after a confirmation', async () => {
  openApp(route, { stored: { searchHistory: ['一', '二', '三'] } })
  await tap('清空历史搜索')
  await read('确定清空历史搜索吗？')
  // The search page has a 取消 of its own, so the last one is that of the dialog.
  await page.getByRole('button', { name: '取消' }).last().click()
  await tap('删除 二')
  await read('确定删除该条搜索记录吗？')
  await tap('确定')
  await expect.poll(history).toEqual(['一', '三'])
  await tap('清空历史搜索')
  await tap('确定')
  // The heading goes with the last entry, and an empty list is what stays stored.
  await miss('历史搜索')
  expect(history()).toEqual([])
})

test('finds a lecturer, who is followed without leaving the page', async () => {
  const { sent } = openApp(lecturers, { stored: expecting })
  await read('周以宁')
  await searchFor('沈若禾')
  await miss('周以宁')
  expect(history()).toEqual(['沈若禾'])
  await tap('关注')
  await tap('取消关注')
  // Exact, because 取消关注 contains 关注 and would match too.
  await expect.element(page.getByRole('button', { name: '关注', exact: true })).toBeVisible()
  // Following and unfollowing send the same request with the same id.
  expect(sent('applet_knowpay_follow_expert')).toMatchObject([{ id: '1' }, { id: '1' }])
  await tap('沈若禾')
  await arrivesAt('/subpages0/lecturerDetail/lecturerDetail', { id: '1' })
})

test('a page of lecturers that failed is asked for again, and a refused one ends the list', async () => {
  const map = 'applet_knowpay_expert_list'
  const ten = Array.from({ length: 10 }, (_, id) => ({ id, name: `讲师${id}` }))
  const replies: Record<string, unknown> = { [map]: granted(ten) }
  const { sent } = openApp(lecturers, { replies })
  await read('讲师9')
  // The first answer is a failure, after which the same page is due again; the second is a
  // refusal, which closes the list.
  for (const reply of [{ ec: 500, em: '繁忙' }, refused('没有了')]) {
    replies[map] = reply
    await reachEnd()
  }
  await read('没有更多数据啦~')
  // Page 1 is asked for twice: the failure did not move the count on to 2.
  expect(sent(map).map((fields) => fields.page)).toEqual(['0', '1', '1'])
})
