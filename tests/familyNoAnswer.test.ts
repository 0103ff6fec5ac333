import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { errorPage, home, mother, openApp } from './app'
import { read, tap } from './user'

const campus = '/pages/index/page/recipe'

test.for([
  [campus, '/v2/Homes/childrenDetails', '宝宝还未加入任何园区'],
  [campus, '/v2/Homes/getActivityList', '宝宝还未加入任何园区'],
  [home, '/v2/baby/babayTx', '未填写'],
  ['/pages/index/page/recruitStu?storeId=1', '/v2/Healthys/getStoreStudent', '园区介绍'],
  ['/pages/garden/weekPlan?id=1&classId=1', '/v2/Homes/weekNoticeList', '暂无计划'],
] as const)('%s makes no fact of an error page for %s', async ([route, path, falsehood]) => {
  const replies: Record<string, unknown> = { [path]: errorPage() }
  const { sent } = openApp(route, { stored: mother, replies })
  await read('暂时没有加载出来')
  expect(page.getByText(falsehood).elements()).toEqual([])
  delete replies[path]
  await tap('重新加载')
  await expect.poll(() => sent(path)).toHaveLength(2)
})

test('the entries of the personal centre are its second column, whatever the first is', async () => {
  const columns = [null, { subclass: [null, { id: 30, name: '家庭相册', icon: '' }] }]
  openApp('/pages/index/page/mine', {
    stored: mother,
    replies: { '/v2/User/userPersonalCenter': { code: 200, data: { columns } } },
  })
  await read('家庭相册')
})
