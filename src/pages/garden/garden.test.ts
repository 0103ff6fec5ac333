/*
 * Walks through the kindergarten pages in a browser: adding, importing and choosing a child,
 * joining a kindergarten, and reading its plans, meals and albums. A test opens a page with
 * `openApp`, acts through words and labels, and then compares what the page shows with the fields
 * that `sent` lists. Answers come from the test service unless `replies` holds one for the path,
 * either as a value or as a function that is called for each request. `fillChild` and `addAvatar`
 * carry the form steps that several tests share.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { feedback, hideToast } from '@/host/feedback'
import { overlays } from '@/host/overlays'
import { expecting, lateReply, mother, openApp } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { choose, chooseTab, goBack, isOn, miss, open } from '../../../tests/user'
import { pick, read, tap, type } from '../../../tests/user'

const homes = (action: string) => `/v2/Homes/${action}`
const thisYear = new Date().getFullYear()

/**
 * Without fake timers only the date is set, so polls and delays go on running. The real clock
 * returns when the test ends, also after a failure.
 */
function itIs(day: Date) {
  vi.setSystemTime(day)
  onTestFinished(() => void vi.useRealTimers())
}

async function addAvatar() {
  // The file is laid ready first, because the tap is what asks for it.
  pickFiles(new File(['face'], 'face.png', { type: 'image/png' }))
  await tap('添加头像')
}

/** Fills the form in the order of its checks, each of which is met first. */
async function fillChild() {
  async function isRefused(complaint: string) {
    await tap('确认')
    // The toast is read without polling, so the complaint must already stand when the tap is done.
    // Its text differs from step to step, which keeps an earlier toast from passing for the new
    // one.
    expect(feedback.toast?.text).toBe(complaint)
  }
  await isRefused('请输入姓名')
  await type('宝宝姓名', '豆豆')
  await isRefused('请上传头像')
  await addAvatar()
  // The upload takes time, and the next confirmation would still complain about the avatar if it
  // came before the picture.
  await expect.element(page.getByAltText('更换头像')).toBeVisible()
  await isRefused('请选择关系')
  await open('与孩子的关系')
  await pick('母亲')
  await isRefused('请选择出生日期')
  await open('生日')
  // The wheels show plain numbers, but the date is sent with zeros: in 2026 this picks 2024年, 3月
  // and 5日, which becomes 2024-03-05.
  await pick(`${thisYear - 2}年`, '3月', '5日')
}

test('a parent adds a child, joins a kindergarten and sees its week, meals and photos', async () => {
  const { sent } = openApp('/pages/index/page/recipe', { stored: expecting })
  await tap('加入园区')
  // The sex is chosen here and not in `fillChild`, since the form lets a child pass without it, as
  // the next test relies on.
  await choose('女')
  await fillChild()
  await tap('确认')
  // The phone field belongs to the joining step. Once it can be filled, the child has been sent,
  // so the request can be compared without polling.
  await type('请输入手机号', '13600136000')
  expect(sent(homes('addChildren'))).toEqual([
    {
      ...expecting,
      name: '豆豆',
      sex: '女',
      birthday: `${thisYear - 2}-03-05`,
      describe: '母亲',
      img: expect.stringContaining('/local/files/'),
    },
  ])
  // `sent` gives the fields of a request but not its headers, so the upload is looked up among the
  // calls of `fetch` itself.
  const upload = vi.mocked(fetch).mock.calls.find(([url]) => `${url}`.endsWith('uploadFile'))
  expect(upload![1]!.headers).toEqual({ Authorization: 'bearertoken-1002' })
  await tap('确认')

  for (const [entry, words] of [
    ['一周计划', '周五'],
    ['园区食谱', '午餐'],
    ['通知', '本周五家长开放日'],
    ['园区相册', '班级日常'],
  ] as const) {
    await tap(entry)
    await read(words)
    // Back to the tab, where the next entry is tapped.
    goBack()
  }
})

test('a child is added once, though the form is confirmed again', async () => {
  // The child is added, but the check that follows gets no answer, which leaves the form open for
  // a second confirmation. That one must repeat the check alone and not add the child again.
  const replies: Record<string, unknown> = { [homes('checkIsBabyList')]: null }
  const { sent } = openApp('/pages/garden/addbaby', { stored: mother, replies })
  await fillChild()
  await tap('确认')
  // The first check has to be on its way before the reply is changed, or it would already succeed
  // and nothing would be left to confirm again.
  await expect.poll(() => sent(homes('checkIsBabyList'))).toHaveLength(1)
  replies[homes('checkIsBabyList')] = { code: 200, data: { status: 2 } }
  await tap('确认')
  await isOn('/pages/garden/changeBaby')
  expect(sent(homes('addChildren'))).toHaveLength(1)
})

test('an avatar that does not arrive says so', async () => {
  openApp('/pages/garden/addbaby', { replies: { '/v2/System/uploadFile': null } })
  await addAvatar()
  await read('头像上传失败，请重试')
  // A failed upload must take its loading sign away too, or it would stay over the form.
  expect(feedback.loading).toBeUndefined()
})

test('the back key closes the birthday wheels and keeps the form', async () => {
  openApp('/pages/garden/addbaby')
  await open('生日')
  await read('日期选择')
  // The wheels lie over the page, so the first step back is theirs; the form is still the current
  // page afterwards.
  goBack()
  await expect.element(page.getByText('日期选择')).not.toBeVisible()
  await isOn('/pages/garden/addbaby')
})

test('a baby is imported and becomes the child that the tab shows', async () => {
  const { sent } = openApp('/pages/garden/changeBaby', { stored: mother })
  const box = page.getByRole('checkbox', { name: '小柚子' })
  await tap('导入宝宝')
  await box.click()
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click()
  await tap('导入宝宝')
  await tap('添加')
  // Leaving the dialog drops the tick. Adding right after it opens again therefore sends an empty
  // id, and the box has to be ticked once more before the import succeeds.
  await expect.poll(() => sent(homes('imBabyDetail'))).toEqual([{ id: '', ...mother }])
  await box.click()
  await tap('添加')
  await read('添加成功')
  hideToast()

  await choose('小柚子')
  await expect.element(page.getByRole('radio', { name: '小柚子' })).toBeChecked()
  await tap('返回')
  await expect.element(page.getByRole('heading', { name: '小柚子' })).toBeVisible()
  await read('宝宝还未加入任何园区,班级圈不可用')
})

test('a refused change of child is told', async () => {
  const replies = { [homes('childrenStatus')]: { code: 203, msg: '不能切换' } }
  openApp('/pages/garden/changeBaby', { stored: mother, replies })
  await choose('橙橙')
  await read('不能切换')
})

// The child in the address comes first, and its id stays text. Otherwise the marks decide: in the
// second row 1, '1' and 2 belong to the children 0, 1 and 2, and child 1 is named. A lone 2 marks
// nobody, so no id goes along.
test.for([
  ['?id=5', [], { id: '5' }],
  ['', [1, '1', 2], { id: 1 }],
  ['', [2], {}],
] as const)('joining from "%s" with the marks %j names %j', async ([query, marks, named]) => {
  const replies = {
    [homes('childrenList')]: { code: 200, data: marks.map((mark, id) => ({ id, default: mark })) },
    [homes('setStoreStudent')]: { code: 203, msg: '没有这位老师' },
  }
  const { sent } = openApp(`/pages/garden/joinGarden${query}`, { stored: mother, replies })
  await type('请输入手机号', '14600146000')
  await tap('确认')
  await read('请输入正确的手机号')
  await type('请输入手机号', '13900139000')
  await tap('确认')
  await read('没有这位老师')
  // A single request shows that the first number was turned down on the page and never sent.
  expect(sent(homes('setStoreStudent'))).toEqual([{ ...mother, phone: '13900139000', ...named }])
})

test('the week plan follows the codes, always from today', async () => {
  // Months count from 0, so 4 is May and the day is 2024-05-09.
  itIs(new Date(2024, 4, 9))
  const list = [
    { time: '', list: ['隐藏'] },
    { time: '周一', list: ['唱歌'] },
  ]
  // The function in `replies` reads this variable at each request, so every tab can be given its
  // own answer just before it is chosen.
  let reply: unknown = { code: 200, data: { type: '1', list } }
  const replies = { [homes('weekNoticeList')]: () => reply }
  const { sent } = openApp('/pages/garden/weekPlan?id=3&&classId=9', { stored: mother, replies })
  const noPlan = page.getByText('暂无计划')
  await read('唱歌')
  await miss('隐藏')
  reply = { code: 403 }
  await chooseTab('上周')
  await read('登录后即可查看')
  await miss('唱歌')
  reply = { code: 400 }
  await chooseTab('下周')
  await expect.element(noPlan).toBeVisible()
  await miss('唱歌')
  // The same list that was shown under type '1' comes with type 2 now. Neither its entries nor the
  // words for an empty plan may appear.
  reply = { code: 200, data: { type: 2, list } }
  await chooseTab('本周计划')
  await expect.element(noPlan).not.toBeInTheDocument()
  await miss('唱歌')

  const asked = { ...mother, time: '2024-05-09', store_id: '3', class_id: '9' }
  // The tab is told by `type` alone: none for this week, 1 for the last and 2 for the next. The
  // date stays today's in all four requests.
  const weeks = [asked, { ...asked, type: 1 }, { ...asked, type: 2 }, asked]
  expect(sent(homes('weekNoticeList'))).toEqual(weeks)
})

test('the meals are those of the day chosen last', async () => {
  itIs(new Date(2024, 4, 9))
  // Holds back the meals of the opening day until those of the 7th are on the screen. Other dates
  // get undefined here, and with it the ordinary answer.
  const first = lateReply()
  const replies = {
    [homes('getRecipesList')]: ({ date }: { date: string }) =>
      date === '2024-5-9' ? first.reply() : undefined,
  }
  const { sent } = openApp('/pages/garden/Babyrecipe?id=1', { stored: mother, replies })
  await page.getByRole('gridcell', { name: '7', exact: true }).click()
  await read('早餐')
  first.arrive({ code: 200, data: { typeArr: [{ type: '迟到的饭' }] } })
  await tap('餐食照片3')
  // The third photo has index 2 among the seven that the viewer can leaf through.
  expect(overlays[0]!.props).toMatchObject({ start: 2, addresses: { length: 7 } })
  await miss('迟到的饭')
  // The opening day is asked for without zeros and a chosen day with them, so the held reply must
  // be matched against '2024-5-9'.
  expect(sent(homes('getRecipesList')).map(({ date }) => date)).toEqual(['2024-5-9', '2024-05-07'])
})

test('the class albums pass the class and the child on, and can only be looked at', async () => {
  const ids = { ...mother, class_id: '1', order_id: '1' }
  const { sent } = openApp('/pages/garden/gardenAlbum?class_id=1&order_id=1', { stored: mother })
  await tap('所有相册')
  await open('照片2')
  expect(overlays[0]!.props).toMatchObject({ start: 1, addresses: { length: 6 } })
  goBack()
  await tap('进入相册')
  await tap('户外时光')
  await expect.element(page.getByRole('heading', { name: '户外时光' })).toBeVisible()
  await expect.element(page.getByRole('button', { name: '照片1' }).first()).toBeVisible()
  await miss('创建相册')
  await miss('批量管理')
  // Asked twice with the same ids: class and child survive the step from the first page to the
  // albums. The photo lists below differ in `type`, which is empty for all photos and '5' for the
  // opened album.
  expect(sent('/v2/Photo/gardenPhotoTypeList')).toEqual([ids, ids])
  expect(sent('/v2/Photo/gardenAllPhotoList')).toEqual([{ ...ids, type: '' }])
  expect(sent('/v2/Photo/gardenPhotoList')).toEqual([{ ...ids, type: '5' }])
})
