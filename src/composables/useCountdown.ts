import { onScopeDispose, ref } from 'vue'

/** Counts seconds down to 0. It follows the clock, as a phone halts timers while another app shows. */
export function useCountdown() {
  const seconds = ref<number>()
  let timer = 0
  onScopeDispose(() => clearInterval(timer))

  /** Shows `from` at once and 0 for a last second. A countdown that runs goes on undisturbed. */
  function start(from: number) {
    if (seconds.value !== undefined) return
    const end = Date.now() + from * 1000
    seconds.value = from
    timer = window.setInterval(() => {
      const left = Math.round((end - Date.now()) / 1000)
      seconds.value = left < 0 ? undefined : left
      if (left < 0) clearInterval(timer)
    }, 1000)
  }
  return { seconds, start }
}
