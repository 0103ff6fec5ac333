/*
 * Walks through the points pages as a signed-in member: the daily sign-in, the mall, the ledger,
 * the exchange of steps and that of points for a lottery chance. A test opens the app at a path,
 * replaces single replies of the test shop by their `map` names, and then taps and reads by
 * visible text. The step tests also need a mini-program host, which `runInHost` provides for the
 * length of one test.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { granted, mother, openApp, refused, takenButLost } from '../../../../tests/app'
import {
  chooseTab,
  goBack,
  miss,
  open,
  pullDown,
  reachEnd,
  read,
  tap,
} from '../../../../tests/user'

const mall = '/subpages/signin/signin'
const steps = '/subpages0/stepPoint/stepIndex/stepIndex'

/**
 * Call it before `openApp`, because `useSteps` looks for `getStepData` once, while it is set up.
 * The `login` is added since no steps are read without its code.
 */
function runInHost(services: typeof miniProgram) {
  const host = { login: async () => ({ code: 'code' }), ...services }
  Object.assign(miniProgram, host)
  // Removes just the names that were added, so the next test again runs without a host.
  onTestFinished(() =>
    Object.keys(host).forEach((name) => Reflect.deleteProperty(miniProgram, name)),
  )
}

// With undefined the test shop answers as usual. Both replies must lead to the same page.
test.for([undefined, takenButLost])(
  'a sign-in shows on the card and in the ledger',
  async (reply) => {
    openApp(mall, { stored: mother, replies: { applet_knowpay_attendance: reply } })
    await tap('立即签到')
    await read('恭喜您已签到13天')
    await expect.element(page.getByRole('button', { name: '已签到' })).toBeDisabled()
    expect(globalData.hadAttendance).toBe(1)
    await tap('签到规则')
    await read('怎样得到积分')
    goBack()
    await tap('积分明细')
    await read('+128')
    await chooseTab('支出')
    await read('-60')
    await miss('+128')
  },
)

// Short numbers are filled up to three digits, longer ones stay whole, and a number sent as text
// reads the same.
test.for([
  [7, '007天'],
  ['45', '045天'],
  [1203, '1203天'],
] as const)('%s days read %s', async ([attendanceCount, text]) => {
  openApp(mall, {
    stored: mother,
    replies: { applet_knowpay_points_mall: granted({ attendanceCount }) },
  })
  await expect.element(page.getByText(text, { exact: true })).toBeVisible()
})

test('the mall lists courses and goods, and keeps its rows on return', async () => {
  const { sent } = openApp(mall, { stored: mother })
  await read('120积分')
  await chooseTab('商品')
  await read('手口湿巾便携装')
  await reachEnd()
  await open('四层纱布睡袋')
  await read('马上兑换')
  goBack()
  await read('没有更多数据啦~')
  // Counted after the return, so a list that loads anew would raise it.
  expect(sent('applet_knowpay_points_goods')).toHaveLength(3)
})

test('the income doesn’t stand under “支出” when that answer is lost', async () => {
  const replies = {
    // Type "2" is the tab “支出”. Null loses that answer alone; undefined leaves the others to the
    // test shop.
    applet_member_point_list: ({ type }: { type: string }) => (type === '2' ? null : undefined),
  }
  openApp('/subpages/integralDetails/integralDetails', { stored: mother, replies })
  await read('+128')
  await chooseTab('支出')
  await read('重新加载')
  await miss('+128')
})

test('without a host that counts steps, only the goods show', async () => {
  const { sent } = openApp(steps, { stored: mother })
  await read('手口湿巾便携装')
  await read('读不到步数')
  await miss('排行榜')
  // `getStep` returns before any request when the host has no `getStepData`.
  expect(sent('applet_step_index')).toEqual([])
})

test('steps become points once a day', async () => {
  runInHost({ getStepData: async () => ({ encryptedData: 'steps', iv: 'iv' }) })
  openApp(steps, { stored: mother })
  await read('可兑换12积分')
  await tap('兑换积分')
  await read('今天已兑换12积分')
  await read('我的积分 340')
  await miss('兑换积分')
  await tap('兑换说明')
  await read('每500步')
})

test('refused steps lead to the settings, and a pull-down asks again', async () => {
  const getStepData = vi.fn().mockRejectedValue(new Error('refused'))
  const openSetting = vi.fn()
  // Only an explicit false opens the settings after “确定”; otherwise the steps would be asked for
  // again at once.
  const getSetting = async () => ({ authSetting: { 'scope.werun': false } })
  runInHost({ getStepData, getSetting, openSetting })
  openApp(steps, { stored: mother })
  await read('请允许获取您的微信运动权限')
  await tap('确定')
  await expect.poll(() => openSetting).toHaveBeenCalledOnce()
  // The host has to grant the steps before the pull-down, which clears the remembered refusal and
  // asks once more.
  getStepData.mockResolvedValue({ encryptedData: 'steps', iv: 'iv' })
  await pullDown()
  await read('6280步')
})

test('points are spent on a chance only with a word, while no more than a link tells its price', async () => {
  const exchange = 'applet_meeting_exchange_pnum'
  // The points and the price come from the link alone, as the lottery's own reply is refused
  // below.
  const query = 'actid=41&totalPoints=99&pointsCost=1'
  const { sent } = openApp(`/subpages/rewardChange/rewardChange?${query}`, {
    stored: mother,
    replies: { applet_meeting_lottery: refused('') },
  })
  await read('每1积分可兑换一次抽奖机会')
  await tap('立即兑换')
  await read('以实际扣除为准')
  // Nothing may be spent before the dialog is confirmed.
  expect(sent(exchange)).toEqual([])
  await tap('确定')
  await expect.poll(() => sent(exchange)).toMatchObject([{ id: '41' }])
})
