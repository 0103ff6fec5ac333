/*
 * Plays the publishing of notes, posts, works and courses in a browser, and checks both what the
 * user reads and what was sent. `openApp` answers `sent`, the requests by path, and `world`, where
 * the published things turn up. `replies` replaces the answer of single paths, and some tests
 * change that object midway to let a later request fail or succeed. Files have to be set with
 * `pickFiles` before the tap that asks for them.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { withQuery } from '@/host/page'
import { home, lateReply, mother, openApp, recordIn, takenButLost } from '../../../tests/app'
import { pickFiles, silence } from '../../../tests/files'
import { doubleTap } from '../../../tests/finger'
import { isOn, open, pick, read, tap, tapAtOnce, typeAt } from '../../../tests/user'

const release = '/release/release/'
const text = '说说此时的心情'
/**
 * `pictures(2)` makes "0.png" and "1.png", each with its own position as content.
 */
const pictures = (count: number) =>
  Array.from({ length: count }, (_, at) => new File([`${at}`], `${at}.png`, { type: 'image/png' }))
const film = () => new File([silence(1)], 'film.mp4', { type: 'video/mp4' })

async function compose(tile: string, files: File[], replies = {}) {
  const app = openApp('/pages/index/page/add', { stored: mother, replies })
  pickFiles(...files)
  await open(tile)
  await typeAt('添加#,发布话题', '学会拍手')
  // Waits for the hint about a new topic: `useTopics` creates a topic only after its search has
  // answered that there is none.
  await read('快创建属于自己的话题吧~')
  await typeAt(text, '啪啪啪')
  return app
}

test('pictures become a note with a new topic and goods, once', async () => {
  const { sent, world } = await compose('相册', pictures(3))
  await open('添加商品')
  await open('尾巴布书')
  await read('已添加')
  await tapAtOnce('发布笔记', 2)
  await read('发布成功等待审核')
  await isOn(home)
  // The form carries the words first and then the files, which `sendImageNote` names by their
  // position.
  expect(Object.keys(sent(release)[0]!).slice(-3)).toEqual(['file0', 'file1', 'file2'])
  // Both taps together may lead to one request only.
  expect(sent(release)).toHaveLength(1)
  expect(world.notes[0]).toMatchObject({
    title: '学会拍手',
    text: '啪啪啪',
    status: 2,
    goodsId: 104,
  })
  expect(world.topics.at(-1)?.label).toBe('学会拍手')
  // The next note starts without the goods.
  expect(localStorage.shop_id).toBeUndefined()
})

test('linked goods can be taken off', async () => {
  // The goods come from the storage here, so the test needs no picking.
  const { sent } = openApp('/pages/detail/publish?type=1', {
    stored: { ...mother, shop_id: 104 },
  })
  await read('已添加')
  await tap('移除商品')
  await typeAt('添加#,发布话题', '拍手')
  await typeAt(text, '啪啪啪')
  await tap('发布笔记')
  await expect.poll(() => sent(release)).toMatchObject([{ shop_id: '' }])
})

test('a reload of the composer keeps the pictures', async () => {
  await compose('相册', pictures(2))
  const { files } = currentPage.value!.query
  // The copies must be there before the addresses are revoked, or there would be nothing left to
  // restore.
  await expect.poll(() => caches.has('picked-files')).toBe(true)
  // A reload ends the life of blob addresses, and revoking them does the same. The app opened next
  // can get the pictures only from the cache.
  files!.split(',').forEach(URL.revokeObjectURL)
  const { sent } = openApp(withQuery('/pages/detail/publish', { type: 1, files }), {
    stored: mother,
  })
  await typeAt('添加#,发布话题', '拍手')
  await read('快创建属于自己的话题吧~')
  await typeAt(text, '啪啪啪')
  await tap('发布笔记')
  await isOn(home)
  expect(sent(release)).toMatchObject([{ file0: expect.anything(), file1: expect.anything() }])
})

test('a note whose pictures are gone is not in doubt', async () => {
  // As in every browser without HTTPS.
  vi.stubGlobal('caches', undefined)
  // Puts `caches` back even when the test fails, so that other tests still have it.
  onTestFinished(() => void vi.unstubAllGlobals())
  openApp('/pages/detail/publish?type=1&files=blob:gone', { stored: mother })
  await read('添加商品')
  await typeAt('添加#,发布话题', '拍手')
  await read('快创建属于自己的话题吧~')
  await typeAt(text, '啪啪啪')
  await tap('发布笔记')
  // The message names the lost file and doesn't speak of an unconfirmed result, as it would after
  // a request without an answer.
  await read('文件已失效，请重新选择')
})

test('a picked topic ends the search', async () => {
  const { sent } = openApp('/pages/detail/publish?type=1', { stored: mother })
  await typeAt('添加#,发布话题', '辅食')
  await open('宝宝辅食日记')
  await tap('发布笔记')
  await read('请填写完整')
  await typeAt('添加#,发布话题', '')
  // Picking changes the title too, but `isChecked` holds back a search for it. Emptying the title
  // lifts that, so exactly two searches are sent: the typed word and the empty one.
  await expect.poll(() => sent('/label/labels').map(({ label }) => label)).toEqual(['辅食', ''])
})

test('a film shows that it is on its way, and a failed upload keeps the words', async () => {
  // Holds back the cloud's answer, so that the test can look at the page while the film is under
  // way.
  const late = lateReply()
  const replies: Record<string, unknown> = { '/ECN': late.reply }
  const { sent, world } = await compose('视频', [film()], replies)
  await tap('发布笔记')
  await expect.element(page.getByText('上传中....').first()).toBeVisible()
  // An answer of null makes the upload fail.
  late.arrive(null)
  await read('上传失败，请重试')
  await expect.element(page.getByPlaceholder(text)).toHaveValue('啪啪啪')
  // `sendVideoNote` stops at a failed upload, before the call that publishes.
  expect(sent(release)).toEqual([])

  // From here the cloud answers as usual, and the same words can be sent again.
  delete replies['/ECN']
  await tapAtOnce('发布笔记')
  await isOn(home)
  // The published film has to be the one stored under the key that went out with the note.
  expect(world.notes[0]!.video).toContain(`/files/${sent(release)[0]!.key}`)
})

test('a refused note is no success', async () => {
  await compose('相册', pictures(1), { [release]: { code: 203, msg: '内容不合规' } })
  await tap('发布笔记')
  await read('内容不合规')
  // After a refusal the author stays in the composer.
  await isOn('/pages/detail/publish')
})

test('a note without an answer is sent again only when its author insists', async () => {
  const { sent } = await compose('相册', pictures(1), { [release]: takenButLost })
  await tap('发布笔记')
  await read('发布结果暂未确认')
  // The first answer was lost, so this tap brings up a question instead of a request. Waiting
  // leaves the count at one, and insisting makes it two.
  await tap('发布笔记')
  await tap('再等等')
  await expect.element(page.getByPlaceholder(text)).toHaveValue('啪啪啪')
  expect(sent(release)).toHaveLength(1)
  await tap('发布笔记')
  await tap('仍要提交')
  await expect.poll(() => sent(release)).toHaveLength(2)
})

test('a post waits for its picture', async () => {
  const upload = lateReply()
  const replies = { '/v2/System/uploadFile': upload.reply }
  const { sent } = openApp('/pages/index/page/addRelease', { stored: mother, replies })
  await typeAt('这个贴子距离火就差这个标题了', '学会拍手')
  pickFiles(...pictures(1))
  await tap('添加图片')
  await tap('图片')
  await expect.element(page.getByLabelText('正在上传')).toBeVisible()
  await tap('发布')
  await read('还在上传，请稍等')
  upload.arrive()
  await expect.element(page.getByAltText('第1张图片')).toBeInTheDocument()
  await tap('发布')
  await read('发布成功')
  // One request in all: the tap during the upload has sent nothing.
  expect(sent('/v2/Comment/addPublish')).toHaveLength(1)
  expect(recordIn(sent('/v2/Comment/addPublish')[0])).toContain('/local/files/')
})

test('a double tap publishes one post', async () => {
  const { sent } = openApp('/pages/index/page/addRelease', { stored: mother })
  await typeAt('这个贴子距离火就差这个标题了', '学会拍手')
  await doubleTap(page.getByRole('button', { name: '发布', exact: true }))
  await isOn('/pages/index/test')
  expect(sent('/v2/Comment/addPublish')).toHaveLength(1)
})

async function addContent(kind: string, files: File[]) {
  pickFiles(...files)
  await tap('添加内容')
  await tap(kind)
}

async function fillIn() {
  await typeAt('填写标题', '手指谣')
  await typeAt('描述内容', '<i>十首</i>')
  pickFiles(...pictures(1))
  await tap('选择封面')
  await expect.element(page.getByAltText('封面')).toBeInTheDocument()
  // A picked cover has a local address before it is stored. Only the end of the loading text tells
  // that its upload is over.
  await expect.element(page.getByText('正在加载中')).not.toBeInTheDocument()
}

test('a work holds the pictures that its preview shows, eight at most', async () => {
  const { sent, world } = openApp('/pages/detail/uploadFile', { stored: mother })
  await addContent('相册', pictures(2))
  await expect.poll(() => sent('/v2/System/uploadFile')).toHaveLength(2)
  await tap('课程发布')
  await tap('作品发布')
  // Nine are more than the list can hold: `changeCamara` tells so and cuts the pick to the room
  // that is left, so that eight addresses are sent.
  await addContent('相册', pictures(9))
  await read('最多添加8张图片了')
  await fillIn()
  await tap('发布')
  await read('发布成功')
  expect(sent('/v2/Media/releaseMedia')[0]!.video_image_address!.split(',')).toHaveLength(8)
  expect(world.notes[0]).toMatchObject({ title: '手指谣', author: '1001' })
})

test('a work keeps the kind of its film, and its cover through a failed change', async () => {
  const replies: Record<string, unknown> = {}
  const { sent } = openApp('/pages/detail/uploadFile', { stored: mother, replies })
  await addContent('视频', [film()])
  await expect.poll(() => sent('/ECN')).toHaveLength(1)
  await tap('课程发布')
  await addContent('音频', [silence(1)])
  await expect.poll(() => document.querySelector('audio[src]')).not.toBeNull()
  // Back in this mode the film counts again, although a sound was picked in between: `clear` drops
  // the sound and keeps an uploaded film.
  await tap('作品发布')
  await fillIn()
  // Set only now, because the first cover has to be stored. When the second one fails, `replace`
  // puts the former back, since that has its `url`, and the work can still be published.
  replies['/v2/System/uploadFile'] = null
  pickFiles(...pictures(1))
  await tap('选择封面')
  await read('上传失败，请重试')
  await tap('发布')
  await read('发布成功')
  expect(sent('/v2/Media/releaseMedia')).toMatchObject([{ course_type: 'video' }])
})

// Each row holds the kind to tap, a maker of the file, and whether the course must end up as a
// film.
test.for([
  ['音频', () => silence(1), false],
  ['视频', film, true],
] as const)('a course of %s needs a price, and goes on sale', async ([kind, file, isVideo]) => {
  const { world } = openApp('/pages/detail/uploadFile', { stored: mother })
  await tap('课程发布')
  await addContent(kind, [file()])
  await fillIn()
  // Price and category are still missing, so this tap must be turned down.
  await tap('发布')
  await read('内容不完整')
  await typeAt('课程售价', '9.9')
  await open('选择分类')
  await pick('早教游戏')
  await tap('发布')
  await read('发布成功')
  // The one typed price shows up in both places.
  expect(world.library.courses[0]).toMatchObject({
    column: 51,
    prices: [9.9, 9.9],
    upload: { isVideo },
  })
})
