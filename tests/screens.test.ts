/*
 * Opens every route with its sample data, if it has some, and fails on missing words, leaked
 * values such as undefined, or console complaints.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { routes } from '@/routes'
import { mother, openApp } from './app'
import { samplePages } from './samplePages'
import { answersArrive, isReady } from './user'

test.for(routes.map(({ path }) => path))('%s opens without an error', async (route) => {
  const { query, stored, shows } = samplePages[route] ?? {}
  // Spied on before the app opens, so that complaints of the first render count too.
  const complaints = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')]
  openApp(query ? `${route}?${query}` : route, {
    stored: { ...mother, phone: '13800138000', ...stored },
  })
  await isReady()
  // Late answers can still redraw the page or cause a complaint, so the checks wait for them.
  await answersArrive()
  if (shows) await expect.element(page.getByText(shows).first()).toBeInTheDocument()
  expect(document.body.innerText).not.toMatch(/undefined|NaN|\[object/)
  expect(complaints.flatMap(({ mock }) => mock.calls)).toEqual([])
})
