/*
 * Tests what a page does when it shows again after another page or another app has covered it. Two
 * demands meet here: what the user chose, wrote or scrolled to must survive, while what changed in
 * the shop meanwhile must appear. The tests change the shop's `world` or the next reply directly,
 * come back by one of the `returns`, and wait for the answers before they look. A failed or late
 * answer to such a quiet reload must not disturb what is shown.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, navigate, scrollPage } from '@/host/navigation'
import { pause } from '@/utils/pause'
import { cut } from '../services/shop/bargains/bargainBook.ts'
import { advance } from '../services/shop/orders/orderBook.ts'
import { leaveFor } from './absence'
import { feedback } from '@/host/feedback'
import { errorPage, expecting, granted, lateReply, mother, openApp, refused } from './app'
import { openWithOrder } from './checkout'
import {
  answersArrive,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  read,
  searchFor,
  tap,
  typeAt,
} from './user'

// Only `Date` is faked, so that absences can be made up; timeouts stay real, and polling and
// `pause` go on working.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const aside = '/subpages/technicalPage/technicalPage'

/** The ways in which a page shows again. */
const returns = {
  async 'another page'() {
    navigate(aside)
    // Waits until the other page is in front; going back sooner could leave the page under test
    // instead.
    await isOn(aside)
    goBack()
  },
  'another app': async () => leaveFor(60),
}

const radio = (name: string) => page.getByRole('radio', { name })
const tab = (name: string) => page.getByRole('tab', { name, exact: true })
const box = (name: string) => page.getByRole('checkbox', { name })

const openAsMother = (target: string, replies = {}) => openApp(target, { stored: mother, replies })
const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const bargain = '/subpages/bargainOrderForm/bargainOrderForm'
const tray = 1136607
const forming = '100000000000003'
const sureToBe = (text: string) => expect.element(page.getByText(text)).toBeVisible()

/**
 * One case of the table below: bring up a page, change something on it, check that the change is
 * there. The members may return a promise or nothing, as the caller awaits them all.
 */
interface Choice {
  open: () => unknown
  choose: () => unknown
  holds: () => unknown
}

const choices: Record<string, Choice> = {
  'a checkout without a coupon': {
    open: () => openWithOrder(checkout, { buys: [{ gid: tray, num: 1 }] }),
    async choose() {
      await open('优惠 新人见面礼')
      await choose('不使用优惠券')
      await tap('确定')
      // Seen before leaving as well, so that a choice that had no effect cannot pass for one that
      // was kept.
      await sureToBe('合计：￥42.00')
    },
    holds: () => sureToBe('合计：￥42.00'),
  },
  'the way to pay for a bargain': {
    open: () => openWithOrder(bargain, { buys: [{ gid: tray, num: 1 }] }),
    choose: () => choose('支付宝支付'),
    holds: () => expect.element(radio('支付宝支付')).toBeChecked(),
  },
  'a tick in the cart': {
    open: () => openAsMother('/subpages0/mycart/mycart'),
    choose: () => box('硅胶辅食冷冻格').click(),
    holds: () => expect.element(box('硅胶辅食冷冻格')).toBeChecked(),
  },
  'a tick in the carts of all shops': {
    open: () => openAsMother('/subpages0/mallCart/mallCart'),
    choose: () => box('硅胶辅食冷冻格').click(),
    holds: () => expect.element(page.getByText('合计：￥36.00', { exact: true })).toBeVisible(),
  },
  'a category of the members’ courses': {
    open: () => openAsMother('/subpages/buyMenberCard/buyMenberCard'),
    choose: () => chooseTab('睡眠'),
    holds: () => expect.element(tab('睡眠')).toHaveAttribute('aria-selected', 'true'),
  },
  'how long a doctor is wanted': {
    open: () => openApp('/pages/detail/sirenyisheng', { stored: expecting }),
    async choose() {
      await open('程砚舟')
      await choose('365天会员')
    },
    holds: () => expect.element(radio('365天会员')).toBeChecked(),
  },
  'what a lecturer changes in her profile': {
    open: () =>
      openAsMother('/subpages0/lecturerApply/lecturerApply', {
        applet_knowpay_expert_center: granted({ id: 1, handleStatus: 2, name: '柚子' }),
      }),
    async choose() {
      await tap('修改资料')
      await typeAt('请填写您的姓名', '柚子老师')
    },
    holds: () => expect.element(page.getByPlaceholder('请填写您的姓名')).toHaveValue('柚子老师'),
  },
  'a long post that was unfolded': {
    open: () => openAsMother('/subpages/myPostList/myPostList'),
    choose: () => tap('查看全文'),
    holds: () => sureToBe('收起全文'),
  },
  'the place in an article': {
    open: () => openAsMother('/pagesA/informationDetail/informationDetail?id=1'),
    async choose() {
      await read('热门评论')
      // Waits for the comments first, since the article must be long enough to scroll by 300.
      scrollPage(currentPage.value!, 300, 0)
    },
    // Some 50 pixels of play are allowed, as content that loads again may shift the place a
    // little.
    holds: () => expect(currentPage.value!.scroller!.scrollTop).toBeGreaterThan(250),
  },
}

// Crosses both ways of coming back with the nine choices, which makes 18 tests.
for (const [way, comeBack] of Object.entries(returns))
  test.for(Object.keys(choices))(`back from ${way}, %s is as it was`, async (name) => {
    const { open, choose, holds } = choices[name]!
    await open()
    await choose()
    await comeBack()
    // The return may load the page anew, and it is the arriving answer that could wipe the choice.
    // Checked earlier, `holds` would look at the page before that and prove nothing.
    await answersArrive()
    await pause(100)
    await holds()
  })

/** Pages that others cover, or that are left for a while, and how these words are answered to them. */
const records: [route: string, path: string, dataOf: (words: string) => unknown][] = [
  ['/pages/mines/Mylike', '/v2/Finding/ourLikeList', (title) => [{ title }]],
  ['/pages/mines/mycourses/mycourses', '/v2/User/myLikes', (title) => ({ mediaData: [{ title }] })],
  [
    '/pages/mines/mycourses/myfans',
    '/v2/User/myFans',
    (nickname) => ({ fansData: [{ nickname }] }),
  ],
  ['/pages/news/news-say', '/message/commentNoice', (content) => [{ content }]],
  [
    '/pages/news/addbankcard',
    '/v2/Commission/bankCardInfo',
    (nickname) => ({ userInfo: { nickname } }),
  ],
  ['/pages/index/page/vaccinesDetails?id=1', '/v2/baby/babayDay', (name) => ({ name, status: 1 })],
  ['/pages/detail/video?videoId=201', '/index/mediaDetail', (describe) => ({ describe })],
  [
    '/pages/detail/shopDetail?shop_id=101',
    '/v2/good/goodsDetails',
    (goodname) => ({ goodDetail: { goodname } }),
  ],
]

test.for(records)('%s shows what has changed meanwhile', async ([route, path, dataOf]) => {
  let words = '从前'
  // A function, so that `words` is read at each request and not when the app opens. Pages after
  // the first are empty, which ends the lists; a request without a page counts as the first.
  const answer = ({ page = '1' }) => ({ code: 200, data: page === '1' ? dataOf(words) : '' })
  openAsMother(route, { [path]: answer })
  await read(words)
  words = '如今'
  await returns['another page']()
  // The new words are waited for first. Only then does the absence of the old ones mean that they
  // were replaced and not merely hidden by a reload.
  await read(words)
  await miss('从前')
})

/**
 * Stored with the user, so that the exchange below has an address and can be placed at once.
 */
const jfGoodaddress = { id: 1, province: '浙江省', city: '杭州市' }

test.for([
  '/subpages/Generalreservationlist/Generalreservationlist?of=',
  '/subpages/GeneralreservationOrderDetail/GeneralreservationOrderDetail?tid=',
])('a booking that was paid elsewhere is no longer to be paid in %s', async (target) => {
  const tid = '100000000007001'
  const { world } = openAsMother(target + tid)
  const toPay = page.getByRole('button', { name: '付款', exact: true })
  await expect.element(toPay).toBeVisible()
  // Pays in the shop directly, as another device would. The page sends nothing itself and can
  // learn of it only by loading again.
  advance(
    world.shop.orders.find((order) => order.tid === tid)!,
    'pay',
    world,
  )
  await returns['another page']()
  await expect.element(toPay).not.toBeInTheDocument()
})

test.for([
  '/subpages/exchangeDetail/exchangeDetail?id=',
  '/subpages/dhOrderDetail/dhOrderDetail?id=',
])('an exchange that was paid elsewhere no longer waits for it in %s', async (target) => {
  const { world } = openApp('/subpages/jfGoodDetail/jfGoodDetail?id=3003', {
    stored: { ...mother, jfGoodaddress },
  })
  await tap('马上兑换')
  // Leaves the order placed but unpaid, which is the state that both pages start from.
  await tap('暂不付款')
  const order = world.shop.orders[0]!
  navigate(target + order.tid)
  await read('待付款')
  advance(order, 'pay', world)
  await returns['another page']()
  await read('待发货')
})

test('a leader who has only sent an invitation reads that her group is full', async () => {
  const { world, sent } = openAsMother(`/subpages/groupResult/groupResult?tid=${forming}`)
  await read('拼团中')
  // Changed in the shop while her page is open; she has to leave and come back to see it.
  world.shop.groups[0]!.state = 'succeeded'
  leaveFor(1)
  await expect.element(page.getByText('拼团成功', { exact: true })).toBeVisible()
  await returns['another page']()
  // One request at the opening and one for each of the two returns.
  await expect.poll(() => sent('applet_mall_group_join')).toHaveLength(3)
})

test('a bargain shows what a friend has cut meanwhile', async () => {
  const { world } = openAsMother('/subpages/bargainGoodDetail/bargainGoodDetail?id=911')
  await tap('我要参加')
  await tap('立即砍价')
  await read('1人共砍掉了')
  // The friend's cut goes straight into the shop's book. Her own was the first, so the count must
  // go from 1 to 2.
  cut(
    world.shop.bargains.find(({ activity }) => activity.id === 911)!,
    { nickname: '糯米妈妈' },
  )
  leaveFor(1)
  await read('2人共砍掉了')
})

test('a recipe film that was paused stays silent, and one that a page covered goes on', async () => {
  openAsMother('/subpages0/finefoodDetail/finefoodDetail?id=1')
  await read('商品(2)')
  const video = document.querySelector('video')!
  await expect.poll(() => video.paused).toBe(false)
  // The film was running when it was covered, so it has to run again afterwards.
  await returns['another page']()
  await expect.poll(() => video.paused).toBe(false)
  // Paused by hand this time. Neither kind of return may start it again, so the page must tell her
  // own pause from the one it makes itself when covered.
  video.pause()
  leaveFor(60)
  await returns['another page']()
  await answersArrive()
  expect(video.paused).toBe(true)
})

/** Pages, and what each shows of a record with these words. */
const filled: [route: string, path: string, body: unknown][] = [
  ['/subpages/couponList/couponList', 'applet_coupon_list', granted([{ id: 1, end: '见面礼' }])],
  ['/subpages0/collectBrowse/collectBrowse', 'applet_goods_list', granted([{ name: '见面礼' }])],
  [
    '/pages/mines/mycourses/mycourses',
    '/v2/User/myLikes',
    { code: 200, data: { mediaData: [{ title: '见面礼' }] } },
  ],
  ['/pages/mines/Mylike', '/v2/Finding/ourLikeList', { code: 200, data: [{ title: '见面礼' }] }],
  [
    '/pagesA/audioDetail/audioDetail?id=2101',
    'applet_knowpay_goods_detail',
    granted({ id: 2101, brief: '见面礼' }),
  ],
  [
    '/pagesA/audioDetail/audioDetail?id=2101',
    'applet_knowpay_goods_knowledge',
    granted([{ id: 1, title: '见面礼' }]),
  ],
]

/**
 * The refusal carries `code` and `msg` on top of what `refused` gives, because the pages in
 * `filled` read two kinds of reply: those made by `granted` and those with a code of 200.
 */
const troubles = {
  lost: null,
  'an error page': errorPage(),
  refused: { ...refused('系统繁忙'), code: 400, msg: '系统繁忙' },
}

// Six pages by three troubles make 18 tests. The trouble is put in front to match the order of the
// two %s in the title.
test.for(filled.flatMap((page) => Object.keys(troubles).map((trouble) => [trouble, ...page])))(
  'a return whose answer is %s leaves %s as it was, without a word',
  async ([trouble, route, path, body]) => {
    const answers = [body]
    // The last entry is the current reply, so pushing another one changes what the next request
    // gets.
    const { sent } = openAsMother(route as string, { [path as string]: () => answers.at(-1) })
    await read('见面礼')
    // A service in trouble fails in more than one way.
    for (const answer of [troubles[trouble as keyof typeof troubles], troubles.refused]) {
      const asked = sent(path as string).length
      answers.push(answer)
      await returns['another page']()
      // Without this the words could be read before the reload has begun, and the test would pass
      // with no trouble met.
      await expect.poll(() => sent(path as string).length).toBeGreaterThan(asked)
      await answersArrive()
      await read('见面礼')
    }
    // Neither a message nor an indicator may be up: she did not ask for this reload and still has
    // the old content.
    expect([feedback.toast, feedback.loading]).toEqual([undefined, undefined])
  },
)

test('a course that was withdrawn meanwhile says so at the return', async () => {
  const replies: Record<string, unknown> = {}
  openAsMother('/pagesA/audioDetail/audioDetail?id=2101', replies)
  await read('小月亮找枕头')
  // The plain refusal, without the code and message that `troubles` lays over it. This one is
  // about the course itself, so here the old content has to go.
  replies.applet_knowpay_goods_detail = refused('课程已下架')
  await returns['another page']()
  await read('课程已下架')
  await miss('小月亮找枕头')
})

test('a list that was empty does not go on saying so when a return gets no answer', async () => {
  // With no arguments this is an empty list, which is a valid answer and differs from getting
  // none.
  const likes = (...mediaData: unknown[]) => ({ code: 200, data: { mediaData } })
  const answers: Record<string, unknown> = {}
  // `in` tells a page set to `null`, whose request goes unanswered, from one that is not set,
  // which gets the empty list.
  const replies = {
    '/v2/User/myLikes': ({ page = '1' }) => (page in answers ? answers[page] : likes()),
  }
  openAsMother('/pages/mines/mycourses/mycourses', replies)
  await read('你还没有喜欢的内容')
  answers[1] = answers[2] = null
  await returns['another page']()
  await read('暂时没有加载出来')
  // Page 1 now has a row and page 2 is empty, so the list fills and then ends.
  Object.assign(answers, { 1: likes({ title: '见面礼' }), 2: likes() })
  await tap('重新加载')
  await read('见面礼')
})

const coupon = { id: 1, name: '见面礼', value: 5, received: 0 }
const vote = { id: 1, title: '听什么', options: [{ id: 1, name: '睡眠', votes: 3 }] }

test.for([
  {
    route: '/subpages/couponList/couponList',
    operation: 'applet_coupon_list',
    before: [coupon],
    after: [{ ...coupon, received: 1 }],
    change: ['applet_coupon_receive', { msg: '领取成功', received: 1 }] as const,
    button: '领取',
  },
  {
    route: '/pagesA/voteIndex/voteIndex',
    operation: 'applet_vote_list',
    before: [vote],
    after: [{ ...vote, chosen: 1 }],
    change: ['applet_vote_submit', { ...vote, chosen: 1 }] as const,
    button: '睡眠',
  },
])(
  'what is tapped in $route while it loads anew is not undone by the late answer',
  async ({ route, operation, before, after, change: [submit, changed], button }) => {
    const late = lateReply()
    // Replies by request number: the state before the tap, a held one, then the state after it.
    const bodies = [granted(before), late.reply(), granted(after)]
    const { sent } = openAsMother(route, {
      // Relies on a request being recorded before its reply is asked for: the first makes the
      // length 1 and takes index 0. From the third on, the last body is repeated.
      [operation]: () => bodies[Math.min(sent(operation).length, 3) - 1],
      [submit]: granted(changed),
    })
    // Asks for a button that is not disabled, so it stops matching once the tap has changed or
    // locked it.
    const toTap = page.getByRole('button', { name: button, exact: true, disabled: false })
    await expect.element(toTap).toBeVisible()
    await returns['another page']()
    await expect.poll(() => sent(operation)).toHaveLength(2)
    await toTap.click()
    await expect.element(toTap).not.toBeInTheDocument()
    // This answer was drawn up before the tap and still shows the old state. The page must not
    // display it, and is expected to ask a third time.
    late.arrive(granted(before))
    await expect.poll(() => sent(operation)).toHaveLength(3)
    await answersArrive()
    await expect.element(toTap).not.toBeInTheDocument()
  },
)

test('a like that is still on its way when she comes back stays on', async () => {
  const { reply, arrive } = lateReply()
  const { sent } = openAsMother('/pages/detail/video?videoId=201', { '/index/media_like': reply })
  const liked = page.getByRole('button', { name: '点赞 6', pressed: true })
  await tap('点赞 5')
  await returns['another page']()
  await expect.poll(() => sent('/index/mediaDetail')).toHaveLength(2)
  // Gives the second answer time to reach the page. The like shows already, so without the wait
  // the next line would pass before anything could undo it.
  await pause(300)
  await expect.element(liked).toBeVisible()
  arrive()
  // Once the like has been answered the page loads the details again, and the like has to outlast
  // that answer too.
  await expect.poll(() => sent('/index/mediaDetail')).toHaveLength(3)
  await answersArrive()
  await expect.element(liked).toBeVisible()
})

test.for([
  ['/pages/index/page/vaccinesDetails?id=1', '/v2/baby/babayDay', '预防乙型肝炎'],
  ['/pages/detail/aliStep?orderNo=YZ820460882334', '/personal/Express_inquiry', '已发货'],
  ['/pages/garden/gardenallalbumDel?id=4&class_id=1&order_id=1', '/v2/Photo/gardenPhotoList', ''],
] as const)('a return to %s shows no indicator', async ([route, path, words]) => {
  // Keyed by the number of the request. Only the second is set, to hold the reload open; the
  // others give `undefined`.
  const answers: Record<number, Promise<unknown>> = {}
  const { sent } = openAsMother(route, { [path]: () => answers[sent(path).length] })
  // The album's row has no words to wait for, so for that page the request alone shows that it has
  // opened.
  if (words) await read(words)
  await expect.poll(() => sent(path)).toHaveLength(1)
  await answersArrive()
  const late = lateReply()
  answers[2] = late.reply()
  await returns['another page']()
  await expect.poll(() => sent(path)).toHaveLength(2)
  // Looked at while the second request is still open, the only time at which an indicator could
  // show.
  expect(feedback.loading).toBeUndefined()
  late.arrive()
})

test('a visitor who comes back from the sign-in can read what the search has found', async () => {
  const search = 'applet_knowpay_search'
  const { sent } = openApp('/subpages/searchPage/searchPage', {
    replies: { [search]: refused('请先登录') },
  })
  await searchFor('睡眠')
  // The refusal takes her away from the search by itself. Going back before that has happened
  // would close the search page instead.
  await expect.poll(() => currentPage.value!.route).not.toContain('searchPage')
  goBack()
  // The return searches again and is refused again, as she has not signed in.
  await expect.poll(() => sent(search)).toHaveLength(2)
  await answersArrive()
  // The second refusal must not send her off once more, or she could never stay on the page.
  expect(currentPage.value!.route).toContain('searchPage')
})
