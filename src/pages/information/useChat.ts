import { ref } from 'vue'
import { getVideoCover } from '@/api/doctors'
import { onChatEvent, type ChatMedium } from '@/components/chat/chatEventBus'
import { config } from '@/config'
import { tellNoAnswer } from '@/host/feedback'
import { onUnload } from '@/host/hooks'
import { hideKeyboard } from '@/host/keyboard'
import { connectSocket } from '@/host/socket'
import { storage } from '@/host/storage'
import { records, type Value } from '@/utils/values'

export interface ChatEntry {
  /** 1 marks an entry that is never shown. */
  type?: Value
  content?: string
  /** 0 is the doctor, 1 the user. */
  speaker?: Value
  up_time?: string
  userInfo?: { headurl?: string }
  cover_img?: string
}

const join = 1

/** The conversation with the private doctor. Even the user's own words show when the server sends them. */
export function useChat(onFrame: () => void) {
  const chatsList = ref(records(storage.get<ChatEntry[]>('record')))
  let isFirstIn = true
  let socketTask = connect()
  let isLeft = false

  onUnload(() => {
    isLeft = true
    socketTask.close()
  })
  onChatEvent('clickRequest', clickRequest)

  function connect() {
    isFirstIn = true
    const socket = connectSocket(config.chatSocketUrl, {
      onOpen: () => void socket.send(chatFrame(join)),
      onMessage: receive,
    })
    return socket
  }

  function receive(text: string) {
    const frame = readFrame(text)
    if (!frame || frame.content === null) return
    if (typeof frame.content === 'object') chatsList.value = records(Object.values(frame.content))
    if (typeof frame.content === 'string') {
      // The server's first text is its greeting.
      if (isFirstIn) return void (isFirstIn = false)
      chatsList.value.push(frame as ChatEntry)
    }
    storage.set('record', chatsList.value)
    onFrame()
  }

  /** Without a text it sends the picture or video that waits in the storage. */
  async function clickRequest(text?: string, onUnsent?: () => void) {
    if (text === '') return hideKeyboard()
    if (text) return initFun(chatFrame('text', text), onUnsent)
    const [medium] = records(storage.get<ChatMedium[]>('imgList'))
    if (medium?.type === 'image') return initFun(chatFrame('image', medium.url))
    if (medium?.type !== 'video') return
    const reply = await getVideoCover(medium.url)
    if (reply) initFun(chatFrame('video', medium.url, reply.videoFirst))
    else tellNoAnswer()
  }

  function initFun(frame: string, onUnsent?: () => void) {
    if (socketTask.send(frame)) return storage.remove('imgList')
    tellNoAnswer()
    onUnsent?.()
    // Without a new connection, trying again could never succeed.
    if (socketTask.isClosed() && !isLeft) socketTask = connect()
  }
  return { chatsList, clickRequest }
}

function chatFrame(type: typeof join | 'text' | 'image' | 'video', content = '', cover_img = '') {
  const frame = {
    type,
    toPeopleId: storage.get('threedorId'),
    command: 'OneToOne',
    content,
    userCode: storage.get('threeUserId'),
    status: type === join ? '' : 1,
    is_read: type === join ? 1 : 0,
    cover_img,
  }
  return encodeURI(JSON.stringify(frame))
}

/** The history has its entries as `content`, a message has its text there. */
function readFrame(text: string): { content?: unknown } | undefined {
  try {
    return JSON.parse(text)
  } catch {
    return
  }
}
