import type { VNode } from 'vue'

/** Lets the arrow keys turn the wheels of a picker, which by themselves take taps only. */
export function turnWheel(event: KeyboardEvent) {
  const wheel = (event.target as Element).closest('.van-picker-column')
  const next = {
    ArrowUp: chosenIn(wheel)?.previousElementSibling,
    ArrowDown: chosenIn(wheel)?.nextElementSibling,
    ArrowLeft: chosenIn(wheel?.previousElementSibling),
    ArrowRight: chosenIn(wheel?.nextElementSibling),
  }[event.key]
  if (!(next instanceof HTMLElement)) return
  event.preventDefault()
  next.click()
  next.focus()
}

const chosenIn = (wheel?: Element | null) =>
  wheel?.querySelector('.van-picker-column__item--selected')

/** A wheel's options are buttons, which a screen reader doesn't expect in a list. */
export function groupWheels({ el }: VNode) {
  for (const wheel of (el as Element).querySelectorAll('ul')) wheel.role = 'group'
}
