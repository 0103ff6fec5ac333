/*
 * Drives the personal tab through the whole app in a browser, starting from a chosen storage and
 * canned answers by path. The answers are looked up when a request is made, so a test can change
 * the shared `replies` object while the app runs and then trigger a new request. A path without an
 * entry gets a default answer.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { storage } from '@/host/storage'
import { lateReply, mother, openApp } from '../../../../tests/app'
import { goBack, isOn, miss, read, tap } from '../../../../tests/user'

const route = '/pages/index/page/mine'
const centre = '/v2/User/userPersonalCenter'

test('shows the user and the baby, and keeps the record', async () => {
  openApp(route, { stored: mother })
  await read('小柚妈妈')
  await read('小柚子')
  expect(storage.get('userInfo')).toMatchObject({ nickname: '小柚妈妈', is_partner: 0 })
})

test.for([
  ['健康档案', '/pages/mines/healthDangan'],
  ['意见反馈', '/pages/mines/Suggestions'],
  ['我的消息', '/pages/mines/mymessage'],
  ['宝宝信息', '/pages/babyinfo/myBaby'],
  ['我的收藏', '/subpages0/myCollect/myCollect'],
  ['收货地址', '/subpages/addressManage/addressManage'],
  ['商城中心', '/pagesA/wode/wodeMall'],
  ['课程中心', '/pagesA/wode/wode'],
  ['家庭相册', '/pages/album/allalbums'],
  ['头像', '/pages/mines/sheZhi'],
] as const)('%s opens %s', async ([entry, target]) => {
  openApp(route, { stored: mother })
  await tap(entry)
  await isOn(target)
})

test('a visitor is led to the two ways of signing in', async () => {
  const { sent } = openApp(route)
  await tap('家庭相册')
  await isOn('/pages/register/register')
  goBack()
  await tap('设置')
  await isOn('/pages/register/quickLogin')
  expect(sent(centre)[0]).toEqual({ uid: '', token: '' })
})

test('a sign-in that succeeds after its page was left shows on the tab', async () => {
  const { reply, arrive } = lateReply()
  // Handed over empty and filled later: the baby's answer has to be held back before `signIn`, or
  // it could arrive at once and the late case would not be tested.
  const replies: Record<string, unknown> = {}
  openApp(route, { replies })
  await read('家庭相册')
  replies['/Release/vaccineDetail'] = reply
  signIn(mother)
  await read('小柚妈妈')
  // While the baby's answer is pending, the placeholder must not claim that there is none.
  await expect.element(page.getByText('暂无').first()).not.toBeVisible()
  arrive()
  await read('小柚子')
})

test.for([null, { code: 200, msg: '获取成功', data: {} }])(
  'a tab whose entries never came can ask again: %j',
  async (reply) => {
    const replies: Record<string, unknown> = { [centre]: reply }
    openApp(route, { stored: mother, replies })
    await read('暂时没有加载出来')
    // With the entry gone, the retry gets the default answer and can succeed.
    delete replies[centre]
    await tap('重新加载')
    await read('家庭相册')
  },
)

test('an answer with one column changes nothing, one without a baby shows none', async () => {
  const replies: Record<string, unknown> = {}
  openApp(route, { stored: mother, replies })
  await read('小柚子')
  await tap('意见反馈')
  replies[centre] = { code: 200, data: { nickname: '别人', columns: [{ subclass: [] }] } }
  replies['/Release/vaccineDetail'] = { code: 203 }
  goBack()
  // Both placeholders prove that the return has refreshed the baby's part. Without this wait, the
  // checks below could pass on the old screen.
  await expect.poll(() => page.getByText('暂无').elements()).toHaveLength(2)
  await read('小柚妈妈')
  await read('家庭相册')
  await miss('别人')
  expect(storage.get('userInfo')).toMatchObject({ nickname: '小柚妈妈' })
})
