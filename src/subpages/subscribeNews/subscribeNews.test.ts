/*
 * Checks what a tap on a message template leads to when the host lacks the subscription call,
 * accepts or rejects.
 */
import { expect, onTestFinished, test } from 'vitest'
import { miniProgram } from '@/host/miniProgram'
import { mother, openApp } from '../../../tests/app'
import { open, read } from '../../../tests/user'

test.for([
  [undefined, '您的微信版本过低', []],
  ['accept', '订阅成功', ['{"order-shipped":1}']],
  ['reject', '是否到设置页面允许订阅？', []],
] as const)('a host that answers %s leads to "%s"', async ([answer, words, reported]) => {
  // With undefined the method stays missing, as in an old host; otherwise it answers under the id
  // it was asked for.
  miniProgram.requestSubscribeMessage = answer && (async ([id]) => ({ [id!]: answer }))
  onTestFinished(() => void delete miniProgram.requestSubscribeMessage)
  const { sent } = openApp('/subpages/subscribeNews/subscribeNews', { stored: mother })
  await open('订单发货提醒')
  await read(words)
  expect(sent('applet_subscribe_save_auth').map(({ tplIds }) => tplIds)).toEqual(reported)
})
