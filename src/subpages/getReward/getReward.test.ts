/*
 * Tests the lottery twice over: the light's path as plain data from `spinTo`, and the page in a
 * browser, where a draw goes from the tap through the shop's answer to the result dialog. Tests
 * fix the outcome by replacing the shop's `luck` or by giving canned replies, then compare the lit
 * cell, the chances left and the calls sent.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../../../services/index.ts'
import { granted, mother, openApp, refused, takenButLost } from '../../../tests/app'
import { goBack, miss, read, tap, tapAtOnce, typeAt } from '../../../tests/user'
import { spinTo } from './spin'

const lottery = '/subpages/getReward/getReward'
const draw = 'applet_meeting_start_lottery'
/**
 * The longest way, to cell 1, takes 42 × 100 + 30 × (1 + … + 16) = 8280 ms before the result
 * shows, so these tests need a generous limit.
 */
const spins = { timeout: 30_000 }
const activity = { actId: 41, mobile: '13800138000', restNum: 1 }

const lit = () => document.querySelector('figure[aria-current="true"]')?.textContent
const result = (text: string) =>
  expect.element(page.getByRole('dialog', { name: text }), spins).toBeVisible()

// The place in the list is the cell and the number its steps: cell 2 arrives at 34 and rests one
// step more, which makes 35. Cells 0 and 1 get an extra round, hence 41 and 42.
test.for([41, 42, 35, 36, 37, 38, 39, 40].map((steps, cell) => [cell, steps] as const))(
  'the light comes to rest on cell %i after %i steps',
  ([cell, steps]) => {
    const way = spinTo(cell)
    expect(way).toHaveLength(steps)
    expect([way[0], ...way.slice(-2)]).toMatchObject([{ cell: 1 }, { cell }, { cell }])
    // Entries 25 to 27 are steps 26 to 28, where the pace turns: 100 ms, then 30 more for each
    // step.
    expect(way.slice(25, 28).map(({ wait }) => wait)).toEqual([100, 130, 160])
  },
)

test('a draw is sent once, and its prize is in the records', spins, async () => {
  const services = createServices()
  services.world.shop.lottery.luck = () => 0.6
  const { sent } = openApp(lottery, { stored: mother, services })
  await tapAtOnce('点击抽奖', 2)
  await result('恭喜中奖')
  expect(lit()).toBe('戏水玩具')
  expect(sent(draw)).toHaveLength(1)
  goBack()
  await read('剩余2次抽奖机会')
  await tap('中奖纪录')
  await tap('戏水玩具的兑换码')
  await read(`兑换码：${services.world.shop.lottery.wins[0]!.code}`)
})

test('a gap among the prizes keeps its cell', spins, async () => {
  // The null holds place 1, so index 2 still means the third cell, 布书. Dropping the gap would
  // light 湿巾.
  const goodsList = [{ name: '棉袜' }, null, { name: '布书' }, { name: '湿巾' }]
  const replies = {
    applet_meeting_lottery: granted({ ...activity, goodsList }),
    [draw]: { ec: 600, data: { index: '2', status: 1, msg: '中了', restNum: 0 } },
  }
  const { sent } = openApp(lottery, { stored: mother, replies })
  await tap('点击抽奖')
  await result('中了')
  expect(lit()).toBe('布书')
  await tap('关闭')
  // The draw's answer left `restNum` at 0, so this tap is turned down on the page and no second
  // call goes out.
  await tap('点击抽奖')
  await result('很遗憾你没有抽奖次数了哦！')
  expect(sent(draw)).toHaveLength(1)
})

test('a refusal, a lost answer and a missing place each end the attempt', async () => {
  // Each draw takes the next reply in order. None of them makes the light run, as index 9 is no
  // cell of the board, so the default time limit will do.
  const answers = [refused('活动还未开始'), takenButLost, granted({ index: 9, msg: '再来一次' })]
  openApp(lottery, { stored: mother, replies: { [draw]: () => answers.shift() } })
  await tap('点击抽奖')
  await read('活动还未开始')
  await tap('点击抽奖')
  await read('是否中奖请看“中奖纪录”')
  await read('剩余2次抽奖机会')
  await tap('点击抽奖')
  await result('再来一次')
})

test('a member without a number gives one first', async () => {
  const replies = { applet_meeting_lottery: granted({ ...activity, mobile: '' }) }
  const { sent } = openApp(lottery, { stored: mother, replies })
  await tap('点击抽奖')
  await tap('提 交')
  await read('请输入正确的手机号')
  await typeAt('输入手机号', '13700137000')
  await tap('提 交')
  await read('提交成功！')
  expect(sent('applet_update_member_info')).toMatchObject([{ mobile: '13700137000' }])
  // Giving the number doesn't draw by itself; the member has to tap again.
  expect(sent(draw)).toEqual([])
})

test('points and a share each bring a chance', spins, async () => {
  openApp(lottery, { stored: mother })
  await tap('积分兑换抽奖次数')
  await read('可用积分:328')
  await tapAtOnce('立即兑换', 2)
  await miss('可用积分')
  // Three chances at the start and one bought make 4: the second of the two simultaneous taps buys
  // nothing.
  await read('剩余4次抽奖机会')
  await page.getByText('分享', { exact: true }).click()
  await page.getByRole('dialog').getByRole('button', { name: '发送' }).click()
  await expect.element(page.getByText('剩余5次抽奖机会'), spins).toBeVisible()
  await read('分享成功，获得2积分')
})

test('the exchange counts the points that were just won', spins, async () => {
  const services = createServices()
  services.world.shop.lottery.luck = () => 0
  openApp(lottery, { stored: mother, services })
  await tap('点击抽奖')
  await result('积分已到账')
  await tap('关闭')
  await tap('积分兑换抽奖次数')
  // 328 points at the start and 20 won.
  await read('可用积分:348')
})
