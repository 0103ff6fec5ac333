/*
 * Tests the doctor's chat from the page down to the frames on a fake socket. What the user sends
 * passes through `clickRequest` to the socket, and what the socket hears passes through `receive`
 * into the list, which is also stored as `record`. A test opens the connection itself, so it can
 * act before, during and after it. Opened with `world`, the socket gets its talk from the app's
 * fake server; otherwise the test speaks through `hear`.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { publishChatEvent } from '@/components/chat/chatEventBus'
import { feedback, hideToast } from '@/host/feedback'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { home, mother, openApp } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { fakeSockets } from '../../../tests/socket'
import { goBack, isOn, isReady, miss, read, tap, tapAtOnce, type } from '../../../tests/user'

const route = '/pages/information/chat'
const log = page.getByRole('log')
const field = page.getByRole('textbox', { name: '说点什么吧' })
const entry = (content: unknown, more = {}) => ({
  type: 'text',
  content,
  speaker: 0,
  userInfo: {},
  ...more,
})

async function openChat(replies = {}) {
  // Must come before `openApp`, because the chat connects as soon as its page is set up.
  const sockets = fakeSockets()
  const stored = { ...mother, threeUserId: 'chat-1001', threedorId: 'doctor-1' }
  const { world, sent } = openApp(route, { stored, replies })
  await isReady()
  const socket = sockets[0]!
  // Undoes `chatFrame`, which writes JSON and then applies `encodeURI`. Each call reads the list
  // anew, so it can be polled.
  const frames = () => socket.sent.map((text) => JSON.parse(decodeURI(text)))
  return { world, sent, sockets, socket, frames }
}

async function say(text: string) {
  await type('说点什么吧', text)
  await tap('发送')
}

async function sendFile(type: string) {
  pickFiles(new File(['…'], 'baby', { type }))
  await tap('更多功能')
  await tap('图片')
}

test('a parent joins, writes, sends a picture, and finds it all at the next visit', async () => {
  const { world, socket, sockets } = await openChat()
  socket.open(world)
  await read('小柚子这两天不太爱吃辅食')
  await say('吃了 50% #1')
  await read('吃了 50% #1')
  await read('最近几天每顿大概吃多少？')
  await expect.element(field).toHaveValue('')
  const ids = '"toPeopleId":"doctor-1","command":"OneToOne"'
  // Compared as encoded text, so the order of the keys counts as well. `encodeURI` turns % into
  // %25 but leaves # alone, which is why the message contains both.
  expect(socket.sent).toEqual(
    [
      `{"type":1,${ids},"content":"","userCode":"chat-1001","status":"","is_read":1,"cover_img":""}`,
      `{"type":"text",${ids},"content":"吃了 50% #1","userCode":"chat-1001","status":1,"is_read":0,"cover_img":""}`,
    ].map(encodeURI),
  )

  await sendFile('image/png')
  await expect.element(page.getByRole('button', { name: '查看图片' })).toBeVisible()
  // A frame that left removes `imgList`, so the same picture is not sent twice.
  expect(storage.get('imgList')).toBe('')

  // With a panel open, going back would only close the panel and stay on the page.
  await tap('收起')
  goBack()
  await isOn(home)
  expect(socket.readyState).toBe(3)
  navigate(route)
  await expect.poll(() => sockets).toHaveLength(2)
  // The second socket has not been opened, so this text can only come from the stored `record`.
  await expect.element(log.last()).toHaveTextContent('吃了 50% #1')
})

test('who is signed out reads no talk and joins none', async () => {
  const sockets = fakeSockets()
  openApp(route, { stored: { record: [entry('宝宝发烧了')], threeUserId: 'chat-1001' } })
  await read('去登录')
  await miss('宝宝发烧了')
  await expect.element(field).not.toBeInTheDocument()
  expect(sockets).toEqual([])
})

// In the first case 甲 is taken for the greeting and 乙 is added. In the second the empty text uses
// up the greeting, 甲 is added, and the history then replaces the list with 乙. In the third,
// JavaScript itself puts the keys 2 and 10 before 'a', whatever their order in the text. In the
// fourth, '{' does not parse, and 'null' and null content are dropped before they touch the list.
test.for([
  ['the first text is dropped', [entry('甲'), entry('乙')], '乙'],
  ['a history replaces all', [entry(''), entry('甲'), { content: [entry('乙')] }], '乙'],
  [
    'whole-number keys come first',
    [
      `{"content":{"10":${JSON.stringify(entry('乙'))},"a":${JSON.stringify(entry('丙'))},"2":${JSON.stringify(entry('甲'))}}}`,
    ],
    '甲乙丙',
  ],
  ['what is unreadable is ignored', [{ content: [entry('甲')] }, '{', 'null', entry(null)], '甲'],
  [
    'only the first entry has a time line',
    [{ content: [entry('甲', { up_time: '昨天' }), entry('乙', { up_time: '今天' })] }],
    '昨天甲乙',
  ],
  [
    'hidden entries and those of nobody are not drawn',
    [{ content: [entry('甲', { type: '1', up_time: '昨天' }), { content: '乙' }, entry('丙')] }],
    '丙',
  ],
] as const)('%s', async ([, frames, shown]) => {
  const { socket } = await openChat()
  socket.open()
  frames.forEach((frame) => socket.hear(frame))
  await expect.poll(() => log.element().textContent).toBe(shown)
})

test('the newest entry comes into sight', async () => {
  const { socket } = await openChat()
  socket.open()
  socket.hear({ content: Array.from({ length: 40 }, (_, turn) => entry(`第${turn}句`)) })
  await read('第0句')
  page.getByText('第0句').element().scrollIntoView()
  // A history does not count as the greeting, so this first text is swallowed and only the next
  // one is added.
  socket.hear(entry('你好'))
  socket.hear(entry('最新'))
  await expect.element(page.getByText('最新')).toBeInViewport()
})

test('nothing leaves before the connection opens, without a text, or after the page', async () => {
  const { socket, frames } = await openChat()
  await say('太早了')
  await read('网络不太顺畅')
  await expect.element(field).toHaveValue('太早了')
  socket.open()
  await field.fill('')
  await tap('发送')
  goBack()
  await expect.element(log).not.toBeInTheDocument()
  // Clears the message left by the early attempt; otherwise the check for no toast could not tell
  // whether the late event caused one.
  hideToast()
  publishChatEvent('clickRequest', '太晚了')
  expect(feedback.toast).toBeUndefined()
  expect(frames()).toMatchObject([{ type: 1 }])
})

test('a message stays in the field when the connection has closed, and leaves on a new one', async () => {
  const { world, socket, sockets } = await openChat()
  socket.open(world)
  socket.close()
  await say('宝宝发烧了')
  await read('网络不太顺畅，请稍后再试')
  await expect.element(field).toHaveValue('宝宝发烧了')
  // The failed attempt has already made this second connection. The text is not resent by itself,
  // so the user has to tap again.
  sockets[1]!.open(world)
  await tap('发送')
  await expect.element(log).toHaveTextContent('宝宝发烧了')
  await expect.element(field).toHaveValue('')
})

test('a video leaves with its cover, and waits when none comes', async () => {
  // One answer per request: the first brings no cover, so nothing is sent, and the second does.
  const answers = [null, { videoFirst: '/cover.png' }]
  const { socket, frames, sent } = await openChat({ '/index.php/uploadImg': () => answers.shift() })
  socket.open()
  await sendFile('video/mp4')
  await expect.poll(() => sent('/index.php/uploadImg')).toHaveLength(1)
  const [{ url }] = storage.get<[{ url: string }]>('imgList')
  expect(sent('/index.php/uploadImg')).toEqual([{ file: url }])
  // Without a text, the event takes the video still waiting in `imgList`, so it need not be picked
  // again.
  publishChatEvent('clickRequest')
  await expect
    .poll(frames)
    .toMatchObject([{ type: 1 }, { type: 'video', content: url, cover_img: '/cover.png' }])
})

test('a picture that could not be uploaded is told', async () => {
  // The connection is never opened here, yet the message is about the upload, which fails before
  // anything is sent.
  await openChat({ '/v2/System/uploadFile': null })
  await sendFile('image/png')
  await read('没有发送成功，请重试')
})

test('the panels change and close, and the text survives them', async () => {
  await openChat()
  await type('说点什么吧', '好')
  await tap('表情')
  expect(page.getByRole('group').getByRole('button').elements()).toHaveLength(77)
  await tapAtOnce('😋', 2)
  await tap('更多功能')
  await miss('😋')
  await tap('拍摄')
  await read('功能尚未开放~')
  await tap('更多功能')
  await miss('拍摄')
  await tap('收起')
  await tap('表情')
  // Closes the panel only: the field and its text are still there.
  goBack()
  await miss('😋')
  await expect.element(field).toHaveValue('好😋😋')
})

test('an emoji does not make the text longer than 200', async () => {
  await openChat()
  // The emoji takes two UTF-16 units, so 199 would become 201. It is left out whole rather than
  // cut in half.
  await type('说点什么吧', '好'.repeat(199))
  await tap('表情')
  await tap('😋')
  await expect.element(field).toHaveValue('好'.repeat(199))
})
