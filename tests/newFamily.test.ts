/*
 * Plays one family's story from end to end: a mother registers, adds a baby, uses the home page's
 * offers and invites the father, who signs in and finds her children. Both openings of the app
 * share one set of services, so what she saves is there when he comes. The steps run in a fixed
 * order, since later ones rely on the baby, the current child and the text message that earlier
 * ones left behind. Most helpers end on the page where they began, which lets the test chain them.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { createServices } from '../services/index.ts'
import { home, openApp } from './app'
import { choose, open, pick, proveNumber, read, tap, type } from './user'

test('a mother settles in, and the father joins her', { timeout: 60_000 }, async () => {
  // Holds just the latest text message, since each new one overwrites it.
  let message = ''
  const services = createServices({ onSms: (_phone, text) => (message = text) })

  openApp(home, { services })
  await register('13700137000')
  await introduce('小雨')
  await addBaby('小橙子')
  await makeCurrent('小橙子')
  await markVaccine('卡介苗')
  await collectRecipe('南瓜小米粥')
  await makeCurrent('怀孕中')
  await shareTip()
  await invite('13600136000')
  // The address is what follows the first "#" of the message. It is taken before the father proves
  // his number, as a later message would replace it.
  const [, invitation] = message.split('#')

  openApp(home, { services })
  await signIn('13600136000')
  navigate(invitation!)
  await tap('接受邀请')
  await read('孕40周的宝宝')
  await tap('编辑')
  await read('宝宝姓名:小橙子')
})

async function register(phone: string) {
  await tap('编辑')
  await tap('注册')
  await proveNumber(phone)
  await page.getByRole('checkbox').click()
  await tap('注册')
}

async function introduce(name: string) {
  await type('请输入您的名称', name)
  await choose('妈妈')
  await choose('已孕')
  await open('请选择预产期')
  // No date is named here, and the page must then speak of week 40.
  await pick()
  await tap('完成注册')
  await read('孕40周的宝宝')
}

async function addBaby(name: string) {
  await tap('编辑')
  await tap('添加')
  await choose('宝宝')
  await tap('确认添加')
  await open('宝宝生日')
  await pick()
  await page.getByRole('textbox').first().fill(name)
  await tap('保存')
  await read(`宝宝姓名:${name}`)
  await goBack()
}

async function makeCurrent(baby: string) {
  await tap('编辑')
  const radio = page.getByRole('article').filter({ hasText: baby }).getByRole('radio')
  await radio.click()
  // Waits for the choice to show before leaving the page.
  await expect.element(radio).toBeChecked()
  await goBack()
}

async function markVaccine(name: string) {
  await open(name)
  // The same name is opened twice, first on the home page and then on the page it leads to, hence
  // two steps back at the end.
  await open(name)
  await tap('已接种')
  await expect.element(page.getByRole('button', { name: '已完成' })).toBeVisible()
  await goBack()
  await goBack()
  await expect.element(page.getByRole('button', { name })).not.toBeInTheDocument()
}

async function collectRecipe(name: string) {
  await page.getByRole('region', { name: '今日食谱' }).getByRole('button').first().click()
  await open(name)
  await read('烹饪步骤')
  await open('收藏')
  await read('收藏成功')
  await goBack()
  await goBack()
}

async function shareTip() {
  await page.getByRole('region', { name: '今日提醒' }).getByRole('button').first().click()
  await tap('分享')
  await tap('微信')
  await tap('发送')
  await tap('取消')
  await goBack()
}

async function invite(phone: string) {
  // No page leads here; parents know the address.
  navigate('/pages/mines/babyInvite')
  await type('请输入邀请人手机号', phone)
  await tap('确定')
  await read('发送成功')
}

async function signIn(phone: string) {
  await tap('编辑')
  await proveNumber(phone)
  await tap('登录')
  await read('登录成功')
}

async function goBack() {
  // Waits on both sides of the tap: before it, so that the button belongs to the page on top, and
  // after it, so that the next step doesn't land on the page being left.
  await settle()
  await tap('返回')
  await settle()
}

/** A page that has been left can be tapped for another moment. */
const settle = () =>
  expect.poll(() => document.querySelectorAll('.page:not(.covered)')).toHaveLength(1)
