/*
 * Checks that prices and countdowns follow a flash sale as it starts and ends, also while a page
 * stays open. The tests move time by replacing `Date.now` and set the sale's hours in
 * `services.world` before the page opens. The countdown is awaited before a price is judged, or
 * the old price must vanish first. The two purchases run through to the checkout, where the sale
 * price has to hold.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { arrivesAt, choose, chooseTab, miss, open, read, tap } from './user'

/**
 * A function, because each use needs a fresh expectation that waits anew.
 */
const timer = () => expect.element(page.getByRole('timer'))

/** The phone wakes up, some minutes later. */
function sleep(minutes: number) {
  // The real clock is kept before the spy replaces it; calling `Date.now` inside the mock would
  // call the mock again without end. Time still runs on after the jump, and timers are not faked,
  // so the page notices at its next tick.
  const now = Date.now.bind(Date)
  vi.spyOn(Date, 'now').mockImplementation(() => now() + minutes * 60_000)
}

/**
 * The sale starts at the current full second and lasts 120,000 ms. `sleep(3)` adds 180,000 ms and
 * so lands about a minute after its end.
 */
function withSaleAboutToEnd() {
  const services = createServices()
  const startsAt = Math.floor(Date.now() / 1000) * 1000
  Object.assign(services.world.shop.slots[0]!, { startsAt, length: 120_000, period: undefined })
  return services
}

test('a mother waits for a sale to start, and pays its price', journey, async () => {
  const { sent } = openApp('/subpages0/seckillPageShow/seckillPageShow', { stored: mother })
  await chooseTab('限时闪购 即将开抢')
  await timer().toHaveTextContent('距开始')
  await miss('马上抢')
  sleep(3)
  await timer().toHaveTextContent('距结束')
  await chooseTab('限时闪购 进行中')
  // The page passed from waiting to running by its own clock: the list was asked for once.
  expect(sent('applet_mall_limit_index')).toHaveLength(1)

  await expect.element(page.getByRole('button', { name: '视觉卡' })).toHaveTextContent('马上抢')
  await open('视觉卡')
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '1136626', laid: expect.any(String) })
  await tap('立即购买')
  await tap('下一步')
  // With 6 for the post and a coupon of 5.
  await read('合计：￥26.90')
})

test('a course from a flash sale is among the purchases of its kind', journey, async () => {
  const services = createServices()
  openApp('/subpages/activityProduct/activityProduct', { stored: expecting, services })
  await open('十分钟产后伸展')
  await tap('立即秒杀')
  await choose('微信支付')
  await tap('确认订阅')
  await cashierAsks('19.90')
  await tap('完成付款')
  await tap('确定')
  await arrivesAt('/subpages/seckillDetail/seckillDetail')
  await chooseTab('课程(3/3)')
  await expect.element(page.getByRole('img', { name: '未解锁' })).toHaveLength(0)
  await tap('立即秒杀')
  // The purchase is known to the service, so a second one is stopped before any payment.
  await read('您已经购买过该课程了！')

  openApp('/subpages/mySeckill/mySeckill', { stored: expecting, services })
  await read('合计:￥19.90')
  await chooseTab('音频')
  await read('暂无相关秒杀订单哦~')
  await chooseTab('视频')
  await open('十分钟产后伸展')
  await arrivesAt('/pagesA/videoDetail/videoDetail', { id: '2204' })
})

test('a sale that ends under an open page takes its price along', journey, async () => {
  const services = withSaleAboutToEnd()
  // `scene` holds an encoded query: `id%3D2204` reads `id=2204`.
  openApp('/subpages/seckillDetail/seckillDetail?scene=id%3D2204', { stored: expecting, services })
  await read('秒杀价：￥19.9')
  sleep(3)
  await expect.element(page.getByText('活动已结束')).toBeVisible()
  await read('秒杀价：￥35')
  await tap('立即秒杀')
  await read('结算：￥35.00')
})

test.for([
  ['/subpages0/goodDetail/goodDetail?id=1136627', '29.90', '42.00'],
  ['/pagesA/videoDetail/videoDetail?id=2204', '19.9', '35'],
] as const)('so it does under %s', journey, async ([target, during, after]) => {
  const services = withSaleAboutToEnd()
  openApp(target, { stored: expecting, services })
  await timer().toBeVisible()
  await expect.element(page.getByText(`￥${during}`).first()).toBeVisible()
  sleep(3)
  // The sale price has to be gone from the whole page, while `first()` below allows the ordinary
  // price to stand in several places.
  await expect.element(page.getByText(`￥${during}`)).toHaveLength(0)
  await expect.element(page.getByText(`￥${after}`).first()).toBeVisible()
})

test('a goods that is opened a moment too early gets its sale price', journey, async () => {
  const services = createServices()
  const now = Math.floor(Date.now() / 1000) * 1000
  // The clock stands still 300 ms before the start. Less than a second is left, so a countdown in
  // whole seconds has nothing to show, and yet the sale has not begun. The later jump to 700 ms
  // after the start must bring the running sale.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(now - 300)
  services.world.shop.slots[0]!.startsAt = now
  openApp('/subpages0/goodDetail/goodDetail?id=1136627', { stored: expecting, services })
  await read('秒杀预告')
  clock.mockReturnValue(now + 700)
  await timer().toHaveTextContent('距离结束')
})

test('a sale that starts under an open page brings its price', journey, async () => {
  const services = createServices()
  // Rounding down puts the start between 119 and 120 seconds ahead, so `sleep(3)` lands about a
  // minute after it.
  services.world.shop.slots[0]!.startsAt = Math.floor(Date.now() / 1000) * 1000 + 120_000
  openApp('/subpages/seckillDetail/seckillDetail?id=2204', { stored: expecting, services })
  await timer().toHaveTextContent('距离开始仅剩')
  sleep(3)
  await timer().toHaveTextContent('距离结束仅剩')
  await expect.element(page.getByText('秒杀价：￥19.9')).toBeVisible()
})
