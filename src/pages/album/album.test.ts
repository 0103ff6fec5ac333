/*
 * Walks through the family album as a parent would: the timeline, the list of albums, a single
 * album and the upload form. Each test opens the app on a route, with replies that replace the
 * test service's answers for chosen paths, then acts by visible text and checks the page, the
 * requests sent or the service's records. Where timing matters, lateReply holds an answer back
 * until the test releases it. Several tests change their replies object after opening the app, so
 * that a later request meets a different answer.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { feedback } from '@/host/feedback'
import { stack } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { expecting, lateReply, mother, openApp, recordIn } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { goBack, isOn, miss, open, read, tap, tapAtOnce, type } from '../../../tests/user'

const photo = (action: string) => `/v2/Photo/${action}`
const uploadPath = '/v2/System/uploadFile'
const nameField = '请填写12个字符以内的相册名'

const button = (name: string) => page.getByRole('button', { name }).first()
const title = (name: string) => expect.element(page.getByRole('heading', { name })).toBeVisible()
const photos = (...ids: number[]) => ids.map((id) => ({ id, img: `${id}.png` }))
const stored = (url: string) => ({ code: 200, data: [{ url }] })

/**
 * The button stays pressed for 700 ms, long enough to count as a long press.
 */
const hold = (name: string) => button(name).click({ delay: 700 })

/** Leaves out the second between a toast and the next page. */
function hurry() {
  // The real timer is kept before the spy takes its place; otherwise quick would end up calling
  // itself without end.
  const wait = window.setTimeout.bind(window)
  // Only a wait of exactly 1000 ms is dropped. Other delays keep their length, so timers with
  // another purpose still behave as usual.
  const quick = (step: () => void, time?: number) => wait(step, time === 1000 ? 0 : time)
  vi.spyOn(window, 'setTimeout').mockImplementation(quick as typeof setTimeout)
}

/** Chooses so many pictures on the phone. */
async function addPictures(count: number) {
  pickFiles(...Array.from({ length: count }, (_, n) => new File([`${n}`], `${n}.png`)))
  await tap('添加照片')
}

/**
 * Each stored picture in the form has its own delete button, so counting these tells how many
 * uploads have arrived.
 */
const gridHolds = (count: number) =>
  expect.poll(() => page.getByRole('button', { name: '删除照片' }).elements()).toHaveLength(count)

async function upload(count: number) {
  await tap('添加照片')
  await type('说点什么吧...', '笑了 100% & more')
  await addPictures(count)
  await gridHolds(count)
  await tap('上传')
}

test('a parent uploads from the timeline, and the timeline takes the place of the form', async () => {
  const { sent } = openApp('/pages/index/page/mine', { stored: expecting })
  await open('家庭相册')
  await read('这里还没有照片')
  await upload(2)
  await read('全部相册')
  expect(stack.at(-1)!.route).toBe('/pages/album/allalbums')
  expect(stack).toHaveLength(3)
  expect(sent(uploadPath)[0]).toEqual({ user: 'test', file: expect.any(File) })
  // The percent sign, the ampersand and the spaces must reach the record unharmed. A photo sent
  // from the timeline belongs to no album, so its type is empty. The stored addresses differ from
  // run to run and are matched only by shape.
  expect(recordIn(sent(photo('addPhoto'))[0])).toMatch(
    /^{"uid":"1002","name":"笑了 100% & more","type_name":"全部相册","type":"","img":\["\S+","\S+"]}$/,
  )
  // One step back must lead past the finished form to the tab page where the parent began.
  await tap('返回')
  await isOn('/pages/index/page/mine')
})

test('an album is created, filled, thinned out, renamed and deleted', async () => {
  const { world } = openApp('/pages/album/myalbum', { stored: expecting })
  hurry()
  const own = () => world.photos.filter(({ owner }) => owner === expecting.uid)
  await tap('创建相册')
  await tap('确定')
  await read('请输入相册名称')
  await type(nameField, '百天&满月#1')
  // Two taps at once must create one album. A second one would outlive the deletion below and show
  // up in the last expectation.
  await tapAtOnce('确定', 2)
  await tap('百天&满月#1')
  await title('百天&满月#1')
  await tap('批量管理')
  await read('还没照片哦')

  await upload(3)
  await expect.element(button('照片3')).toBeVisible()
  await tap('批量管理')
  await tap('选择')
  await page.getByRole('checkbox', { name: '照片2' }).click()
  await tap('删除已选定照片')
  await tap('确定')
  await expect.element(button('照片3')).not.toBeInTheDocument()
  // Three were uploaded and one was ticked. The count is taken from the service's records, since a
  // photo could vanish from the page without being deleted.
  expect(own()).toHaveLength(2)

  await tap('编辑相册')
  await type(nameField, '百天')
  await tap('保存')
  // The old name also begins with 百天, so without an exact match the heading would pass before the
  // rename.
  await expect.element(page.getByRole('heading', { name: '百天', exact: true })).toBeVisible()
  await tap('编辑相册')
  await tap('删除相册')
  await tap('确定')
  await title('我的相册')
  // Deleting the album has to take its two remaining photos along.
  expect(own()).toEqual([])
  expect(world.albums.filter(({ owner }) => owner === expecting.uid)).toEqual([])
})

test('a long press asks to delete a photo and is no tap', async () => {
  // One day with the ids 4 to 8, so 照片2 is the photo with id 5.
  const days = [{ date: '昨天', members: [{ name: '公园', members: photos(4, 5, 6, 7, 8) }] }]
  const replies = {
    [photo('allPhotoList')]: { code: 200, data: days },
    [photo('delPhoto')]: { code: 203, msg: '不能删除' },
  }
  const { sent } = openApp('/pages/album/allalbums', { stored: mother, replies })
  await hold('照片1')
  expect(page.getByRole('listitem').elements()).toHaveLength(6)
  await tap('取消')
  // The first dialog must be gone before the next press, or the count of one overlay below would
  // include it.
  await expect.poll(() => overlays.length).toBe(0)
  await hold('照片2')
  await read('是否要删除此照片吗')
  // Letting go after a long press must not also open the photo viewer, which would be a second
  // overlay.
  expect(overlays).toHaveLength(1)
  await tap('确定')
  await read('不能删除')
  expect(sent(photo('delPhoto'))).toEqual([{ ...mother, id: '5' }])
  await tap('照片2')
  // The deletion was refused, so an ordinary tap still finds five photos. The start is counted
  // from 0, hence 1 for the second photo.
  expect(overlays[0]!.props).toMatchObject({ start: 1, addresses: { length: 5 } })
})

test('a long press deletes an album, and the arrow opens a new timeline', async () => {
  openApp('/pages/album/myalbum', { stored: mother })
  await hold('周末去哪儿')
  await read('是否要删除此相册')
  await tap('确定')
  await miss('周末去哪儿')
  await tap('返回')
  // The album list was opened directly, with no timeline to return to, so the arrow puts one on
  // top of the list.
  expect(stack.map(({ route }) => route)).toEqual([
    '/pages/album/myalbum',
    '/pages/album/allalbums',
  ])
})

test('photos of several days go in one request, without those of a cancelled day', async () => {
  // The first photos of the three days have the ids 10, 20 and 30; the second ones have 1, 2 and
  // 3.
  const data = [1, 2, 3].map((day) => ({ date: `${day}日`, members: photos(day * 10, day) }))
  const replies = {
    [photo('photoList')]: { code: 200, data },
    [photo('delPhoto')]: { code: 203, msg: '不能删除' },
  }
  const { sent } = openApp('/pages/album/allalbumDel?id=1', { stored: mother, replies })
  const day = (name: string) => page.getByRole('region', { name })
  await title('1日')
  await tap('批量管理')
  // The days are ticked from last to first on purpose: the ids must still go out in the order of
  // the list, as 10,30.
  for (const date of ['3日', '2日', '1日']) {
    await day(date).getByRole('button', { name: '选择' }).click()
    await day(date).getByRole('checkbox').first().click()
  }
  // Closing a day throws its set of ticks away, so id 20 drops out of the request.
  await day('2日').getByRole('button', { name: '取消选择' }).click()
  await day('2日').getByRole('button', { name: '照片1' }).click()
  // While photos are being managed, a tap on one must not open the viewer, even in a day that is
  // closed for choosing.
  expect(overlays).toEqual([])

  await tap('删除已选定照片')
  // Cancelling the dialog keeps the ticks, since the second attempt sends them without choosing
  // again.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await read('已取消')
  await tap('删除已选定照片')
  await tap('确定')
  await read('不能删除')
  expect(sent(photo('delPhoto'))).toEqual([{ ...mother, id: '10,30' }])
  // A refused deletion leaves the choice as it was, ready for another try.
  await expect.element(day('1日').getByRole('checkbox').first()).toBeChecked()

  // This step back ends the choosing and stays on the album: the manage button returns and the
  // checkboxes go.
  goBack()
  await read('批量管理')
  expect(page.getByRole('checkbox').elements()).toEqual([])
})

test('a refused album closes its indicator', async () => {
  const late = lateReply()
  openApp('/pages/album/allalbumDel?id=1', { replies: { [photo('photoList')]: late.reply } })
  await expect.poll(() => feedback.loading?.text).toBe('加载中...')
  late.arrive({ code: 403 })
  await expect.poll(() => feedback.loading).toBeUndefined()
})

test('a refusal is not taken for a timeline without photos', async () => {
  const replies = { [photo('allPhotoList')]: { code: 200, data: [] } as unknown }
  openApp('/pages/album/allalbums', { stored: mother, replies })
  await read('这里还没有照片')
  await tap('进入相册')
  // The first answer was an empty list and this one is a refusal. Going back makes the timeline
  // ask again, and it must not show the refusal as having no photos.
  replies[photo('allPhotoList')] = { code: 403, msg: '请先登录' }
  goBack()
  await miss('这里还没有照片')
})

test('photos whose sending is lost say so, and can be sent again', async () => {
  const replies: Record<string, unknown> = { [photo('addPhoto')]: null }
  openApp('/pages/album/allalbums', { stored: mother, replies })
  await upload(1)
  await read('网络不太顺畅，请稍后再试')
  // With the entry gone the test service answers by itself. The second tap on upload needs no new
  // text or picture, so the form must have kept both.
  delete replies[photo('addPhoto')]
  await tap('上传')
  await read('上传成功')
})

test('six photos on a slow line all arrive, or say that they did not', async () => {
  const line: ReturnType<typeof lateReply>[] = []
  // push returns the new length, so the index is that of the reply just added. Each upload thus
  // gets a reply of its own, which can be released in any order.
  const replies = { [uploadPath]: () => line[line.push(lateReply()) - 1]!.reply() }
  const { sent } = openApp('/pages/album/addalbum?id=2&type_name=周末', { stored: mother, replies })
  await tap('上传')
  await read('请添加文字描述')
  await type('说点什么吧...', '公园')
  await tap('上传')
  await read('请上传照片')
  await addPictures(6)
  await expect.poll(() => line).toHaveLength(6)

  // The replies come in the order 5, 0, 3, 1, and done counts them from 0, so the grid must hold
  // one more after each turn.
  for (const [done, turn] of [5, 0, 3, 1].entries()) {
    line[turn]!.arrive(stored(`${turn}.png`))
    await gridHolds(done + 1)
  }
  await tap('上传')
  await read('照片还在上传中，请稍候')
  // Two ways of failing: no answer at all, and a success that carries no address. Both must end
  // among the failed pictures, which makes the 2 in the message.
  line[2]!.arrive(null)
  line[4]!.arrive({ code: 200, data: [] })
  await read('2张照片没有传上去')
  await tap('重试')
  // The retry sends just the two failed pictures, as uploads seven and eight; the four that
  // arrived are not sent again.
  await expect.poll(() => line).toHaveLength(8)
  line.slice(6).forEach(({ arrive }) => arrive(stored('again.png')))
  await gridHolds(6)
  await tap('上传')
  await read('上传成功')
  // The record lists addresses in the order of arrival, not of choosing, with the two retried ones
  // last.
  expect(sent(photo('addPhoto')).map((fields) => JSON.parse(recordIn(fields)))).toMatchObject([
    { type: '2', img: ['5.png', '0.png', '3.png', '1.png', 'again.png', 'again.png'] },
  ])
})

test('of nine chosen photos six are taken, with a word', async () => {
  openApp('/pages/album/addalbum', { stored: mother })
  // There is room for nine, but one choice takes at most six: min(6, 9) = 6.
  await addPictures(9)
  await read('一次最多选择6张')
  await gridHolds(6)
})

test('a new name reaches the album when its answer comes after going back', async () => {
  const late = lateReply()
  openApp('/pages/album/allalbumDel?id=1&type_name=旧名', {
    stored: mother,
    replies: { [photo('editPhotoType')]: late.reply },
  })
  await tap('编辑相册')
  await type(nameField, '新名')
  await tap('保存')
  goBack()
  // The old title shows that the page was left before the answer came. The change to the new one
  // can only be due to that answer.
  await title('旧名')
  late.arrive()
  await title('新名')
})

test('albums that never came can be asked for again', async () => {
  const replies: Record<string, unknown> = { [photo('photoTypeList')]: null }
  openApp('/pages/album/myalbum', { stored: mother, replies })
  await read('暂时没有加载出来')
  delete replies[photo('photoTypeList')]
  await tap('重新加载')
  await read('周末去哪儿')
})

test('nine pictures are the most, with those still on their way', async () => {
  const late = lateReply()
  const { sent } = openApp('/pages/album/addalbum', { replies: { [uploadPath]: late.reply } })
  // Nothing has arrived yet, so the uploads under way fill the room: the first choice takes min(6,
  // 9) = 6 of the eight, the second min(6, 3) = 3.
  for (const total of [6, 9]) {
    await addPictures(8)
    await expect.poll(() => sent(uploadPath)).toHaveLength(total)
  }
  await addPictures(1)
  await read('最多只能上传9张哦')
  // One reply serves the nine waiting uploads, so a single release fills the grid.
  late.arrive(stored('a.png'))
  await gridHolds(9)
  await tap('删除照片1')
  // Deleting one leaves eight and room for one. Of these two pictures one is sent, which makes ten
  // uploads in total.
  await addPictures(2)
  await gridHolds(9)
  expect(sent(uploadPath)).toHaveLength(10)
})
