/*
 * Opens the pages with long legal texts and checks their headings, the operator's details in them,
 * and the way back to the sign-in form.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page } from 'vitest/browser'
import { operator } from '@/operator'
import { openApp } from '../../tests/app'

/**
 * Changes the shared object in place, since the pages read that same object, and puts the former
 * values back so that the next test starts with them.
 */
function setOperator(details: Partial<typeof operator>) {
  const before = { ...operator }
  Object.assign(operator, details)
  onTestFinished(() => void Object.assign(operator, before))
}

// Each row holds a route, then headings to be found on its page.
test.for([
  ['/pages/register/xieyi', '用户协议', '一、账号注册', '八、帖子发布规则'],
  ['/pages/register/zhengce/zhengce', 'Pomelune应用隐私政策', '1. 适用范围', '6. 信息安全'],
  ['/pages/baby/Medical', 'Zelvora用户注册协议', '一、总则', '二十、其他'],
  ['/pages/mines/responsibility', '应用介绍：'],
  ['/pages/mines/userProtocol', '用户服务协议'],
])('%s reads as an ordered text without marks of its file', async ([route, ...headings]) => {
  openApp(route!)
  const text = page.getByRole('article')
  for (const name of headings)
    await expect.element(text.getByRole('heading', { name, exact: true })).toBeInTheDocument()
  // A brace would be left by an unfilled placeholder, a star or hash by unconverted markup.
  expect(text.element().textContent).not.toMatch(/[{}*#]/)
})

test('a text names the operator that the settings name', async () => {
  setOperator({ company: '青禾科技有限公司', phone: '010-0000-0000' })
  openApp('/pages/register/zhengce/zhengce')
  // The anchored pattern asks for a last paragraph that is the company's name and nothing more.
  const paragraphs = page.getByRole('article').getByRole('paragraph')
  await expect.element(paragraphs.last()).toHaveTextContent(/^青禾科技有限公司$/)
  await expect.element(page.getByText('请拨打010-0000-0000').first()).toBeInTheDocument()
})

test('reading the policy leaves the sign-in form as it was', async () => {
  openApp('/pages/register/register')
  const phone = page.getByPlaceholder('请输入手机号')
  await phone.fill('13800138000')
  await page.getByText('《隐私保护政策》').click()
  // Without `exact` a longer heading that contains these words would match as well.
  await expect.element(page.getByRole('heading', { name: '隐私政策', exact: true })).toBeVisible()
  await page.getByRole('button', { name: '返回', exact: true }).click()
  await expect.element(phone).toHaveValue('13800138000')
})
