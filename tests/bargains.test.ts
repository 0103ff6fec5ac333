/*
 * Follows bargains from the first cut to the order, for goods and for a course, and then the
 * orders that came of them. In the first test the mother and her friend share one set of services,
 * and the test itself cuts once in the shop's world, so the pages have to keep up with changes
 * they didn't make. The amounts build on each other, and changing one step shifts those after it.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { cut } from '../services/shop/bargains/bargainBook.ts'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { sharedTarget } from './sharing'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  pullDown,
  read,
  tap,
  typeAt,
} from './user'

const detail = '/subpages/bargainGoodDetail/bargainGoodDetail'
const dialog = () => page.getByRole('dialog')

test(
  'a mother cuts, a friend helps, and she pays the price that they reached',
  journey,
  async () => {
    const services = createServices()
    openApp('/subpages/bargainIndexPage/bargainIndexPage', { stored: mother, services })
    await open('新生儿纯棉连体衣')
    await tap('我要参加')
    await tap('立即砍价')
    await read('你一刀砍掉了15.24元')
    await dialog().getByRole('button', { name: '找人帮砍' }).click()
    await tap('发送给朋友')

    openApp(await sharedTarget(), { stored: expecting, services })
    // The first cut of 15.24 leaves 22.86 to the lowest price. The friend's 11.43 is half of that,
    // and both cuts together make the 26.67 read later.
    await read('小柚妈妈离底价还差22.86元')
    await tap('帮TA砍价')
    await read('你帮好友砍掉了11.43元')
    await dialog().getByRole('button', { name: '我要参加' }).click()
    await read('立即砍价')

    openApp(`${detail}?id=911`, { stored: mother, services })
    await read('2人共砍掉了26.67元')
    const { bargains, orders } = services.world.shop
    // Somebody cuts while her page is open.
    cut(bargains[1]!, { nickname: '糯米妈妈' })
    await tap('立即购买')
    // The page was loaded before the third cut. This price therefore has to come from the shop at
    // the tap, not from what the page already held.
    await read('价格：￥33.71')
    await choose('浅灰')
    await tap('确定')
    // Only the colour is chosen so far; both choices are needed before the sheet lets her on.
    await read('请选择商品规格！')
    await choose('66码')
    await read('已选：浅灰66码')
    await tap('确定')
    // With 6 for the post.
    await read('合计：￥39.71')
    await choose('微信支付')
    await tap('提交订单')
    await cashierAsks('39.71')
    await tap('完成付款')
    await tap('确定')
    await read('支付金额：￥39.71')
    goBack()

    await isOn(detail)
    await tap('查看订单')
    // The list of orders was taken from the world before she bought. It still serves here because
    // the shop puts the new order at the front of that same array.
    await arrivesAt('/subpages/bargainOrderDetail/bargainOrderDetail', { id: orders[0]!.tid })
    await read('砍至￥33.71')
    await read('砍后价￥33.71')
  },
)

test('a course is bought at its bargain, and its block says so', journey, async () => {
  openApp('/pagesA/courseIndex/courseIndex', { stored: mother })
  // A locator searches anew at each use, so this one also finds the row after the list has been
  // reloaded.
  const row = page.getByRole('button', { name: /和两岁宝宝好好说话.*6\.9/ })
  await expect.element(row).toHaveTextContent('砍价中')
  await row.click()
  await tap('立即购买')
  await read('结算：￥15.33')
  await tap('确认订阅')
  await cashierAsks('15.33')
  await tap('完成付款')
  await tap('确定')
  await tap('查看订单')
  await isOn('/subpages/myBargain/myBargain')
  await read('合计:￥15.33')
  // Going back leads from the bargains to the course and then to the list. The pages of the
  // payment must not turn up in between.
  goBack()
  await isOn('/subpages/bargainDetail/bargainDetail')
  goBack()
  await isOn('/pagesA/courseIndex/courseIndex')
  await pullDown()
  await expect.element(row).toHaveTextContent('已购买')
})

test('a bargain order is tracked, received, claimed and withdrawn', journey, async () => {
  const { sent } = openApp('/subpages/bargainOrder/bargainOrder', { stored: mother })
  await read('学饮吸管杯')
  // Exact, since other labels may contain the word 付款.
  await expect.element(page.getByRole('button', { name: '付款', exact: true })).toHaveLength(0)
  await chooseTab('待收货')
  const row = page.getByRole('article', { name: '100000000000904' })
  await row.getByRole('button', { name: '查看物流' }).click()
  await read('快递员已揽收')
  await tap('关闭')
  await row.getByRole('button', { name: '确认收货' }).click()
  await dialog().getByRole('button', { name: '确认收货' }).click()
  await miss('触摸布书')
  // After the receipt the list is asked for again from its first page, still under the tab 待收货.
  expect(sent('applet_order_list').at(-1)).toMatchObject({ type: '5', status: 'ship', page: '0' })

  openApp('/subpages/bargainOrderDetail/bargainOrderDetail?id=100000000000903', { stored: mother })
  await open('(未使用)')
  await read('请商家扫描上方二维码进行验券')
  await tap('关闭')
  await tap('申请退款')
  await typeAt('请输入您的退款原因哦~', '买重了')
  await typeAt('请输入您的联系方式~', '13800138000')
  await tap('提交申请')
  await tap('撤销维权')
  await tap('确认')
  await read('维权已撤销')
  await miss('维权记录')
})
