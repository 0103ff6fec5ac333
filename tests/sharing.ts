import { expect, vi } from 'vitest'
import { tap } from './user'

/** Copies the link of the open share sheet. Answers its route and query, for a friend's `openApp`. */
export async function sharedTarget() {
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  await tap('复制链接')
  await expect.poll(() => copy.mock.lastCall).toBeDefined()
  return copy.mock.lastCall![0].split('#')[1]!
}
