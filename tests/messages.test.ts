/*
 * Tests the message centre and the lists around it: likes, works, notices, comments, fans and
 * follows. Most tests change something on one page and then check that the page before it, its
 * badge or its list agrees. Rows that are deleted by a swipe are moved with made-up touch events,
 * since swipe has to reach the handlers that listen for a finger. Replies given as functions or
 * changed midway show how the lists treat later pages, empty data and no answer at all.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { expecting, mother, openApp, takenButLost } from './app'
import { arrivesAt, chooseTab, goBack, miss, open, reachEnd, read, tap } from './user'

const centre = '/pages/news/news'
const lists = '/pages/mines/mycourses'
/**
 * The name must match exactly, because 关注 is also a part of 已关注 and 取消关注. Rows repeat their
 * buttons, so the first is taken.
 */
const first = (name: string) => page.getByRole('button', { name, exact: true }).first()

/**
 * Drags a row to the left by the given pixels, starting at 300: a distance of 60 ends at 240. It
 * returns a function that reads the row's current shift, which a caller can poll until the row has
 * settled.
 */
async function swipe(words: string, distance: number) {
  await read(words)
  const target = page.getByText(words).element()
  const at = (clientX: number) => [new Touch({ identifier: 1, target, clientX })]
  const touch = (type: string, init: TouchEventInit) =>
    target.dispatchEvent(new TouchEvent(type, { bubbles: true, ...init }))
  touch('touchstart', { touches: at(300) })
  touch('touchmove', { touches: at(300 - distance) })
  // A lifted finger is no longer among the touches, so its last position goes into changedTouches.
  touch('touchend', { changedTouches: at(300 - distance) })
  return () => (target.parentElement as HTMLElement).style.translate
}

test('a mother hears who liked her note', async () => {
  const services = createServices()
  const note = services.world.notes.find(
    ({ author, status }) => author === mother.uid && status === 1,
  )!
  // The like is put into the world before the app opens, so the first load already finds it.
  note.likes.set(expecting.uid, Date.now())
  openApp(centre, { stored: mother, services })
  await open('我的赞')
  await open('用户 晚晚')
  await arrivesAt(note.video ? '/pages/detail/video' : '/pages/detail/imgText')
})

test('works show their review, and load at each switch to their tab', async () => {
  const { sent } = openApp(centre, { stored: mother })
  await chooseTab('作品')
  await read('审核中')
  await chooseTab('作品')
  await chooseTab('消息')
  await chooseTab('作品')
  // Two loads for three taps on the tab: the second tap came while it was already open, and loaded
  // nothing.
  await expect.poll(() => sent('/index/homePage')).toMatchObject([{ from_uid: '1001' }, {}])
})

test('a work that was deleted on its own page is gone', async () => {
  openApp(centre, { stored: mother })
  await chooseTab('作品')
  await open('小柚子的第一口南瓜泥')
  await tap('管理作品')
  await tap('删除')
  await arrivesAt(centre)
  await miss('小柚子的第一口南瓜泥')
  await read('苹果泥的三种吃法')
})

test('the badges keep their first counts', async () => {
  // The first load answers 7 and the next one 9. The notice has to follow to 9, while the badge
  // stays at 7.
  const counts = [7, 9].values()
  const index = () => {
    const comment = counts.next().value
    return {
      code: 200,
      data: { result: { comment }, notice: [{ id: 1, content: `通知${comment}` }] },
    }
  }
  openApp(centre, { stored: mother, replies: { '/message/index': index } })
  await read('通知7')
  await chooseTab('喜欢')
  await chooseTab('消息')
  await read('通知9')
  await expect.element(page.getByRole('button', { name: '评论' })).toHaveTextContent('7')
})

test('comments that were read no longer count as new', async () => {
  const { sent } = openApp(centre, { stored: mother })
  const comments = page.getByRole('button', { name: '评论' })
  await expect.element(comments).toHaveTextContent('评论4')
  await comments.click()
  // Going back before this request was sent could leave the comments unread.
  await expect.poll(() => sent('/message/commentNoice')).toHaveLength(1)
  goBack()
  // The text must end with the label, so no number may follow it.
  await expect.element(comments).toHaveTextContent(/评论$/)
})

test('a film that is no longer collected leaves its tab', async () => {
  openApp('/pages/news/shoucang', { stored: mother })
  await chooseTab('图文视频收藏')
  await open('十分钟做好山药小米粥')
  await open('收藏')
  await read('取消收藏')
  goBack()
  await miss('十分钟做好山药小米粥')
})

test('a visitor is asked to sign in, and nothing is loaded', async () => {
  const { sent } = openApp(centre)
  await chooseTab('喜欢')
  await read('请登录...')
  expect(sent('/message/index')).toEqual([])
})

// A swipe of 40 falls back, while 60 opens the row by 100. A swipe of 150 shows that the row stops
// there and doesn't follow the finger further.
test.for([
  [40, '0px'],
  [60, '-100px'],
  [150, '-100px'],
] as const)('a swipe of %i px leaves a message at %s', async ([distance, place]) => {
  openApp('/pages/mines/mymessage', { stored: mother })
  await expect.poll(await swipe('疫苗提醒', distance)).toBe(place)
})

test('a message is deleted behind its row', async () => {
  const { sent } = openApp('/pages/mines/mymessage', { stored: mother })
  await swipe('疫苗提醒', 80)
  await first('删除').click()
  await miss('疫苗提醒')
  expect(sent('/v2/User/delUserMessage')).toMatchObject([{ messageId: '1' }])
})

test('a notice that is deleted leaves the centre', async () => {
  openApp(centre, { stored: mother })
  await swipe('带好接种本', 80)
  await first('删除').click()
  // A notice asks for confirmation, unlike a message, which goes at the first tap.
  await tap('确定')
  await read('删除成功')
  await miss('带好接种本')
})

test('a message that may not be deleted closes again', async () => {
  const replies = { '/v2/User/delUserMessage': { code: 203, msg: '不能删除' } }
  openApp('/pages/mines/mymessage', { stored: mother, replies })
  await swipe('疫苗提醒', 80)
  await first('删除').click()
  await read('不能删除')
  // The refused row must slide shut, or its delete button would stay open.
  await expect
    .poll(() => page.getByText('疫苗提醒').element().parentElement!.style.translate)
    .toBe('0px')
})

test('a short list is not "loading" for ever, and tells its end', async () => {
  // Six fans, with uids from 0 to 5, fit on the first page. Later pages answer with an empty
  // string instead of a list, which must count as the end.
  const fansData = [...'甲乙丙丁戊己'].map((nickname, uid) => ({ uid, nickname }))
  const fans = ({ page }: { page: string }) => ({
    code: 200,
    data: { fansData: page === '1' ? fansData : '' },
  })
  openApp(`${lists}/myfans`, { stored: mother, replies: { '/v2/User/myFans': fans } })
  await read('己')
  await miss('加载中')
  await reachEnd()
  await read('没有更多了')
})

// Each list first gets no answer, which must offer a reload, and then an empty string as its data,
// which must read as having no entries.
test.for([
  ['/pages/mines/mymessage', '/v2/User/myMessage', '暂无更多消息'],
  ['/pages/news/news-say', '/message/commentNoice', '还没有评论哦'],
  ['/pages/news/shoucang', '/message/articleCollection', '你还没有收藏文章哦'],
  [`${lists}/myfans`, '/v2/User/myFans', '目前没有粉丝'],
  [`${lists}/mycollection`, '/v2/User/myCollection', '你还没有收藏的内容'],
] as const)('%s tells "no answer" from "none"', async ([route, path, none]) => {
  const replies: Record<string, unknown> = { [path]: null }
  openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  replies[path] = { code: 200, data: '' }
  await tap('重新加载')
  await read(none)
})

test('following a fan back counts in the hub', async () => {
  const { sent } = openApp('/pages/mines/Ihaveseen', { stored: mother })
  await expect.element(page.getByRole('button', { name: '我的关注' })).toHaveTextContent('12')
  await open('我的粉丝')
  await first('关注').click()
  await expect.poll(() => sent('/v2/User/followOrCancelUser')).toMatchObject([{ type: '1' }])
  // Exactly one fan is left to follow back, so the tapped button has changed its label.
  await expect.element(page.getByRole('button', { name: '关注', exact: true })).toHaveLength(1)
  goBack()
  await expect.element(page.getByRole('button', { name: '我的关注' })).toHaveTextContent('13')
})

test('after an unfollow on a later page the list starts again at its first', async () => {
  const { sent } = openApp(`${lists}/myfanslike`, { stored: mother })
  await expect.element(first('已关注')).toBeVisible()
  await reachEnd()
  await first('已关注').click()
  await read('取消关注')
  // An unfollow moves the later rows up, so going on with page 3 could skip some. The list
  // therefore asks for page 1 again after page 2.
  await expect
    .poll(() => sent('/v2/User/myAttention').map(({ page }) => page))
    .toEqual(['1', '2', '1'])
})

test('an unfollow whose answer is lost still leaves the list', async () => {
  // The server did end the follow, so the row must go although the app never hears of it.
  const replies = { '/v2/Finding/delFollow': takenButLost }
  openApp('/pages/mines/Myfocus', { stored: mother, replies })
  await read('米粒妈妈')
  await first('取消关注').click()
  await tap('确定')
  await miss('米粒妈妈')
})

test('a find follow ends only when that is confirmed', async () => {
  const { sent } = openApp('/pages/mines/Myfocus', { stored: mother })
  await first('取消关注').click()
  await tap('取消')
  await first('取消关注').click()
  await tap('确定')
  await read('取消关注成功')
  // The cancelled dialog sent nothing, so the confirmed one accounts for the only request.
  expect(sent('/v2/Finding/delFollow')).toHaveLength(1)
})
