/*
 * Checks how pages treat the code that comes with an answer. A table of routes gets data under the
 * code 1 and has to show it all the same, while the update page must obey a refusal even if a
 * release comes with it.
 */
import { expect, test } from 'vitest'
import { feedback } from '@/host/feedback'
import { mother, openApp } from './app'
import { answersArrive, read } from './user'

const doctor = { id: 7, name: '林医生', is_buy: 1 }
const bank = { id: 1, name: '青松银行', letter: 'Q' }
const person = { nickname: '豆豆妈妈', invite_num: 3, available_balance: 5 }

/** Their codes say nothing. */
test.for([
  [
    '/pages/index/page/mine',
    '/v2/User/userPersonalCenter',
    { nickname: '小满', columns: [{}, {}] },
  ],
  ['/pages/mines/sheZhi', '/personal/myInfo', { nickname: '小满' }],
  ['/pages/news/addbankcard', '/v2/Commission/bankCardInfo', { cardInfo: [bank], userInfo: {} }],
  ['/pages/news/addcardtype', '/v2/Commission/bankCardType', [{ name: 'Q', members: [bank] }]],
  ['/pages/news/inviteMoney', '/v2/Commission/getUserInviteInfo', { random_code: 'A1' }],
  ['/pages/news/inviteMoney', '/v2/Commission/userInviteList', [person]],
  ['/pages/news/addinvNum', '/v2/Commission/checkUserInvitList', [person]],
  ['/pages/detail/sirenyisheng', '/index.php/doctorList', [doctor]],
  ['/pages/mines/myvip', '/v2/vip/vipDetail', { doctorDeatail: doctor }],
  ['/pages/mines/docList', '/v2/Doctor/doctorList', { doctorList: [doctor] }],
  ['/pages/mines/myconsultation', '/v2/User/myAdvisory', [doctor]],
  ['/pages/detail/doctorDetailpages', '/v2/Inoculation/doctorDetail', doctor],
  ['/pages/mines/healthPlane', '/v2/Baby/healthPlanList', [{ id: 1, title: '辅食计划' }]],
  ['/pages/mines/healthplan/healthplan', '/v2/Baby/healthPlanDetail', { title: '辅食计划' }],
] as const)('%s shows what %s brings, whatever the code', async ([route, path, data]) => {
  // The path serves as the key of the reply, so only this one request is answered by the row.
  openApp(route, { stored: mother, replies: { [path]: { code: 1, data } } })
  // Takes the expected text from the row itself: for the bank card that is 青松银行, the first of
  // these words in its JSON. A new row needs one of the words in its data, or the match is null
  // and the test throws.
  await read(JSON.stringify(data).match(/小满|青松银行|A1|豆豆妈妈|林医生|辅食计划/)![0])
})

test('a release that comes with a refusal is not installed', async () => {
  // A complete release with number and link, so that the refusal is the only reason not to install
  // it.
  const data = { id: 9, number: '2.6.0', iosLink: `${location.origin}/9.wgt` }
  const path = '/index.php/v2/System/update'
  openApp('/pages/detail/upData', { replies: { [path]: { code: 203, msg: '维护中', data } } })
  await read('维护中')
  // Gives late answers time to arrive. Checked straight after the notice, a missing toast would
  // prove little.
  await answersArrive()
  expect(feedback.toast).toBeUndefined()
})
