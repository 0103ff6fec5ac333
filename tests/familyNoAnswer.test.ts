/*
 * Checks that a page makes no false claim when the service fails, and that it finds words of its
 * own when a refusal brings none. The failures are laid down by path before the page opens, and
 * taking one out of the same `replies` object lets the next request through. The last two tests
 * look at a deletion that is still pending and at a personal centre with gaps in its data.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { errorPage, home, lateReply, mother, openApp } from './app'
import { open, read, tap } from './user'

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
  // This looks once and does not wait, so the failure notice has to be read first; before that,
  // the page might simply not have drawn the false text yet.
  expect(page.getByText(falsehood).elements()).toEqual([])
  delete replies[path]
  await tap('重新加载')
  // One request met the error page, the other was made by the tap.
  await expect.poll(() => sent(path)).toHaveLength(2)
})

test.for([
  ['/pages/mines/docList', '/v2/Vip/setVipDoctor', ['更换医师']],
  ['/pages/mines/healthRecords', '/personal/delHealth', ['删除', '确定']],
  ['/pages/news/addbankcard', '/v2/Commission/delUserCard', ['删除']],
  ['/pages/detail/sirenyisheng', '/v2/Doctor/advisoryDoctor', ['苏禾']],
  ['/pages/mines/acceptInvitation', '/v2/Vip/sureBindSuccess', ['接受邀请']],
  ['/pages/register/bao', '/v2/vip/addUserRole', ['确认']],
  ['/pages/album/editalbum?id=1&name=百天', '/v2/Photo/editPhotoType', ['保存']],
  ['/pages/index/page/babyfood?coursId=3&course_type=article', '/v2/Finding/collection', ['收藏']],
  ['/pages/detail/shopDetail?shop_id=101', '/v2/Orders/addShopsToOrder', ['立即购买', '确定']],
] as const)('%s has a word for a refusal that brings none', async ([route, path, buttons]) => {
  // The buttons are opened in order, since a later one, such as 确定 after 删除, appears through the
  // one before. The last of them sends the request that is refused.
  openApp(route, { stored: mother, replies: { [path]: { code: 500 } } })
  for (const button of buttons) await open(button)
  await read('操作没有成功')
})

test('no tap gets through while a baby is being deleted', async () => {
  // Just the `reply` is taken and nothing lets it arrive, so the deletion stays pending to the end
  // of the test.
  const replies = { '/index.php/v2/Baby/delBaby': lateReply().reply }
  openApp('/pages/babyinfo/myBaby', { stored: mother, replies })
  await open('删除')
  await tap('确定')
  await read('正在删除中')
  const add = page.getByRole('button', { name: '添加' }).element()
  const { x, y, width, height } = add.getBoundingClientRect()
  // `elementFromPoint` gives the topmost element at the button's centre. If that is neither the
  // button nor something inside it, a cover lies above and would receive the tap.
  expect(add.contains(document.elementFromPoint(x + width / 2, y + height / 2))).toBe(false)
})

test('the entries of the personal centre are its second column, whatever the first is', async () => {
  // Both the first column and the first entry of the second are null, and neither may keep the
  // valid entry from showing.
  const columns = [null, { subclass: [null, { id: 30, name: '家庭相册', icon: '' }] }]
  openApp('/pages/index/page/mine', {
    stored: mother,
    replies: { '/v2/User/userPersonalCenter': { code: 200, data: { columns } } },
  })
  await read('家庭相册')
})
