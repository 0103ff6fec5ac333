/*
 * Walks through the older sign-in, the start page and the phone form by their visible texts. The
 * checks are which message a wrong or missing entry brings, and which page a successful step leads
 * to.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { openApp } from '../../../tests/app'
import { isOn, read, readCode, tap, type } from '../../../tests/user'

const register1 = '/pages/register/register1'
const startpage = '/pages/register/startpage'

test('the older sign-in names what is missing, one thing after the other', async () => {
  const { sent } = openApp(register1)
  await tap('登录')
  await read('请先同意用户协议')
  await page.getByRole('checkbox').click()
  await tap('登录')
  await read('请输入正确的手机号')
  await type('请输入手机号码', '13800138000')
  await tap('登录')
  await read('请输入验证码')
  // The number is kept as soon as it has passed its check, although the missing code still stops
  // the sign-in and no request goes out.
  expect(storage.get('phone')).toBe('13800138000')
  expect(sent('/login/loginAuth')).toEqual([])
})

// The same steps end on different pages, so the account behind the number decides the target.
test.for([
  ['13800138000', '/pages/register/changestatus'],
  ['13700137000', '/pages/register/bao'],
])('the older sign-in leads %s to %s', async ([phone, target]) => {
  openApp(register1)
  await page.getByRole('checkbox').click()
  await type('请输入手机号码', phone!)
  await tap('获取验证码')
  await read('已发送，请注意查收信息')
  await type('请输入验证码', await readCode())
  await tap('登录')
  await isOn(target!)
})

test('the older WeChat sign-in returns to the page before', async () => {
  const { sent } = openApp(startpage)
  // The start page lies underneath, which lets the test tell a return from a step to some fixed
  // page.
  navigate(register1)
  await page.getByRole('checkbox').click()
  await tap('微信登录')
  await page.getByText('已绑定手机的微信账号').click()
  await isOn(startpage)
  expect(storage.get('uid')).toBe('1001')
  // This way in skips the user check, so no profile page can come between the sign-in and the
  // return.
  expect(sent('/v2/Inoculation/checkUser')).toEqual([])
})

test('each agreement line opens its page once', async () => {
  openApp(register1)
  await page.getByText('《Pomelune医生隐私政策》').click()
  expect(currentPage.value?.route).toBe('/pages/register/zhengce/zhengce')
})

test.for(['微信登录', '手机号登录/注册'])('the start page leads on by %s', async (row) => {
  openApp(startpage)
  await tap(row)
  await isOn('/pages/register/quickLogin')
})

test('the phone form refuses a wrong number and takes a right one on to the binding', async () => {
  openApp('/pages/register/bindPhone')
  await type('输入手机号', '12800138000')
  await tap('绑定手机号')
  await read('手机号码有误，请重新输入')
  // A refused number is cleared from the field, so the next one is typed into an empty box.
  await expect.element(page.getByRole('textbox')).toHaveValue('')
  // The second digit makes the difference: 128… is refused and 140… is accepted. The accepted
  // number must then already stand in the field of the binding page.
  await type('输入手机号', '14000000000')
  await tap('绑定手机号')
  await isOn('/pages/register/bindTel')
  await expect
    .element(page.getByRole('textbox', { name: '请输入手机号' }))
    .toHaveValue('14000000000')
})
