/*
 * Checks the health file of a baby as the page shows it, saves it and exports it. Ticks and picks
 * are sent one by one as they are made, while the measures and the name wait for 保存, so the tests
 * look at two save paths. Held-back answers from lateReply show what the page displays before the
 * service has spoken and what is left after a refusal or a loss. fileWith replaces the loaded file
 * where a test needs odd values.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { overlays } from '@/host/overlays'
import { inYears } from '@/utils/dates'
import { createServices } from '../../../services/index.ts'
import { journey, lateReply, mother, openApp } from '../../../tests/app'
import { miss, open, pick, read, tap, type } from '../../../tests/user'

const route = '/pages/mines/healthDangan'
const load = '/v2/Baby/getBabyFileInformation'
const saveOption = '/v2/Baby/saveBabyFileInformation'
const saveBasics = '/v2/Baby/saveBabyBasicInfo'

const box = (name: string) => page.getByRole('checkbox', { name })
const holds = (name: string, text: string) =>
  expect.element(page.getByRole('textbox', { name })).toHaveValue(text)
const fileWith = (babyInfo: object, fileInformation = {}) => ({
  [load]: { code: 200, data: { babyInfo: { id: 7, ...babyInfo }, fileInformation } },
})

test(
  'what is ticked, picked and saved is there the next time, and in the exported picture',
  journey,
  async () => {
    // Both openings of the app below share these services, so the second one reads what the first
    // one saved.
    const services = createServices()
    const { sent } = openApp('/pages/index/page/mine', { stored: mother, services })
    await open('健康档案')
    await holds('体温', '36.6℃')
    await tap('食物过敏史')
    await page.getByText('鸡蛋').click()
    await open('喂养方式')
    await pick('配方奶喂养')
    await open('性别')
    await pick('男')
    // The name holds characters that have a meaning in markup. They must come back unchanged from
    // the service and from the drawing.
    await type('姓名', '<柚&子>')
    await type('体重(kg)', '9.1')
    await open('宝宝月龄')
    const year = inYears(-2).getFullYear()
    await pick(`${year}年`, '3月', '5日')
    await tap('保存')
    await read('保存成功')
    // Type 1 is a tick and type 3 a pick. Neither waited for 保存, which sends the basics alone.
    expect(sent(saveOption)).toEqual([
      { ...mother, id: '1', type: '1', value: '1202' },
      { ...mother, id: '1', type: '3', value: '202' },
    ])
    // The height and the temperature were never touched and go out as they were loaded.
    expect(sent(saveBasics)).toEqual([
      {
        ...mother,
        id: '1',
        birth_date: `${year}-03-05`,
        sex: '1',
        weight: '9.1',
        height: '70.5',
        baby_name: '<柚&子>',
        body_temperature: '36.6℃',
      },
    ])

    openApp(route, { stored: mother, services })
    await holds('体重(kg)', '9.1')
    await read('配方奶喂养')
    await tap('食物过敏史')
    await expect.element(box('鸡蛋')).toBeChecked()

    const files = vi.spyOn(URL, 'createObjectURL')
    // Keeps the browser from really downloading the picture.
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
    await tap('下载')
    await read('下载成功')
    // The export makes two object addresses at its end: first for the SVG drawing, then for the
    // PNG that is saved. The text can be read from the first one only.
    const [drawn, saved] = files.mock.calls.slice(-2).map(([file]) => file as Blob)
    expect(saved!.type).toBe('image/png')
    const drawing = await drawn!.text()
    // Parsed as XML, a name that was not escaped would break the drawing or vanish from its text.
    const words = new DOMParser().parseFromString(drawing, 'image/svg+xml').firstChild!.textContent
    expect(words).toMatch(/姓名<柚&子>性别男.*9\.1kg.*喂养方式配方奶喂养出生.*食物过敏史鸡蛋/)
  },
)

test.for([
  [null, '网络不太顺畅'],
  [{ code: 203, msg: '档案已锁定' }, '档案已锁定'],
] as const)('a tick and a pick fall back after the answer %o', async ([answer, words]) => {
  const { reply, arrive } = lateReply()
  openApp(route, { stored: mother, replies: { [saveOption]: reply } })
  await tap('食物过敏史')
  await page.getByText('鸡蛋').click()
  await open('喂养方式')
  await pick('配方奶喂养')
  const feeding = page.getByRole('button', { name: '喂养方式' })
  // No answer has come yet, so the pick and the tick are seen before the service took them.
  await expect.element(feeding).toHaveTextContent('配方奶喂养')
  await expect.element(box('鸡蛋')).toBeChecked()
  arrive(answer)
  await read(words)
  await expect.element(box('鸡蛋')).not.toBeChecked()
  await expect.element(feeding).not.toHaveTextContent('配方奶喂养')
})

test('a tick that is taken away and set again without an answer shows what is stored', async () => {
  const { reply, arrive } = lateReply()
  const { sent } = openApp(route, { stored: mother, replies: { [saveOption]: reply } })
  await tap('营养添加')
  await box('维生素D').click()
  // Closing and opening the section draws the box anew, so its state must come from the pending
  // change and not from the element that was clicked.
  await tap('营养添加')
  await miss('维生素D')
  await tap('营养添加')
  await expect.element(box('维生素D')).not.toBeChecked()
  await box('维生素D').click()
  expect(sent(saveOption).map(({ type }) => type)).toEqual(['2', '1'])
  arrive(null)
  await read('网络不太顺畅')
  // Both changes were lost and are withdrawn, which leaves the tick that the file was loaded with.
  await expect.element(box('维生素D')).toBeChecked()
})

test('a cell shows the last chosen name, then the picked label; a missing section stays shut', async () => {
  // A null among the options is passed over. true and '1' count as chosen and '0' does not, so 乙
  // is the last chosen one and its name stands in the cell.
  const _data = [
    null,
    { value: 1, name: '甲', label: '选甲', checked: true },
    { value: 2, name: '乙', label: '选乙', checked: '1' },
    { value: 3, name: '丙', label: '选丙', checked: '0' },
  ]
  openApp(route, {
    stored: mother,
    replies: { ...fileWith({}, { 2: { _data } }), [saveOption]: { code: 200 } },
  })
  await tap('喂养方式 乙')
  await pick('选丙')
  await tap('喂养方式 选丙')
  // Nothing is named, so the picker is confirmed as it stands, on 选甲.
  await pick()
  await read('选甲')
  // The file holds section 2 alone. These two sections have no options, so neither a picker nor a
  // list may open.
  await tap('出生方式 无')
  await tap('疾病史')
  expect(overlays).toHaveLength(0)
  await expect.element(page.getByRole('button', { expanded: true })).not.toBeInTheDocument()
})

// The sign is added once: 37 gets it, 36.8℃ keeps the one it has, and a missing value leaves the
// sign alone.
test.for([
  [37, '37℃'],
  ['36.8℃', '36.8℃'],
  [null, '℃'],
] as const)('the temperature %s shows as %s', async ([body_temperature, text]) => {
  openApp(route, { stored: mother, replies: fileWith({ body_temperature }) })
  await holds('体温', text)
})

test('a file that never came shows no values, and nothing can be saved', async () => {
  const answers = [null]
  openApp(route, { stored: mother, replies: { [load]: () => answers.shift() } })
  await read('暂时没有加载出来')
  await miss('性别')
  await miss('保存')
  await tap('重新加载')
  await holds('姓名', '小柚子')
})

test('tells a refused measure, and a picture that the phone does not keep', async () => {
  openApp(route, { stored: mother })
  await holds('姓名', '小柚子')
  // The page sends this value as it is; the refusal comes with the service's answer.
  await type('体温', '366')
  await tap('保存')
  await read('请输入正确的体温')
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {
    throw new Error('Not allowed')
  })
  await tap('下载')
  await read('下载失败，请稍后重试')
})
