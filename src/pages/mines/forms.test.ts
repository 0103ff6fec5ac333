/*
 * Fills in the feedback form and the two-step application and compares what reaches the service.
 * Pictures are uploaded on their own as soon as they are chosen, and the form later sends the
 * address that the upload returned. The tests therefore prepare the files with pickFiles before
 * the tap that asks for them, and wait for the upload before they submit. Lost and late answers
 * are played by takenButLost and lateReply.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { feedback } from '@/host/feedback'
import { lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { pickFiles, pictureFile } from '../../../tests/files'
import { miss, open, pick, read, tap, type, typeAt } from '../../../tests/user'

const upload = '/v2/System/uploadFile'
const feedbackPath = '/v2/User/feedback'
const application = '/v2/User/improveInformation'
const photo = pictureFile()
const uploaded = (url: string) => ({ code: 200, data: [{ url }] })
const tile = page.getByRole('img', { name: '反馈图片' })

test('a feedback takes its picture along, and the next one starts empty', async () => {
  const replies = { [upload]: uploaded('one') }
  const { sent } = openApp('/pages/mines/Suggestions', { stored: mother, replies })
  pickFiles(photo)
  await type('反馈的信息', '字太小了')
  await tap('添加图片')
  await expect.element(tile).toBeVisible()
  await expect.poll(() => feedback.loading).toBeUndefined()
  await tap('确认提交')
  await read('感谢您的反馈')
  await expect.element(tile).not.toBeInTheDocument()
  // The page doesn't stop an empty feedback: the second request below has no text, and the words
  // that follow are the service's judgement. It also shows that neither text nor picture was kept
  // from the first one.
  await tap('确认提交')
  await read('请填写反馈内容')
  expect(sent(feedbackPath)).toEqual([
    { ...mother, text: '字太小了', image: 'one' },
    { ...mother, text: '', image: '' },
  ])
})

test('after a lost answer the same feedback is sent again only on purpose', async () => {
  const replies = { [feedbackPath]: takenButLost }
  const { world } = openApp('/pages/mines/Suggestions', { stored: mother, replies })
  async function send(text: string) {
    await type('反馈的信息', text)
    await tap('确认提交')
  }
  await send('字太小了')
  await read('网络不太顺畅')
  // The first feedback was stored though its answer was lost. The same text is now held back
  // behind a question, and 再等等 declines it. A changed text goes out without a question, so the
  // service ends up with two entries and not three.
  await send('字太小了')
  await read('可能已经成功')
  await tap('再等等')
  await send('还是太小')
  await expect.poll(() => world.feedback.map(({ text }) => text)).toEqual(['字太小了', '还是太小'])
})

test('a feedback waits for its picture', async () => {
  const { reply, arrive } = lateReply()
  const { sent } = openApp('/pages/mines/Suggestions', {
    stored: mother,
    replies: { [upload]: reply },
  })
  pickFiles(photo)
  await type('反馈的信息', '字太小了')
  await tap('添加图片')
  await expect.element(tile).toBeVisible()
  // The upload is still without an answer, so this tap must send nothing. Only the later one
  // appears among the requests, with the address that arrived.
  await tap('确认提交')
  await read('还在上传，请稍等')
  arrive(uploaded('late'))
  await expect.poll(() => feedback.loading).toBeUndefined()
  await tap('确认提交')
  await expect.poll(() => sent(feedbackPath).map(({ image }) => image)).toEqual(['late'])
})

test('a visitor adds no picture', async () => {
  openApp('/pages/mines/Suggestions')
  const asked = pickFiles(photo)
  await tap('添加图片')
  await read('请登录')
  // The list stays empty because the page never got as far as asking for a file.
  expect(asked).toEqual([])
})

test.for([
  ['商家', '3', '企业营业执照', 'business_license', ''],
  ['医生', '4', '资格证书认证', 'qualifications_certificate', '柚城医院'],
] as const)('applies as %s', async ([role, role_id, label, certificate, hospital]) => {
  // Numbers the uploads, so each address tells which slot was filled: picture-1 is the front of
  // the card, picture-2 its back and picture-3 the certificate.
  let count = 0
  const replies = { [upload]: () => uploaded(`picture-${++count}`) }
  const { sent } = openApp('/pages/mines/wanShanInfor', { stored: mother, replies })
  await typeAt('请输入姓名', '林小柚')
  await typeAt('请输入年龄', '31')
  await open('职业')
  await pick(role)
  await open('性别')
  await pick('女')
  await tap('下一步')

  pickFiles(photo)
  for (const [position, slot] of ['正面', '反面', label].entries()) {
    await tap(slot)
    // The next slot is tapped only after this upload was asked for; otherwise the numbers could
    // land in the wrong slots.
    await expect.poll(() => count).toBe(position + 1)
  }
  // The hospital is asked of a doctor only. A merchant must not see the field, yet the request
  // still carries it empty.
  await (hospital ? type('认证医院：', hospital) : miss('认证医院：'))
  await tap('下一步')
  await read('审核提交成功，请等待...')
  expect(Object.entries(sent(application)[0]!)).toEqual(
    Object.entries({
      ...mother,
      ...{ realname: '林小柚', age: '31', sex: '2', role_id, hospital },
      ...{ id_card_front: 'picture-1', id_card_back: 'picture-2', [certificate]: 'picture-3' },
    }),
  )
})

test('the service judges an empty application, also one whose roles never came', async () => {
  const replies = { '/v2/User/getParamsForApplicationRole': null }
  const { sent } = openApp('/pages/mines/wanShanInfor', { stored: mother, replies })
  // The roles are lost, so there is nothing to pick. Both steps can be passed all the same, and
  // the refusal comes from the service.
  await open('职业')
  await read('网络不太顺畅')
  await tap('下一步')
  await read('身份证认证:')
  await tap('下一步')
  await read('请填写姓名')
  expect(sent(application)[0]).toMatchObject({ sex: '', role_id: '', id_card_front: '' })
  await miss('审核中')
})

test('roles that were lost are asked for again when they are wanted', async () => {
  // Only the first request is lost. After that shift gives undefined and the services behind
  // openApp answer, so opening the picker brings the roles.
  const answers = [null]
  const replies = { '/v2/User/getParamsForApplicationRole': () => answers.shift() }
  openApp('/pages/mines/wanShanInfor', { stored: mother, replies })
  await open('职业')
  await pick('医生')
  await expect.element(page.getByRole('button', { name: '职业' })).toHaveTextContent('医生')
})
