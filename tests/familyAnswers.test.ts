/*
 * Checks which answers the pages take as success and what they do with them. A test opens a page
 * through `openApp` with replies laid down by path, acts on it as a parent would, and then reads
 * the words, the route, the stored token or the request that follows. Some pages show data under a
 * code that others would refuse, so the rule belongs to the single call and not to a common layer.
 * `sent(path)` lists the requests made to a path, which lets a test judge what went out besides
 * what is shown.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { feedback } from '@/host/feedback'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { home, mother, openApp, recordIn } from './app'
import { choose, isOn, miss, open, proveNumber, read, tap, typeAt } from './user'

const babies = '/index.php/v2/Baby'
const tab = '/pages/index/page'

/** The service brings these under whatever code. */
test.for([
  [home, '/v2/baby/babayTx', { mum_status: '1', monday: '小月亮' }],
  [`${tab}/pregnantTips`, '/v2/baby/yday', [{ id: 1, title: '小月亮', disc: '' }]],
  [`${tab}/babyVaccines`, '/v2/baby/babayDay', [{ id: 1, name: '小月亮' }]],
  [`${tab}/foodlist`, '/v2/Healthy/articlesCouseAgeList', [{ id: 1, title: '小月亮' }]],
  ['/pages/detail/yimiao', '/Release/vaccineDetail', { birthDate: '小月亮' }],
  ['/pages/garden/notificationList?id=1', '/v2/Homes/getNoticeList', [{ title: '小月亮' }]],
  ['/pages/album/myalbum', '/v2/Photo/photoTypeList', [{ id: 1, name: '小月亮' }]],
] as const)('%s shows what comes under another code', async ([target, path, data]) => {
  // `msg` is empty, so within this reply `data` alone carries the name that the page has to show.
  openApp(target, { stored: mother, replies: { [path]: { code: 205, msg: '', data } } })
  await read('小月亮')
})

/** Here the code counts. */
test.for([
  ['/pages/album/allalbumDel?id=1', '/v2/Photo/photoList', [{ date: '小月亮', members: [] }]],
  [
    '/pages/garden/weekPlan?id=1&classId=1',
    '/v2/Homes/weekNoticeList',
    { type: 1, list: [{ time: '小月亮', list: [] }] },
  ],
  [`${tab}/recruitStu?storeId=1`, '/v2/Healthys/getStoreStudent', { desc: '小月亮' }],
] as const)('%s takes nothing from a refusal', async ([target, path, data]) => {
  // The refusal carries a reason and data together. The reason is read first because it shows that
  // the answer has been handled; looking for the absent text before that would prove nothing.
  openApp(target, { stored: mother, replies: { [path]: { code: 203, msg: '暂不开放', data } } })
  await read('暂不开放')
  await miss('小月亮')
})

// Where `status` stands decides. In the first row the 1 is at the top and leads home even under
// code 205. In the second the top holds 0, and the 1 inside `data` does not count, so the parent
// goes on to register.
test.for([
  [{ code: 205, status: '1' }, home],
  [{ status: 0, data: { status: 1 } }, '/pages/register/registerAccount'],
] as const)('after a sign-in, the count of babies %j leads to %s', async ([count, route]) => {
  openApp('/pages/register/quickLogin', { replies: { '/v2/Baby/countbaby': count } })
  await proveNumber('13800138000')
  await tap('登录')
  await isOn(route)
})

// The last column is the token that must remain. A reply without a code and one with 201 both
// count as success and leave it empty, while 403 keeps the mother's token, so she stays signed in.
test.for([
  [{ msg: '设置成功' }, '设置成功', ''],
  [{ code: 201, msg: '设置成功' }, '设置成功', ''],
  [{ code: 403, msg: '请使用绑定的手机号' }, '请使用绑定的手机号', mother.token],
] as const)('a set password that is answered %j', async ([reply, text, token]) => {
  openApp('/pages/register/setpassword', {
    stored: mother,
    replies: { '/Login/setPassword': reply },
  })
  await proveNumber('13800138000')
  await page.getByLabelText('密码6-14位,含数字/字母').fill('pomelo#1')
  await page.getByLabelText('请确认密码').fill('pomelo#1')
  await tap('确认')
  await read(text)
  await miss(text)
  // The token is looked at after the message has come and gone, when the answer has been dealt
  // with.
  expect(storage.get('token')).toBe(token)
})

// The reply has an empty `msg`, so the words read at the end have to be the page's own.
test.for([
  ['怀孕了', '/v2/Inoculation/expectedDate'],
  ['已出生', '/v2/Inoculation/addBabyPostnatal'],
])('the status "%s" is saved under any code', async ([status, path]) => {
  openApp('/pages/register/changestatus', {
    stored: mother,
    replies: { [path!]: { code: 201, msg: '' } },
  })
  await choose(status!)
  await tap('保存')
  await read('保存成功')
  await isOn(home)
})

test('another baby becomes the current one, whatever the answer says', async () => {
  const path = `${babies}/setDefaultBaby`
  const { sent } = openApp('/pages/babyinfo/myBaby', {
    stored: mother,
    replies: { [path]: { code: 1 } },
  })
  await page.getByRole('radio').last().click()
  await expect.poll(() => sent(`${babies}/babyList`)).toHaveLength(2)
  // The second request for the list shows that the answer was handled. Checked before that poll,
  // the toast would be missing in any case.
  expect(feedback.toast).toBeUndefined()
})

test('what a baby’s record lacks goes back as an empty text', async () => {
  const data = { baby_name: '小柚子', birth_date: '2024-03-05', sex: '1', onlychild: 1 }
  const empty = { baby_logo: null, weight: null, height: null }
  const { sent } = openApp('/pages/babyinfo/setbabyinfo?id=1', {
    stored: mother,
    replies: { [`${babies}/babyDetatil`]: { code: 1, data: { ...data, ...empty } } },
  })
  // Saving has to wait for the record: a tap before it arrives would send a form without its
  // values.
  await expect.element(page.getByRole('textbox').first()).toHaveValue('小柚子')
  await tap('保存')
  await read('保存成功')
  expect(JSON.parse(recordIn(sent(`${babies}/addBabyInfo`)[0]))).toMatchObject({
    ...{ headimg: '', weight: '', height: '' },
    ...{ sex: '1', onlychild: 1 },
  })
})

test.for([
  ['/pages/album/editalbum?id=1&name=百天', '/v2/Photo/editPhotoType', '保存', '保存成功'],
  ['/pages/mines/docList', '/v2/Vip/setVipDoctor', '更换医师', '设置成功'],
] as const)('%s has a word for a success that brings none', async ([route, path, button, text]) => {
  // An empty object has neither `code` nor `msg`, yet it counts as success here, and the page
  // finds the words itself.
  openApp(route, { stored: mother, replies: { [path]: {} } })
  await open(button)
  await read(text)
})

test('205 alone means that an album was made', async () => {
  const replies: Record<string, unknown> = {
    '/v2/Photo/addPhotoType': { code: 200, msg: '名称已存在' },
  }
  openApp('/pages/album/setalbum', { stored: mother, replies })
  await typeAt('相册名', '百天')
  await tap('确定')
  await read('名称已存在')
  await miss('名称已存在')
  // Code 200 is a refusal for this call. Once the message has gone, the page and the typed name
  // must still be there, so that the parent can change the name and try again.
  expect(currentPage.value?.route).toBe('/pages/album/setalbum')
  await expect.element(page.getByPlaceholder('相册名')).toHaveValue('百天')
})
