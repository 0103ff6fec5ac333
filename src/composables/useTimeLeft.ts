import { computed, onScopeDispose, ref, watch } from 'vue'

/**
 * The time until a moment (in ms), by the clock: a phone halts timers while another app shows.
 * It rests at zero, and without a moment.
 */
export function useTimeLeft(end: () => number | undefined, onEnd?: () => void) {
  const left = ref(0)
  let timer = 0

  function read() {
    left.value = Math.max(0, Math.floor(((end() || 0) - Date.now()) / 1000))
  }

  function tick() {
    read()
    if (left.value) return
    clearInterval(timer)
    onEnd?.()
  }

  function start() {
    clearInterval(timer)
    read()
    if (left.value) timer = window.setInterval(tick, 1000)
  }

  watch(end, start, { immediate: true })
  onScopeDispose(() => clearInterval(timer))
  return computed(() => splitSeconds(left.value))
}

/** Acts once the clock has passed a moment (in ms) that lay ahead. A count reads zero before that. */
export function onMoment(moment: () => number, action: () => unknown) {
  useTimeLeft(() => moment() + 1000, action)
}

export function splitSeconds(total: number) {
  return {
    total,
    days: Math.floor(total / 86_400),
    hours: Math.floor(total / 3600) % 24,
    /** With the days folded in. */
    allHours: Math.floor(total / 3600),
    minutes: Math.floor(total / 60) % 60,
    seconds: total % 60,
  }
}
