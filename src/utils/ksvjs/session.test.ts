/*
 * Drives the renewal of an ended session through `request`, `wechatSq` and `whenSession`.
 * `openEnded` opens the app with an address that carries an ended session, and its `logins` picks
 * out the requests with a `code` field, which is how the tests count sign-in attempts. The queue,
 * the refusal count and the session are all kept in `globalData`, so the order of calls within a
 * test matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { expecting, home, openApp } from '../../../tests/app'
import { request } from './request'
import { rqcfg } from './rqcfg'
import { wechatSq, whenSession } from './session'

const operation = 'applet_water_mark'

// A refusal count or a waiting pointer left by one test would change how often the next one signs
// in. Vitest runs the returned function after each test, so the fake login goes too.
beforeEach(() => {
  globalData.sessionFailNum = 0
  globalData.requestQueue = []
  miniProgram.login = async () => ({ code: '1001' })
  return () => delete miniProgram.login
})

/** Opens the app when the shop has ended its session. */
function openEnded(replies: Record<string, unknown> = {}) {
  const app = openApp(home, { stored: { uid: '1001' }, replies })
  globalData.requestUrl = `${rqcfg.rqurl}&vesk_session_applet=ended`
  const logins = () => app.requests.filter(({ fields }) => fields.code)
  return { ...app, logins }
}

test('pages whose session has ended wait for one re-login and run again in their order', async () => {
  const { logins, sent } = openEnded()
  const runs: string[] = []
  const load = (name: string) => () =>
    request({ data: { map: operation, name }, pointer: () => runs.push(name) })
  await Promise.all([load('a')(), load('b')(), load('c')()])

  // `request` doesn't await `wechatSq`, so the three calls can resolve before the queue has run.
  await expect.poll(() => runs).toEqual(['a', 'b', 'c'])
  expect(logins()).toHaveLength(1)
  expect(logins()[0]!.fields).not.toHaveProperty('vesk_session_applet')
  expect(globalData.requestQueue).toEqual([])
  expect(globalData.userInfo.nickname).toBe('小柚妈妈')

  const { ok } = await request({ data: { map: operation } })
  expect(ok).toBe(true)
  expect(sent(operation).at(-1)!.vesk_session_applet).toBe(globalData.veskSession)
})

test('after four refusals in a run the app stops asking, and the waiting page keeps its place', async () => {
  const replies: Record<string, unknown> = { applet_member_info: { ec: 500, em: '' } }
  const { logins } = openEnded(replies)
  const load = vi.fn()
  await wechatSq(load)
  // The first try and three retries: the fourth refusal finds `sessionFailNum` at 3 and sets
  // `loginFail`.
  expect(logins()).toHaveLength(4)
  expect(globalData.loginFail).toBe(true)

  await wechatSq()
  // The count stays at 3, so a further call makes one attempt and no retry: 4 + 1 = 5.
  expect(logins()).toHaveLength(5)
  expect(load).not.toHaveBeenCalled()

  delete replies.applet_member_info
  await wechatSq()
  expect(load).toHaveBeenCalledOnce()
  expect(globalData.loginFail).toBe(false)
})

test('a session that comes after another user has signed in is dropped', async () => {
  openEnded()
  const login = wechatSq()
  // `wechatSq` has read the old uid before its first await, so the change is noticed when the
  // answer comes.
  signIn(expecting)
  await login
  expect(globalData.requestUrl).toBe(`${rqcfg.rqurl}&uid=1002`)
})

// In each case `getLogincode` resolves to nothing, so no code is sent and no retry follows.
test.for([
  ['no sign-in service', undefined, '用户code获取失败！'],
  ['a refusal', () => Promise.reject({ errMsg: '已拒绝' }), '用户code获取失败！已拒绝'],
  ['an answer without a code', async () => ({ errMsg: '超时' }), '获取用户登录态失败！超时'],
] as const)('%s ends the re-login with a message', async ([, login, text]) => {
  const { logins } = openEnded()
  miniProgram.login = login
  const load = vi.fn()
  await request({ data: { map: operation }, pointer: load })
  await expect.element(page.getByText(text)).toBeVisible()
  await expect.element(page.getByText('加载中')).not.toBeInTheDocument()
  expect(logins()).toEqual([])
  expect(load).not.toHaveBeenCalled()
})

test('a page that finds no session loads with the next one', async () => {
  openEnded()
  globalData.veskSession = ''
  const load = vi.fn()
  whenSession(load)
  expect(load).not.toHaveBeenCalled()
  await wechatSq()
  expect(load).toHaveBeenCalledOnce()
  whenSession(load)
  expect(load).toHaveBeenCalledTimes(2)
})
