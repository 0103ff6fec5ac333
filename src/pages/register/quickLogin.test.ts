/*
 * Covers the quick sign-in by SMS code and by WeChat, and the pages each kind of account reaches
 * afterwards. The tests compare three things: what is stored on the device, what was sent, and
 * which page is shown. The last ones deal with timing, such as an answer that arrives after the
 * user has left.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { pushClientId } from '@/host/push'
import { storage } from '@/host/storage'
import { home, lateReply, openApp } from '../../../tests/app'
import { isOn, miss, proveNumber, read, tap, type } from '../../../tests/user'

const route = '/pages/register/quickLogin'

test('a newcomer signs in by SMS and goes on to the first profile', async () => {
  const { requests, world } = openApp(route)
  const code = await proveNumber('13700137000')
  await tap('登录')
  await isOn('/pages/register/registerAccount')
  const user = world.users.find(({ phone }) => phone === '13700137000')!
  const [uid, token, cid] = ['uid', 'token', 'cid'].map((key) => storage.get(key))
  expect([storage.get('phone'), uid]).toEqual(['13700137000', user.uid])
  expect(storage.get('threeUserId')).toBe(user.chatId)
  // Shop calls may fall in between and are filtered out. The last three requests must then come in
  // this order, because the two checks need the `uid` that the sign-in brings.
  expect(requests.filter(({ path }) => path !== '/applet.php').slice(-3)).toEqual([
    {
      path: '/login/loginAuth',
      fields: { telephone: '13700137000', verification: code, cid },
    },
    { path: '/v2/Inoculation/checkUser', fields: { uid, token, cid } },
    { path: '/v2/Baby/countbaby', fields: { uid } },
  ])
})

test('a mother with a baby lands on the home tab', async () => {
  openApp(route)
  await proveNumber('13800138000')
  await tap('登录')
  await isOn(home)
})

test('a wrong code shows the refusal and stores the number only', async () => {
  openApp(route)
  // An exact name is needed, since a plain one would also match any button whose longer name
  // contains it.
  await expect.element(page.getByRole('button', { name: '登录', exact: true })).toBeDisabled()
  await type('请输入手机号', '13800138000')
  await type('请输入验证码', '000')
  await tap('登录')
  await read('验证码错误')
  // The number is kept before the code is checked, whereas `uid` waits for an accepted answer.
  expect([storage.get('phone'), storage.get('uid')]).toEqual(['13800138000', ''])
})

test('a WeChat account with a phone is signed in at once', async () => {
  const { sent } = openApp(route)
  await tap('微信')
  await page.getByText('已绑定手机的微信账号').click()
  await read('登录成功')
  expect([currentPage.value?.route, storage.get('uid')]).toEqual([home, '1001'])
  expect(sent('/login/getAppWechatTokens')).toEqual([
    { openid: 'wx-linked', access_token: 'access-wx-linked', cid: storage.get('cid') },
  ])
  // Unlike the SMS way, this one goes home without the user check.
  expect(sent('/v2/Inoculation/checkUser')).toEqual([])
})

test('a new WeChat account brings its profile along and binds a phone', async () => {
  const { sent, world } = openApp(route)
  // Blank, `&`, `#`, `%`, `+` and `?` all have a meaning in an address. The request at the end
  // must hold them unchanged, so a missing or doubled encoding on the way to the binding page
  // would show.
  const profile = { nickname: '柚子&妈妈 #1%+', avatar: 'https://pictures.test/a?b=1&c=2' }
  const unionid = `union-wx-${pushClientId()}`
  // An account that exists but has no phone is what leads to the binding. The test keeps the
  // object itself, so it can later see the service write the number into it.
  const newcomer = { ...world.users[0]!, uid: '7', phone: '', unionid, ...profile }
  world.users.push(newcomer)
  await tap('微信')
  await page.getByText('新的微信账号').click()
  await isOn('/pages/register/bindTel')
  // Nobody is signed in until the phone is bound.
  expect(storage.get('uid')).toBe('')

  const verification = await proveNumber('13700137000')
  await page.getByRole('checkbox').click()
  await tap('绑定')
  await isOn(home)
  expect([storage.get('uid'), newcomer.phone]).toEqual(['7', '13700137000'])
  expect(sent('/login/newAppReg')).toEqual([
    {
      ...{ telephone: '13700137000', verification, unionid },
      ...{ nickName: profile.nickname, avatarUrl: profile.avatar },
    },
  ])
})

test('who declines the WeChat sign-in stays, and nothing is sent', async () => {
  const { sent } = openApp(route)
  await tap('微信')
  await tap('取消')
  expect(sent('/login/getAppWechatTokens')).toEqual([])
})

// The checks are functions so that they run after `arrive`, not while the table is built.
test.for([
  ['13800138000', () => read('小柚子')],
  ['13700137000', () => isOn('/pages/register/registerAccount')],
] as const)('%s leaves before the answer and is received all the same', async ([phone, check]) => {
  // Holds the sign-in's answer back until `arrive` is called, by which time the user has left the
  // page. The sign-in still counts: one account sees its baby, the other is led on to the first
  // profile.
  const { reply, arrive } = lateReply()
  openApp(route, { replies: { '/login/loginAuth': reply } })
  await proveNumber(phone)
  await tap('登录')
  await tap('返回')
  await read('我的私人医生')
  arrive()
  await check()
})

test('the text message goes once its code is typed', async () => {
  const { world } = openApp(route)
  await type('请输入手机号', '13800138000')
  await tap('获取验证码')
  await read('您的验证码是')
  await type('请输入验证码', world.smsCodes.get('13800138000')!.code)
  await miss('您的验证码是')
})
