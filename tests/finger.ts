import { cdp, type Locator } from 'vitest/browser'
import { forgetTap } from '@/host/doubleTap'

// A test taps faster than any finger: each of its taps is a first one, except in `doubleTap`.
let isDoubleTap = false
addEventListener('pointerdown', () => isDoubleTap || forgetTap(), { capture: true })

/**
 * Taps twice with a real finger at the place where the element is now. The second tap comes after
 * `between`, and carries the time of a quick finger however busy the machine is.
 */
export async function doubleTap(
  locator: Locator,
  between: () => Promise<unknown> = () => new Promise((resolve) => setTimeout(resolve, 250)),
) {
  await locator.hover()
  const point = pointIn(locator.element().getBoundingClientRect())
  const start = Date.now()
  forgetTap()
  isDoubleTap = true
  try {
    await tapAt(point, start)
    await between()
    await tapAt(point, Math.min(Date.now(), start + 280))
  } finally {
    isDoubleTap = false
  }
}

/** Puts a real finger on an element and drags it up (below 0) or down. Answers how to lift it. */
export async function hold(locator: Locator, distance: number) {
  const box = locator.element().getBoundingClientRect()
  const at = (moved: number) => pointIn(box, moved)
  await touch('touchStart', at(0))
  for (let step = 1; step <= 8; step++) await touch('touchMove', at((distance * step) / 8))
  return () => touch('touchEnd')
}

export async function drag(locator: Locator, distance: number) {
  const lift = await hold(locator, distance)
  await lift()
}

function pointIn({ x, y, width, height }: DOMRect, moved = 0) {
  // The test's frame may be scaled to fit the browser's window.
  const frame = window.frameElement!.getBoundingClientRect()
  const scale = frame.width / window.innerWidth
  return {
    x: frame.x + (x + width / 2) * scale,
    y: frame.y + (y + Math.min(height / 2, 100) + moved) * scale,
  }
}

async function tapAt(point: { x: number; y: number }, time: number) {
  const timestamp = time / 1000
  await cdp().send('Input.dispatchTouchEvent', {
    type: 'touchStart',
    touchPoints: [point],
    timestamp,
  })
  await cdp().send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
  await new Promise(requestAnimationFrame)
}

async function touch(
  type: 'touchStart' | 'touchMove' | 'touchEnd',
  ...touchPoints: { x: number; y: number }[]
) {
  await cdp().send('Input.dispatchTouchEvent', { type, touchPoints })
  await new Promise(requestAnimationFrame)
}
