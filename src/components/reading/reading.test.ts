/*
 * Runs the reading pages in a browser: courses, articles, headlines, albums and the lists that
 * lead to them. A test opens a route with `openApp`, acts through visible texts and roles, and
 * then checks the screen, the page stack or the requests that were sent. `stored` decides who is
 * signed in, and `replies` replaces the service's answer by path, where `null` is an answer that
 * never comes. Most checks wait for the page, so a check for something absent needs a text to wait
 * for before it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { audioPlayer } from '@/host/playlist'
import { expecting, lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  miss,
  open,
  reachEnd,
  read,
  tap,
  tapAtOnce,
  type,
} from '../../../tests/user'

const course = (id: number) => `/pages/mines/course?coursId=${id}`
const reader = '/pages/news/news-eat?article_id=281'
const search = (text: string) => page.getByRole('searchbox').fill(text)
/**
 * A locator looks for its element anew at each use, so one constant serves pages that aren't open
 * yet.
 */
const field = page.getByRole('textbox', { name: '评论内容' })

// Runs after a failed test too; otherwise the fake clock of the film test would stay on for the
// tests below.
afterEach(() => vi.useRealTimers())

test.for([
  ['a paid one', 1, true],
  ['a free one', 2, false],
  ['a bought one', 6, false],
] as const)('the film of a course after a minute: %s', async ([, id, pauses]) => {
  // Only timeouts are faked, and they also move on with real time, so that the page can still load
  // by itself.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  openApp(course(id), { stored: mother })
  await read('课程介绍')
  const pause = vi.spyOn(document.querySelector('video')!, 'pause')
  // The two steps add up to the 60,000 ms of `previewLength`: at 50,000 the film must still run,
  // and at 60,000 the pause is due.
  vi.advanceTimersByTime(50_000)
  expect(pause).not.toHaveBeenCalled()
  vi.advanceTimersByTime(10_000)
  expect(pause.mock.calls.length > 0).toBe(pauses)
})

test('a sound that is not bought stays silent and takes no comment', async () => {
  openApp(course(3), { stored: expecting })
  await tap('播放')
  await read('请付费后收听')
  await chooseTab('评价')
  // Waits until the tab has been drawn. Before that the field would be missing for a bought sound
  // as well.
  await read('没有更多了')
  await expect.element(field).not.toBeInTheDocument()
})

test('a lesson replaces its course, and a recommended course lies on it', async () => {
  openApp(course(1), { stored: mother })
  await chooseTab('课程目录')
  await open('周末一小时')
  await arrivesAt('/pages/mines/course', { coursId: '13' })
  await open('用积木玩出专注力')
  await arrivesAt('/pages/mines/course', { coursId: '7' })
  // Three courses were shown, but 13 took the place of 1, so only 13 and 7 are on the stack.
  expect(stack).toHaveLength(2)
})

test('a payment whose answer is lost is found paid, and not asked again', async () => {
  const { sent, world } = openApp(course(1), {
    stored: mother,
    replies: { '/notify': takenButLost },
  })
  await tap('立即购买')
  await choose('支付宝支付')
  await tapAtOnce('确认支付', 2)
  await tap('完成付款')
  await expect.element(page.getByText('支付成功')).toBeVisible()
  // `toMatchObject` compares the length of an array too, so a second order from the double tap
  // would fail here.
  expect(sent('/v2/Course/buyCourse')).toMatchObject([{ id: '1', pay_type: 'AliPay' }])
  expect(world.library.courseOrders).toHaveLength(4)
})

test('a visitor who pays is led to sign in', async () => {
  openApp(course(1))
  // The cashier opens without a user; only confirming leads to the sign-in.
  await tap('立即购买')
  await tap('确认支付')
  await arrivesAt('/pages/register/register')
})

// A refusal is told in the service's own words, a lost answer in the app's general ones. Both must
// leave the text in the field.
test.for([
  [{ code: 203, msg: '评论太频繁' }, '评论太频繁'],
  [null, '网络不太顺畅'],
] as const)('a comment that is not taken keeps its words: %j', async ([reply, told]) => {
  const { sent } = openApp(reader, {
    stored: mother,
    replies: { '/v2/Healthy/addCommentForArticle': reply },
  })
  await tap('发送')
  await read('评论内容不能为空')
  await type('评论内容', '有用')
  await tapAtOnce('发送', 2)
  await read(told)
  await expect.element(field).toHaveValue('有用')
  // Three taps, one request: the empty comment was stopped before sending, and of the double tap
  // only one went out. The lost one isn't repeated either.
  expect(sent('/v2/Healthy/addCommentForArticle')).toHaveLength(1)
})

test.for([
  ['/pages/news/headline', '/v2/Healthy/headLine', 'line'],
  ['/pages/search/healthSearch', '/v2/Healthy/searchCurriculum', 'course'],
] as const)('%s goes on after a short page, up to an empty one', async ([route, path, list]) => {
  // Pages 1 and 2 hold one row each, and from page 3 on the list is empty. The page number arrives
  // as a string.
  const pageOf = ({ page }: { page: string }) => ({
    code: 200,
    data: { [list]: Number(page) > 2 ? [] : [{ id: page, title: `第${page}页` }] },
  })
  openApp(route, { replies: { [path]: pageOf } })
  await read('第1页')
  await miss('加载中')
  await reachEnd()
  await read('第2页')
  // A single row doesn't end the list. Only the empty third page, asked for by the next
  // `reachEnd`, does.
  await miss('没有更多内容')
  await reachEnd()
  await expect.element(page.getByText('没有更多内容').first()).toBeVisible()
})

test('a slider that is let go where it was taken follows the sound again', async () => {
  openApp(course(3), { stored: mother })
  await tap('播放')
  const slider = page.getByRole('slider')
  // Until the length of the sound is known the slider has no room to move, and the last check
  // could not succeed.
  await expect.element(slider).not.toHaveAttribute('max', '0')
  // There is no `change` among these events, because a browser sends none when a slider ends at
  // the value where it began. The release alone has to free it.
  for (const event of ['input', 'pointerup']) slider.element().dispatchEvent(new Event(event))
  const held = (slider.element() as HTMLInputElement).value
  await expect.element(slider).not.toHaveValue(held)
})

test('a visitor reads, but neither likes nor comments', async () => {
  const { requests } = openApp(reader)
  await tap('点赞 0')
  await read('请登录')
  await type('评论内容', '有用')
  await tap('发送')
  await expect.element(field).toHaveValue('')
  // The pattern fits the like and comment paths of articles and headlines alike; other requests of
  // the page are allowed.
  expect(requests.filter(({ path }) => /Like|addComment/.test(path))).toEqual([])
})

test('the recommended articles grow at every show, but not under a search', async () => {
  const { sent } = openApp('/pages/news/news-more?id=1', { stored: mother })
  const pages = () => sent('/v2/Healthy/articles').map(({ page }) => page)
  await open('安全睡眠')
  await arrivesAt('/pages/news/news-eat', { article_id: '291' })
  goBack()
  // The first show asks for page 2 and the return from the article for page 3.
  await expect.poll(pages).toEqual(['2', '3'])
  await search('胎动')
  await read('加载完毕')
  await reachEnd()
  // `all()` doesn't wait, hence the text read before it. Reaching the end must add no recommended
  // articles to the one that was found.
  expect(page.getByRole('article').all()).toHaveLength(1)
})

test('all articles show where none is recommended', async () => {
  // An answer without rows, unlike `null`, is no failure, so the page fills up with other articles
  // instead of offering to load again.
  const replies = { '/v2/Recommend/recomSeachArticleList': { code: 200, data: [] } }
  openApp('/pages/news/news-more?id=1', { stored: mother, replies })
  await read('安全睡眠')
})

test.for([
  ['/pages/news/news-more?id=3', '/v2/Recommend/articleTwoTypeList', '喂养'],
  ['/pages/garden/courseList', '/v2/Healthy/courseColumnTypeTwoList', '早教游戏'],
] as const)('%s asks again for categories that never came', async ([route, path, category]) => {
  const replies: Record<string, unknown> = { [path]: null }
  openApp(route, { replies })
  await read('暂时没有加载出来')
  // The app looks into this same object at each request, so without the key the usual answer comes
  // back for the second try.
  delete replies[path]
  await tap('重新加载')
  await read(category)
})

test('a tab shows its articles, and a like in a row goes out at once', async () => {
  const { sent } = openApp('/pages/news/news-more?id=3', { stored: mother })
  await chooseTab('睡眠')
  await read('白天小睡只有半小时')
  await open('点赞')
  await reachEnd()
  expect(sent('/v2/Recommend/articleList')).toMatchObject([{ page: '1', type_id: '32' }])
  expect(sent('/v2/healthy/articleLike')).toMatchObject([{ id: '282', type: '1' }])
  // This path feeds the recommended list of the test above. Reaching the end of a category must
  // not ask it.
  expect(sent('/v2/Healthy/articles')).toEqual([])
})

test.for(['/pages/news/headline', '/pages/news/medicalheadline?article_id=501'])(
  '%s takes a like back that found no way out',
  async (target) => {
    const replies: Record<string, null> = {}
    openApp(target, { stored: mother, replies })
    const like = page.getByRole('button', { name: '点赞', pressed: false }).first()
    await expect.element(like).toBeVisible()
    // Set only now, since the reader needs its detail to open. Both have to fail: after a lost
    // like, the detail could still tell that it was taken.
    replies['/v2/healthy/headLineLike'] = replies['/v2/Healthy/headLineDetail'] = null
    // Keeps the element itself, because the locator asks for an unpressed button and would stop
    // matching this one once it is pressed.
    const button = like.element()
    await like.click()
    await read('网络不太顺畅')
    await expect.poll(() => button.getAttribute('aria-pressed')).toBe('false')
  },
)

test('a late search does not replace the column that came after it', async () => {
  const late = lateReply()
  openApp('/pages/garden/courseList', {
    replies: {
      '/v2/Healthy/recomSeachCourseList': ({ search }: { search: string }) =>
        search ? late.reply() : undefined,
    },
  })
  await tap('产后恢复')
  await search('积木')
  await search('')
  await read('产后四周温和伸展')
  late.arrive({ code: 200, data: [{ id: 7, title: '用积木玩出专注力' }] })
  // The way into a course and back gives the late answer time to show up, which a check right
  // after its arrival would not.
  await open('产后四周温和伸展')
  await read('视频目录')
  goBack()
  await read('没有更多数据了')
  await miss('用积木玩出专注力')
})

test('a category opens its columns, and a column its courses', async () => {
  const { sent } = openApp('/pages/detail/moreClass')
  await chooseTab('亲子成长')
  await tap('亲子沟通')
  await tap('收起分类')
  await open('接住孩子的情绪')
  await arrivesAt('/pages/mines/course', { coursId: '8', course_type: 'audio' })
  expect(sent('/v2/Healthy/courseColumnTwoList').map(({ id }) => id)).toEqual(['3', '5'])
})

test('an emptied search returns to the chosen subject', async () => {
  openApp('/pages/garden/subjectList')
  await tap('更多')
  await tap('运动')
  await search('影子')
  await read('影子从哪里来')
  // Empty words don't stand for all rows here: the subject tapped before the search counts again.
  await search('')
  await read('客厅里的小小运动会')
  await miss('影子从哪里来')
})

test('an album starts at the track of its link, and ends with its page', async () => {
  openApp('/pages/garden/parentingDtl?id=1&index=1')
  await expect.poll(() => audioPlayer.track?.title).toBe('小熊的晚安故事')
  await tap('森林里的小雨')
  await expect.poll(() => audioPlayer).toMatchObject({ position: 3, paused: false })
  // The player belongs to the host and not to the page, so it would play on if leaving didn't
  // pause it.
  goBack()
  await expect.poll(() => audioPlayer.paused).toBe(true)
})

// Pairs each route with the request that its content hangs on. The goods list is named by its
// method, not by a path.
test.for([
  [course(1), '/v2/Healthy/curriculumDetail'],
  ['/pages/mines/myCourse', '/v2/Course/myCourse'],
  ['/pages/detail/moreClass', '/v2/Healthy/courseColumnTypeList'],
  ['/pages/search/healthSearch', '/v2/Healthy/searchCurriculum'],
  ['/pages/garden/bringList', 'applet_knowpay_index_goods_list'],
  ['/pages/garden/helathList?id=1', '/v2/Homes/getList'],
  ['/pages/garden/healthyDtl?id=1', '/v2/Homes/getCurriculumdesc'],
  ['/pages/garden/educationDtl?id=1', '/v2/Healthy/courseDetail'],
  ['/pages/news/news-more?id=1', '/v2/Recommend/recomSeachArticleList'],
  [reader, '/v2/Healthy/articleDetail'],
] as const)('%s says that nothing came, and asks again', async ([route, path]) => {
  const replies: Record<string, unknown> = { [path]: null }
  openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  delete replies[path]
  await tap('重新加载')
  // One selector for all the routes: a picture, a film or rich text shows that content has come.
  await expect
    .poll(() => document.querySelector('.screen :is(.picture, video, .rich-text)'))
    .not.toBeNull()
})
