import { expect, test, vi } from 'vitest'
import { currentPage } from '@/host/navigation'
import { screens } from '@/host/screens'
import { findRoute } from '@/routes'
import { openApp } from './app'

const built = Object.keys(screens)
  .map((file) => file.replace(/^\/src(.*)\.vue$/, '$1'))
  .filter((route) => findRoute(route))

const member = { uid: '1001', token: 'token-1001', phone: '13800138000' }

test.for(built)('%s opens without an error', async (route) => {
  const complaints = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')]
  openApp(route, { stored: member })
  await vi.waitFor(() => expect(currentPage.value?.ready).toBe(true))
  // Its first answers arrive within this time.
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(complaints.flatMap(({ mock }) => mock.calls)).toEqual([])
})
