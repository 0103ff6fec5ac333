/*
 * Lists the things a member can pay for, each with the page to start on, the taps that lead up to
 * the payment and the text that proves it was counted. An entry is plain data plus functions:
 * nothing runs until `buy` is called, and that needs the app to be open on `route` already. The
 * small builders above the table make the `buy` functions that several entries share.
 */
import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { expecting } from './app'
import { choose, open, tap, type, typeAt } from './user'

export interface WayToPay {
  route: string
  /**
   * Where it is left out, the choice of member is up to the caller.
   */
  stored?: Record<string, unknown>
  /** As far as the cashier, or a question of the page's own. */
  buy: () => Promise<unknown>
  /**
   * Answers the question that `buy` stopped at; the two member card entries need it, with 确定.
   */
  confirm?: () => Promise<unknown>
  /** What is true once the service has heard. */
  then: string | RegExp
  /** What the next page would say otherwise. */
  denial?: string
  /** The fee of a form, which stays until the shop has taken it. */
  isForm?: boolean
}

/**
 * Builds a `buy` that taps the given buttons in order and 确认支付 last: drawer('结算') taps 结算, then
 * 确认支付.
 */
const drawer = (...buttons: string[]) =>
  async function pay() {
    for (const button of [...buttons, '确认支付']) await tap(button)
  }

/**
 * Moves from the entry's own route to the payment page inside the running app, so the page that
 * later shows the result is the one the entry started on.
 */
const memberCard = (id: number) =>
  async function buy() {
    navigate(`/subpages/memberCardPay/memberCardPay?id=${id}`)
    await tap('立即支付')
  }

/**
 * Bound to the dialog because the page behind it has a button of the same name: 赞赏支持 opens the
 * sheet, and 赞赏支持 inside it pays.
 */
const inSheet = (button: string) => page.getByRole('dialog').getByRole('button', { name: button })

/**
 * A `then` given as an anchored pattern must match the whole text: /^已订阅$/ does not accept a
 * longer sentence that merely contains 已订阅. A `denial` is often a text of the unpaid state, such
 * as 待付款 or the button 立即订阅.
 */
export const waysToPay: Record<string, WayToPay> = {
  'a goods': {
    route: '/subpages0/goodDetail/goodDetail?id=1136614',
    async buy() {
      await tap('立即购买')
      await choose('两支装')
      await tap('下一步')
      await choose('微信支付')
      await tap('提交订单')
    },
    then: '支付金额：',
  },
  'a group': {
    route: '/subpages0/groupIndexPage/groupIndexPage',
    async buy() {
      await open('新生儿纯棉连体衣')
      await tap('选择团购人数')
      await choose('5人团')
      await choose('浅灰')
      await choose('66码')
      await tap('确定')
      await choose('微信支付')
      await tap('提交订单')
    },
    then: '参团的人',
    denial: '没有找到这个团',
  },
  'a course': {
    route: '/pagesA/videoDetail/videoDetail?id=2204',
    async buy() {
      await tap('立即订阅')
      await choose('微信支付')
      await tap('确认订阅')
    },
    then: /^已订阅$/,
    denial: '立即订阅',
  },
  'a placed order': {
    route: '/subpages0/orderDetail/orderDetail?orderid=100000000000001',
    buy: () => tap('去支付'),
    then: '待发货',
    denial: '待付款',
  },
  'a booking': {
    route:
      '/subpages/GeneralreservationOrderDetail/GeneralreservationOrderDetail?tid=100000000007001',
    buy: () => tap('付款'),
    then: '申请退款',
    denial: '取消订单',
  },
  'an exchange': {
    route: '/subpages/jfGoodDetail/jfGoodDetail?id=3003',
    stored: { jfGoodaddress: { id: 1, province: '浙江省', city: '杭州市' } },
    // The address comes from `stored`, so no step here has to pick one.
    buy: () => tap('马上兑换'),
    then: '订单状态：待发货',
    denial: '待付款',
  },
  'a first member card': {
    route: '/subpages/buyMenberCard/buyMenberCard',
    stored: expecting,
    buy: memberCard(12),
    confirm: () => tap('确定'),
    then: '到期',
    denial: '您还不是会员',
  },
  'a renewed member card': {
    route: '/subpages/buyMenberCard/buyMenberCard',
    buy: memberCard(11),
    confirm: () => tap('确定'),
    then: '升级会员',
  },
  'a recharge': {
    route: '/subpages/walletRecharge/walletRecharge',
    async buy() {
      await typeAt('请输入充值面额', '8')
      await tap('立即充值')
    },
    then: '充值成功',
  },
  'a reward': {
    route: '/pagesA/informationDetail/informationDetail?id=2',
    async buy() {
      // Waits for the reward count, so that the sheet is not opened before this part of the page
      // has been drawn.
      await expect.element(page.getByText('人赞赏过').last()).toBeVisible()
      await tap('赞赏支持')
      await type('金额', '5')
      await inSheet('赞赏支持').click()
    },
    then: '打赏成功',
  },
  'an article': {
    route: '/pagesA/informationDetail/informationDetail?id=7',
    buy: () => tap('支付￥1.9'),
    then: '之后三周',
  },
  'a reading card': {
    route: '/pagesA/informationDetail/informationDetail?id=7',
    // Same article as the entry before, opened by a card instead of its price of 1.9, and proved
    // by the same passage of text.
    async buy() {
      await tap('开通专属会员')
      await open('阅读月卡')
    },
    then: '之后三周',
  },
  'a lesson': {
    route: '/pages/mines/course?coursId=1',
    buy: drawer('立即购买'),
    then: /^支付成功$/,
  },
  'a private doctor': {
    route: '/pages/detail/sirenyisheng',
    stored: { ...expecting, threeUserId: 'c' },
    async buy() {
      await open('程砚舟')
      // drawer() only returns the function, so it is called at once here; the other entries hand
      // it over uncalled.
      await drawer('结算')()
    },
    then: /^支付成功$/,
    denial: '请先购买私人医生服务',
  },
  'a first membership': {
    route: '/pages/detail/AdvanceDoctor',
    stored: expecting,
    buy: () => tap('立即购买>'),
    then: /^支付成功$/,
    denial: '请先购买私人医生服务',
  },
  'a renewed membership': {
    route: '/pages/mines/myvip',
    buy: drawer('立即续费'),
    then: /^支付成功$/,
  },
  'an order of a note': {
    route: '/pages/detail/orderTable?orderId=170820460913507',
    buy: drawer('提交订单'),
    then: /^支付成功$/,
  },
  'an older order': {
    route: '/pages/detail/OrderBy?order_no=170820460913507',
    buy: drawer('提交订单'),
    then: /^支付成功$/,
  },
  'a pinned post': {
    route: '/subpages/releaseDetail/releaseDetail',
    async buy() {
      await page.getByPlaceholder('请输入要发布的内容').fill('求推荐理发店')
      // elements() looks once, without waiting, and gives an empty list when nothing matches. A
      // switch that is already on is therefore left alone, where a plain click would turn it off.
      // The fill above has already waited for the form.
      if (page.getByRole('switch', { checked: false }).elements().length)
        await page.getByRole('switch').click()
      await tap('立即发布￥2.00')
    },
    then: '发布成功',
    isForm: true,
  },
}
