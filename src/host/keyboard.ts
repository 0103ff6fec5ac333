import { ref } from 'vue'

/** How much of the phone's screen the keyboard covers, in px. */
export const keyboardHeight = ref(0)

// The keyboard covers the page; the part in sight is all that gets smaller.
window.visualViewport?.addEventListener('resize', ({ target }) => {
  const { height, scale } = target as VisualViewport
  keyboardHeight.value = Math.max(0, window.innerHeight - height * scale)
})

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
