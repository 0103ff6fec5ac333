interface Tap {
  x: number
  y: number
  time: number
  repeats: boolean
}

const doubleTapTime = 500
/** How far a finger strays between two taps, in px. */
const reach = 32

/** What is meant to be tapped again and again. A control of our own says so with `data-repeats`. */
const repeating = [
  '[data-repeats]',
  '[aria-label^=返回]',
  '.van-stepper',
  '.van-picker-column',
  'input:not([type=checkbox], [type=radio], [type=button], [type=submit], [type=file], [readonly])',
  'textarea',
  'video',
].join()

let pressed: Tap | undefined
let lastTap: Tap | undefined

/**
 * Swallows the second tap of a double tap, whatever lies under the finger by then: a quick answer may
 * have put the next row there, or a button that pays. Keys, drags and swipes are left alone.
 */
export function guardDoubleTaps() {
  addEventListener('pointerdown', press, { capture: true })
  addEventListener('click', judge, { capture: true })
}

/** The next tap is a first one. */
export function forgetTap() {
  lastTap = undefined
}

function press({ clientX: x, clientY: y, timeStamp: time, target }: PointerEvent) {
  pressed = { x, y, time, repeats: !!(target as Element).closest(repeating) }
}

function judge(click: MouseEvent) {
  // The click of a key or a script has no count.
  if (!pressed || !click.detail) return
  if (lastTap && isSecond(pressed, lastTap)) {
    click.preventDefault()
    click.stopImmediatePropagation()
  }
  lastTap = { ...pressed, time: click.timeStamp }
  // A label passes its click on to its field: that is still the same tap.
  pressed = undefined
}

function isSecond(tap: Tap, first: Tap) {
  if (tap.repeats && first.repeats) return false
  const distance = Math.hypot(tap.x - first.x, tap.y - first.y)
  return tap.time - first.time < doubleTapTime && distance < reach
}
