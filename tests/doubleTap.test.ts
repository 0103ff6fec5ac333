/*
 * Checks that an accidental second tap does nothing, while taps that are meant still count.
 * `doubleTap` takes a button and an optional step that runs between the two taps. In most tests
 * that step waits until the page has changed, so the second tap meets the new state, and the test
 * then counts requests, clicks or pages. The tests open either the whole app or a small component
 * made for the purpose.
 */
import { h, ref } from 'vue'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import Sheet from '@/host/Sheet.vue'
import { navigate, stack } from '@/host/navigation'
import { home, mother, openApp, openComponent } from './app'
import { doubleTap } from './finger'
import { choose, isOn, open, read, tap, type } from './user'

const button = (name: string) => page.getByRole('button', { name }).first()
const withdrawal = '/pages/news/addbankcard'

/** What a tap sends is on its way at once: a frame later the list of requests is whole. */
const nextFrame = () => new Promise(requestAnimationFrame)

test('two taps on "下一步" order nothing that the buyer has not seen', async () => {
  const { requests } = openApp('/pagesA/shoppingMall/shoppingMall', { stored: mother })
  await open('婴儿电子体温计')
  await tap('立即购买')
  await choose('两支装')
  let sentBefore = 0
  // Hovering waits until the submit button of the next step can be reached. Requests up to then
  // belong to the first tap, so whatever follows `sentBefore` comes from the second.
  await doubleTap(button('下一步'), async () => {
    await button('提交订单').hover()
    sentBefore = requests.length
  })
  await nextFrame()
  expect(requests.slice(sentBefore)).toEqual([])
})

test('two taps on "立即提现" withdraw once', async () => {
  const { sent } = openApp(withdrawal, { stored: mother })
  await choose('柚城银行')
  await type('提现金额', '101')
  await doubleTap(button('立即提现'), async () => {
    await read('提现成功')
    // The amount is filled in again so that the second tap finds a complete form. Otherwise an
    // empty field could be what stops it.
    await type('提现金额', '101')
  })
  expect(sent('/v2/Commission/applyMoney')).toHaveLength(1)
})

test('two taps on "删除" leave the card that moves under the finger', async () => {
  const { sent, world } = openApp(withdrawal, { stored: mother })
  // Once the first card is gone, this one moves up with its own `删除` button, which the second tap
  // must not trigger.
  world.inviters[0]!.cards.push({ id: '2', bank: '1', number: '6200000000005566' })
  await doubleTap(button('删除'), () =>
    expect.element(page.getByText('柚城银行')).not.toBeInTheDocument(),
  )
  expect(sent('/v2/Commission/delUserCard')).toHaveLength(1)
})

test('two taps ask for one code, also when it is refused at once', async () => {
  // The refusal is back before the second tap, so a request still on its way cannot be what holds
  // that tap off.
  const { sent } = openApp('/pages/register/quickLogin', {
    replies: { '/login/getCode': { code: 400, msg: '发送失败' } },
  })
  await type('请输入手机号', '13800138000')
  await doubleTap(button('获取验证码'), () => read('发送失败'))
  expect(sent('/login/getCode')).toHaveLength(1)
})

// `data-repeats` on a parent element lets quick taps through, as a stepper needs.
test.for([
  ['a button', {}, 1],
  ['a stepper', { 'data-repeats': '' }, 2],
] as const)('two taps on %s', async ([, marks, times]) => {
  const onClick = vi.fn()
  openComponent({ render: () => h('p', marks, h('button', { onClick }, '再来')) })
  await doubleTap(button('再来'))
  expect(onClick).toHaveBeenCalledTimes(times)
  // Key presses are not held back: two more calls make 3 for the plain button and 4 for the
  // stepper.
  await userEvent.keyboard('{Enter}{Enter}')
  expect(onClick).toHaveBeenCalledTimes(times + 2)
})

// A click on a label makes the browser click its box as well. That second click has to pass, while
// the second tap must not untick the box.
test('a label ticks its box once', async () => {
  openComponent({
    render: () => h('p', h('label', [h('input', { type: 'checkbox' }), '我已阅读并同意'])),
  })
  await doubleTap(page.getByText('我已阅读并同意'))
  await expect.element(page.getByRole('checkbox')).toBeChecked()
})

test('a quick tap elsewhere counts', async () => {
  const onClick = vi.fn()
  const row = (name: string) =>
    h('button', { onClick, style: 'display: block; height: 44px' }, name)
  openComponent({ render: () => h('p', [row('一'), row('二')]) })
  await doubleTap(button('一'), () => button('二').click())
  // The order is `一`, `二`, `一`. A tap on another button comes in between, so the last one is no
  // repeat and all three count.
  expect(onClick).toHaveBeenCalledTimes(3)
})

test('two taps go back two pages', async () => {
  openApp(home)
  navigate('/pages/register/xieyi')
  navigate('/pages/register/zhengce/zhengce')
  // Three pages are on the stack. The first tap leaves 2, and the second has to count as well to
  // reach the home page.
  await doubleTap(button('返回'), () => expect.poll(() => stack.length).toBe(2))
  await isOn(home)
})

test('a closing sheet takes no taps', async () => {
  const show = ref(true)
  openComponent({
    render: () => h(Sheet, { title: '规格', show: show.value }, () => h('button', '加入')),
  })
  await button('加入').hover()
  const element = button('加入').element()
  show.value = false
  // Vue updates the page in a microtask, so this wait is just long enough. The sheet must refuse
  // taps from then on, not after it has faded out.
  await Promise.resolve()
  expect(getComputedStyle(element).pointerEvents).toBe('none')
})
