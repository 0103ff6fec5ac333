import { cdp, type Locator } from 'vitest/browser'

/** Puts a real finger on an element and drags it up (below 0) or down. Answers how to lift it. */
export async function hold(locator: Locator, distance: number) {
  const { x, y, width, height } = locator.element().getBoundingClientRect()
  // The test's frame may be scaled to fit the browser's window.
  const frame = window.frameElement!.getBoundingClientRect()
  const scale = frame.width / window.innerWidth
  const at = (moved: number) => ({
    x: frame.x + (x + width / 2) * scale,
    y: frame.y + (y + Math.min(height / 2, 100) + moved) * scale,
  })

  await touch('touchStart', at(0))
  for (let step = 1; step <= 8; step++) await touch('touchMove', at((distance * step) / 8))
  return () => touch('touchEnd')
}

export async function drag(locator: Locator, distance: number) {
  const lift = await hold(locator, distance)
  await lift()
}

async function touch(
  type: 'touchStart' | 'touchMove' | 'touchEnd',
  ...touchPoints: { x: number; y: number }[]
) {
  await cdp().send('Input.dispatchTouchEvent', { type, touchPoints })
  await new Promise(requestAnimationFrame)
}
