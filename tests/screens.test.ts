import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { routes } from '@/routes'
import { mother, openApp } from './app'
import { samplePages } from './samplePages'
import { isReady } from './user'

test.for(routes.map(({ path }) => path))('%s opens without an error', async (route) => {
  const { query, stored, shows } = samplePages[route] ?? {}
  const complaints = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')]
  openApp(query ? `${route}?${query}` : route, {
    stored: { ...mother, phone: '13800138000', ...stored },
  })
  await isReady()
  await answersArrive()
  if (shows) await expect.element(page.getByText(shows).first()).toBeInTheDocument()
  expect(document.body.innerText).not.toMatch(/undefined|NaN|\[object/)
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
