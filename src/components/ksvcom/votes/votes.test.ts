/*
 * Runs the vote list in a real browser page and counts its calls to the shop.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { mother, openApp } from '../../../../tests/app'
import { goBack, pullDown, read, tap } from '../../../../tests/user'

test('a member votes once, and the page’s events reach the list', async () => {
  const { sent } = openApp('/subpages/voteIndex/voteIndex', { stored: mother })
  await read('投票首页')
  await tap('宝宝睡眠')
  await read('316人参与 · 已投票')
  await pullDown()
  // One call comes from opening the page and one from the pull.
  expect(sent('applet_vote_list')).toHaveLength(2)
  navigate('/subpages/questionRules/questionRules')
  goBack()
  // Returning shows the list again and asks a third time, slightly later, hence the poll.
  await expect.poll(() => sent('applet_vote_list')).toHaveLength(3)
  await expect.element(page.getByRole('button', { name: '宝宝睡眠 41%' })).toBeDisabled()
})
