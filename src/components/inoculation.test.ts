/*
 * Checks the inoculation home page, mostly through the whole app: the baby's card, the order of
 * its calls, the length of its strips, where each entry leads and the button back to the top. What
 * is stored decides who taps: `mother`, a visitor with nothing, or a user with a uid alone.
 * `section` finds a part of the page by its heading and `button` looks inside it, and the later
 * tests share `rows` and `replies` as the lists that the strips draw.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, scrollPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { mother, openApp, openComponent } from '../../tests/app'
import { pickFiles, pictureFile } from '../../tests/files'
import inoculation from './inoculation.vue'

const home = '/pages/index/page/inoculation'

const section = (heading: string) => page.getByRole('region', { name: heading })
const button = (name: string, heading?: string) =>
  (heading ? section(heading) : page).getByRole('button', { name })

// The status counts as text or number alike. A month of 0 is shown as 0月, while a missing birth
// time leaves the bare units. Status 3 reads the same as no record, even if it comes with a name.
test.for([
  [
    { mum_status: '1', name: '', birthTime: { year: 1, month: 0, day: 5 }, limitDay: 3 },
    '宝宝名称：未填写宝宝年龄：1岁0月5日疫苗提醒：3天',
  ],
  [
    { mum_status: 1, name: '小柚子', birthTime: null },
    '宝宝名称：小柚子宝宝年龄：岁月日疫苗提醒：天',
  ],
  [{ mum_status: 2, name: '24周' }, '宝宝状态：怀孕中宝宝孕周：24周预产期：未填写'],
  [{ mum_status: 3, name: '小柚子' }, '宝宝状态：未填写宝宝年龄：未填写疫苗提醒：暂无提醒'],
  [undefined, '宝宝状态：未填写宝宝年龄：未填写疫苗提醒：暂无提醒'],
] as const)('the card of %o', async ([data, text]) => {
  openApp(home, { stored: mother, replies: { '/Release/vaccine': { code: 200, data } } })
  await expect.element(section('宝宝信息')).toHaveTextContent(`宝宝信息${text}`)
})

test.for([
  ['page', () => openApp(home, { stored: mother })],
  ['component', () => openComponent(inoculation, {}, { stored: mother })],
] as const)('the %s loads its parts in their order', async ([, open]) => {
  const { requests } = open()
  // The order can only be compared once all eight calls have gone out.
  await expect.poll(() => requests).toHaveLength(8)
  const asked = vi.mocked(fetch).mock.calls.map(([address]) => new URL(String(address)))
  // The shop's calls are told apart by their `map` parameter, the others by their path. The list
  // is ordered, so moving a load within the page fails here.
  expect(asked.map((url) => url.searchParams.get('map') ?? url.pathname)).toEqual([
    'applet_member_info',
    '/local/rest/v2/Homes/getCurriculumTypeList',
    '/local/doctor/index.php/doctorsDetail',
    'applet_knowpay_index_goods_list',
    'applet_knowpay_recommend_goods',
    'applet_knowpay_goods_list',
    '/local/rest/Release/vaccine',
    '/local/rest/v2/Healthy/articlesCouseAgeList',
  ])
  await expect.poll(() => storage.get('threedorId')).toBe('doctor-1')
})

test("the baby's own picture can be changed", async () => {
  const { sent } = openApp(home, { stored: mother })
  pickFiles(pictureFile())
  await button('更换宝宝照片').click()
  await expect.element(page.getByText('保存成功')).toBeVisible()
  expect(sent('/v2/Inoculation/updateImgs')).toEqual([
    { ...mother, id: '1', file: expect.any(File) },
  ])
  // One call came with the opening and the second follows the saved picture, so the card is loaded
  // afresh.
  await expect.poll(() => sent('/Release/vaccine')).toHaveLength(2)
})

/**
 * Ids equal positions and begin at 0: 第5课 is the sixth row and 第3节 the fourth.
 */
const rows = Array.from({ length: 7 }, (_, position) => ({ id: position, name: `第${position}课` }))
const replies = {
  applet_knowpay_index_goods_list: { ec: 200, data: rows },
  applet_knowpay_recommend_goods: { ec: 200, data: [{ id: 3, name: '布书' }] },
  '/v2/Healthy/articlesCouseAgeList': { code: 200, data: [{ id: 8, title: '蒸蛋羹', type: 2 }] },
  '/v2/Homes/getCurriculumTypeList': {
    code: 200,
    data: { educationList: rows.map(({ id }) => ({ id, g_name: `第${id}节` })) },
  },
}

test('the strips show what they have room for', async () => {
  openApp(home, { replies })
  await expect.element(button('收听第5课')).toBeVisible()
  // Checked after a row that does show; before the list has come, the absence would prove nothing.
  // Six of the seven rows fit here, and four lessons below.
  await expect.element(button('收听第6课')).not.toBeInTheDocument()
  await expect.element(button('第3节')).toBeVisible()
  await expect.element(button('第4节')).not.toBeInTheDocument()
})

/**
 * Takes the first match, because a name such as 查看更多 stands in several sections; the heading
 * narrows it to one.
 */
const tap = (name: string, heading?: string) => button(name, heading).first().click()
const address = () => {
  const { route, rawQuery } = currentPage.value!
  return rawQuery ? `${route}?${rawQuery}` : route
}

// The recipe in `replies` has no `typeName`, and whatever isn't "article" opens as a video, so its
// address says video although its `type` is 2.
test.for([
  ['/subpages0/goodDetail/goodDetail?id=1136621', '查看商品 1'],
  ['/pages/babyinfo/myBaby', '宝宝信息'],
  ['/pages/detail/doctorDetailpages', '专业科室'],
  ['/pages/index/page/doctorTalk?doctor_id=1', '点击咨询'],
  ['/pages/index/page/babyfood?course_type=video&coursId=8', '蒸蛋羹'],
  ['/subpages0/goodDetail/goodDetail?id=3', '布书'],
  ['/pagesA/audioDetail/audioDetail?index=4&id=4', '收听第4课'],
  ['/pages/garden/educationDtl?id=2', '第2节'],
  ['/pages/index/page/foodlist', '查看更多', '宝宝食谱'],
  ['/pagesA/shoppingMall/shoppingMall', '查看更多', '好物推荐'],
  ['/pagesA/productList/productList', '查看更多', '优选课程'],
  ['/pages/garden/bringList', '查看更多', '育儿宝典'],
  ['/pages/garden/subjectList', '查看更多', '学科教育'],
] as const)('a member gets to %s by "%s"', async ([target, name, heading]) => {
  openApp(home, { stored: mother, replies })
  // The stored id shows that the doctor has been answered. A tap on 点击咨询 before that would open
  // the talk without the id 1 that its row expects.
  await expect.poll(() => storage.get('threedorId')).toBe('doctor-1')
  await tap(name, heading)
  expect(address()).toBe(target)
})

test.for([
  ['查看商品 1'],
  ['宝宝信息'],
  ['蒸蛋羹'],
  ['布书'],
  ['收听第4课'],
  ['查看更多', '好物推荐'],
  ['查看更多', '优选课程'],
] as const)('a visitor who taps "%s" is asked to sign in', async ([name, heading]) => {
  openApp(home, { replies })
  await tap(name, heading)
  expect(address()).toBe('/pages/register/quickLogin')
})

// The doctor's service turns this user away, while the way to the baby's records opens with the
// uid alone.
test('who has a uid and no token may see the records, not the doctor', async () => {
  openApp(home, { stored: { uid: '1001' } })
  await tap('点击咨询')
  await expect.element(page.getByText('请先登录')).toBeVisible()
  await tap('宝宝信息')
  expect(address()).toBe('/pages/babyinfo/myBaby')
})

test('a button leads back to the top from further down than 150 px', async () => {
  openApp(home)
  // A page can't scroll further than its content reaches, so the parts have to be there first.
  await expect.element(section('学科教育')).toBeVisible()
  const { scroller } = currentPage.value!
  scrollPage(currentPage.value!, 150, 0)
  // The position is confirmed before the button is looked for, so its absence belongs to 150 and
  // not to the top. One pixel more brings it up.
  await expect.poll(() => scroller!.scrollTop).toBe(150)
  await expect.element(button('回到顶部')).not.toBeInTheDocument()
  scrollPage(currentPage.value!, 151, 0)
  await tap('回到顶部')
  await expect.poll(() => scroller!.scrollTop).toBe(0)
})
