/*
 * Runs `request` and `askShop` against simulated replies and checks what the caller gets, what the
 * user sees meanwhile and which address is asked. The page's text stands for the loading indicator
 * and the tip, so several tests look at the screen as well as at the reply.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { feedback, showLoading } from '@/host/feedback'
import { granted, home, openApp } from '../../../tests/app'
import { isReady } from '../../../tests/user'
import { askShop } from './askShop'
import { request } from './request'

const map = 'applet_water_mark'

test('a call shows the indicator while it runs and answers what the shop gives', async () => {
  openApp(home, { replies: { [map]: { ec: 200, em: '', data: { watermark: '柚月' } } } })
  // Not awaited yet, so that the indicator can be seen while the call is still running.
  const call = request<{ watermark: string }>({ data: { map } })
  await expect.element(page.getByText('加载中')).toBeVisible()
  expect((await call).data?.watermark).toBe('柚月')
  await expect.element(page.getByText('加载中')).not.toBeInTheDocument()
})

test.for([{}, { noLoading: true }])(
  "an answer leaves another call's indicator: %j",
  async (options) => {
    openApp('/pages/register/xieyi')
    await isReady()
    const call = request({ data: { map }, ...options })
    // Shown after the call has started, so this text is the current one when the answer comes. The
    // call may end only an indicator of its own, whether it showed one or not.
    showLoading('正在保存', { mask: true })
    await call
    expect(feedback.loading?.text).toBe('正在保存')
  },
)

test.for([
  ['no answer', null, {}, false],
  ['a server in trouble', 'Bad Gateway', {}, false],
  ['a refusal that the page shows itself', { ec: 400, em: '库存不足' }, { noTip: true }, false],
  ['a refusal', { ec: 400, em: '库存不足' }, {}, true],
  ['another code', { ec: 600, em: '库存不足' }, { noTip: true }, true],
] as const)('%s ends the call', async ([, reply, options, showsText]) => {
  openApp(home, { replies: { [map]: reply } })
  const { ok, em } = await request({ data: { map }, ...options })
  expect(ok).toBe(false)
  // Without a readable reply, be it null or the plain text "Bad Gateway", `em` is an empty string
  // and not undefined.
  expect(em).toBe(typeof reply === 'object' && reply ? reply.em : '')
  await expect.element(page.getByText('加载中')).not.toBeInTheDocument()
  const text = expect.element(page.getByText('库存不足'))
  // `noTip` silences the refusal with code 400 but not the one with 600, whose text appears all
  // the same.
  await (showsText ? text.toBeVisible() : text.not.toBeInTheDocument())
})

test('what the shop answers beside the data reaches the page too', async () => {
  openApp(home, { replies: { [map]: { ec: 200, data: ['米粉'], invalidData: ['奶瓶'] } } })
  const reply = await askShop<string[], { invalidData: string[] }>({ map })
  // The reply left out `em`, yet the caller gets an empty one, and `invalidData` keeps its place
  // beside `data`.
  expect(reply).toEqual({
    ok: true,
    lost: false,
    ec: 200,
    em: '',
    data: ['米粉'],
    invalidData: ['奶瓶'],
  })
})

test('live operations go to the live address, and so does what a live page asks', async () => {
  const live = 'applet_appletlive_live_list'
  const { requests } = openApp(home, { replies: { [live]: granted([]) } })
  await request({ data: { map: live } })
  await request({ data: { map }, useLivePlugin: 'true' })
  await request({ data: { map } })
  // Opening the home page may send requests of its own, so only the two operations under test are
  // compared.
  const asked = requests.filter(({ fields }) => fields.map === live || fields.map === map)
  // The first goes live by its operation, the second by `useLivePlugin`. The third repeats the
  // second without that option and shows that it holds for one call only.
  expect(asked.map(({ path }) => path)).toEqual(['/live.php', '/live.php', '/applet.php'])
})
