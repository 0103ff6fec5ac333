/*
 * Covers how a member comes to a private doctor and what follows from it: the inviter's
 * commission, the way from home to the doctors, the membership page and the chat. The tests start
 * as `expecting`, who has no doctor yet, and mostly buy one through `buy`. Where two people are
 * involved, both open the app on the same `services`, so that what one does shows for the other.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { createServices } from '../services/index.ts'
import { expecting, home, journey, mother, openApp } from './app'
import { fakeSockets } from './socket'
import { arrivesAt, choose, goBack, miss, open, read, tap, type } from './user'

const invitation = '/pages/news/inviteMoney'
const purchase = '/pages/detail/sirenyisheng'
const ownDoctor = '/pages/information/doctorMy'

/**
 * Expects the list of doctors to be showing and ends on the page of one's own doctor, from where
 * callers can go back to see the change.
 */
async function buy(doctor: string, plan: string) {
  await open(doctor)
  await choose(plan)
  await tap('结算')
  await tap('确认支付')
  await tap('完成付款')
  await arrivesAt(ownDoctor)
}

test('a friend who becomes a member brings the inviter a fifth, and once', journey, async () => {
  const services = createServices()
  async function commissionIs(amount: string) {
    // Opens the app anew as the inviter, so the amount comes from the shared service. Whoever acts
    // next has to open the app again as the friend.
    openApp(invitation, { stored: mother, services })
    await expect
      .element(page.getByRole('button', { name: '累计奖励(元)' }))
      .toHaveTextContent(amount)
  }
  openApp(invitation, { stored: expecting, services })
  await type('请输入您的被邀请码', 'YZ8Q2M')
  await tap('提交')
  await read('被邀请成功')
  await commissionIs('292.00')

  // The first purchase raises the commission from 292.00 to 365.00, by 73.00. After the second it
  // must still be 365.00, as a friend counts only once.
  for (const [doctor, plan] of [
    ['叶知微', '365天会员'],
    ['程砚舟', '30天会员'],
  ] as const) {
    openApp('/pages/mines/myvip', { stored: expecting, services })
    await buy(doctor, plan)
    await commissionIs('365.00')
  }
  await open('邀请人数(人)')
  await expect.element(page.getByRole('listitem').first()).toHaveTextContent(/^晚晚.*000会员$/)
})

test(
  'who has no private doctor is led from home to the doctors, and then consults',
  journey,
  async () => {
    openApp(home, { stored: expecting })
    await read('还没有私人医生')
    await miss('苏禾')
    await tap('立即咨询')
    await arrivesAt(purchase)
    await buy('叶知微', '30天会员')
    goBack()
    await read('叶知微')
    await tap('立即咨询')
    await arrivesAt('/pages/index/page/doctorTalk', { doctor_id: '3' })
  },
)

test('who joins reads so on coming back to her membership', journey, async () => {
  openApp('/pages/mines/myvip', { stored: expecting })
  await read('我的私人医师：还没有')
  await tap('开通会员')
  await arrivesAt(purchase)
  await buy('叶知微', '30天会员')
  goBack()
  await read('我的私人医师：叶知微')
  await miss('开通会员')
})

test('a consultation that is refused for want of a doctor leads to them', async () => {
  openApp('/pages/index/page/doctorTalk?doctor_id=', { stored: expecting })
  await read('请先购买私人医生服务')
  await tap('选择医生')
  await arrivesAt(purchase)
  // The doctors have taken the place of the consultation, so the back key can't return to a page
  // that would refuse again.
  expect(stack).toHaveLength(1)
})

test('the chat says so when there is no doctor to talk to', async () => {
  const sockets = fakeSockets()
  const stored = { ...expecting, threeUserId: 'chat-1002' }
  const { world } = openApp('/pages/information/chat', { stored })
  await expect.poll(() => sockets).toHaveLength(1)
  sockets[0]!.open(world)
  await read('您还没有私人医生')
})
