/*
 * Walks through the settings page, its editors for nickname, age and phone number, and signing
 * out, which first asks the service whether there is a password. Results are checked on the page,
 * in the requests of `sent`, and in what `world` and `storage` hold afterwards. Several tests
 * replace a reply, because a refusal, a lost answer and an error page must not be told as the same
 * thing.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage, stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import { errorPage, home, lateReply, mother, openApp, takenButLost } from '../../../tests/app'
import { pickFiles, pictureFile } from '../../../tests/files'
import { goBack, isOn, miss, open, read, readCode, tap, typeAt } from '../../../tests/user'

const mine = '/pages/index/page/mine'
const settings = '/pages/mines/sheZhi'
const update = '/personal/updateInfo'
const check = '/login/checkUserPassword'
const stored = { ...mother, phone: '13800138000', versionCode: 7 }
const photo = pictureFile()
/**
 * A locator is looked up anew at each use, so this one constant serves whichever page is open.
 */
const field = page.getByRole('textbox')

test('from the tab: a new nickname, a new picture, and out', async () => {
  const { sent, world } = openApp(mine, { stored })
  await tap('设置')
  await open('昵称')
  await expect.element(field).toHaveFocus()
  await field.fill('柚子妈')
  await tap('完成')
  await expect.element(page.getByRole('button', { name: '昵称 柚子妈' })).toBeVisible()

  // A finished upload puts a new settings page in the place of the old one. The route stays the
  // same, so only the identity of the page object tells that it happened, and the stack must not
  // grow.
  const before = currentPage.value
  pickFiles(photo)
  await open('头像')
  await expect.poll(() => currentPage.value === before).toBe(false)
  expect(stack.map(({ route }) => route)).toEqual([mine, settings])
  // Entry 0 is the nickname saved above; the picture is the second request to the same path.
  expect(sent(update)[1]).toEqual({ ...mother, file: expect.any(File) })
  const picture = () =>
    page.getByRole('button', { name: '头像' }).query()?.querySelector('img')?.src
  await expect.poll(picture).toBe(world.users[0]!.avatar)

  await tap('退出登录')
  await isOn(home)
  expect(sent(check)).toEqual([{ uid: '1001', telephone: '13800138000' }])
  // Signing out empties what belongs to the user and leaves `versionCode` at 7. A key that is gone
  // reads as ''.
  expect(['uid', 'token', 'phone', 'versionCode'].map(storage.get)).toEqual(['', '', '', 7])
  await tap('我的')
  await read('家庭相册')
  await miss('柚子妈')
})

// Agreeing to set a password keeps the token, so the user is still signed in on that page;
// declining completes the sign-out and empties it.
test.for([
  ['确定', '/pages/register/setpassword', mother.token],
  ['取消', home, ''],
] as const)('without a password, %s leads to %s', async ([answer, target, token]) => {
  const replies = { '/personal/myInfo': { code: 200 }, [check]: { code: 200, is_password: 0 } }
  const { sent } = openApp(settings, { stored, replies })
  await read('未绑定')
  await tap('退出登录')
  await read('为了下次方便登录请设置密码')
  await tap(answer)
  await isOn(target)
  expect(storage.get('token')).toBe(token)
  expect(sent(check)).toEqual([{ uid: '1001', telephone: '' }])
})

test('an error page is neither a missing number nor a missing password', async () => {
  const replies: Record<string, unknown> = { '/personal/myInfo': errorPage(), [check]: errorPage() }
  openApp(settings, { stored, replies })
  await read('暂时没有加载出来')
  await miss('未绑定')
  await tap('退出登录')
  await read('网络不太顺畅')
  await miss('请设置密码')
  // Only the profile answers properly again, which is enough for the number to appear after a
  // reload.
  delete replies['/personal/myInfo']
  await tap('重新加载')
  await read('13800138000')
})

test('a visitor is sent to sign in', async () => {
  openApp(settings)
  await isOn('/pages/register/register')
  expect(currentPage.value?.query).toEqual({ backtype: '2', backpage: '../mine/mine' })
})

test('a slow upload does not take away the page that was opened meanwhile', async () => {
  const upload = lateReply()
  const { sent, world } = openApp(settings, { stored, replies: { [update]: upload.reply } })
  pickFiles(photo)
  await open('头像')
  // Waiting for the request makes sure that the upload is under way before the editor is opened on
  // top; its reply is held back until `arrive`.
  await expect.poll(() => sent(update)).toHaveLength(1)
  await open('昵称')
  upload.arrive()
  // The changed avatar shows that the service has the picture. If the end of the upload replaced
  // the page in front, the nickname field filled next would be gone.
  await expect.poll(() => world.users[0]!.avatar).not.toBe('')
  await field.fill('柚子妈')
  goBack()
  await isOn(settings)
})

// For the age, 120 is the highest that passes: 121 is too much, and 0, a leading zero as in 07 and
// a letter are refused too. Each refusal empties the field and sends nothing.
test.for([
  ['changeName', ['', '柚子', 'abcdef', '柚子 妈'], { nickname: 'ab_1' }],
  ['changeAge', ['0', '07', '121', '12a'], { age: '120' }],
] as const)('%s sends only what its rule allows', async ([name, wrong, right]) => {
  const { sent } = openApp(`/pages/mines/${name}`, { stored })
  for (const text of wrong) {
    await field.fill(text)
    await tap('完成')
    await read('输入不正确')
    await expect.element(field).toHaveValue('')
  }
  await field.fill(Object.values(right)[0]!)
  await tap('完成')
  await read('保存成功')
  expect(sent(update)).toEqual([{ ...mother, ...right }])
})

// Unlike a text that breaks the rule, a name that could not be saved stays in the field, ready for
// another try.
test.for([
  [{ code: 203, msg: '昵称已被使用' }, '昵称已被使用'],
  [null, '网络不太顺畅'],
] as const)('a save that failed is not called saved: %j', async ([reply, words]) => {
  openApp('/pages/mines/changeName', { stored, replies: { [update]: reply } })
  await field.fill('柚子妈')
  await tap('完成')
  await read(words)
  await expect.element(field).toHaveValue('柚子妈')
})

// Success doesn't depend on code 200: an answer without a code, or with code 1, counts as saved as
// well.
test.for([{}, { code: 1 }])('a save that is answered with %j is done', async (reply) => {
  openApp('/pages/mines/changeName', { stored, replies: { [update]: reply } })
  await field.fill('柚子妈')
  await tap('完成')
  await read('保存成功')
})

test('a number that was changed is not denied for a lost answer', async () => {
  // The service has changed the number although its answer never came. The page must end in
  // success all the same, without sending the change a second time.
  const replies = { '/personal/updatePhone': takenButLost }
  const { sent } = openApp('/pages/mines/bindTelephone', { stored, replies })
  await typeAt('11位手机号', '13700137000')
  await tap('获取验证码')
  await typeAt('动态验证码', await readCode())
  await tap('提交')
  await read('验证通过')
  await isOn(mine)
  expect(sent('/personal/updatePhone')).toHaveLength(1)
})

test('a new number is checked, proven by its code and saved', async () => {
  const { sent, world } = openApp('/pages/mines/bindTelephone', { stored })
  // This has eleven digits and is still refused, so more than the length is checked.
  await typeAt('11位手机号', '15400000000')
  await tap('提交')
  await read('请输入正确的手机号')
  await expect.element(field.first()).toHaveValue('')
  await typeAt('11位手机号', '13700137000')
  await tap('提交')
  await read('验证码不能为空')

  await tap('获取验证码')
  const code = await readCode()
  expect(sent('/login/getCode')).toEqual([{ ...mother, telephone: '13700137000' }])
  await typeAt('动态验证码', 'wrong')
  await tap('提交')
  await read('验证码错误')
  // One wrong try doesn't use up the code: the same one is accepted now.
  await typeAt('动态验证码', code)
  await tap('提交')
  await read('验证通过')
  await isOn(mine)
  expect(world.users[0]!.phone).toBe('13700137000')
})
