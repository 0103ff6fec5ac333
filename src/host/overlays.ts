import { markRaw, shallowReactive, type Component } from 'vue'
import { newLayerId } from './page'

interface Overlay {
  id: number
  component: Component
  props: Record<string, unknown>
  answer: (value?: unknown) => void
}

/** What the phone lays over the pages and waits for: dialogs, sheets, previews, the cashier. */
export const overlays = shallowReactive<Overlay[]>([])

/**
 * Shows a component over the pages until it emits `answer`, or until nobody has to answer any more.
 * Resolves with nothing when it is dismissed, also by the back key.
 */
export function ask<Answer>(
  component: Component,
  props: Record<string, unknown> = {},
  until?: Promise<unknown>,
) {
  return new Promise<Answer | undefined>((resolve) => {
    const overlay: Overlay = {
      id: newLayerId(),
      component: markRaw(component),
      props,
      answer(value) {
        const position = overlays.indexOf(overlay)
        if (position >= 0) overlays.splice(position, 1)
        resolve(value as Answer | undefined)
      },
    }
    overlays.push(overlay)
    until?.then(() => overlay.answer())
  })
}

/** Takes the topmost one away without an answer, as the back key does. */
export function dismissOverlay() {
  const top = overlays.at(-1)
  top?.answer()
  return !!top
}
