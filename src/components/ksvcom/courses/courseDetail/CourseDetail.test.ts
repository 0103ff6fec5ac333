import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import {
  expecting,
  granted,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from '../../../../../tests/app'
import {
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  pullDown,
  read,
  tap,
  tapAtOnce,
} from '../../../../../tests/user'

const audioCourse = '/pagesA/audioDetail/audioDetail'
const detail = 'applet_knowpay_goods_detail'
const course = { id: 2104, name: '夜话', hadBuy: 0, isVip: 0, isVipPrice: 0, price: 25, readNum: 7 }

const openCourse = (id: number, replies = {}, stored = expecting) =>
  openApp(`${audioCourse}?id=${id}`, { stored, replies })
const openRecord = (fields: object) =>
  openCourse(2104, { [detail]: granted({ ...course, ...fields }) })
const locks = () => page.getByRole('img', { name: '未解锁' })

beforeEach(() => (globalData.groupMsg = undefined))

test('a course is paid in the checkout, and then open with an invitation to the group', async () => {
  const { sent } = openCourse(2104)
  await expect.element(locks()).toHaveLength(2)
  await tapAtOnce('立即订阅', 2)
  await isOn('/pagesA/submitOrder/submitOrder')
  expect(sent('applet_order_create').map(({ buys }) => decodeURI(buys!))).toEqual([
    '[{"gid":2104,"num":1}]',
  ])
  await page.getByText('微信支付').click()
  await tap('确认订阅')
  await tap('完成付款')
  await tap('确定')
  await isOn(audioCourse)
  await read('加入家长学习群')
  await tap('关闭')
  await expect.element(page.getByRole('button', { name: '已订阅' })).toBeDisabled()
  await expect.element(locks()).toHaveLength(0)
  expect(sent('applet_knowpay_group_qrcode')).toHaveLength(1)
})

test('a free course is subscribed without the checkout', async () => {
  const { sent } = openCourse(2102)
  await open('第2节')
  await read('订阅后才能查看哦~')
  await tap('免费订阅')
  await read('订阅成功')
  expect(sent('applet_order_confirm')).toMatchObject([{ payType: '' }])
  await tap('确定')
  await read('加入家长学习群')
  goBack()
  await expect.element(locks()).toHaveLength(0)
  await open('第2节')
  await isOn('/subpages/audioPlayDetail/audioPlayDetail')
  expect(currentPage.value?.query).toEqual({ id: '210202' })
})

test('points buy a course once the member agrees, if they are enough', async () => {
  const { sent } = openCourse(2106, {}, mother)
  await tap('120积分兑换')
  await tap('取消')
  await tap('120积分兑换')
  await read('确定使用120积分兑换吗？')
  await tap('确定')
  await read('兑换成功')
  await expect.element(page.getByRole('button', { name: '已订阅' })).toBeVisible()
  expect(sent('applet_community_points_trade')).toMatchObject([{ buys: '[{"gid":2106,"num":1}]' }])
  await miss('加入家长学习群')

  openCourse(2106)
  await tap('120积分兑换')
  await tap('确定')
  await read('积分不足，还差120积分')
})

test.for([
  [{ hadBuy: 1, isPoint: 1 }, '已订阅', '已订阅'],
  [{ isPoint: 1, points: 80, price: 0 }, '80积分', '80积分兑换'],
  [{ price: '0.00' }, '免费', '免费订阅'],
  [{ price: 0, isVip: 1 }, '￥0', '免费订阅'],
  [{ isVip: 1, isVipPrice: 1, oriPrice: 30 }, '￥30专享会员价:￥25', '立即订阅'],
  [{ seckill: 1, status: 2 }, '', '立即订阅'],
  [{ price: undefined }, '', ''],
] as const)('%o shows "%s" and offers "%s"', async ([fields, price, action]) => {
  openRecord(fields)
  await read('7人在学')
  const words = (element?: Element | null) => element?.textContent?.replace(/\s/g, '')
  expect(words(page.getByText('7人在学').element().parentElement)).toBe(`${price}7人在学`)
  expect(words(document.querySelector('main footer'))).toBe(`首页${action}`)
})

test('a guest is offered the member prices', async () => {
  openRecord({ isVipPrice: 1, minVipPrice: 9.9, maxVipPrice: 19.9 })
  await read('会员购买仅需9.9-19.9元')
  await tap('立即开通会员')
  await isOn('/subpages/buyMenberCard/buyMenberCard')
})

test('a flash sale counts to its start, rests there, and after a refresh counts to its end', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: 1_000_000 })
  onTestFinished(() => void vi.useRealTimers())
  const shows = (text: RegExp) =>
    expect.poll(() => document.querySelector('[role=timer]')?.textContent).toMatch(text)
  openRecord({ seckill: 1, limit: { startTime: 4600, endTime: 5000 + 5 * 86_400 } })
  await shows(/^距离开始仅剩0[01]:\d\d:\d\d$/)
  vi.advanceTimersByTime(3_600_000)
  await shows(/^距离开始仅剩00:00:00$/)
  await pullDown()
  await shows(/^距离结束仅剩05天00:0\d:\d\d$/)
})

test('lessons keep their numbers in either order', async () => {
  const { sent } = openCourse(2104)
  await read('试听')
  await tap('倒序')
  await expect
    .element(page.getByRole('button', { name: /^第\d节/ }).first())
    .toHaveTextContent('第3节')
  expect(sent('applet_knowpay_goods_knowledge').map(({ sort }) => sort)).toEqual(['asc', 'desc'])
  await tap('选集')
  await tap('1')
  await expect.poll(() => currentPage.value?.query).toEqual({ id: '210401' })
})

test('the lecturer is followed once however often the button is hit, and the author has a page', async () => {
  const { sent } = openCourse(2104)
  await tapAtOnce('关注', 2)
  await read('关注成功')
  expect(sent('applet_knowpay_follow_expert')).toMatchObject([{ id: '6' }])
  await tap('取消关注')
  await read('已取消关注')
  await open('作者：顾望舒')
  await read('《育儿夜话》')
})

test('a scanned code names the course and its inviter, who is bound once', async () => {
  const scene = encodeURIComponent('id=2104&mid=80001')
  const { sent } = openApp(`${audioCourse}?scene=${scene}`, { stored: expecting })
  await open('作者')
  await read('讲师经历')
  goBack()
  await expect.poll(() => sent(detail)).toHaveLength(2)
  expect(sent('applet_three_set_level_new')).toMatchObject([{ mid: '80001' }])

  globalData.userInfo.mid = 7
  expect(tell(currentPage.value, 'shareAppMessage', { from: 'menu' })).toMatchObject([
    { title: '育儿夜话', path: `${audioCourse}?id=2104&mid=7` },
  ])
})

test('a lost course can be asked for again, and one that is withdrawn says why', async () => {
  const answers = [null, undefined, refused('课程已下架')]
  openCourse(2104, { [detail]: () => answers.shift() })
  await tap('重新加载')
  await chooseTab('介绍')
  await read('订阅须知')
  expect(currentPage.value?.window.loading).toBe(false)
  await pullDown()
  await expect.element(page.getByRole('main').getByText('课程已下架')).toBeVisible()
  expect(currentPage.value?.window.navigationBarTitleText).toBe('音频详情')
})

test('a link to a course that is gone leads to the reason, not to a blank page', async () => {
  openCourse(9)
  await expect.element(page.getByRole('main').getByText('课程不存在或已下架')).toBeVisible()
})

test('a member who has gone on is not led to the checkout by a late order', async () => {
  const order = lateReply()
  const { sent } = openCourse(2104, { applet_order_create: order.reply })
  await tap('立即订阅')
  await tap('首页')
  await isOn('/pages/index/page/inoculations')
  order.arrive(granted({ tid: 'late' }))
  await expect.poll(() => localStorage.getItem('submitOrder')).toContain('late')
  expect(currentPage.value?.route).toBe('/pages/index/page/inoculations')
  expect(sent('applet_order_create')).toHaveLength(1)
})

test('an exchange whose answer is lost shows how the course stands', async () => {
  openCourse(2106, { applet_community_points_trade: takenButLost }, mother)
  await tap('120积分兑换')
  await tap('确定')
  await read('兑换结果暂未确认')
  await expect.element(page.getByRole('button', { name: '已订阅' })).toBeVisible()
})
