/*
 * Opens pages whose service call is lost or refused and checks what the user is told. A `replies`
 * table maps a service path to a fixed answer, to null for a lost one, or to a function that gives
 * an answer per call. Loading pages must offer another try, forms must keep their text, and a
 * truly empty list must not pass for a failure.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { errorPage, mother, openApp } from './app'
import { miss, read, tap, type, typeAt } from './user'

const notLoaded = '暂时没有加载出来'
const noAnswer = '网络不太顺畅'

/**
 * Each row pairs a page with the call whose answer is withheld from it.
 */
const pages = [
  ['detail/mingyizaixian', '/healthy/department/'],
  ['garden/gardenActive', '/v2/Homes/getActivityList'],
  ['garden/gardenList', '/v2/Homes/getEnvironmentList'],
  ['garden/notificationList', '/v2/Homes/getNoticeList'],
  ['album/allalbums', '/v2/Photo/allPhotoList'],
  ['index/page/gardenEnv', '/v2/Garden/oneGardenEnvironmentList'],
  ['index/page/gardenDetail', '/v2/Garden/gardenDetail'],
  ['index/page/doctorTalk', '/healthy/interrogation'],
  ['information/doctorMessage', '/healthy/message'],
  ['information/doctorMy', '/healthy/consultation'],
  ['mines/docList', '/v2/Doctor/doctorList'],
  ['mines/healthPlane', '/v2/Baby/healthPlanList'],
  ['mines/healthplan/healthplan', '/v2/Baby/healthPlanDetail'],
  ['mines/myconsultation', '/v2/User/myAdvisory'],
  ['news/addinvNum', '/v2/Commission/checkUserInvitList'],
] as const

test.for(pages)('%s says that its answer is lost or refused', async ([route, path]) => {
  // The lists of the campus and the albums say "none" by refusing.
  const answers = [null, /^(garden|album)\//.test(route) ? errorPage() : { code: 400, msg: '' }]
  // Called once per request: the first load gets null, the reload gets the refusal. A third
  // request would get undefined, but the count below allows for two.
  const replies = { [path]: () => answers.shift() }
  const { sent } = openApp(`/pages/${route}`, { stored: mother, replies })
  await read(notLoaded)
  await tap('重新加载')
  // The message of the first failure is the same as that of the second, so the test waits for the
  // second request before it reads again.
  await expect.poll(() => sent(path)).toHaveLength(2)
  await read(notLoaded)
})

// The counterpart of the test above: code 200 with no rows has words of its own.
test('an empty list is no failure', async () => {
  const replies = { '/v2/Commission/checkUserInvitList': { code: 200, data: [] } }
  openApp('/pages/news/addinvNum', { stored: mother, replies })
  await read('还没有邀请到好友')
  await miss(notLoaded)
})

test.for(['chatMydoctor', 'chatroom', 'onmore'])('%s says that it has no address', async (name) => {
  // Opened without any query, so the page has nothing to tell it what to show.
  openApp(`/pages/information/${name}`, { stored: mother })
  await read('这个页面暂时打不开')
})

test.for([
  ['album/setalbum', '/v2/Photo/addPhotoType', '相册名', '确定'],
  ['mines/Suggestions', '/v2/User/feedback', '反馈的信息', '确认提交'],
  ['garden/joinGarden', '/v2/Homes/setStoreStudent', '请输入手机号', '确认'],
  ['register/register', '/login/appLogin', '请输入手机号', '登录'],
  ['register/quickLogin', '/login/getCode', '请输入手机号', '获取验证码'],
] as const)('%s tells of a lost tap and keeps the text', async ([route, path, field, button]) => {
  openApp(`/pages/${route}`, { stored: mother, replies: { [path]: null } })
  // One value serves all the fields, even an album's name, as the test asks just whether it is
  // still there after the failure.
  await typeAt(field, '13800138000')
  await tap(button)
  await read(noAnswer)
  await expect.element(page.getByPlaceholder(field)).toHaveValue('13800138000')
})

test('a lost withdrawal is told', async () => {
  openApp('/pages/mines/mybalance', {
    stored: mother,
    replies: { '/v2/User/withdrawBalance': null },
  })
  await read('****')
  await type('提现金额', '10')
  await tap('提现')
  await tap('确定')
  await read('结果')
})

test('the presale offers no plan without its days, and tells of a lost order', async () => {
  // The first plan has an amount but no `day`. Put into the pattern of the second, "9.9/30/天", it
  // would read "5/undefined/天".
  const plans = { code: 200, data: [{ amount: 5 }, { amount: 9.9, day: 30 }] }
  const replies = { '/healthy/buyDay': plans, '/healthy/buyDoctor': null }
  openApp('/pages/detail/AdvanceDoctor', { stored: mother, replies })
  await read('9.9/30/天')
  // Comes after the good plan has been read, because on a page still without its plans "undefined"
  // would be absent anyway.
  await miss('undefined')
  await tap('立即购买>')
  await read(noAnswer)
})
