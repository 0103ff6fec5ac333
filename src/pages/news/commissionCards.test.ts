/*
 * Covers the bank cards for commission: binding one with a code sent to the phone, finding its
 * bank by a search, deleting it, and withdrawing money to it. `submitCard` fills one field and
 * waits for one answer, so that the checks of the form can be walked through in order. The last
 * table loses an answer on five pages and wants each to admit the failure and recover on a retry.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { stack } from '@/host/navigation'
import { journey, lateReply, mother, openApp, recordIn, takenButLost } from '../../../tests/app'
import {
  choose,
  miss,
  open,
  read,
  readCode,
  tap,
  tapAtOnce,
  type,
  typeAt,
} from '../../../tests/user'

const withdrawal = '/pages/news/addbankcard'
const apply = '/v2/Commission/applyMoney'
const bind = '/v2/Commission/bindBankCards'
const search = '/v2/Commission/searchCardType'

async function submitCard(field: string, text: string, answer: string) {
  await typeAt(field, text)
  await tap('提交绑定')
  await read(answer)
}

test('from the invitation: a new card, and the whole commission paid to it', journey, async () => {
  const { sent } = openApp('/pages/news/inviteMoney', { stored: mother })
  await open('累计奖励(元)')
  await tap('添加银行卡')
  await typeAt('姓名', '林小柚')
  await typeAt('银行卡号', '6200 0000 0000 5566')
  await tap('请先选卡类型')
  await type('银行名称', '青松')
  await miss('安禾银行')
  await open('青松银行')
  await typeAt('预留手机号', '13700137000')
  await tap('获取验证码')
  const code = await readCode()
  await submitCard('验证码', 'wrong', '验证码错误')
  await typeAt('验证码', code)
  await tap('提交绑定')

  await choose('青松银行 尾号 5566 银行卡')
  // The card form and the bank chooser have left the stack, so going back from the withdrawal
  // leads straight to the invitation.
  expect(stack.map(({ route }) => route)).toEqual(['/pages/news/inviteMoney', withdrawal])
  // Entry 0 was the try with the wrong code. Comparing the JSON text also fixes the order of the
  // keys and keeps `type_id` a number; the spaces typed into the card number must be gone.
  expect(recordIn(sent(bind)[1])).toBe(
    JSON.stringify({
      ...mother,
      ...{ account_holder: '林小柚', card_num: '', bank_card_number: '6200000000005566' },
      ...{ type_id: 9, phone: '13700137000', verification: code },
    }),
  )
  await tap('全部提现')
  // Two taps at once may pay only once: `sent` holds a single request for the whole 292.00, and
  // 0.00 remains.
  await tapAtOnce('立即提现', 2)
  await read('提现成功')
  await read('可提现 0.00 元现金')
  expect(sent(apply)).toEqual([{ ...mother, amount: '292.00', card_id: expect.any(String) }])
})

test('the card form checks name, phone, number and code in turn', async () => {
  const { sent } = openApp('/pages/news/addcars', { stored: mother })
  // Each call mends what was complained about before and so reaches the next check. '林Lin' fails
  // as a name; 'X. Lin' passes, and the missing phone number is named instead.
  await submitCard('姓名', '林Lin', '请输入正确的姓名')
  await submitCard('姓名', 'X. Lin', '请输入正确的手机号')
  await typeAt('银行卡号', '0200000000005566')
  await submitCard('预留手机号', '13700137000', '请输入正确的银行卡号')
  await submitCard('银行卡号', '6200000000000003721', '请输入验证码')
  expect(sent(bind)).toEqual([])
  await submitCard('验证码', '1', '该银行卡信息已存在，不可重复添加！')
  // No bank was chosen here, so the key has to be left out of the record altogether.
  expect(recordIn(sent(bind)[0])).not.toContain('type_id')
})

test('a withdrawal needs an amount within the limits and a card that still exists', async () => {
  const { sent } = openApp(withdrawal, { stored: mother })
  async function withdraw(amount: string, answer: string) {
    await type('提现金额', amount)
    await tap('立即提现')
    await read(answer)
  }
  await withdraw('', '请输入提现金额')
  await choose('柚城银行')
  // 1000 is more than the balance and is stopped on the page, while 99 goes out and is refused by
  // the service. That is why `sent` holds only 99 at the end.
  await withdraw('1000', '可提现余额不足')
  await withdraw('99', '提现金额必须大于100')
  await open('删除')
  await read('删除成功')
  await miss('柚城银行')
  // Deleting the chosen card must also undo the choice, or the withdrawal would go out with the id
  // of a card that no longer exists.
  await withdraw('100', '请选择银行卡')
  expect(sent(apply)).toEqual([{ ...mother, amount: '99', card_id: '1' }])
})

test('a withdrawal whose answer is lost shows the balance as it stands', async () => {
  openApp(withdrawal, { stored: mother, replies: { [apply]: takenButLost } })
  await choose('柚城银行')
  await type('提现金额', '100')
  await tap('立即提现')
  await read('提现结果暂未确认')
  // The withdrawal did take place: 292 - 100 = 192. The page asks for the balance again instead of
  // keeping the old one.
  await read('可提现 192.00 元现金')
  await expect.element(page.getByRole('textbox')).toHaveValue('')
})

test('a search that is erased leaves each bank once, however late it is answered', async () => {
  const { reply, arrive } = lateReply()
  // Only a search with words is held back. For an empty one, undefined leaves the answer to the
  // usual service.
  const replies = { [search]: ({ seach }: Record<string, string>) => (seach ? reply() : undefined) }
  const { sent } = openApp('/pages/news/addcardtype', { stored: mother, replies })
  await read('安禾银行')
  await type('银行名称', '青松')
  await expect.poll(() => sent(search).map(({ seach }) => seach)).toEqual(['', '青松'])
  await type('银行名称', '')
  await read('安禾银行')
  // This answer belongs to a search that has been erased. Added to the full list, it would show
  // 青松银行 twice.
  arrive({ code: 200, data: [{ id: 9, name: '青松银行' }] })
  // `elements()` below looks once and doesn't wait, so the click gives a late answer time to be
  // drawn first.
  await page.getByRole('textbox').click()
  expect(page.getByText('青松银行').elements()).toHaveLength(1)
  await type('银行名称', '没有')
  await miss('安禾银行')
})

test.for([
  [withdrawal, '/v2/Commission/bankCardInfo', '柚城银行'],
  ['/pages/news/addcardtype', '/v2/Commission/bankCardType', '安禾银行'],
  ['/pages/news/inviteMoney', '/v2/Commission/getUserInviteInfo', 'YZ8Q2M'],
  ['/pages/news/addinvNum', '/v2/Commission/checkUserInvitList', '豆豆妈妈'],
  ['/pages/mines/mybalance', '/v2/User/myBalance', '****6688'],
] as const)('%s does not pass a lost answer off as an empty one', async ([route, path, words]) => {
  const replies: Record<string, unknown> = { [path]: null }
  openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  delete replies[path]
  await tap('重新加载')
  await read(words)
  await miss('暂时没有加载出来')
})
