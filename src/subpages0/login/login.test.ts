/*
 * Checks who is let into the shop, who must apply first and who has to wait. The answer to
 * `applet_start_page` decides this, so the tests hand in their own or age the application in the
 * test shop. A `replies` object can be changed after `openApp`, and the next check, started by
 * pulling down or by the retry button, then gets the new answer.
 */
import { afterEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { isLogin } from '@/utils/ksvjs/session'
import { expecting, granted, home, mother, openApp } from '../../../tests/app'
import { arrivesAt, isOn, miss, pullDown, read, tap, type, typeAt } from '../../../tests/user'

const route = '/subpages0/login/login'
const mall = '/pagesA/shoppingMall/shoppingMall'
const apply = 'applet_member_mobile_apply'

// `miniProgram` is one object shared by the tests, so a function put on it would still be there
// for the next one.
afterEach(() => {
  delete miniProgram.getPhoneNumber
  delete miniProgram.login
})

async function submit(name: string, mobile: string) {
  await typeAt('请输入姓名', name)
  await typeAt('请输入手机号', mobile)
  await tap('提 交')
}

// The title is encoded twice: once within the inner address and once with it. Decoding both layers
// too early would turn `a%26b` into a separator and cut the title to `a`.
test('an approved member goes on to the page they were heading for', async () => {
  const url = encodeURIComponent('/subpages/myStudy/myStudy?title=a%26b')
  openApp(`${route}?url=${url}`, { stored: mother })
  await arrivesAt('/subpages/myStudy/myStudy', { title: 'a&b' })
})

// The first entry is wrong in both fields, and the name is complained about first. 23900139000 has
// eleven digits but starts with 2, so length alone doesn't make a number valid. 取消 keeps the
// entries, which is why 提 交 can be tapped again without typing.
test('a new member applies, waits and is let in', async () => {
  const { sent, world } = openApp(route, { stored: expecting })
  await submit('', '139')
  await read('请输入姓名')
  await submit('晚晚', '23900139000')
  await read('请输入正确的手机号码')
  await submit('晚晚', '13900139000')
  await tap('取消')
  expect(sent(apply)).toEqual([])

  await tap('提 交')
  await tap('确定')
  await read('申请已提交，我们会尽快审核')
  await tap('确定')
  await read('正在审核，请耐心等待~')
  expect(sent(apply)).toMatchObject([{ name: '晚晚', mobile: '13900139000' }])

  // Makes the application as old as can be, so that the next check finds it approved.
  world.shop.applications.get(expecting.uid)!.sentAt = 0
  await pullDown()
  await isOn(mall)
})

test('after a refusal the form comes back with its entries', async () => {
  const replies = { applet_start_page: granted({ applyOpen: 1, applyStatus: 0 }) }
  openApp(route, { stored: expecting, replies })
  await typeAt('请输入姓名', '晚晚')
  replies.applet_start_page = granted({ applyOpen: 1, applyStatus: '3', applyMsg: '号码有误' })
  await pullDown()
  await read('号码有误')
  await tap('重新提交')
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('晚晚')
})

// `null` stands for no answer at all. Deleting the entry gives the test shop its own answer back,
// which lets the retry succeed.
test('a check that goes unanswered lets nobody in', async () => {
  const replies: Record<string, unknown> = { applet_start_page: null }
  openApp(home, { stored: mother, replies })
  await isLogin()
  await read('网络开小差啦,开启网络刷新试试吧~')
  delete replies.applet_start_page
  await tap('刷新重试')
  await isOn(mall)
})

// Both replies carry the code 400, yet the first opens the form because its `data` is a record
// that asks for an application. An empty array is no such record, so the member stays where they
// are. Neither `em` is shown.
test.for([
  [{ ec: 400, em: '请先申请', data: { applyOpen: 1, applyStatus: 0 } }, '申请验证'],
  [{ ec: 400, em: '无需申请', data: [] }, undefined],
] as const)('the code beside the record doesn’t count: %j', async ([reply, title]) => {
  openApp(home, { stored: mother, replies: { applet_start_page: reply } })
  await isLogin()
  if (title) await read(title)
  else await isOn(home)
  await miss(reply.em)
})

// The record also has `applyStatus` 3, but the requests for number and profile come before the
// refusal, so 重新提交 must not appear.
test('asks for the number first, then for the profile', async () => {
  miniProgram.getPhoneNumber = async () => ({ encryptedData: 'data', iv: 'iv' })
  miniProgram.login = async () => ({ code: '1001' })
  const replies = {
    applet_member_info: granted({ slient: 1, mobile: '' }),
    applet_start_page: granted({ applyStatus: 3, authMobile: 1, authNickname: 1, indexUrl: mall }),
  }
  openApp(route, { stored: mother, replies })
  await read('微信授权登录')
  await miss('重新提交')
  await tap('获取手机号')
  await read('获得你的公开信息（昵称、头像等）')
  await miss('微信授权登录')
  expect(globalData.userMobile).toBe('13800138000')
  await tap('同意')
  await type('昵称', '柚子妈')
  await tap('保存')
  await isOn(mall)
})

// The address in the link is tried first, then `indexUrl`, then the home page; `/gone` is no route
// either and falls through to the last.
test.for([
  [mall, mall],
  ['/gone', home],
  [undefined, home],
] as const)('a url that is no route gives way to %s', async ([indexUrl, target]) => {
  const replies = { applet_start_page: granted({ indexUrl }) }
  openApp(`${route}?url=%2Fnowhere`, { stored: mother, replies })
  await isOn(target)
})
