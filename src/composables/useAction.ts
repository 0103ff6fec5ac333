import { ref, watch, type Ref } from 'vue'
import { usePage } from '@/host/hooks'
import { currentPage, stack } from '@/host/navigation'
import { holdReloads } from '@/host/parts'
import { pause } from '@/utils/pause'

/** It answers the step that follows, or nothing when the user is to stay. */
export type Action<Args extends unknown[] = []> = (...args: Args) => Promise<void | (() => void)>

/**
 * Runs an action once at a time: while it runs, a further call does nothing. A user who has left the
 * page meanwhile, or closed the sheet that the action belongs to, isn't led anywhere.
 */
export function useAction<Args extends unknown[]>(action: Action<Args>, sheet?: Ref<boolean>) {
  const page = usePage()
  const running = ref(false)
  let wasClosed = false
  if (sheet) watch(sheet, () => (wasClosed = true))

  async function run(...args: Args) {
    if (running.value) return
    running.value = true
    wasClosed = false
    try {
      const next = await holdReloads(action(...args))
      if (next && !wasClosed && stack.includes(page)) next()
    } finally {
      running.value = false
    }
  }
  return { running, run }
}

/**
 * Answers an action's next step once its toast has been read. The action runs until then, so that
 * a second tap doesn't save again. Who has moved on meanwhile is left there.
 */
export async function afterToast(step: () => void, milliseconds = 1000) {
  const shown = currentPage.value
  await pause(milliseconds)
  if (currentPage.value === shown) return step
}
