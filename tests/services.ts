import { createServices } from '../services/index.ts'
import type { Fields } from '../services/call.ts'

const host = 'http://service.test/local'

/** Services of their own, and phones that speak to them and receive their messages. */
export function openServices() {
  const messages: { phone: string; text: string }[] = []
  const { fetch, world } = createServices({
    onSms: (phone, text) => messages.push({ phone, text }),
  })

  async function send(path: string, init?: RequestInit) {
    return (await fetch(new Request(`${host}/rest${path}`, init))).json()
  }
  const post = (path: string, fields: Fields) =>
    send(path, { method: 'POST', body: new URLSearchParams(fields) })
  const get = (path: string, fields: Fields) => send(`${path}?${new URLSearchParams(fields)}`)

  /** Calls an operation of the shop. */
  async function ask(map: string, fields: Fields = {}, init?: RequestInit) {
    const query = new URLSearchParams({ suid: '1', appid: 'wx1', ...fields, map })
    return (await fetch(new Request(`${host}/shop/applet.php?${query}`, init))).json()
  }

  async function askCode(phone: string): Promise<string> {
    return (await post('/login/getCode', { telephone: phone })).demo_sms
  }
  /** Gives the identity that every later call of this person sends. */
  async function signIn(phone: string) {
    const verification = await askCode(phone)
    const { data } = await post('/login/loginAuth', { telephone: phone, verification })
    return { uid: data.uid as string, token: data.token as string }
  }
  return { world, messages, fetch, send, post, get, ask, askCode, signIn }
}

/** A record as most callers put it into the one field `json`. */
export const asJson = (record: Record<string, unknown>) => ({
  json: encodeURI(JSON.stringify(record)),
})
