import { storage } from '@/host/storage'

/** Stores a value for a number of seconds, or for good. */
export function put(key: string, value: unknown, seconds: number | string = 0) {
  storage.set(key, value)
  const lifetime = parseInt(String(seconds))
  if (lifetime > 0) storage.set(deadtime(key), String(now() + lifetime))
  else storage.remove(deadtime(key))
}

/** A stored value, or the fallback when it has expired or is empty. */
export function get<Stored>(key: string, fallback?: Stored): Stored | undefined {
  const hasExpired = parseInt(storage.get(deadtime(key))) < now()
  return hasExpired ? fallback : storage.get<Stored>(key) || fallback
}

export function remove(key: string) {
  storage.remove(key)
  storage.remove(deadtime(key))
}

export const clear = storage.clear

const deadtime = (key: string) => `${key}_deadtime`
const now = () => Math.floor(Date.now() / 1000)
