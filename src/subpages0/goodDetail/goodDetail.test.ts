/*
 * Exercises the goods page from the first price to the cart, the checkout and sharing, mostly
 * against the shop's own goods and, where a special record is needed, against a canned one. Buying
 * runs through a sheet, in which a variant and a count are chosen before a request goes out. The
 * page reads its record again when it is shown anew, so several tests go back or tell it so. Two
 * routes serve the same goods and share links to each other.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage, navigate } from '@/host/navigation'
import { tell } from '@/host/page'
import { storage } from '@/host/storage'
import { granted, lateReply, mother, openApp, refused } from '../../../tests/app'
import { answersArrive, choose, goBack, isOn, miss, open, read, tap } from '../../../tests/user'
import { tapAtOnce, type } from '../../../tests/user'

const first = '/subpages0/goodDetail/goodDetail'
const second = '/subpages0/goodDetailtwo/goodDetailtwo'
const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const [pillow, tray, bowl, book] = [1136621, 1136607, 1136606, 1136628]
/**
 * The least a record needs here; openRecord lays the fields under test over it.
 */
const plain = { id: 12, name: '小碗', price: 20, stock: 5, isVip: 0, parameter: '' }

const openGoods = (id: number, replies = {}) =>
  openApp(`${first}?id=${id}`, { stored: mother, replies })
/**
 * Replaces the shop's answer for the goods, so the record alone decides what the page draws.
 */
const openRecord = (record: object) =>
  openGoods(12, { applet_goods_detail: granted({ ...plain, ...record }) })

const count = page.getByRole('textbox', { name: '购买数量' })
/**
 * The bar of the page has buttons of the same names, so these are looked for inside the dialog.
 */
const inSheet = (name: string) => page.getByRole('dialog').getByRole('button', { name })

test('a buyer chooses a variant and a count, and adds them to the cart once', async () => {
  const { sent } = openGoods(pillow)
  await read('￥143.10-178.20')
  await tap('加入购物车')
  await choose('雾蓝')
  // This goods has two options; with one chosen, nothing may be added yet.
  await tap('确定')
  await read('请选择商品规格！')
  await choose('两个')
  await read('非会员价: ￥198.00')
  await read('已选择：雾蓝两个')

  // The field may be empty while typing, and the complaint comes on confirming.
  await type('购买数量', '')
  await tap('确定')
  await read('请输入正确的商品数量')
  await type('购买数量', '2')
  // A text that is no number is not taken over; the field stays at 2, and one step up makes the 3
  // sent below.
  await type('购买数量', '2x')
  await expect.element(count).toHaveValue('2')
  await tap('增加数量')
  // Two taps in a row must make a single request, which the list of one entry below confirms.
  await tapAtOnce('确定', 2)
  await read('已加入购物车')
  expect(sent('applet_add_cart')).toMatchObject([
    { gid: `${pillow}`, gfid: `${pillow}04`, num: '3', add: '1', esId: '' },
  ])
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  await expect.element(page.getByRole('button', { name: '7 购物车' })).toBeVisible()
})

test('buying at once opens the checkout; back again, count and choice are as they were', async () => {
  const { sent } = openGoods(bowl)
  await tap('立即购买')
  await choose('薄荷绿')
  await tap('增加数量')
  await tapAtOnce('下一步', 2)
  await isOn(checkout)
  // JSON with its brackets and quotes percent-encoded, while colons and commas stay: one goods,
  // its variant 02 and the count 2. One entry again stands for two taps.
  expect(sent('applet_order_create').map(({ buys }) => buys)).toEqual([
    `%5B%7B%22gid%22:${bowl},%22gfid%22:${bowl}02,%22num%22:2%7D%5D`,
  ])
  // The checkout finds the goods with the chosen variant in the storage.
  expect(storage.get('submitOrder')).toMatchObject({ goodsData: [{ format: '薄荷绿' }] })

  goBack()
  // The record is asked for again on return; the choice must survive that answer and not just the
  // moment before it.
  await answersArrive()
  await expect.element(page.getByRole('radio', { name: '薄荷绿' })).toBeChecked()
  await expect.element(count).toHaveValue('2')
})

test('a goods without options sends none, and a refusal leaves the sheet open', async () => {
  // Held back, so that the loading state of the button can be seen before the refusal comes.
  const late = lateReply()
  const { sent } = openGoods(book, { applet_add_cart: late.reply })
  await tap('加入购物车')
  await tap('确定')
  await expect.element(inSheet('确定')).toHaveClass('van-button--loading')
  late.arrive(refused('购物车已满'))
  await read('购物车已满')
  expect(sent('applet_add_cart')[0]).toMatchObject({ esId: '301' })
  // Absent altogether, not sent empty.
  expect(sent('applet_add_cart')[0]).not.toHaveProperty('gfid')
  // The close button is still there to tap, which shows that the refusal left the sheet open.
  await tap('关闭')
  await tap('1 购物车')
  await isOn('/subpages0/mallCart/mallCart')
  // The cart opens for the same 301 that went out as esId.
  expect(currentPage.value?.query).toEqual({ id: '301' })
})

test('a variant that is sold out can be chosen, but not bought', async () => {
  const { world } = openGoods(bowl)
  // Empties the first variant alone, in the very shop that answers the page.
  world.shop.goods.find(({ id }) => id === bowl)!.variants[0]!.stock = 0
  await open('请选择颜色')
  await choose('柚子黄')
  await read('已售罄')
  await inSheet('立即购买').click()
  await read('商品数量超出库存')
})

test('a member without a profile gives it, and goes on with what was tapped', async () => {
  openGoods(tray, { applet_member_info: granted({ slient: 1, nickname: '柚子' }) })
  // The tap must come after the page knows that the profile is missing, or the form would not be
  // asked for.
  await expect.poll(() => globalData.slient).toBe(1)
  await tap('立即购买')
  await tap('保存')
  // This button belongs to the buying sheet, so saving the profile has resumed the purchase.
  await read('下一步')
})

const members = { isVipPrice: 1, vipLabel: '金卡价', noVipPrice: 25, oriPrice: 30, showVipList: 1 }
const vipPriceList = [{ identity: '金卡', price: 18 }]

// Name, fields laid over the plain record, texts that must show, texts that must not. Numbers come
// as texts or numbers alike: '9.5' and 12 read ￥9.5-12, while '20.0' and 20 are equal and read ￥20
// without a dash. In the deductList, position 0 is the buyer and position 1 the first level, so
// ['', '2元'] shows one line.
test.for<[string, object, string[], string[]]>([
  ['a range', { minPrice: '9.5', maxPrice: 12 }, ['￥9.5-12', '暂无评价~'], ['参数', '原价']],
  ['no range', { minPrice: '20.0', maxPrice: 20, parameter: undefined }, ['￥20', '参数'], ['-']],
  ['a price on request', { isDiscuss: '1' }, ['面议', '立即购买'], ['￥20']],
  ['a member', { ...members, isVip: 1 }, ['金卡价', '非会员价￥25'], ['原价', '开通会员']],
  [
    'somebody without a card',
    { ...members, vipPriceList, showBuyCard: 1 },
    ['原价￥30', '金卡 ￥18', '开通会员立享优惠'],
    ['金卡价'],
  ],
  [
    'an announced sale',
    {
      seckill: 2,
      limitStartTime: '周五',
      preLimit: { minPrice: 8, maxPrice: 9 },
      sendDate: '明天',
    },
    ['「秒杀预告：周五开始秒杀 ￥8-9」', '提货时间 明天'],
    ['距离结束还剩'],
  ],
  [
    'a sale that is over',
    { seckill: 1, hasFormat: 1, sendDate: '明天', fakeExampleList: [{ title: '甲', num: 3 }] },
    ['￥20起', '00天00时00分00秒', '出售：3件'],
    ['提货时间'],
  ],
  [
    'offers',
    { gbId: 3, deductList: ['', '2元'], islimit: 1, purchaseNote: '每人2件', weight: 2 },
    ['去参加', '一级返佣：2元', '每人2件', '重量：2'],
    ['购买人返佣'],
  ],
  ['counters', { soldShow: 1, sold: 0, showNum: 7 }, ['销量 0'], ['访问', '库存']],
  ['texts for lists', { seckill: 1, fakeExampleList: '无' }, ['秒杀'], ['商品秒杀案例']],
  ['no stock', { stock: 0 }, ['已售罄'], ['加入购物车']],
])('the page with %s', async ([, record, shown, hidden]) => {
  openRecord(record)
  const content = page.getByRole('main')
  for (const text of shown) await expect.element(content).toHaveTextContent(text)
  // The support number is taken out, as its hyphens would trip the row that forbids '-'.
  const words = content.element().textContent!.replace(/\d{3}-\d{3}-\d{4}/, '')
  // Any missing field that slipped into a text would show as one of these two words.
  for (const text of [...hidden, 'undefined', 'NaN']) expect(words).not.toContain(text)
})

test('a flash sale counts to its start and rests there', async () => {
  // Timeouts stay real, so the waiting of the assertions goes on while the clock and the ticking
  // are under control.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: 1_000_000 })
  onTestFinished(() => void vi.useRealTimers())
  // In seconds, against a clock set to 1000: the sale starts 2 seconds on and ends 120 days after
  // second 1003.
  openRecord({ seckill: '1', limit: { startTime: 1002, endTime: 1003 + 120 * 86_400 } })
  const timer = page.getByRole('timer')
  await expect.element(timer).toBeVisible()
  // Either 2 or 1, as the first tick may already have passed.
  await expect.element(timer).toHaveTextContent(/00天00时00分0[12]秒/)
  vi.advanceTimersByTime(3000)
  // One second past the start, the timer must rest at zero and not go negative.
  await expect.element(timer).toHaveTextContent('00天00时00分00秒')
  // Shown again, the page takes the sale as running and counts to its end.
  tell(currentPage.value, 'show')
  await expect.element(timer).toHaveTextContent('119天23时59分')
})

test('collecting and claiming show what the shop answers', async () => {
  const { sent } = openGoods(tray)
  await tap('收藏')
  await read('收藏成功')
  await expect.element(page.getByRole('button', { name: '收藏', pressed: true })).toBeVisible()
  expect(sent('applet_community_collection')).toMatchObject([{ type: '2', id: `${tray}` }])
  await open('领券')
  await open('满99使用')
  await read('领取成功')
  // The member holds this coupon already, so the answer differs from the one before.
  await open('无使用限制')
  await read('您已经领取过这张优惠券啦')
})

test('a goods that never came can be asked for again; one that is gone says so', async () => {
  const replies: Record<string, unknown> = { applet_goods_detail: null }
  openGoods(tray, replies)
  await read('暂时没有加载出来')
  // Without its entry the request falls back to the shop, which knows the goods.
  delete replies.applet_goods_detail
  await tap('重新加载')
  await open('用户评价(15)')
  await isOn('/subpages0/evaluateList/evaluateList')
  // A refusal without words of its own, so the page has to supply the message.
  replies.applet_goods_detail = refused('')
  goBack()
  await read('该商品找不到啦~')
  // The goods read earlier stay on the page beneath the message.
  await read('一格一餐')
})

test('a link to a goods that is gone says so, and offers no second try', async () => {
  openGoods(9)
  await read('商品不存在或已下架~')
  // The shop has answered that the goods is gone; a retry is for answers that got lost.
  await miss('重新加载')
})

test('the film ends with the back key and with the page; the panorama has a page of its own', async () => {
  openRecord({ slide: ['/a.svg', '/b.svg'], video: 'static/media/cooking.mp4', vrurl: '/vr' })
  // The film counts as a slide: two pictures and one film make three.
  await read('1/3')
  await tap('播放视频')
  // Ends the film but keeps the page, since the play button can be tapped again right after.
  goBack()
  await tap('播放视频')
  await read('退出播放')
  navigate('/subpages0/evaluateList/evaluateList')
  // Opening another page must end the film too.
  await miss('退出播放')
  goBack()
  await tap('全景图')
  await isOn('/pagesA/commonView/commonView')
  // The panorama's page gets its address and title through the storage.
  expect(storage.get('webviewUrl')).toEqual({ vrurl: '/vr', cover: '', title: '小碗' })
})

test.for([
  [first, second, 0],
  [second, first, 1],
] as const)('%s reads a scanned code and shares its twin', async ([route, twin, invitations]) => {
  // The id in the scanned scene wins over the id=1 of the address, and its mid goes out as
  // sharemid.
  const scene = encodeURIComponent(`id=${tray}&laid=3&mid=77`)
  const { sent } = openApp(`${route}?id=1&scene=${scene}`, { stored: mother })
  await read('一格一餐')
  expect(sent('applet_goods_detail')).toMatchObject([
    { gid: `${tray}`, laid: '3', uid: '1001', sharemid: '77' },
  ])
  expect(page.getByRole('button', { name: '分享赚' }).elements()).toHaveLength(invitations)
  // The shared path leads to the other of the two routes and carries a mid of its own in place of
  // the scanned 77.
  await expect
    .poll(() => tell(currentPage.value, 'shareAppMessage', { from: 'menu' }))
    .toMatchObject([{ title: '硅胶辅食冷冻格', path: `${twin}?id=${tray}&mid=80001` }])
  expect(tell(currentPage.value, 'shareTimeline')).toMatchObject([
    { query: `suid=pomelune&appid=pomelune-app&id=${tray}` },
  ])
})

test('a gap among the rebates keeps its place; one among rows is skipped', async () => {
  // A position in the deductList is a level, so 3元 at index 1 and 1元 at index 3 are the first and
  // third; the empty 0 and 2 give no line.
  openRecord({
    deductList: [null, '3元', null, '1元'],
    slide: [null, '/a.svg'],
    hasFormat: 1,
    formatList: [null, { name: '颜色', value: [null, { name: '红' }] }],
    formatValue: { 红: { id: 5, stock: 3 } },
  })
  await read('一级返佣：3元')
  await read('三级返佣：1元')
  await miss('购买人返佣')
  // Among slides a gap has no meaning: one picture is left, and the count says so.
  await read('1/1')
  await tap('加入购物车')
  await choose('红')
  await read('剩余3件')
})

test('reviews that never came are not called none', async () => {
  const { sent } = openGoods(tray, { applet_goods_comment_list: null })
  // The request must have gone out first, or the missing words would prove nothing.
  await expect.poll(() => sent('applet_goods_comment_list')).toHaveLength(1)
  await read('用户评价')
  await miss('暂无评价')
})

test('a cart count of three digits stays on one line', async () => {
  openRecord({ cartNum: 120 })
  await read('120')
  const { width, height } = page.getByText('120').element().getBoundingClientRect()
  // Wrapped digits would stand higher than 20 pixels or be taller than wide.
  expect(height).toBeLessThan(20)
  expect(width).toBeGreaterThan(height)
})
