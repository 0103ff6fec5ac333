/*
 * Fills in, sends and reloads a form page in a browser, against a shop simulated by `openApp`.
 * Each test keeps a `replies` map that overrides the shop's answers by request name; the first two
 * change it while the page is open, `null` standing for a lost answer and a deleted entry bringing
 * the usual answer back. What left the page is read through `sent`, and what the shop kept through
 * `world`.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { photo, pickFiles } from '../../../tests/files'
import { choose, open, pick, pullDown, read, tap, type } from '../../../tests/user'

const form = '/pagesA/generalForm/generalForm?id=1'
const submit = 'applet_submit_form_data'
const nameField = page.getByRole('textbox', { name: '家长姓名' })

test('every kind of field is filled in, sent, and empty again', { timeout: 60_000 }, async () => {
  const replies: Record<string, unknown> = { [submit]: null }
  const { sent, world } = openApp(form, { stored: mother, replies })
  await tap('提交报名')
  await read('家长姓名为必填项')
  await type('家长姓名', '林柚')
  await type('联系电话', '13800138000')
  await open('请选择日期')
  await pick()
  await tap('请选择')
  await pick('周六下午')
  await choose('爸爸')
  await tap('提交报名')
  await read('想参加的活动为必填项')
  await page.getByRole('checkbox', { name: '音乐律动' }).click()
  await open('选择位置')
  await page.getByRole('searchbox').fill('桂花巷')
  await open('杭州')
  pickFiles(await photo())
  await tap('上传宝宝照片')
  await tap('从相册中选择')
  await read('点击图片可更换图片')
  await type('备注', '鸡蛋过敏')

  // The first sending gets no answer, so the second asks for confirmation before it goes out. That
  // is why the body checked below is the one at index 1.
  await tap('提交报名')
  await read('网络不太顺畅')
  delete replies[submit]
  await tap('提交报名')
  await tap('仍要提交')
  await read('提交成功')
  // Matching an array also checks its length, so the intro block and the submit button must travel
  // along, in the order of the form.
  expect(JSON.parse(sent(submit)[1]!.data!)).toMatchObject([
    { id: 0, type: 'intro', data: { detail: '' }, nodes: '' },
    { value: '林柚' },
    { value: '13800138000' },
    { value: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) },
    { value: '周六下午' },
    { value: '爸爸' },
    { value: ['音乐律动'] },
    { value: [expect.stringContaining('杭州'), expect.any(Number), expect.any(Number)] },
    { value: expect.stringMatching(/^\/uploads/), img: expect.stringMatching(/^http/) },
    { value: '鸡蛋过敏' },
    { type: 'submit' },
  ])
  // The pattern allows no bracket around 杭州: the place must reach the shop as plain text, although
  // the form sends it as a list of address and coordinates.
  expect(world.shop.formEntries).toMatchObject([
    {
      answers: expect.arrayContaining([
        '想参加的活动：音乐律动',
        expect.stringMatching(/^出发地点：[^[]*杭州[^\]]*$/),
      ]),
      pictures: [expect.stringMatching(/^\/uploads/)],
    },
  ])
  await read('周末亲子小聚')
  await expect.element(nameField).toHaveValue('')
  await expect.element(page.getByRole('radio', { name: '爸爸' })).not.toBeChecked()
})

test('a pull empties the form, unless its answer is lost', async () => {
  const replies: Record<string, unknown> = {}
  openApp(form, { stored: mother, replies })
  await type('家长姓名', '林柚')
  replies.applet_custom_form = null
  await pullDown()
  await read('网络不太顺畅')
  await expect.element(nameField).toHaveValue('林柚')
  delete replies.applet_custom_form
  await pullDown()
  await expect.element(nameField).toHaveValue('')
})

test('an answer without fields changes nothing: the form is still sent and emptied', async () => {
  const formData = [
    { type: 'input', data: { title: '家长姓名' } },
    { type: 'submit', data: { title: '提交' } },
  ]
  const replies = { applet_custom_form: granted({ id: 7, formData }), [submit]: granted() }
  const { sent } = openApp(form, { stored: mother, replies })
  await type('家长姓名', '林柚')
  replies.applet_custom_form = granted({})
  await pullDown()
  await tap('提交')
  await expect.element(nameField).toHaveValue('')
  // The id sent is the 7 of the first answer, not the 1 of the route, so the empty second answer
  // has replaced neither id nor fields.
  expect(sent(submit)).toMatchObject([{ id: '7', data: expect.stringContaining('林柚') }])
})

// A refusal shows its reason, a record without fields counts as empty, and a lost answer is
// reported as a failed load.
test.for([
  [refused('表单已停用'), ['自定义表单', '表单已停用', '暂无表单数据哦~']],
  [granted({ id: 1 }), ['暂无表单数据哦~']],
  [null, ['暂时没有加载出来']],
] as const)('a form that does not come', async ([reply, texts]) => {
  openApp(form, { replies: { applet_custom_form: reply } })
  for (const text of texts) await read(text)
})
