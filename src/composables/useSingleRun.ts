import { ref } from 'vue'

/** Runs an action once at a time: while it runs, a further call does nothing. */
export function useSingleRun<Args extends unknown[]>(action: (...args: Args) => Promise<unknown>) {
  const running = ref(false)

  async function run(...args: Args) {
    if (running.value) return
    running.value = true
    try {
      await action(...args)
    } finally {
      running.value = false
    }
  }
  return { running, run }
}
