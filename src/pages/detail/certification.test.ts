/*
 * Drives the application forms for doctors and merchants, and the agreement page, in a real
 * browser. A test opens a route against the simulated service, works the form through the helpers
 * below, then checks what was sent. The agreement has to be ticked and the uploads finished before
 * a submit goes through, so the order of steps inside a test matters.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { lateReply, mother, openApp } from '../../../tests/app'
import { pickFiles, pictureFile } from '../../../tests/files'
import { arrivesAt, open, pick, read, tap } from '../../../tests/user'

const submit = () => tap('同意协议并开始创作')
const agree = () => page.getByRole('checkbox').click()
const fill = (position: number, text: string) => page.getByRole('textbox').nth(position).fill(text)

async function addPicture(box: string) {
  pickFiles(pictureFile())
  await tap(box)
}

test('a doctor applies, once the agreement is ticked', async () => {
  const { sent, world } = openApp('/pages/detail/addmitMember', { stored: mother })
  await submit()
  await read('先阅读协议')
  await agree()
  await tap('医生')
  await submit()
  await read('请填写真实姓名')
  // The position from `entries()` is the index of the text box, so the four words go into boxes 0
  // to 3.
  for (const [position, text] of ['林晚', '主治医师', '硕士', '市儿童医院'].entries())
    await fill(position, text)
  for (const box of ['正面', '反面', '资格证书']) await addPicture(box)
  await expect.poll(() => document.querySelectorAll('form button img')).toHaveLength(3)
  // The previews can show before the uploads have ended, and a submit during an upload is held
  // back, so the test also waits for the service to hold three files.
  await expect.poll(() => world.files.size).toBe(3)
  await submit()
  await arrivesAt('/pages/detail/checkStatus')
  // Index 1 is the complete application, because one earlier submit had already been sent.
  expect(sent('/v2/User/immigrationReview')[1]).toMatchObject({
    realname: '林晚',
    major: '主治医师',
    hospital: '市儿童医院',
    id_card_back: expect.stringContaining('/local/files/'),
    business_license: '',
    role_id: '4',
  })
})

test('an application waits for a picture that is still going up', async () => {
  // The late reply is never released, so the upload stays pending for the whole test.
  const replies = { '/v2/System/uploadFile': lateReply().reply }
  const { sent } = openApp('/pages/detail/addmitMember', { stored: mother, replies })
  await agree()
  await addPicture('正面')
  await submit()
  await read('还在上传，请稍等')
  expect(sent('/v2/User/immigrationReview')).toEqual([])
})

test('an agreement is found by its place, also behind a gap', async () => {
  // `memberId=3` belongs to index 1 of the list. Dropping the null at index 0 would shift the
  // entries and lose this text.
  const replies = { '/v2/System/getProtocol': { code: 200, data: [null, { value: '企业条款' }] } }
  openApp('/pages/detail/memberText?memberId=3', { stored: mother, replies })
  await read('企业条款')
})

test('a merchant sends the id of the chosen type', async () => {
  // The ids 7 and 9 differ from the positions 0 and 1, so a form that sent the position would
  // fail.
  const data = [7, 9].map((id) => ({ id, title: `分类${id}` }))
  const replies = { '/v2/Recommend/shopTypeList': { code: 200, data } }
  const { sent } = openApp('/pages/detail/sjrz', { stored: mother, replies })
  await agree()
  await open('分类7')
  await pick('分类9')
  // Ten digits are refused. The eleven digits below pass, and the single recorded request shows
  // that the refused submit sent nothing.
  await fill(3, '1380013800')
  await submit()
  await read('请输入正确手机号')
  await fill(3, '13800138000')
  await submit()
  await expect.poll(() => sent('/v2/Shop/addShop')).toMatchObject([{ store_type_id: '9' }])
})
