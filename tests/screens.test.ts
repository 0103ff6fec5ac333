import { expect, test, vi } from 'vitest'
import { screens } from '@/host/screens'
import { findRoute } from '@/routes'
import { mother, openApp } from './app'
import { isReady } from './user'

const built = Object.keys(screens)
  .map((file) => file.replace(/^\/src(.*)\.vue$/, '$1'))
  .filter((route) => findRoute(route))

test.for(built)('%s opens without an error', async (route) => {
  const complaints = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')]
  openApp(route, { stored: { ...mother, phone: '13800138000' } })
  await isReady()
  await answersArrive()
  expect(complaints.flatMap(({ mock }) => mock.calls)).toEqual([])
})

/** Waits until the page has what it asked for, also what it asked for after that. */
async function answersArrive() {
  const { results } = vi.mocked(fetch).mock
  for (let awaited = -1; awaited < results.length;) {
    awaited = results.length
    await Promise.allSettled(results.map(({ value }) => value))
    await new Promise((resolve) => setTimeout(resolve, 20))
  }
}
