/*
 * Follows one purchase from the flash sale in the course list to the mother's own subscriptions.
 * Each step depends on the last: the sale price of 19.90 has to reach the cashier unchanged, and
 * the payment has to unlock the course and raise her count from seven to eight.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { choose, chooseTab, isOn, open, read, tap } from './user'

const courseTab = '/pagesA/courseIndex/courseIndex'
/** 35 yuan, and 19.90 in the flash sale, with a member card too. */
const course = '十分钟产后伸展'

const row = () => page.getByRole('button', { name: course })
const locks = () => page.getByRole('img', { name: '未解锁' })
/**
 * Searches inside the navigation only, since 已订阅 is also the name of the button on a course that
 * has been bought.
 */
const tapMenu = (name: string) => page.getByRole('navigation').getByRole('button', { name }).click()

test('a mother finds a course in a flash sale, pays, and has it', async () => {
  openApp(courseTab, { stored: mother })
  await expect.element(row()).toHaveTextContent('19.9')
  await open(course)
  await read('秒杀价 ￥19.9')
  await expect.element(page.getByRole('timer')).toHaveTextContent('距离结束仅剩')
  await expect.element(locks()).toHaveLength(2)

  await tap('立即订阅')
  await read('结算：￥19.90')
  await choose('微信支付')
  await tap('确认订阅')
  await cashierAsks('19.90')
  await tap('完成付款')
  await read('支付成功')
  await tap('确定')

  await read('加入家长学习群')
  await tap('关闭')
  await expect.element(page.getByRole('button', { name: '已订阅', exact: true })).toBeDisabled()
  // Both locks counted before the payment have to go, not just one.
  await expect.element(locks()).toHaveLength(0)
  await expect.element(page.getByRole('timer')).not.toBeInTheDocument()

  await tap('首页')
  await isOn(courseTab)
  await tapMenu('已订阅')
  await isOn('/pagesA/alreadyBuy/alreadyBuy')
  await chooseTab('视频')
  await expect.element(row()).toBeVisible()
  await tapMenu('我的')
  // She had seven.
  await expect.element(page.getByRole('button', { name: '8 我的订阅' })).toBeVisible()
})
