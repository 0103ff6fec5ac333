/*
 * Answers WebSocket upgrades on the chat path and gives each accepted socket a chat of its own. An
 * upgrade from a foreign origin, or for a host that isn't allowed, loses its connection before the
 * handshake.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import type { HttpServer } from 'vite'
import { WebSocketServer } from 'ws'
import { chatPath, openChat } from './doctor/chat.ts'
import { isForeign, isOwnHost } from './origins.ts'
import type { World } from './world.ts'

/** Lets a server carry the doctor chat. Sockets on other paths, Vite's own among them, aren't touched. */
export function serveChat(server: HttpServer, world: World, allowedHosts: true | string[]) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 64 * 1024 })
  server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    if (request.url !== chatPath) return
    const { origin, host = '' } = request.headers
    if (isForeign(origin, host) || !isOwnHost(host, allowedHosts)) return stream.destroy()
    sockets.handleUpgrade(request, stream, head, (socket) => {
      const base = `http://${host}/local`
      const receive = openChat({ base, send: (text) => socket.send(text) }, world)
      socket.on('message', (frame) => receive(frame.toString()))
      // An error event without a listener is thrown and could end the process. A frame over 64 KiB
      // raises one too.
      socket.on('error', () => socket.terminate())
    })
  })
}
