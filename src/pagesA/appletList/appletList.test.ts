/*
 * Opens the list of mini-programs and checks that a refusal, a lost answer and a filled list each
 * look different to the user.
 */
import { test } from 'vitest'
import { granted, openApp, refused } from '../../../tests/app'
import { miss, open, pullDown, read } from '../../../tests/user'

test('lists mini-programs until the shop refuses', async () => {
  const replies = {
    applet_applet_jump_list: granted({ style: '2', list: [{ name: '辅食日记' }] }) as object,
  }
  openApp('/pagesA/appletList/appletList', { replies })
  await read('导航')
  await open('打开')
  await read('请在微信中搜索小程序“辅食日记”')

  // Replaces the reply in the object the app already holds, so the next pull gets the refusal.
  replies.applet_applet_jump_list = refused('已关闭')
  await pullDown()
  await read('暂未添加跳转小程序~')
  await miss('已关闭')
})

test('a lost list is not told as an empty one', async () => {
  // The first request is lost, and the retry gets a list with an empty entry that must not spoil
  // the rest.
  const answers = [null, granted({ style: 1, list: [null, { name: '辅食日记' }] })]
  const replies = { applet_applet_jump_list: () => answers.shift() }
  openApp('/pagesA/appletList/appletList', { replies })
  await read('暂时没有加载出来')
  await miss('暂未添加')
  await open('重新加载')
  await read('辅食日记')
})
