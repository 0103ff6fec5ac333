/*
 * Covers the lecturer pages from both sides: members who follow lecturers, and a mother who
 * applies, pays, renews and edits her brief. Answers are swapped through the `replies` object,
 * which is read at each request, so tests change it while the app runs. Functions built on
 * `answers.shift()` give one prepared answer and then undefined, which leaves the rest to the
 * services. takenButLost lets the service act but loses its answer, and lateReply holds an answer
 * until `arrive` is called. Balances, applicants and recorded requests then show that a fee or
 * application counted once.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { withQuery } from '@/host/page'
import { createServices } from '../services/index.ts'
import { applicantsSection } from '../services/shop/courses/lecturerEntry.ts'
import { makeMove } from '../services/shop/seller/section.ts'
import {
  errorPage,
  granted,
  journey,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from './app'
import { cashierAsks } from './checkout'
import { pickFiles, pictureFile } from './files'
import {
  answersArrive,
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  read,
  tap,
  typeAt,
} from './user'

const list = '/subpages0/lecturerList/lecturerList'
const apply = '/subpages0/lecturerApply/lecturerApply'
const photo = pictureFile()

test('a lecturer who is followed on her page is followed in the list too', journey, async () => {
  const { sent } = openApp(list, { stored: mother })
  await read('沈若禾')
  await chooseTab('喂养与辅食')
  await tap('林知夏')
  await tap('关注讲师')
  await read('关注成功')
  await tap('林知夏 ›')
  await read('主讲课程')
  goBack()
  await isOn('/subpages0/lecturerDetail/lecturerDetail')
  goBack()
  await isOn(list)
  await chooseTab('全部')
  await expect
    .element(page.getByRole('article').filter({ hasText: '林知夏' }))
    .toHaveTextContent('取消关注')
  // One request per category and none on the return to the first tab, so the follow had to be
  // carried into the list already loaded.
  expect(sent('applet_knowpay_expert_list').map(({ cate }) => cate)).toEqual(['0', '3'])
})

test('a follow whose answer was lost is shown, and the next tap ends it', async () => {
  const replies: Record<string, unknown> = { applet_knowpay_follow_expert: takenButLost }
  openApp('/subpages0/lecturerDetail/lecturerDetail?id=3', { stored: mother, replies })
  await tap('关注讲师')
  await expect.element(page.getByText('取消关注').last()).toBeVisible()
  await miss('网络不太顺畅')
  // From here the services answer again. As the first follow was taken, this tap has to end it,
  // not repeat it.
  delete replies.applet_knowpay_follow_expert
  await page.getByText('取消关注').last().click()
  await read('关注讲师')
})

test('a category that was refused is asked for again when it is chosen again', async () => {
  // The refusal is used up by the first request. The empty category must not be kept as loaded, or
  // choosing it again would show nothing.
  const answers = [refused('服务繁忙')]
  openApp(list, { stored: mother, replies: { applet_knowpay_expert_list: () => answers.shift() } })
  await read('暂无相关内容哦~')
  await chooseTab('喂养与辅食')
  await chooseTab('全部')
  await read('沈若禾')
})

test('a scanned lecturer page names the sharer, and leads to a course', async () => {
  // Decoded, `scene` reads id=4&mid=9, and both values have to arrive in the request.
  const target = '/subpages0/lecturerDetail/lecturerDetail?scene=id%3D4%26mid%3D9'
  const { sent } = openApp(target, { stored: mother })
  await read('已听1/4期')
  expect(sent('applet_knowpay_expert_detail')).toMatchObject([{ id: '4', mid: '9' }])
  await tap('小月亮晚安故事')
  await arrivesAt('/pagesA/audioDetail/audioDetail', { id: '2101' })
})

test('a block’s list goes on with the block’s own operation', async () => {
  const experts = { id: 3, name: '顾望舒' }
  const requestDataCfg = { api: 'applet_best_experts', params: 'num=1', dataType: 'expertlist' }
  const block = { type: 'expertlist', title: '名师', isShowmore: 1, requestDataCfg }
  const { sent, reload } = openApp('/pagesA/webviewPage/webviewPage?id=7', {
    stored: mother,
    replies: {
      applet_custom_tpl_base: granted({ templateData: [block] }),
      applet_best_experts: granted([experts]),
    },
  })
  await tap('更多')
  await isOn(list)
  await expect.element(page.getByRole('article')).toHaveTextContent('顾望舒')
  // Index 0 is the block's own request and index 1 the list's. The block's num=1 is emptied there,
  // as it would cut the full list to one lecturer.
  expect(sent('applet_best_experts')[1]).toMatchObject({ uid: '1001', num: '', page: '0' })
  reload()
  await expect.element(page.getByRole('article')).toHaveTextContent('顾望舒')
})

// The first link names the permitted operation but adds a foreign uid and a second key, ' map',
// with a leading space. The other two name different operations and get an empty list.
test.for([
  ['map=applet_knowpay_expert_list&num=1&uid=1002&%20map=applet_knowpay_attendance', '顾望舒'],
  ['map=applet_knowpay_attendance', '暂无相关内容哦~'],
  ['map=applet_other_experts', '暂无相关内容哦~'],
] as const)('a stranger’s link can’t make the list act: %s', async ([requestparams, shown]) => {
  const { requests } = openApp(withQuery(list, { requestparams }), { stored: mother })
  await read(shown)
  await miss('全部')
  // Requests with a `page` field are taken as those of the list.
  const asked = requests.map(({ fields }) => fields).filter((fields) => 'page' in fields)
  for (const fields of asked) {
    expect(fields).toMatchObject({ map: 'applet_knowpay_expert_list', uid: '1001', num: '' })
    // The key is given as an array, so that it is taken literally, with its space.
    expect(fields).not.toHaveProperty([' map'])
  }
})

test('a mother pays, is refused, corrects, is approved and renews', journey, async () => {
  const services = createServices()
  // Plays the shop's part on application 101, in the same world that both openApp calls use.
  const decide = (move: string) => makeMove(applicantsSection, '101', move, services.world)
  openApp(apply, { stored: mother, services })
  await tap('确认提交')
  await read('请输入您的姓名')
  await fillForm()
  await tap('确认提交')
  await read('请选择入驻时长')
  await choose('6个月(60金币)')
  await tap('确认提交')
  await cashierAsks('60.00')
  await tap('完成付款')
  await tap('确定')
  await read('审核中')

  decide('拒绝')
  const { sent } = openApp(apply, { stored: mother, services })
  await read('失败原因：身份证照片不够清晰')
  await tap('修改信息')
  await tap('确认提交')
  await tap('确定')
  await read('审核中')
  // The record belongs to the second app, so it holds the correction alone. It goes out under the
  // old id with no price and no payment number: no second fee.
  expect(sent('applet_knowpay_expert_apply')).toMatchObject([
    { id: '101', status: '3', priceId: '0', number: '' },
  ])

  // Leaving and coming back makes the open page show the approval.
  navigate('/subpages/technicalPage/technicalPage')
  decide('通过')
  goBack()
  await typeAt('请输入简介内容', '爱讲故事的妈妈')
  await tap('续费')
  const lecturer = services.world.shop.applicants.get('80001')!
  // parseInt stops at the first hyphen, so '2099-01-01' would give 2099. Twelve months more is
  // then the next year, whatever day the test runs.
  const year = Number.parseInt(lecturer.endsOn)
  await choose('12个月')
  // Still the full balance, because the first fee went through the cashier.
  await choose('可用金币268.50个')
  await page.getByRole('dialog').getByRole('button', { name: '续费' }).click()
  await read('续费成功')
  await tap('确定')
  await read(`有效期至：${year + 1}`)
  await tap('修改资料')
  await miss('请拍照上传身份证')
  await typeAt('请填写您的姓名', '柚子老师')
  await tap('保存编辑')
  await tap('确定')
  await read('管理账号')

  openApp(list, { stored: mother, services })
  await read('柚子老师')
  await read('爱讲故事的妈妈')
})

test.for([
  ['the application is refused', 'applet_knowpay_expert_apply', refused('稍后再试')],
  ['the fee’s answer is lost', 'applet_knowpay_submit_pay', takenButLost],
] as const)('the fee is paid once when %s', journey, async ([, operation, reply]) => {
  const answers = [reply]
  const { world } = openApp(apply, {
    stored: mother,
    replies: { [operation]: () => answers.shift() },
  })
  await fillForm()
  await choose('6个月')
  await choose('余额支付')
  await tap('确认提交')
  // A lost answer ends in a dialog that has to be closed, a refusal in its own words. In both
  // cases the fee is gone by then: 268.5 − 60 = 208.5, and the second submission must not change
  // that.
  if (reply === takenButLost) await tap('确定')
  else await read('稍后再试')
  await read('可用金币208.50个')
  await tap('确认提交')
  await tap('确定')
  await read('审核中')
  expect(world.shop.members.get('1001')!.money).toBe(208.5)
})

test('an application that can’t be looked for is found by the next tap', journey, async () => {
  const map = 'applet_knowpay_expert_apply'
  let isOffline = false
  const { sent, world } = openApp(apply, {
    stored: mother,
    replies: {
      [map]: () => {
        // Goes offline at the moment the application is taken, so the lookup that should find it
        // fails as well.
        isOffline = true
        return takenButLost
      },
      applet_knowpay_expert_center: () => (isOffline ? null : undefined),
    },
  })
  await fillForm()
  await choose('6个月')
  await choose('余额支付')
  await tap('确认提交')
  await read('网络不太顺畅')
  isOffline = false
  await tap('确认提交')
  await tap('确定')
  await read('审核中')
  // The second tap has found the application instead of sending another.
  expect(sent(map)).toHaveLength(1)
  expect(world.shop.members.get('1001')!.money).toBe(208.5)
})

test('an application that is paid goes out although its page was left', journey, async () => {
  const { reply, arrive } = lateReply()
  const replies = { applet_knowpay_submit_pay: reply }
  const { world } = openApp('/pagesA/wode/wode', { stored: mother, replies })
  await open('讲师入驻')
  await fillForm()
  await choose('6个月')
  await choose('余额支付')
  await tap('确认提交')
  goBack()
  await isOn('/pagesA/wode/wode')
  arrive()
  // The fee was answered after the page had gone; the six months prove that the application
  // followed all the same.
  await expect.poll(() => world.shop.applicants.get('80001')?.months).toBe(6)
})

test('a fee that never reached the bank can be paid again under its number', journey, async () => {
  const answers = [null]
  const { sent } = openApp(apply, {
    stored: mother,
    replies: { '/notify': () => answers.shift() },
  })
  await fillForm()
  await choose('6个月')
  await tap('确认提交')
  await tap('完成付款')
  await read('暂未查到支付结果')
  await tap('确定')
  await tap('确认提交')
  await tap('仍要支付')
  await tap('完成付款')
  await read('申请已提交')
  // The second payment goes to the bank under the existing number, so no new one was requested.
  expect(sent('applet_knowpay_submit_pay')).toHaveLength(1)
})

test('a renewal counts although its answer is lost', async () => {
  openAsLecturer({ applet_knowpay_expert_renew: takenButLost })
  await tap('续费')
  // A plan that costs nothing needs no cashier, which leaves the lost answer as the one thing
  // tested.
  await choose('1个月(0金币)')
  await page.getByRole('dialog').getByRole('button', { name: '续费' }).click()
  await read('续费成功')
})

test('a renewal that can’t be looked for is found by the next tap', async () => {
  const replies: Record<string, unknown> = {}
  const lecturer = openAsLecturer(replies)
  const renew = () => page.getByRole('dialog').getByRole('button', { name: '续费' }).click()
  await tap('续费')
  await choose('6个月')
  // Set after the plan is chosen, so the page and its sheet load normally.
  Object.assign(replies, {
    applet_knowpay_expert_renew: takenButLost,
    applet_knowpay_expert_center: null,
  })
  await renew()
  await tap('完成付款')
  await read('网络不太顺畅')
  delete replies.applet_knowpay_expert_center
  await renew()
  await read('续费成功')
  // Six months from 2099-01-01. A renewal counted twice would end on 2100-01-01.
  expect(lecturer.endsOn).toBe('2099-07-01')
})

test('no cashier opens for a renewal whose sheet was closed', async () => {
  const { reply, arrive } = lateReply()
  openAsLecturer({ applet_knowpay_submit_pay: reply })
  const sheet = page.getByRole('dialog', { name: '续费' })
  async function renewFor(plan: string) {
    await tap('续费')
    await choose(plan)
    await sheet.getByRole('button', { name: '续费' }).click()
  }
  await renewFor('6个月')
  goBack()
  await expect.element(sheet).not.toBeInTheDocument()
  arrive()
  // Lets the late answer be handled while the sheet is closed. The cashier must then ask the sum
  // of the 12 months, not that of the abandoned plan.
  await answersArrive()
  await renewFor('12个月')
  await cashierAsks('100.00')
})

test('a brief is saved when the back key leaves its page', async () => {
  const lecturer = openAsLecturer({}, '/pagesA/wode/wode')
  await open('讲师入驻')
  await typeAt('请输入简介内容', '爱讲故事')
  // A phone's back key takes no focus away.
  page
    .getByPlaceholder('请输入简介内容')
    .element()
    .addEventListener('blur', (event) => event.stopImmediatePropagation(), true)
  // With the blur event stopped before it reaches the field's ordinary listeners, the saving has
  // to come from leaving the page.
  goBack()
  await expect.poll(() => lecturer.brief).toBe('爱讲故事')
})

test('a brief that is refused after its page was left comes back with it', async () => {
  const map = 'applet_knowpay_expert_edit_brief'
  const replies: Record<string, unknown> = { [map]: errorPage(431) }
  const lecturer = openAsLecturer(replies, '/pagesA/wode/wode')
  await open('讲师入驻')
  await typeAt('请输入简介内容', '爱讲故事')
  goBack()
  await read('内容太长，请删减后再试')
  delete replies[map]
  await open('讲师入驻')
  // The refused words are back in the field, not the saved brief, which is still empty.
  await expect.element(page.getByPlaceholder('请输入简介内容')).toHaveValue('爱讲故事')
  goBack()
  await expect.poll(() => lecturer.brief).toBe('爱讲故事')
})

test('a failed upload leaves the former picture', async () => {
  // undefined lets the first upload through; the second is refused.
  const answers = [undefined, refused('图片太大')]
  openApp(apply, { stored: mother, replies: { applet_img_upload: () => answers.shift() } })
  await upload('立即上传')
  await upload('立即上传')
  await read('图片太大')
  await showsPicture('立即上传')
  await miss('立即上传')
})

test('a slow picture does not land in another box', async () => {
  const late = lateReply()
  openApp(apply, { stored: mother, replies: { applet_img_upload: late.reply } })
  pickFiles(photo)
  await tap('立即上传')
  await tap('从相册中选择')
  await read('正在上传')
  // The mask over the page gives way on a slow line.
  ;(page.getByRole('button', { name: '上传正面图片' }).element() as HTMLElement).click()
  // The second box is turned away while the first is loading, so the late picture has one place to
  // go. Its label, read at the end, shows that it stayed empty.
  await read('还在上传，请稍等')
  late.arrive()
  await showsPicture('立即上传')
  await read('上传正面图片')
})

/**
 * Puts an approved lecturer in place right after openApp, with no await between. The returned
 * object is the very one in the map, so tests read `endsOn` and `brief` from it as they change.
 * The far end date keeps her from expiring. Applicants are keyed by '80001', while the same
 * mother's balance is under '1001'.
 */
function openAsLecturer(replies: Record<string, unknown>, target = apply) {
  const lecturer = {
    ...{ id: 101, status: 2, name: '林小柚', mobile: '13800138000', label: [], topic: 1 },
    ...{ avatar: '', cardFront: '', cardBack: '', brief: '' },
    ...{ months: 1, endsOn: '2099-01-01', password: '' },
  }
  openApp(target, { stored: mother, replies }).world.shop.applicants.set('80001', lecturer)
  return lecturer
}

async function fillForm() {
  await typeAt('请填写您的姓名', '林小柚')
  await typeAt('请填写联系电话', '13800138000')
  // One box after the other, since a second upload is refused while one is running.
  for (const box of ['立即上传', '上传正面图片', '上传反面图片']) await upload(box)
}

/**
 * The file is prepared before the taps that ask for it. On a box that already has a picture, the
 * last step passes at once with the old one.
 */
async function upload(box: string) {
  pickFiles(photo)
  await tap(box)
  await tap('从相册中选择')
  await showsPicture(box)
}

/**
 * The button is still found by its name when the picture has replaced the visible words. A missing
 * button makes element() throw, and the poll tries again.
 */
const showsPicture = (name: string) =>
  expect.poll(() => page.getByRole('button', { name }).element().querySelector('img')).toBeTruthy()
