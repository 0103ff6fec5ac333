/*
 * Covers the lists of consultations and inquiries and the rating of a doctor, from the rows they
 * show to the pages they lead to. Most tests replace the answer of one path and leave the rest to
 * the services behind openApp. Where a page asks more than once, answers.shift() hands out the
 * next answer at each request.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { expecting, mother, openApp, takenButLost } from '../../../tests/app'
import { goBack, isOn, open, read, tap, type } from '../../../tests/user'

const row = (name: string) => page.getByRole('listitem').filter({ hasText: name })

test.for([
  ['苏禾', '私人医生', '/pages/information/chatroom'],
  ['程砚舟', '快速问诊', '/pages/detail/sirenyisheng'],
] as const)('a consultation with %s goes on, or is bought anew', async ([name, kind, route]) => {
  openApp('/pages/mines/myconsultation', { stored: mother })
  await expect.element(row(name)).toHaveTextContent(kind)
  await row(name).getByRole('button', { name: '继续咨询' }).click()
  await isOn(route)
})

test('a consultation whose address was lost goes on, and no second one begins', async () => {
  const replies = { '/v2/Doctor/advisoryDoctor': takenButLost }
  const { world } = openApp('/pages/detail/sirenyisheng', { stored: mother, replies })
  // Counted before the doctor is chosen, so that the one consultation the service begins can be
  // told from a second one begun by a retry.
  const before = world.care.consultations.length
  await open('苏禾')
  await isOn('/pages/information/onmore')
  expect(world.care.consultations).toHaveLength(before + 1)
  const frame = page.getByTitle('我的私人医生')
  await expect.element(frame).toHaveAttribute('src', expect.stringMatching(/room\?number=/))
})

test('an empty answer puts its note under the rows of before', async () => {
  // The second answer carries an empty string where a list is expected. Coming back to the page
  // asks again, and the row of the first answer must stay above the note.
  const answers = [[{ name: '林医生', type: '0' }], '']
  const replies = { '/v2/User/myAdvisory': () => ({ code: 200, data: answers.shift() }) }
  openApp('/pages/mines/myconsultation', { stored: mother, replies })
  await open('继续咨询')
  goBack()
  await read('还没有咨询哦')
  await expect.element(row('林医生')).toHaveTextContent('快速问诊')
})

test('an inquiry shows its time with only the month padded, and opens its record', async () => {
  // The time is built in the zone of the machine, so the expected text holds anywhere. Month 2 is
  // March, which gives 2020-03-5 9:7:3.
  const create_time = String(new Date(2020, 2, 5, 9, 7, 3).getTime() / 1000)
  // The address has a query of its own; its & must not cut it short on the way to the record page.
  const url = `${location.origin}/local/doctor/record?a=1&b=2`
  const data = [{ name: '林医生', nickname: '小柚子', sex: '女', create_time, url }]
  const replies = { '/healthy/myDoctor': { code: 200, data } }
  openApp('/pages/mines/inquiry', { stored: mother, replies })
  await read('2020-03-5 9:7:3')
  await read('就诊人：小柚子 女')
  await tap('查看详情')
  await expect.element(page.getByTitle('问诊记录')).toHaveAttribute('src', url)
})

test.for([
  ['myconsultation', '还没有咨询哦'],
  ['inquiry', '您还没有问诊记录'],
])('%s says that there is nothing yet', async ([name, note]) => {
  openApp(`/pages/mines/${name}`, { stored: expecting })
  await read(note!)
})

test.for(['inquiry', 'evaluate'])('%s sends a visitor to the sign-in', async (name) => {
  openApp(`/pages/mines/${name}`)
  await isOn('/pages/register/register')
})

test('a rating needs a text, and goes back once it is taken', async () => {
  // The first tap has no text and sends nothing, the second is refused and the third is granted.
  // Two equal requests at the end show that the refusal left the text and the stars in place.
  const answers = [{ code: 203, msg: '订单已评价' }, { code: 200 }]
  const path = '/healthy/doctorComment'
  const replies = { [path]: () => answers.shift() }
  const { sent } = openApp('/pages/mines/inquiry', { stored: mother, replies })
  navigate('/pages/mines/evaluate', { doctorId: 1, orderNo: 'A 7' })
  await tap('发表评论')
  await read('添加些评论吧~')
  await type('您对本次服务有什么建议？', '很耐心')
  await page.getByRole('radiogroup', { name: '服务质量' }).getByLabelText('4星').click()
  await tap('发表评论')
  await read('订单已评价')
  await tap('发表评论')
  await read('评论成功')
  await isOn('/pages/mines/inquiry')
  // The untouched attitude goes out as 0. The space in the order number has to survive the way
  // through the page's query.
  const rating = { goods_id: '1', attitude: '0', quality: '4', order_no: 'A 7', text: '很耐心' }
  expect(sent(path)).toEqual(Array(2).fill({ ...mother, ...rating }))
})
