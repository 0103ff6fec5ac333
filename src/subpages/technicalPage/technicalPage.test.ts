/*
 * Covers the support page as a visitor meets it: the shop's contact data above a form that is
 * checked before it is sent. The form must work even when the contact data is refused, and a lost
 * answer must offer a second try.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { openApp } from '../../../tests/app'
import { miss, read, tap } from '../../../tests/user'

const submission = 'applet_agent_consultation_submit'

test('a visitor reads about the support team and leaves a number', async () => {
  const { sent } = openApp('/subpages/technicalPage/technicalPage')
  await expect.element(page.getByRole('heading', { name: '技术支持' })).toBeVisible()
  await expect.element(page.getByText('电话：400-000-0000')).toBeVisible()

  const submit = page.getByRole('button', { name: '提 交' })
  await page.getByPlaceholder('请输入您的真实姓名').fill('小柚')
  await submit.click()
  await expect.element(page.getByText('请输入您的手机号')).toBeVisible()
  // The missing number was reported by the page itself, without asking the shop.
  expect(sent(submission)).toEqual([])

  const mobile = page.getByPlaceholder('请输入您的手机号')
  // Twelve digits, one more than the number accepted below.
  await mobile.fill('138001380001')
  await submit.click()
  await read('请输入正确的手机号')
  await mobile.fill('13800138000')
  await submit.click()
  await expect.element(page.getByText('提交成功')).toBeVisible()
  expect(sent(submission)).toMatchObject([{ name: '小柚', mobile: '13800138000', profession: '' }])
  // Emptied after success, so a further tap does not hand in the same number again.
  await expect.element(mobile).toHaveValue('')
})

test('a refused load shows why and leaves the form', async () => {
  const replies = { applet_applet_support: { ec: 400, em: '店铺已关闭' } }
  openApp('/subpages/technicalPage/technicalPage', { replies })
  // The same words may stand in more than one place, hence the first.
  await expect.element(page.getByText('店铺已关闭').first()).toBeVisible()
  await expect.element(page.getByText('留下电话号码，客服马上联系您')).toBeVisible()
})

test('a lost record shows no blank address, and can be asked for again', async () => {
  // One lost answer; the retry finds the list empty and gets the support data.
  const answers = [null]
  const replies = { applet_applet_support: () => answers.shift() }
  openApp('/subpages/technicalPage/technicalPage', { replies })
  await read('暂时没有加载出来')
  // A label without its value would show that the page drew a record it does not have.
  await miss('地址：')
  await tap('重新加载')
  await read('电话：400-000-0000')
})
