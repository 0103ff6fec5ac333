/*
 * Checks that what someone typed into a form survives a reload, and when it has to be forgotten. A
 * test opens a form as `mother`, fills it in and calls `reload`, which loads the app again with
 * what the phone has stored. It then reads the fields by their placeholders. Kept words are
 * dropped once the form is sent or left by the back key, and they do not show for another person,
 * another order or a record that has changed on the service.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { expecting, granted, home, mother, openApp } from './app'
import { openWithOrder } from './checkout'
import { answersArrive, choose, goBack, isOn, read, tap, typeAt } from './user'

const words = '宝宝昨晚睡得很好'

/**
 * Waits for the value, because a form may fill its fields some time after it appears.
 */
const holds = (placeholder: string, text: string) =>
  expect.element(page.getByPlaceholder(placeholder).first()).toHaveValue(text)

// Rows with an id, such as `addressId=1`, open a record that exists. There the typed words have to
// win over the loaded value, as long as the record is still the same.
test.for([
  ['/subpages/releaseDetail/releaseDetail', '请输入要发布的内容'],
  ['/pages/detail/publish?type=1', '说说此时的心情.............'],
  ['/pages/index/page/addRelease', '这个贴子距离火就差这个标题了'],
  ['/pages/mines/addRecord?people=小柚妈妈', '姓名'],
  ['/pages/mines/seekingRea', '如头疼恶心....'],
  ['/subpages/addAddress/addAddress', '街道门牌信息'],
  ['/pages/mines/add_Adderss', '收货人'],
  ['/pages/mines/add_Adderss?type=1&addressId=1', '收货人'],
  ['/pages/detail/sjrz', '与身份证一致'],
  ['/subpages0/lecturerApply/lecturerApply', '请填写您的姓名'],
  ['/pagesA/shopSettled/shopSettled', '请输入店铺名称'],
  ['/subpages0/evaluate/evaluate?orderid=100000000000010', '宝贝不错，很喜欢'],
  ['/pagesA/generalForm/generalForm?id=1', '请输入您的姓名'],
  ['/subpages/editProfile/editProfile', '请输入昵称'],
  ['/pages/mines/wanShanInfor', '请输入姓名'],
  ['/pages/information/chat', '说点什么吧'],
  ['/pages/album/addalbum?type=1', '说点什么吧...'],
  ['/pages/detail/jubao?from_uid=1002', '输入你的描述信息!'],
  ['/pages/babyinfo/setbabyinfo', '未填写'],
  ['/pages/babyinfo/setbabyinfo?id=1', '未填写'],
  ['/pages/garden/addbaby', '请输入姓名'],
] as const)('%s has its words back when the phone loads it anew', async ([target, field]) => {
  const { reload } = openApp(target, { stored: mother })
  await page.getByPlaceholder(field).first().fill(words)
  reload()
  await holds(field, words)
})

test.for([
  ['/subpages0/lecturerApply/lecturerApply', '请填写您的姓名', 'radio', '12个月'],
  ['/pagesA/shopSettled/shopSettled', '请输入店铺名称', 'radio', '余额支付'],
  ['/pages/detail/addmitMember', '与身份证一致', 'button', '医生'],
  ['/pages/detail/uploadFile', '填写标题', 'button', '课程发布'],
] as const)('%s has its choice back with its words', async ([target, field, role, name]) => {
  const { reload } = openApp(target, { stored: mother })
  await page.getByRole(role, { name }).click()
  await typeAt(field, words)
  reload()
  // A radio is looked up with `checked: true` and a button with `pressed: true`, since each role
  // reports its choice in its own way.
  await expect
    .element(page.getByRole(role, { name, [role === 'radio' ? 'checked' : 'pressed']: true }))
    .toBeVisible()
  await holds(field, words)
})

test('a way to pay that is no longer offered gives way to the first', async () => {
  const target = '/subpages0/lecturerApply/lecturerApply'
  const replies: Record<string, unknown> = {}
  const { reload } = openApp(target, { stored: mother, replies })
  await choose('余额支付')
  await typeAt('请填写您的姓名', words)
  // Changed between the two loads: the first offers payment by balance, the second has a single
  // other way. The kept choice no longer fits, so the first offer is taken.
  replies.applet_pay_cfg = granted([{ type: 8, typeNote: '微信支付' }])
  reload()
  await expect.element(page.getByRole('radio', { name: '微信支付' })).toBeChecked()
})

test('a note that is back shows its text, and not the topics for its title', async () => {
  const text = '说说此时的心情.............'
  const { reload } = openApp('/pages/detail/publish?type=1', { stored: mother })
  await typeAt(text, words)
  await typeAt('添加#,发布话题', '辅食')
  // While topics for the title are on show, the text field is not on the page at all.
  await expect.element(page.getByPlaceholder(text)).not.toBeInTheDocument()
  const { sent } = reload()
  // The restored title asks for topics once more. The check has to wait for that answer, or it
  // would pass before the topics had a chance to cover the text.
  await expect.poll(() => sent('/label/labels')).toHaveLength(1)
  await answersArrive()
  await holds('添加#,发布话题', '辅食')
  await holds(text, words)
})

test('the note to the seller comes back to its order with the way of delivery, and an ID number is never kept', async () => {
  const { reload } = await openWithOrder('/subpages0/waitBuyerPay/waitBuyerPay', {
    buys: [{ gid: 1136607, num: 1 }],
    changes: {
      remarkExtra: [
        { name: '买家留言', type: 'text', placeholder: '留言' },
        { name: '身份证', type: 'idcard', placeholder: '证件' },
      ],
    },
  })
  await choose('门店自取')
  await typeAt('留言', words)
  await typeAt('证件', '110101199003070011')
  reload()
  await holds('留言', words)
  await expect.element(page.getByRole('radio', { name: '门店自取' })).toBeChecked()
  // The field of type `idcard` comes back empty although it was filled in next to the note, which
  // did come back.
  await holds('证件', '')

  // Everything but `tid` stays the same, so the empty note shows that the words belong to that one
  // order.
  storage.set('submitOrder', { ...storage.get<object>('submitOrder'), tid: 'another' })
  reload()
  await holds('留言', '')
})

test('words that were left by the back key are gone', async () => {
  const form = '/pages/mines/add_Adderss'
  const { reload } = openApp(home, { stored: mother })
  navigate(form)
  await typeAt('收货人', words)
  goBack()
  // The form has to be left for good before the reload. The reload then starts at the home page,
  // and the form is opened afresh.
  await isOn(home)
  reload()
  navigate(form)
  await holds('收货人', '')
})

test('the next person finds an empty form', async () => {
  const { reload } = openApp('/pages/mines/add_Adderss', { stored: mother })
  await typeAt('收货人', words)
  // Puts another person's entries over the stored ones, while the words of the first person were
  // kept on the same phone.
  Object.entries(expecting).forEach(([key, value]) => storage.set(key, value))
  reload()
  await holds('收货人', '')
})

test('what the service knows better by now is not covered by older words', async () => {
  const address = { id: 1, name: '小柚妈妈', mobile: '13800138000', address: '旧地址' }
  // Copies the address for each request, so the change made below reaches the page with the next
  // load and does not alter what it already holds.
  const replies = { '/v2/User/editUserAddress': () => ({ code: 200, data: { ...address } }) }
  const { reload } = openApp('/pages/mines/add_Adderss?type=1&addressId=1', {
    stored: mother,
    replies,
  })
  // Typing has to wait for the loaded name, or the answer could overwrite the words.
  await holds('收货人', '小柚妈妈')
  await typeAt('收货人', words)
  // A different street is enough to drop the typed name: the draft was made for an older record
  // and gives way as a whole.
  address.address = '新地址'
  reload()
  await holds('收货人', '小柚妈妈')
})

test('a form that stays after it was sent has no words to bring back', async () => {
  const { reload } = openApp('/pages/mines/Suggestions', { stored: mother })
  await typeAt('请输入你要反馈的信息哦', words)
  await tap('确认提交')
  // The page stays open after sending, so it is the success, not leaving, that clears the kept
  // words.
  await read('提交成功')
  reload()
  await holds('请输入你要反馈的信息哦', '')
})
