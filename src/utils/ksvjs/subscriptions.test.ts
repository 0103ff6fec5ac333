/*
 * Follows accepted messages from the offer through the count in `globalData` to the report. The
 * shop refuses the first report, and deleting that reply lets the next one through.
 */
import { expect, test, vi } from 'vitest'
import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { home, openApp } from '../../../tests/app'
import { getSubId, getTmplIds } from './subscriptions'

const operation = 'applet_order_confirm'
const uid = '1001'

test('accepted messages are counted and reported, and none of it stops the operation', async () => {
  const replies: Record<string, unknown> = { applet_subscribe_save_auth: { ec: 400, em: '' } }
  const { sent } = openApp(home, { stored: { uid }, replies })
  const reports = () => sent('applet_subscribe_save_auth').map(({ tplIds }) => JSON.parse(tplIds!))
  const offer = vi.fn(async (ids: string[]) => ({ [ids[0]!]: 'accept', other: 'reject' }))
  miniProgram.requestSubscribeMessage = offer

  await getSubId(operation)
  // Before `getTmplIds` has run there are no templates, so the user isn't asked.
  expect(offer).not.toHaveBeenCalled()

  await getTmplIds()
  const [template] = globalData.requestTmplIds[operation]!
  // Four batches raise `saveTmplNum` from 0 to 4; the report waits for the next call.
  for (let batch = 0; batch < 4; batch++) await getSubId(operation)
  expect(reports()).toEqual([])

  await getSubId(operation)
  await expect.poll(() => reports()).toEqual([{ [template!]: 4 }])
  expect(globalData.saveTmplNum).toBe(4)

  delete replies.applet_subscribe_save_auth
  await getSubId(operation)
  await expect.poll(() => globalData.saveTmplNum).toBe(0)
  expect(reports()).toEqual([{ [template!]: 4 }, { [template!]: 4 }])

  // A rejected offer counts as no answers, so the operation goes on and nothing is added.
  offer.mockRejectedValue(new Error())
  await getSubId(operation)
  delete miniProgram.requestSubscribeMessage
  await getSubId(operation)
  expect(globalData.saveTmplArr).toEqual({})
})
