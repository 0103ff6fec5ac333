/*
 * Buys goods and courses from the first tap to the paid order, then compares the order in the
 * shop's world with the amounts on screen. The two helpers at the end carry the steps that the
 * purchases of goods share: one ends in the checkout, the other starts there. Between them a test
 * can change what the order costs, by an address for instance.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { choose, goBack, isOn, open, pick, read, tap, typeAt } from './user'

const mall = '/pagesA/shoppingMall/shoppingMall'

test('a mother buys from the mall tab, and finds her order paid', journey, async () => {
  const { world } = openApp(mall, { stored: mother })
  await buyThermometers()
  // 71.90, with 6 for the post and a coupon of 5.
  await payWithWechat('72.90')
  await read('支付金额：￥72.90')

  await tap('查看订单')
  await read('待发货')
  await read('合计：￥72.90')
  expect(world.shop.orders[0]).toMatchObject({ status: 3, total: 72.9 })
})

test('a first buyer adds an address, and pays the post to it', journey, async () => {
  const { world } = openApp(mall, { stored: expecting })
  await buyThermometers()
  // Without an address there is no fee for the post yet, so this is the price of the goods alone.
  await read('合计：￥71.90')
  await open('还没有收货地址，去添加')
  await tap('新增收货地址')
  await typeAt('请输入姓名', '晚晚')
  await typeAt('手机或固定电话', '13900139000')
  await open('请选择地址')
  await pick('青海省', '西宁市', '城西区')
  await typeAt('街道门牌信息', '丁香路1号')
  await tap('保存')
  await tap('确定')
  // A trial tap waits until the book takes taps again, which is when the fee has come.
  await page.getByRole('radio', { name: '晚晚', checked: true }).click({ trial: true })
  goBack()

  await read('收货人:晚晚')
  await read('+￥18.00')
  await payWithWechat('89.90')
  await read('支付金额：￥89.90')
  // 71.90 and 18 for the post to 青海省 make 89.90. The picked region and the typed street are stored
  // as one address.
  expect(world.shop.orders[0]).toMatchObject({
    total: 89.9,
    delivery: { fee: 18, address: '青海省西宁市城西区丁香路1号' },
  })
})

test('a coupon from the course tab is offered in the checkout, and spent', journey, async () => {
  const { world } = openApp('/pagesA/courseIndex/courseIndex', { stored: expecting })
  await open('新人见面礼')
  await read('领取成功')
  await open('十分钟产后伸展')
  await tap('立即订阅')
  await read('结算：￥19.90')
  await open('您有1张可用优惠券')
  await choose('新人见面礼')
  await tap('确定')
  // 19.90 less the 5 of the coupon.
  await read('结算：￥14.90')

  await tap('确认订阅')
  await cashierAsks('14.90')
  await tap('完成付款')
  await tap('确定')
  await read('加入家长学习群')
  const order = world.shop.orders[0]!
  expect(order).toMatchObject({ total: 14.9, discount: 5 })
  // The tid ties the held coupon to this order, which is what marks it as spent.
  expect(world.shop.heldCoupons.at(-1)).toMatchObject({ coupon: 501, tid: order.tid })
})

/**
 * Needs a page that lists the thermometer, and leaves the checkout open with the pack of two at
 * 71.90.
 */
async function buyThermometers() {
  await open('婴儿电子体温计')
  await tap('立即购买')
  await choose('两支装')
  await tap('下一步')
  await isOn('/subpages0/waitBuyerPay/waitBuyerPay')
}

/**
 * Checks the total twice, in the checkout and at the cashier, so a sum that changes on the way is
 * noticed.
 */
async function payWithWechat(total: string) {
  await read(`合计：￥${total}`)
  await choose('微信支付')
  await tap('提交订单')
  await cashierAsks(total)
  await tap('完成付款')
  await tap('确定')
}
