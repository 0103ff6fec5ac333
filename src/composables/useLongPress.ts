import { onBeforeUnmount } from 'vue'

const holdTime = 500
/** How far a resting finger may wander, in pixels. */
const slack = 10

/** The listeners of what can be held. A long press is no tap; a finger that scrolls is neither. */
export function useLongPress(onHold: () => unknown, onTap?: () => unknown) {
  let timer = 0
  let start: PointerEvent | undefined
  let wasHeld = false

  function press(event: PointerEvent) {
    release()
    start = event
    wasHeld = false
    timer = window.setTimeout(hold, holdTime)
  }

  function move({ x, y }: PointerEvent) {
    if (start && Math.hypot(x - start.x, y - start.y) > slack) release()
  }

  function release() {
    clearTimeout(timer)
    start = undefined
  }

  /** Some phones report the same press as a context menu too. */
  function hold(menu?: Event) {
    menu?.preventDefault()
    release()
    if (!wasHeld) onHold()
    wasHeld = true
  }

  /** The lifted finger must not tap the question that has appeared under it. */
  function lift(event: TouchEvent) {
    if (wasHeld && event.cancelable) event.preventDefault()
  }

  onBeforeUnmount(release)

  return {
    pointerdown: press,
    pointermove: move,
    pointerup: release,
    pointercancel: release,
    pointerleave: release,
    touchend: lift,
    keydown: () => (wasHeld = false),
    contextmenu: hold,
    click: () => wasHeld || onTap?.(),
  }
}
