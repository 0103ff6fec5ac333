import { expect, test } from 'vitest'
import { lateReply, mother, openApp } from '../../../tests/app'
import { miss, open, read } from '../../../tests/user'

const route = '/pages/mines/healthPlane'
const detail = '/v2/Baby/healthPlanDetail'
const notice = '目前没有健康计划哦'

test('a card opens its plan', async () => {
  const { sent } = openApp(route, { stored: mother })
  await open('宝宝安稳睡眠计划')
  await read('先记录三天')
  expect(sent(detail)).toEqual([{ ...mother, id: '2' }])
})

test.for([undefined, { code: 403 }])('the notice shows until the answer %o', async (body) => {
  const { reply, arrive } = lateReply()
  openApp(route, { stored: mother, replies: { '/v2/Baby/healthPlanList': reply } })
  await read(notice)
  arrive(body)
  await miss(notice)
})

test('a plan is shown without its scripts', async () => {
  const data = { title: '计划', content: '<p onclick="alert(1)">多晒太阳</p>' }
  const { sent } = openApp('/pages/mines/healthplan/healthplan', {
    stored: mother,
    replies: { [detail]: { data } },
  })
  await read('多晒太阳')
  expect(document.querySelector('[onclick]')).toBeNull()
  expect(sent(detail)).toEqual([mother])
})
