/*
 * Opens the detail pages in a browser and uses them as a member or a visitor would, finding
 * controls by their words. The `stored` values make the user a signed-in one, and without them the
 * page has a visitor. What a tap achieved is judged by the words that appear, by the fields that
 * `sent` lists for a path, or by the state of `world`. Where an answer has to go wrong, `replies`
 * sets one for a single path, and null there means that none comes.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '@/host/storage'
import { expecting, mother, openApp } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { arrivesAt, isOn, miss, open, reachEnd, read, tap, typeAt } from '../../../tests/user'

const film = (id: number) => `/pages/detail/video?videoId=${id}`

test('a like is withdrawn by the next tap, and left for the feeds', async () => {
  const { sent } = openApp(film(202), { stored: expecting })
  await open('点赞')
  await read('点赞成功')
  await open('点赞')
  await read('取消点赞')
  expect(sent('/index/media_like').map(({ type }) => type)).toEqual(['1', '2'])
  // The note for the feeds keeps the id as the text from the address, '202', but the new state as
  // the number 2, although the request sends '2'.
  expect(['indexId', 'types1'].map(storage.get)).toEqual(['202', 2])
})

// Collecting only shows a message and stays on the film, so that the like button can still be
// tapped; liking then leads to the register page.
test('a visitor is asked to sign in', async () => {
  openApp(film(202))
  await open('收藏')
  await read('请登录')
  await open('点赞')
  await isOn('/pages/register/register')
})

test('a hidden film gives way to the next, whose goods can be opened', async () => {
  openApp(film(202), { stored: mother })
  await tap('更多')
  await tap('不感兴趣')
  await tap('确定')
  await read('屏蔽成功，您将不会再收到此视频')
  await read('周末备好一周的辅食')
  await miss('拉黑')
  await tap('查看同款商品')
  await arrivesAt('/pages/detail/shopDetail', { shop_id: '116' })
})

// `stays` tells whether the film is still in `world.notes` afterwards: a refused deletion must
// leave 202 there, while 201 must be gone from the service and not just from the screen.
test.for([
  [201, '删除成功', false],
  [202, '只能删除自己的作品', true],
] as const)('deleting the film %i says %s', async ([id, text, stays]) => {
  const { world } = openApp(`${film(id)}&type=2`, { stored: mother })
  await tap('管理作品')
  await tap('删除')
  await read(text)
  expect(world.notes.some((note) => note.id === id)).toBe(stays)
})

test.for([film(201), '/pages/index/page/FreturnCard?coursId=7003&course_type=article'])(
  'nobody is asked to follow themselves: %s',
  async (own) => {
    openApp(own, { stored: mother })
    await read('小柚妈妈')
    await miss('关注')
  },
)

test('a report carries the addresses of its screenshots', async () => {
  const { world } = openApp('/pages/detail/jubao?from_uid=2001', { stored: mother })
  await tap('举报')
  await read('描述信息不能为空!')
  const picture = await (await fetch('/static/images/girl.png')).blob()
  // The files are laid ready before the tap that asks for them. One picture under two names gives
  // two uploads.
  pickFiles(...['a.png', 'b.png'].map((name) => new File([picture], name, { type: 'image/png' })))
  await tap('添加屏幕截图(选填5张)')
  await expect.element(page.getByRole('button', { name: '查看第2张截图' })).toBeVisible()
  await typeAt('输入你的描述信息!', '广告')
  await tap('举报')
  await read('举报成功')
  // The matcher stands for both pictures, whose exact addresses are not known beforehand.
  const stored = expect.stringContaining('/local/files/')
  expect(world.mall.reports).toEqual([
    { uid: '1001', about: '2001', text: '广告', pictures: [stored, stored] },
  ])
})

test('fans come page by page', async () => {
  openApp('/pages/detail/fans?perId=1001&type=1', { stored: mother })
  await read('豆豆妈妈')
  await reachEnd()
  await read('禾禾妈妈')
  await read('没有更多数据了....')
})

test('a member search that is tried again still says that nobody was found', async () => {
  const replies: Record<string, unknown> = { '/healthy/search': null }
  openApp('/pages/detail/searchUser', { stored: mother, replies })
  await page.getByRole('searchbox').fill('没有这个人')
  await read('暂时没有加载出来')
  // `replies` is consulted at each request, so a change after `openApp` counts. Undefined gives
  // the path its ordinary answer back, here an empty find.
  replies['/healthy/search'] = undefined
  await tap('重新加载')
  await read('抱歉，暂时没有找到此用户')
})

test('a member search without a find empties the list, whatever comes with it', async () => {
  const rows = [{ uid: 1002, nickname: '晚晚' }]
  // The row is there to mislead: code 203 must win over the data beside it.
  const replies = { '/healthy/search': { code: 203, data: rows } }
  openApp('/pages/detail/searchUser', { stored: mother, replies })
  await page.getByRole('searchbox').fill('晚')
  await read('抱歉，暂时没有找到此用户')
})

test('members are searched once the typing rests', async () => {
  const { sent } = openApp('/pages/detail/searchUser', { stored: mother })
  await page.getByRole('searchbox').fill('没有这个人')
  await read('抱歉，暂时没有找到此用户')
  await page.getByRole('searchbox').fill('13900139000')
  await open('Pomelune：晚晚')
  await arrivesAt('/pages/detail/alone', { videoId: '1002' })
  // One request for each of the two fills, and none for opening the member that was found.
  expect(sent('/healthy/search')).toHaveLength(2)
})
