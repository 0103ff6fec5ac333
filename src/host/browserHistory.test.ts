/*
 * Walks a real browser history and checks where it ends up after repeated, disturbed or impossible
 * steps. Stubbing window.navigation as undefined forces the way that counts steps, since the
 * entries are looked up on each call of go.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { pause } from '@/utils/pause'
import { createBrowserHistory } from './browserHistory'

function walkTo(...addresses: string[]) {
  const history = createBrowserHistory()
  onTestFinished(() => history.destroy())
  addresses.forEach((address) => history.push(address))
  return history
}

test.for([
  ['tells', window.navigation],
  ['doesn’t tell', undefined],
] as const)(
  'a slow browser that %s its entries, and is asked again, goes back once',
  async ([, navigation]) => {
    vi.stubGlobal('navigation', navigation)
    onTestFinished(() => void vi.unstubAllGlobals())
    const history = walkTo('/a', '/b', '/c')
    history.go(-1)
    // Asked again before the first walk is done. With entries, both calls start from /c and name
    // the same key for /b; without them, the second is dropped as the first is still underway.
    history.go(-1)
    await expect.poll(() => history.location).toBe('/b')
    // Leaves time for a wrong second step to arrive, which the poll before would have missed.
    await pause(200)
    expect(history.location).toBe('/b')
    history.go(-1)
    await expect.poll(() => history.location).toBe('/a')
  },
)

test('the steps of a page in a frame are skipped', async () => {
  const history = walkTo('/a', '/b')
  const frame = document.body.appendChild(document.createElement('iframe'))
  onTestFinished(() => frame.remove())
  // Each push in the frame adds a step to the history it shares with the page, so a plain step
  // back would only move the frame.
  frame.contentWindow!.history.pushState({}, '')
  frame.contentWindow!.history.pushState({}, '')
  history.go(-1)
  await expect.poll(() => history.location).toBe('/a')
})

test('a step past what a browser remembers doesn’t hold up the later ones', async () => {
  vi.stubGlobal('navigation', undefined)
  const clock = vi.spyOn(performance, 'now')
  onTestFinished(() => (clock.mockRestore(), void vi.unstubAllGlobals()))
  const history = walkTo('/a', '/b')
  history.go(-1000)
  // The step to nowhere is never heard, so it blocks others for 5,000 ms. Ten seconds later that
  // has run out and the next step is taken.
  clock.mockReturnValue(performance.now() + 10_000)
  history.go(-1)
  await expect.poll(() => history.location).toBe('/a')
})
