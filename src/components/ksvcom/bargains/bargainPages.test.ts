/*
 * Drives the two bargain detail pages through the whole app against the mock services and judges
 * them mainly by the labels of their footer buttons. A table covers the resting states of several
 * activities; the tests after it follow joining, cutting and starting, with lost answers or a
 * second tap in between. Most of these tests change the services' data or override single replies
 * before the app opens, since the page asks for its detail from then on.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../../../../services/index.ts'
import { expecting, mother, openApp, takenButLost } from '../../../../tests/app'
import { doubleTap } from '../../../../tests/finger'
import { answersArrive, miss, read, tap } from '../../../../tests/user'

const goods = '/subpages/bargainGoodDetail/bargainGoodDetail'
const course = '/subpages/bargainDetail/bargainDetail'
const detail = 'applet_bargain_activity_detail'

/**
 * The list is empty as long as no footer button is drawn, so a check for no buttons has to follow
 * a wait for other content of the page.
 */
const footer = () =>
  [...document.querySelectorAll('footer .van-button')].map((button) => button.textContent!.trim())

/**
 * Each call creates its own services, so a test can alter the bargain it gets without touching
 * another test's data.
 */
function mothersBargain(activity: number) {
  const services = createServices()
  const bargain = services.world.shop.bargains.find((one) => one.activity.id === activity)!
  return { services, bargain }
}

test.for([
  [`${goods}?id=922`, ['活动即将开始']],
  [`${goods}?id=925`, ['活动已结束']],
  [`${goods}?id=921`, ['活动已抢光']],
  [`${goods}?id=914`, ['我要参加']],
  [`${goods}?id=913`, ['找人帮砍', '立即购买']],
  [`${goods}?id=916`, ['查看订单']],
  [`${course}?id=901`, ['我要参加']],
  [`${course}?id=903`, ['查看订单']],
  [`${course}?id=904`, ['找人帮砍', '立即购买']],
] as const)('%s offers %s', async ([target, buttons]) => {
  openApp(target, { stored: mother })
  await expect.poll(footer).toEqual(buttons)
})

test('the owner who opens her own link at the floor can only buy', async () => {
  const { services, bargain } = mothersBargain(916)
  // With its order id the same bargain offers “查看订单”, as in the table above. Her own `jid` in the
  // scene makes the page start as a shared one, and only the reply's `self` keeps her from being
  // treated as a visitor.
  delete bargain.tid
  const scene = encodeURIComponent(`id=916&jid=${bargain.id}`)
  openApp(`${goods}?scene=${scene}`, { stored: mother, services })
  await expect.poll(footer).toEqual(['立即购买'])
})

test('a visitor whose join got no answer finds her bargain with the next tap', async () => {
  const { services, bargain } = mothersBargain(902)
  // Only the first join loses its answer. Afterwards `shift` gives undefined and the services
  // answer themselves: they refuse the second join but name the bargain that the first one made,
  // which the page then loads without showing the refusal.
  const joins = [takenButLost]
  const replies = { applet_bargain_activity_join: () => joins.shift() }
  openApp(`${course}?id=902&jid=${bargain.id}`, { stored: expecting, services, replies })
  await read('帮TA砍价')
  expect(footer()).toEqual([])
  await tap('我要参加')
  await read('网络不太顺畅')
  await tap('我要参加')
  await expect.poll(footer).toEqual(['立即砍价'])
  await miss('您已经参加过了')
})

test('a friend’s price is never offered to a visitor whose own bargain hasn’t come', async () => {
  const { services, bargain } = mothersBargain(902)
  const replies = {
    // The first request carries the friend's `jid` and is left to the services. After joining the
    // page asks with the visitor's own `jid` and gets null, so the friend's detail stays on
    // screen.
    [detail]: ({ jid }: { jid: string }) => (jid === bargain.id ? undefined : null),
  }
  const { sent } = openApp(`${course}?id=902&jid=${bargain.id}`, {
    stored: expecting,
    services,
    replies,
  })
  await tap('我要参加')
  await expect.poll(() => sent(detail)).toHaveLength(2)
  await read('帮TA砍价')
  expect(footer()).toEqual([])
})

test('a double tap on “我要参加” doesn’t reach the button that takes its place', async () => {
  const { sent } = openApp(`${goods}?id=914`, { stored: mother })
  await doubleTap(page.getByRole('button', { name: '我要参加' }), () => read('立即砍价'))
  await answersArrive()
  // The button that follows sends this request when tapped, so an empty list shows that the second
  // tap had no effect.
  expect(sent('applet_bargain_activity_help')).toEqual([])
})

test('a cut without an answer shows in the progress', async () => {
  const { services, bargain } = mothersBargain(913)
  const replies = { applet_bargain_activity_help: takenButLost }
  openApp(`${goods}?id=913&jid=${bargain.id}`, { stored: expecting, services, replies })
  await tap('帮TA砍价')
  // A lost answer makes the page load the detail again, which is where this count comes from. The
  // message of success is set only by an answer that arrived.
  await read('13人共砍掉了')
  await miss('太棒了')
})

test('the footer opens when the activity starts', async () => {
  const services = createServices()
  const activity = services.world.shop.bargainActivities.find(({ id }) => id === 922)!
  const replies = {
    // Brings the start two to three seconds ahead: at 5400 ms it becomes (6 + 2) * 1000 = 8000.
    // The minimum keeps that start when the detail is asked for again; otherwise each request
    // would push it further away. `void` leaves the answer to the services.
    [detail]: () =>
      void (activity.startsAt = Math.min(
        activity.startsAt,
        (Math.ceil(Date.now() / 1000) + 2) * 1000,
      )),
  }
  openApp(`${goods}?id=922`, { stored: mother, services, replies })
  await expect.element(page.getByRole('timer')).toHaveTextContent('距离开始仅剩')
  await expect.poll(footer).toEqual(['我要参加'])
})
