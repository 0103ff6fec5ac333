import { appConfig } from '@/app-config'

interface Listeners {
  onOpen: () => void
  onMessage: (text: string) => void
}

/** A connection for text frames. One that can't be made, or is lost, only sends nothing. */
export function connectSocket(url: string, { onOpen, onMessage }: Listeners) {
  const socket = tryToConnect(url)
  const waiting = setTimeout(close, appConfig.networkTimeout.connectSocket)
  socket?.addEventListener('open', () => {
    clearTimeout(waiting)
    onOpen()
  })
  socket?.addEventListener('message', ({ data }) => typeof data === 'string' && onMessage(data))

  /** Answers whether the frame left. */
  function send(text: string) {
    if (socket?.readyState !== WebSocket.OPEN) return false
    socket.send(text)
    return true
  }

  function close() {
    clearTimeout(waiting)
    socket?.close()
  }

  const isClosed = () => !socket || socket.readyState > WebSocket.OPEN
  return { send, close, isClosed }
}

/** A browser refuses at once, for one, a socket without TLS from a page with it. */
function tryToConnect(url: string) {
  try {
    return new WebSocket(url)
  } catch {
    return
  }
}
