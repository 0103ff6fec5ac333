/*
 * Checks the pages that show a web page in an iframe: which address they load, and what they say
 * when there is none to load. The timed consultations run on a halted clock. There consult opens
 * the page and waits until it is ready, pass moves the time on, and the tests read the toast and
 * the routes left on the stack. The other tests run in real time and wait for the iframe or the
 * words to appear.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { config } from '@/config'
import { feedback } from '@/host/feedback'
import { currentPage, navigate, stack } from '@/host/navigation'
import { operator } from '@/operator'
import { expecting, home, mother, openApp } from '../../../tests/app'
import { goBack, isOn, isReady, miss, read, tap } from '../../../tests/user'

const [below, above] = ['/pages/detail/Appointment', '/pages/detail/AdvanceSale']
const routes = () => stack.map(({ route }) => route)
const frame = () => document.querySelector('iframe')
const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000)

async function consult(name: string, { alone = false } = {}) {
  // The clock is replaced before the app opens, so the page takes its start time and its timers
  // from it. requestAnimationFrame stays real; were it faked too, the wait below would never end.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const route = `/pages/information/${name}`
  openApp(alone ? route : below, { stored: mother })
  if (!alone) navigate(route)
  // Polling would move the halted clock.
  while (!currentPage.value?.ready) await new Promise(requestAnimationFrame)
}

// The steps add up to 598, 599, 899 and 900 seconds. The second warning is due between the first
// two, and the page leaves the stack between the last two.
test.for(['onmore', 'chatroom'])('%s warns, and ends after a quarter of an hour', async (name) => {
  await consult(name)
  expect(feedback.toast?.text).toBe('倒计时15分钟')
  pass(598)
  expect(feedback.toast).toBeUndefined()
  pass(1)
  expect(feedback.toast?.text).toBe('还剩5分钟')
  pass(300)
  expect(stack).toHaveLength(2)
  pass(1)
  expect(routes()).toEqual([below])
})

test('the end closes the consultation and not the page that lies on it', async () => {
  await consult('onmore')
  // The consultation now lies in the middle of the stack, so closing whatever is on top would take
  // away the wrong page.
  navigate(above)
  pass(900)
  expect(routes()).toEqual([below, above])
})

test('time that passed while the phone slept counts', async () => {
  await consult('onmore', { alone: true })
  // Setting the time fires no timer, just as a sleeping phone runs none. The single second after
  // it must be enough, so the end has to be judged by the date and not by counted ticks. With no
  // page beneath it, the consultation gives way to home.
  vi.setSystemTime(Date.now() + 900_000)
  pass(1)
  expect(routes()).toEqual([home])
})

test('a consultation that was left says and closes nothing', async () => {
  await consult('onmore')
  pass(60)
  goBack()
  navigate(above)
  // 60 and 540 seconds make 600, just past the moment at which an open consultation gives its
  // second warning. The 300 after that reach the quarter of an hour.
  pass(540)
  expect(feedback.toast).toBeUndefined()
  pass(300)
  expect(routes()).toEqual([below, above])
})

test.for(['', '?consul=javascript%3Aalert%281%29'])('"%s" loads no page', async (query) => {
  openApp(`/pages/information/chatMydoctor${query}`)
  // Before the page is ready there is no iframe in any case, so the check for null would prove
  // nothing.
  await isReady()
  expect(frame()).toBeNull()
})

test.for([
  ['/pages/information/doctorMy', mother, /\/room\?number=\d+$/],
  ['/pages/information/doctorMessage', mother, /\/record\?number=\d+$/],
  ['/pages/information/information', {}, /accessId=pomelune&fromUrl=localhost&urlTitle=111$/],
  ['/pages/index/page/doctorTalk?doctor_id=1', mother, /\/room\?number=\d+$/],
] as const)('%s shows its web page', async ([target, stored, address]) => {
  openApp(target, { stored })
  await expect.poll(() => frame()?.src).toMatch(address)
})

test.for([
  [expecting, '请先购买私人医生服务'],
  [{}, '去登录'],
] as const)('without a private doctor %o reads %s', async ([stored, words]) => {
  openApp('/pages/index/page/doctorTalk?doctor_id=', { stored })
  await read(words)
})

test('without a web chat the customer service is called', async () => {
  const { supportUrl } = config
  // The config object is shared by the whole module, so its address is put back even when the test
  // fails.
  onTestFinished(() => void (config.supportUrl = supportUrl))
  config.supportUrl = ''
  openApp('/pages/information/information')
  await read(operator.phone)
  expect(frame()).toBeNull()
})

test('a refusal that brings a page shows it', async () => {
  const reply = { code: 203, data: '/local/unserved' }
  openApp('/pages/index/page/doctorTalk', { replies: { '/healthy/interrogation': reply } })
  await expect.poll(() => frame()?.src).toMatch(/unserved$/)
})

test('the own doctor is asked for again after a refusal or a loss, and at every show', async () => {
  const granted = (url: string) => ({ code: 200, data: { url } })
  const refusal = { code: 203, msg: '系统繁忙' }
  // One answer for each request: the first load, two taps on reload, and the return from the page
  // above. The address ending in "second" therefore proves that coming back asks again and doesn't
  // reuse the first address.
  const answers = [refusal, null, granted('/local/first'), granted('/local/second')]
  const replies = { '/healthy/consultation': () => answers.shift() }
  openApp('/pages/information/doctorMy', { stored: mother, replies })
  await read('系统繁忙')
  await tap('重新加载')
  await miss('系统繁忙')
  await tap('重新加载')
  await expect.element(page.getByTitle('我的私人医生')).toBeVisible()
  navigate(above)
  await isOn(above)
  goBack()
  await expect.poll(() => frame()?.src).toMatch(/second$/)
})
