import { onTestFinished, vi } from 'vitest'
import { openChat } from '../services/doctor/chat.ts'
import type { World } from '../services/world.ts'

/** From now on the app's sockets lead to the test, which opens them and speaks for the server. */
export function fakeSockets() {
  const sockets: FakeSocket[] = []

  class FakeSocket extends EventTarget {
    static OPEN = WebSocket.OPEN
    readyState: number = 0
    sent: string[] = []
    private server?: (text: string) => void

    constructor() {
      super()
      sockets.push(this)
    }

    /** With a world, the local chat service answers. */
    open(world?: World) {
      const send = (text: string) => queueMicrotask(() => this.hear(text))
      this.server = world && openChat({ base: `${location.origin}/local`, send }, world)
      this.readyState = FakeSocket.OPEN
      this.dispatchEvent(new Event('open'))
    }

    hear(frame: string | object) {
      const data = typeof frame === 'string' ? frame : JSON.stringify(frame)
      this.dispatchEvent(new MessageEvent('message', { data }))
    }

    send(text: string) {
      this.sent.push(text)
      this.server?.(text)
    }

    close() {
      this.readyState = 3
    }
  }

  vi.stubGlobal('WebSocket', FakeSocket)
  onTestFinished(() => void vi.unstubAllGlobals())
  return sockets
}
