/*
 * Tests the invitation page: entering the code of whoever invited the user, the figures that
 * refresh themselves, and copying or sharing the user's own code. The first test opens the app
 * twice over one `services` object, so that the owner of a code sees what the other user did. The
 * polling test runs on a fake interval clock and counts requests instead of waiting.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { operator } from '@/operator'
import { expecting, home, mother, openApp, takenButLost } from '../../../tests/app'
import { createServices } from '../../../services/index.ts'
import { goBack, isOn, open, read, tap, type } from '../../../tests/user'

const route = '/pages/news/inviteMoney'
const summary = '/v2/Commission/getUserInviteInfo'
const ranking = '/v2/Commission/userInviteList'

async function enter(code: string, answer: string) {
  await type('请输入您的被邀请码', code)
  await tap('提交')
  await read(answer)
}

test('who enters a code once appears in the list of its owner', async () => {
  const services = createServices()
  const { sent } = openApp(route, { stored: expecting, services })
  await read('WW5K7D')
  // The user's own code is refused on the page and never sent, so it is missing from `codes`
  // below, whereas the empty one is judged by the service.
  await enter('WW5K7D', '不能邀请自己')
  await enter('', '邀请码不存在，请检查是否正确')
  await enter('YZ8Q2M', '被邀请成功')
  await expect.element(page.getByRole('row', { name: '3 小柚妈妈 7' })).toBeVisible()
  await enter('GG3N6P', '该用户已被您邀请，不可重复邀请')
  const codes = sent('/v2/Commission/addInviteUser').map(({ code }) => code)
  expect(codes).toEqual(['', 'YZ8Q2M', 'GG3N6P'])

  openApp(route, { stored: mother, services })
  await open('邀请人数(人)')
  const newest = page.getByRole('listitem').first()
  await expect.element(newest).toHaveTextContent(/^晚晚.*139\*{6}000非会员$/)
})

test('after a lost answer a code is entered again only on purpose', async () => {
  const replies = { '/v2/Commission/addInviteUser': takenButLost }
  const { sent } = openApp(route, { stored: expecting, replies })
  await enter('YZ8Q2M', '网络不太顺畅')
  // The first try may have counted, so the same code now brings a question instead of a request.
  // Declining it leaves `sent` at one.
  await enter('YZ8Q2M', '可能已经成功')
  await tap('再等等')
  expect(sent('/v2/Commission/addInviteUser')).toHaveLength(1)
})

test('asks every five seconds, also under another page, until it is left', async () => {
  // The clock has to be replaced before the page opens and starts its interval. Timeouts stay
  // real, so that whatever relies on them still runs.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  onTestFinished(() => void vi.useRealTimers())
  const data = [{ nickname: '新人', invite_num: null, available_balance: 5 }]
  const replies: Record<string, unknown> = { [ranking]: { code: 200, data } }
  const { sent } = openApp(route, { stored: mother, replies })
  /** How often five seconds make the page ask. The clock also moves with each wait of this test. */
  function countNext() {
    const counts = () => [summary, ranking].map((path) => sent(path).length)
    // The difference is taken around the jump of five seconds, so requests made earlier don't
    // matter.
    const before = counts()
    vi.advanceTimersByTime(5000)
    return counts().map((count, position) => count - before[position]!)
  }
  await read('YZ8Q2M')
  await open('邀请人数(人)')
  // Refusals from here on must not wipe what was already loaded: the ranking and the code are
  // still there after going back. A null `invite_num` shows as 0 in that row.
  replies[summary] = replies[ranking] = { code: 403 }
  expect(countNext()).toEqual([1, 1])

  goBack()
  await expect.element(page.getByRole('row', { name: '1 新人 0 5' })).toBeVisible()
  await read('YZ8Q2M')
  goBack()
  await isOn(home)
  expect(countNext()).toEqual([0, 0])
})

test('the code is copied and shared', async () => {
  openApp(route, { stored: mother })
  // The stub records each text in order and leaves the real clipboard alone.
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  await open('YZ8Q2M')
  await read('复制成功')
  await tap('邀请好友')
  await tap('复制链接')
  await read('内容已复制到粘贴板，可前往其他应用粘贴查看。')
  await tap('确定')
  expect(copy.mock.calls).toEqual([['YZ8Q2M'], [operator.downloadPage]])
  await tap('朋友圈')
  await read('邀请好友赚佣金')
  await read('我的邀请码：YZ8Q2M')
})
