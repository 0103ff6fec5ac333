/*
 * Checks that an act whose answer was lost is not done twice when the parent tries again.
 * `takenButLost` stands for a request that the service carried out though its answer did not come
 * back. The usual path is a first try that ends in the network message, the removal of that reply
 * from `replies`, and a second try against a service that remembers the first. The table handed to
 * `testLostTaps` covers acts with the same course, and the tests after it cover those where the
 * second try has an outcome of its own.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { home, mother, openApp, recordIn, takenButLost } from './app'
import { pickFiles, pictureFile } from './files'
import { testLostTaps } from './lostTaps'
import { choose, isOn, open, pick, proveNumber, read, tap, type, typeAt } from './user'

const noAnswer = '网络不太顺畅'
const photos = '/v2/Photo/addPhoto'

/**
 * Both password forms share these steps and differ in the labels of their two fields. The last tap
 * sends the form.
 */
async function fillPassword(field: string, repeat: string) {
  await proveNumber('13800138000')
  await page.getByLabelText(field).fill('pomelo#1')
  await page.getByLabelText(repeat).fill('pomelo#1')
  await tap('确认')
}

// A row holds a name, the page, the path of the request, the steps that lead to it and the words
// of success. The steps must end with the tap that sends the request.
testLostTaps([
  [
    'an upload of photos',
    '/pages/album/addalbum?id=1&type_name=周末',
    photos,
    async () => {
      await typeAt('说点什么吧', '公园')
      pickFiles(pictureFile(), pictureFile())
      await tap('添加照片')
      // The delete button of the second photo shows that both have been taken in; an upload
      // started earlier could go out with fewer.
      await expect.element(page.getByRole('button', { name: '删除照片2' })).toBeVisible()
      await tap('上传')
    },
    '上传成功',
  ],
  [
    'a first profile',
    '/pages/register/registerAccount',
    '/v2/Inoculation/addBabyPostnatals',
    async () => {
      await type('请输入您的名称', '晚晚')
      for (const option of ['妈妈', '有宝宝', '女宝']) await choose(option)
      await type('宝宝姓名', '小月亮')
      await open('选择宝宝生日')
      await pick()
      await tap('完成注册')
    },
    '注册完成',
  ],
  [
    'a birth',
    '/pages/register/changestatus',
    '/v2/Inoculation/addBabyPostnatal',
    async () => {
      await choose('已出生')
      await page.getByRole('textbox').fill('小月亮')
      await open('宝宝生日')
      await pick()
      await tap('保存')
    },
    '保存成功',
  ],
  [
    'an import',
    '/pages/garden/changeBaby',
    '/v2/Homes/imBabyDetail',
    async () => {
      await tap('导入宝宝')
      await page.getByRole('checkbox', { name: '小柚子' }).click()
      await tap('添加')
    },
    '添加成功',
  ],
  [
    'a replaced password',
    '/pages/register/forgetPwd',
    '/login/forgetPassword',
    () => fillPassword('请输入新密码', '请再次确认密码'),
    '新密码设置成功',
  ],
  [
    'a first password',
    '/pages/register/setpassword',
    '/Login/setPassword',
    () => fillPassword('密码6-14位,含数字/字母', '请确认密码'),
    '密码设置成功',
  ],
  [
    'another phone number',
    '/pages/register/bindTel',
    '/login/newAppReg',
    async () => {
      await proveNumber('13700137000')
      await page.getByRole('checkbox').click()
      await tap('绑定')
    },
    '手机号已修改',
  ],
])

test('a code that has signed in without an answer is not called wrong', async () => {
  const replies: Record<string, unknown> = { '/login/loginAuth': takenButLost }
  openApp('/pages/register/quickLogin', { replies })
  await proveNumber('13800138000')
  await tap('登录')
  await read(noAnswer)
  delete replies['/login/loginAuth']
  await tap('登录')
  // The first try used up the code, so the service refuses it now. The parent may in fact have
  // typed it correctly, which is why the message speaks of a used code.
  await read('验证码可能已用过，请重新获取')
})

test('an invitation that was accepted without an answer leads on at the next try', async () => {
  const path = '/v2/Vip/sureBindSuccess'
  const replies: Record<string, unknown> = { [path]: takenButLost }
  const { world } = openApp('/pages/mines/acceptInvitation', { stored: mother, replies })
  // The invitation has to be in the world before the first tap. That tap accepts it, so the second
  // one meets an invitation that is already accepted and must still lead home.
  world.invitations.push({ from: '1002', phone: '13800138000' })
  await tap('接受邀请')
  await read(noAnswer)
  delete replies[path]
  await tap('接受邀请')
  await isOn(home)
})

test('a sign-up for a kindergarten asks before it goes out a second time', async () => {
  const path = '/v2/Recommend/addStoreStudent'
  const replies: Record<string, unknown> = { [path]: takenButLost }
  const { world } = openApp('/pages/index/page/recruitStu?storeId=1', { replies })
  const entries = ['豆豆', '男', '豆妈', '13700137000']
  // The four fields have the same placeholder, so their position tells them apart.
  for (const [position, text] of entries.entries())
    await page.getByPlaceholder('请输入').nth(position).fill(text)
  await tap('立即报名')
  await read(noAnswer)
  delete replies[path]
  await tap('立即报名')
  await read('上次没有收到结果')
  await tap('再等等')
  // The first try was enrolled in spite of the silence. 再等等 turns the second one down, so the
  // count stays at 1.
  expect(world.enrolments).toHaveLength(1)
})

test('photos that were taken in silence aren’t sent again with one that joins them', async () => {
  const timeline = '/v2/Photo/allPhotoList'
  // The timeline is silent as well, so during the first try it cannot tell whether the photos were
  // taken.
  const replies: Record<string, unknown> = { [photos]: takenButLost, [timeline]: null }
  const { sent } = openApp('/pages/album/addalbum?id=1&type_name=周末', { stored: mother, replies })
  await typeAt('说点什么吧', '公园')
  pickFiles(pictureFile(), pictureFile())
  await tap('添加照片')
  await expect.element(page.getByRole('button', { name: '删除照片2' })).toBeVisible()
  await tap('上传')
  await read(noAnswer)

  for (const path of [photos, timeline]) delete replies[path]
  pickFiles(pictureFile())
  await tap('添加照片')
  await expect.element(page.getByRole('button', { name: '删除照片3' })).toBeVisible()
  await tap('上传')
  await read('上传成功')
  // Counts the pictures in each request. The first took two, and the second may carry just the one
  // added since; sending the whole form again would give [2, 3].
  const pictures = sent(photos).map((fields) => JSON.parse(recordIn(fields)).img.length)
  expect(pictures).toEqual([2, 1])
})
