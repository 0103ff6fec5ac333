/*
 * Checks that an API address given as a path gets the page's origin.
 */
import { expect, onTestFinished, test, vi } from 'vitest'

test('a service may be set by its path alone', async () => {
  vi.stubEnv('VITE_API_URL', '/api')
  onTestFinished(() => void vi.unstubAllEnvs())
  // The query makes the browser evaluate the module anew, after the stub is set.
  const afresh = '/src/config.ts?afresh'
  const { config } = await import(/* @vite-ignore */ afresh)
  expect(config.apiUrl).toBe(`${location.origin}/api`)
})
