/*
 * Follows the record of a doctor's visit through its two steps, its editors and the list, and then
 * through refusals and losses. The unfinished record lives in storage between the pages, so most
 * tests begin at the second step with pending as stored data. The pictures are told apart by their
 * contents, as they share one file name. addPictures and write do the repeated work and end where
 * the next step can begin.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { feedback } from '@/host/feedback'
import { withQuery } from '@/host/page'
import { storage } from '@/host/storage'
import { errorPage, expecting, journey, mother, openApp } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { goBack, isOn, miss, open, pick, read, tap, tapAtOnce, typeAt } from '../../../tests/user'

const list = '/pages/mines/healthRecords'
const secondStep = '/pages/mines/nextAddRecord'
const add = '/personal/addHealth'

const firstData = {
  dataTime: '2024-03-05',
  caseClass: '门诊',
  Hospital: '市医院',
  Departments: '儿科',
}
/**
 * An unfinished record as the second step finds it in storage: the first step's fields under
 * firstData, each editor's text under a key of its own.
 */
const pending = { ...mother, firstData, Reason: '咳嗽', Result: '感冒', suggest: '多休息' }

async function addPictures(...contents: string[]) {
  pickFiles(...contents.map((content) => new File([content], 'report.png', { type: 'image/png' })))
  await tap('添加图片')
}

/**
 * The editor's heading can differ from the row that opens it, as with 用药及处方 and 用药. A text that is
 * accepted leads back to the second step.
 */
async function write(row: string, text: string, title = row) {
  await open(row)
  await expect.element(page.getByRole('heading', { name: title, exact: true })).toBeVisible()
  await page.getByRole('textbox', { name: '请填写' }).last().fill(text)
  await tap('保存')
  await isOn(secondStep)
}

test(
  'a visit goes through both steps and all editors into the list, and is deleted',
  journey,
  async () => {
    const { sent } = openApp(list, { stored: expecting })
    await read('您还没有添加病诊记录')
    await expect.poll(() => document.querySelector('.portrait img')).not.toBeNull()
    await tap('添加病历 +')
    await expect.element(page.getByPlaceholder('姓名')).toHaveValue('晚晚')
    await open('就诊日期')
    await pick('2024年', '3月', '5日')
    await page.getByPlaceholder('请选择必填').first().fill('A&B=100% #1+医院')
    await page.getByPlaceholder('请选择必填').last().fill('产科')
    await typeAt('请填写', '顾医生')
    // The type of the visit is still missing, so this tap must not lead on to the second step.
    await tap('下一步')
    await read('请填写必填项')
    await open('就诊类型')
    await miss('当前的获赞')
    await tap('急诊')
    await tap('下一步')

    await addPictures('a', 'b', 'c')
    await read('3/9')
    await write('就诊原因', '头晕&恶心 50%')
    await write('诊断结果', '轻度贫血')
    await write('医生建议', '两周后复查')
    await write('用药及处方', '铁剂', '用药')
    // Five files are offered and four are taken: 3 and 4 make the 7 that are counted. The contents
    // joined below prove that the fifth was left out and the order kept.
    await addPictures('d', 'e', 'f', 'g', 'one too many')
    await read('7/9')
    await tapAtOnce('保存', 2)
    await read('保存成功')
    await isOn(list)

    // Two taps at once must not store the visit twice.
    expect(sent(add)).toHaveLength(1)
    const fields = sent(add)[0]!
    expect(fields).toMatchObject({
      ...expecting,
      consultation_day: '2024-03-05',
      consultation_type: '急诊',
      consultation_hospital: 'A&B=100% #1+医院',
      consultation_departments: '产科',
      hospital_name: '顾医生',
      consultation_reason: '头晕&恶心 50%',
      diagnostic_results: '轻度贫血',
      doctor_advice: '两周后复查',
      drug_use: '铁剂',
    })
    const files = [0, 1, 2, 3, 4, 5, 6].map((part) => new Response(fields[`file${part}`]).text())
    expect((await Promise.all(files)).join('')).toBe('abcdefg')
    // Once the record is saved its draft is gone from storage, so the next one starts empty.
    expect(['firstData', 'Reason', 'Result', 'suggest', 'drag'].map(storage.get).join('')).toBe('')

    await expect.element(page.getByRole('heading', { name: '头晕&恶心 50%' })).toBeVisible()
    await tap('删除')
    await read('是否确定删除本条病诊记录')
    await tap('确定')
    await read('删除成功~')
    await read('您还没有添加病诊记录')
  },
)

test('a row leaves only when its deletion is confirmed and granted', async () => {
  // 取消 sends nothing, the first 确定 is refused and the second is left to the services behind
  // openApp. Hence two requests for the same row, which is still there at the start of each round.
  const answers = [{ code: 203 }, undefined]
  const replies = { '/personal/delHealth': () => answers.shift() }
  const { sent } = openApp(list, { stored: mother, replies })
  for (const answer of ['取消', '确定', '确定']) {
    await read('轻度湿疹')
    await open('删除')
    await tap(answer)
  }
  await miss('轻度湿疹')
  await read('急性上呼吸道感染')
  expect(sent('/personal/delHealth').map(({ id }) => id)).toEqual(['1', '1'])
})

test.for([
  [{ code: '203', msg: '图片过大' }, '图片过大'],
  [null, '网络不太顺畅，请稍后再试'],
  [errorPage(413), '网络不太顺畅，请稍后再试'],
] as const)('after the answer %o the record can be sent again', async ([answer, toast]) => {
  const answers = [answer, { code: 200 }]
  const { sent } = openApp(secondStep, {
    stored: pending,
    replies: { [add]: () => answers.shift() },
  })
  await addPictures('a')
  await read('1/9')
  await tap('保存')
  // Both must hold: the request has gone out and its loading sign is gone. Only then is the toast
  // the one that tells the result.
  await expect.poll(() => sent(add).length && !feedback.loading).toBe(true)
  expect(feedback.toast?.text).toBe(toast)
  await tap('保存')
  await read('保存成功')
  // The failed attempt must have cleared neither the stored first step nor the picture.
  expect(sent(add)[1]).toMatchObject({ consultation_type: '门诊', file0: expect.any(File) })
})

// An answer without a code, or with code 1, counts as success here and clears the draft too.
test.for([{}, { code: 1 }])('the answer %j means that the record is saved', async (reply) => {
  openApp(secondStep, { stored: pending, replies: { [add]: reply } })
  await tap('保存')
  await read('保存成功')
  expect(storage.get('Reason')).toBe('')
})

test('an unfinished record shows to nobody who is signed out', async () => {
  openApp(secondStep, { stored: { ...pending, uid: '', token: '' } })
  await read('去登录')
  await miss('咳嗽')
  // Signing in brings the draft back without opening the page again, so it was hidden and not
  // deleted.
  signIn(mother)
  await read('咳嗽')
})

test('nothing is sent without a diagnosis, and only the advice may be left empty', async () => {
  // The query holds JSON that can't be parsed; the page must open all the same and work from
  // storage.
  const { sent } = openApp(withQuery(secondStep, { fistData: '{broken' }), {
    stored: { ...pending, Result: '' },
  })
  await tap('保存')
  await read('请填写必填项')
  // An empty advice is accepted and leads back, where 多休息 can still be read. An empty
  // prescription, tried next, keeps its editor open.
  await write('医生建议', '')
  await read('多休息')
  await open('用药及处方')
  await read('请填写医生开的药品或处方')
  await tap('保存')
  await isOn('/pages/mines/seekDrag')
  expect(sent(add)).toEqual([])
})

test('the pictures stop at nine, and stay while the first step is corrected', async () => {
  openApp('/pages/mines/addRecord', { stored: mother })
  await open('就诊日期')
  await pick()
  await open('就诊类型')
  await tap('住院')
  for (const field of page.getByPlaceholder('请选择必填').all()) await field.fill('儿科')
  await tap('下一步')
  // Each round offers four pictures. The third finds room for one, so the count goes from 8 to 9
  // and the button to add more disappears.
  for (const count of [4, 8, 9]) {
    await addPictures('a', 'b', 'c', 'd')
    await read(`${count}/9`)
  }
  await miss('添加图片')
  // Going back to the first step and on again must not lose the pictures.
  goBack()
  await tap('下一步')
  await read('9/9')
})

test('a list that never came is not told as empty', async () => {
  const answers = [null]
  openApp(list, { stored: mother, replies: { '/personal/healthRecords': () => answers.shift() } })
  await read('暂时没有加载出来')
  // A lost answer says nothing about the records, so the note for an empty list must not appear.
  await miss('您还没有添加病诊记录')
  await tap('重新加载')
  await read('轻度湿疹')
})
