/*
 * Follows the membership page and its neighbours: renewing, buying, changing the doctor,
 * consulting and the goods for members. Where a button leads depends on the stored user, as
 * `mother` is a member and `expecting` is not. `routes` reads the whole page stack, so a page that
 * was opened twice or left behind shows up. End dates are counted from today, which keeps the
 * tests independent of the day they run.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, stack } from '@/host/navigation'
import { addDays, today } from '../../../services/dates.ts'
import { expecting, mother, openApp, takenButLost } from '../../../tests/app'
import { isOn, miss, open, read, tap, tapAtOnce } from '../../../tests/user'

const vipPage = '/pages/mines/myvip'
const routes = () => stack.map(({ route }) => route)

test('a member renews for a year with the own doctor', async () => {
  const { sent, world } = openApp(vipPage, { stored: mother })
  await read(`您的会员总时长将在 ${addDays(today(), 128)} 到期`)
  expect(sent('/v2/vip/vipDetail')).toEqual([{ ...mother, page: '', search: '' }])
  await tap('立即续费')
  await tap('确认支付')
  await tap('完成付款')
  await isOn('/pages/information/doctorMy')
  expect(sent('/v2/Doctor/buyVipUser')).toEqual([
    { ...mother, day: '365', doctor_id: '1', pay_type: 'WeChat' },
  ])
  // The year is added to the end of the running membership, not to today: 128 + 365 = 493 days
  // from now.
  expect(world.care.memberships.get('1001')).toBe(addDays(today(), 128 + 365))
})

test('a renewal whose answer was lost is looked into', async () => {
  // The payment notice takes effect but its answer is lost. The page must still find out that it
  // was paid, and the membership may grow by one year only.
  const { world } = openApp(vipPage, { stored: mother, replies: { '/notify': takenButLost } })
  await tap('立即续费')
  await tap('确认支付')
  await tap('完成付款')
  await read('支付成功')
  expect(world.care.memberships.get('1001')).toBe(addDays(today(), 128 + 365))
})

test.for(['开通会员', '立即咨询'])('%s leads who is no member to the purchase', async (button) => {
  openApp(vipPage, { stored: expecting })
  await read('您还没有开通会员，请先开通会员')
  // Both taps come before the page can change, yet the stack below may hold the purchase page just
  // once.
  await tapAtOnce(button, 2)
  await read('请选择医生进行聊天或者购买服务')
  await expect.poll(routes).toEqual([vipPage, '/pages/detail/sirenyisheng'])
})

test('a member changes the doctor, and consults the new one', async () => {
  const { sent } = openApp(vipPage, { stored: mother })
  await tap('更换医师')
  const row = (name: string) => page.getByRole('listitem').filter({ hasText: name })
  await expect.element(row('苏禾')).toHaveTextContent('我的医师')
  await row('叶知微').getByRole('button').click()
  await read('更换成功')
  // The choice opens another membership page on top instead of going back to the first, so the
  // stack holds that route twice and `nth(1)` takes the later match.
  await expect.poll(routes).toEqual([vipPage, '/pages/mines/docList', vipPage])
  await expect.element(page.getByText('我的私人医师：叶知微').nth(1)).toBeVisible()
  await tap('立即咨询')
  await isOn('/pages/information/onmore')
  expect(sent('/healthy/interrogation')).toEqual([{ ...mother, doctor_id: '3' }])
})

test('member goods without a title show their name, and open their note', async () => {
  // The null entry must be passed over without breaking the list. The numeric id 7 reaches the
  // next page as the text '7', because it travels in the query.
  const data = [null, { id: 7, goodname: '纱布浴巾', price: 59, sale_number: 12 }]
  openApp(vipPage, { stored: mother, replies: { '/v2/Recommend/vipList': { code: 200, data } } })
  await read('12人已囤')
  await open('纱布浴巾')
  await isOn('/pages/detail/imgText')
  expect(currentPage.value?.query).toEqual({ imgTextId: '7' })
})

// A member's chat opens above the introduction, whereas the purchase page takes its place, so that
// stack has a single entry.
test.for([
  [mother, ['/pages/mines/myDoctor', '/pages/information/onmore']],
  [expecting, ['/pages/detail/sirenyisheng']],
] as const)('the introduction leads on by what is held: %o', async ([stored, expected]) => {
  openApp('/pages/mines/myDoctor', { stored })
  await read('快速专业，监测全方位')
  await tap('立即咨询')
  await expect.poll(routes).toEqual(expected)
})

test('a membership that never came is not told as none', async () => {
  // `shift()` hands out the null first, which stands for a lost answer, and undefined after that,
  // which leaves the reply to the usual service. The retry therefore succeeds.
  const answers = [null]
  openApp(vipPage, { stored: mother, replies: { '/v2/vip/vipDetail': () => answers.shift() } })
  await read('暂时没有加载出来')
  await miss('开通会员')
  await miss('我的私人医师')
  await tap('重新加载')
  await read('您的会员总时长将在')
})

test('the introduction sends no member to the purchase for a lost answer', async () => {
  const answers = [null, null]
  const replies = { '/healthy/interrogation': () => answers.shift() }
  openApp('/pages/mines/myDoctor', { stored: mother, replies })
  await tap('立即咨询')
  // A lost answer says nothing about the membership. Taken for "no member", it would open the
  // purchase page to someone who has already paid.
  await read('网络不太顺畅')
  await tap('立即咨询')
  await isOn('/pages/information/onmore')
})
