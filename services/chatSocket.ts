import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import type { HttpServer } from 'vite'
import { WebSocketServer } from 'ws'
import { chatPath, openChat } from './doctor/chat.ts'
import { isForeign } from './origins.ts'
import type { World } from './world.ts'

/** Lets a server carry the doctor chat. Sockets on other paths, Vite's own among them, aren't touched. */
export function serveChat(server: HttpServer, world: World) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })
  server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    if (request.url !== chatPath) return
    if (isForeign(request.headers.origin, request.headers.host)) return stream.destroy()
    sockets.handleUpgrade(request, stream, head, (socket) => {
      const base = `http://${request.headers.host}/local`
      const receive = openChat({ base, send: (text) => socket.send(text) }, world)
      socket.on('message', (frame) => receive(frame.toString()))
      socket.on('error', () => socket.terminate())
    })
  })
}
