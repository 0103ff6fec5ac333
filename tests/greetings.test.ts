/*
 * Follows a greeting card from writing to sharing and reading, in the browser and by its visible
 * texts. Where two people take part, both openApp calls get one `services` object, so what the
 * first one does is there for the second. The other tests swap single answers by operation name,
 * or spy on the browser's own objects.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { createServices } from '../services/index.ts'
import { expecting, mother, openApp, refused } from './app'
import { sharedTarget } from './sharing'
import { arrivesAt, miss, read, tap, type } from './user'

const folder = '/subpages0/yearGreeting'
const editor = `${folder}/editGreeting/editGreeting`
const text = () => expect.element(page.getByRole('textbox', { name: '祝福语' }))

test('a mother writes a card, and a friend reads it', { timeout: 60_000 }, async () => {
  const services = createServices()
  openApp(`${folder}/shopGreeting/shopGreeting`, { stored: mother, services })
  await read('Pomelune好物 给您拜年啦')
  await tap('定制我的祝福')
  await tap('编辑一下')
  await type('祝福语', '<b>新年快乐</b>')
  // The tags count as plain characters: 3 for the opening one, 4 for the words and 4 for the
  // closing one make 11.
  await read('11/800')
  await tap('预览祝福')
  await arrivesAt(`${folder}/myGreeting/myGreeting`, { id: expect.stringMatching(/\d/) })
  await tap('发送给朋友')

  openApp(await sharedTarget(), { services })
  await read('小柚妈妈 给您拜年啦')
  await read('<b>新年快乐</b>')
  // Waits for the friend's own profile. Without this the next check could pass merely because the
  // nickname hadn't loaded yet.
  await expect.poll(() => globalData.userInfo.nickname).toBe('用户昵称')
  await miss('用户昵称')
  await tap('定制我的祝福')
  await expect.element(page.getByText('请先登录').first()).toBeVisible()
})

test("without a saved card, a friend gets the sharer's default one", async () => {
  const services = createServices()
  openApp(`${folder}/myGreeting/myGreeting`, { stored: mother, services })
  await read('小柚妈妈：')
  await tap('发送给朋友')
  const target = await sharedTarget()
  // With no card saved, `id` stays empty; the `$` makes the match fail if one slips in.
  expect(target).toMatch(/\?from=user&mid=80001&id=$/)
  openApp(target, { stored: expecting, services })
  await read('小柚妈妈 给您拜年啦')
})

test.each([
  [null, '网络不太顺畅'],
  [refused('祝福太长啦'), '祝福太长啦'],
])('the words outlast a failed save, and go only when asked', async (reply, told) => {
  openApp(editor, { stored: mother, replies: { applet_blessing_save: reply } })
  await type('祝福语', '平安')
  await tap('预览祝福')
  await read(told)
  const reset = page.getByRole('button', { name: '恢复默认文案' }).last()
  await reset.click()
  await tap('取消')
  await text().toHaveValue('平安')
  await reset.click()
  await tap('确定')
  await text().toHaveValue('')
})

test('nothing can be saved before the defaults have come', async () => {
  openApp(editor, { stored: mother, replies: { applet_blessing_cfg: null } })
  await read('暂时没有加载出来')
  await miss('预览祝福')
})

test('the music of a card stops behind another app', async () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause')
  openApp(`${folder}/shopGreeting/shopGreeting`, { stored: mother })
  await expect.poll(() => play).toHaveBeenCalled()
  // Earlier calls of pause would otherwise satisfy the last check.
  pause.mockClear()
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  // Listeners run inside dispatchEvent, so `hidden` has to be true beforehand, and the check after
  // it needs no polling.
  document.dispatchEvent(new Event('visibilitychange'))
  expect(pause).toHaveBeenCalled()
})
