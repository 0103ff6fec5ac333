import { storage } from './storage'

type PushEvent = 'click' | 'receive'

/** Names this installation towards the push service. */
export function pushClientId(): string {
  if (!storage.get('pushClientId')) storage.set('pushClientId', randomId())
  return storage.get('pushClientId')
}

function randomId() {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  return [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('')
}

const listeners: Partial<Record<PushEvent, EventListener>> = {}

/** A native shell tells of a push by the window's event "push:click" or "push:receive". */
export function onPush(name: PushEvent, handler: (message: unknown) => void) {
  const earlier = listeners[name]
  if (earlier) removeEventListener(`push:${name}`, earlier)
  const listener: EventListener = (event) => handler((event as CustomEvent).detail)
  listeners[name] = listener
  addEventListener(`push:${name}`, listener)
}
