/*
 * Checks that an answer asked ahead spares the home tab its first request, and that the tab
 * manages without one. The app opens at another tab, so the home tab itself asks nothing before
 * `switchTab`.
 */
import { expect, test } from 'vitest'
import { home, mother, openApp } from '../tests/app'
import { read } from '../tests/user'
import { askAhead } from './askAhead'
import { switchTab } from './host/navigation'

const child = '/v2/baby/babayTx'
const mine = '/pages/index/page/mine'

test('the home tab takes the answer that was asked ahead, and asks anew at its next show', async () => {
  const { sent } = openApp(mine, { stored: mother })
  await askAhead(home)
  switchTab(home)
  await read('早教小课堂')
  await read('今日提醒')
  expect(sent(child)).toEqual([{ id: mother.uid }])

  switchTab(mine)
  switchTab(home)
  expect(sent(child)).toHaveLength(2)
})

test('the home tab asks itself when that answer was lost', async () => {
  // `null` makes the answer get lost. Once the entry is deleted the usual reply is back, so the
  // reminder can only come from the tab's own request.
  const replies: Record<string, unknown> = { [child]: null }
  openApp(mine, { stored: mother, replies })
  await askAhead('')
  delete replies[child]
  switchTab(home)
  await read('今日提醒')
})

test.each([
  ['for a visitor', '', {}],
  ['at another page', mine, mother],
])('nothing is asked ahead %s', async (_case, address, stored) => {
  const { sent } = openApp(mine, { stored })
  await askAhead(address)
  expect(sent(child)).toEqual([])
})
