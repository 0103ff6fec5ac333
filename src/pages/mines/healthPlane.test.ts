/*
 * Checks the list of health plans and the page of a single plan, including what they say when
 * there is nothing to show.
 */
import { expect, test } from 'vitest'
import { mother, openApp } from '../../../tests/app'
import { open, read } from '../../../tests/user'

const route = '/pages/mines/healthPlane'
const detail = '/v2/Baby/healthPlanDetail'
const notice = '目前没有健康计划哦'

test('a card opens its plan', async () => {
  const { sent } = openApp(route, { stored: mother })
  await open('宝宝安稳睡眠计划')
  await read('先记录三天')
  expect(sent(detail)).toEqual([{ ...mother, id: '2' }])
})

// A list that holds nothing but null counts as empty, a refusal shows the service's own words, and
// a lost answer offers another try.
test.for([
  [{ code: 200, data: [null] }, notice],
  [{ code: 403, msg: '请先登录' }, '请先登录'],
  [null, '重新加载'],
] as const)('the answer %o reads as %s', async ([reply, words]) => {
  openApp(route, { stored: mother, replies: { '/v2/Baby/healthPlanList': reply } })
  await read(words)
})

test('a plan is shown without its scripts', async () => {
  const data = { title: '计划', content: '<p onclick="alert(1)">多晒太阳</p>' }
  const { sent } = openApp('/pages/mines/healthplan/healthplan', {
    stored: mother,
    replies: { [detail]: { code: 200, data } },
  })
  await read('多晒太阳')
  // The content is put in as markup, so the text must appear while its onclick is gone.
  expect(document.querySelector('[onclick]')).toBeNull()
  // Opened without an id, the page asks with the sign-in alone.
  expect(sent(detail)).toEqual([mother])
})
