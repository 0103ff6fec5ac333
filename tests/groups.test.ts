/*
 * Takes group purchases through the browser from opening a group to its success or failure. People
 * who meet in one group share a `services` object, and the link from sharedTarget leads from one
 * to the other. Time is moved by changing `endsAt` or Date.now instead of waiting, and the
 * balances in `world` show whether money really moved.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { sharedTarget } from './sharing'
import { arrivesAt, choose, chooseTab, goBack, open, read, tap } from './user'

const result = '/subpages/groupResult/groupResult'

test('a mother opens a group on a course, and a friend fills it', journey, async () => {
  const services = createServices()
  openApp('/pagesA/courseIndex/courseIndex', { stored: mother, services })
  await open('婴幼儿急救常识 186人已团')
  await tap('￥29 2人团')
  await payForCourse('29.00')
  await read('拼团中')
  // Paying is not enough: course 2203 must stay out of her courses while the group is one person
  // short.
  expect(services.world.shop.members.get(mother.uid)!.courses).not.toContain(2203)
  await tap('邀请好友参团')

  openApp(await sharedTarget(), { stored: expecting, services })
  await read('已有1人参与，还差1人拼团成功')
  await tap('我要参团')
  await payForCourse('29.00')
  await expect.element(page.getByText('拼团成功', { exact: true })).toBeVisible()
  await chooseTab('课程(4/4)')
  // The fourth lesson shows that the list is drawn; before that, a count of zero locks would prove
  // nothing.
  await read('4. 误吞了东西')
  await expect.element(page.getByRole('img', { name: '未解锁' })).toHaveLength(0)
  goBack()
  await read('已有2人参与，拼团成功!!!')

  openApp('/subpages/myGroup/myGroup?type=ptcg', { stored: mother, services })
  await open('婴幼儿急救常识')
  await arrivesAt('/pagesA/videoDetail/videoDetail', { id: '2203' })
  await expect.element(page.getByRole('button', { name: '已订阅', exact: true })).toBeVisible()
})

test('a group in the mall runs out of time, and the money comes back', journey, async () => {
  const services = createServices()
  const { world } = openApp('/subpages0/groupIndexPage/groupIndexPage', {
    stored: mother,
    services,
  })
  await open('新生儿纯棉连体衣')
  await tap('选择团购人数')
  await choose('5人团')
  await choose('浅灰')
  await choose('66码')
  await expect.element(page.getByRole('dialog')).toHaveTextContent('￥46')
  await tap('确定')
  // With 6 for the post and a coupon of 5.
  await read('合计：￥47.00')
  await choose('余额支付')
  await tap('提交订单')
  await arrivesAt(result)
  await read('新生儿纯棉连体衣（浅灰 66码）')
  const member = world.shop.members.get(mother.uid)!
  // She starts with 268.5, and 268.5 − 47 leaves 221.5.
  expect(member.money).toBe(221.5)

  // Ending the newest group now spares the wait. It has one of five people, so it fails when her
  // groups are opened next.
  world.shop.groups.at(-1)!.endsAt = Date.now()
  openApp('/subpages/myGroup/myGroup?type=ptsb', { stored: mother, services })
  await open('新生儿纯棉连体衣')
  await read('组团不成功！！！去看看其他商品哦~')
  // The whole 47 is back, post included: 221.5 + 47 = 268.5.
  expect(member.money).toBe(268.5)
  await tap('重新开团')
  await tap('选择团购人数')
  await choose('5人团')
  await choose('浅灰')
  // Another size than before, so the order shown next can't be the old one.
  await choose('73码')
  await tap('确定')
  await expect.element(page.getByText('浅灰 73码', { exact: true })).toBeVisible()
  await read('合计：￥47.00')
})

test('the page of a group asks again when its time is up', async () => {
  const { world, sent } = openApp('/subpages/joinGroup/joinGroup?tid=100000000000003', {
    stored: expecting,
  })
  await read('还差1人拼团成功')
  // Moved after the first read, so that the page has loaded a running group. Replacing Date.now
  // alone leaves the timers running, and the page can notice the end by itself.
  vi.spyOn(Date, 'now').mockReturnValue(world.shop.groups[0]!.endsAt + 5000)
  await read('拼团不成功!!!')
  await expect.element(page.getByRole('button', { name: '我要参团' })).toBeDisabled()
  // One request for the first load and one for the end of time; asking again at each tick would
  // give more.
  expect(sent('applet_mall_group_join')).toHaveLength(2)
})

test('a friend without an account is led to the sign-in', async () => {
  openApp('/subpages/joinGroup/joinGroup?tid=100000000000003')
  await tap('我要参团')
  await read('请先登录')
  await arrivesAt('/pages/register/quickLogin')
})

/**
 * Starts with the checkout in view and ends on the result page. `total` is text with two decimals,
 * such as '29.00', and is compared both with the checkout and with what the cashier asks.
 */
async function payForCourse(total: string) {
  await read(`结算：￥${total}`)
  await choose('微信支付')
  await tap('确认订阅')
  await cashierAsks(total)
  await tap('完成付款')
  await tap('确定')
  await arrivesAt(result)
}
