import { ref } from 'vue'
import { onPullDownRefresh, useDelay } from '@/host/hooks'

/** True for a moment after each pull-down. A configured page reloads when it changes. */
export function usePullFlag() {
  const isPullDownRefresh = ref(false)
  const delay = useDelay()

  onPullDownRefresh(async () => {
    isPullDownRefresh.value = true
    await new Promise<void>((resolve) => delay(600, resolve))
    isPullDownRefresh.value = false
  })
  return isPullDownRefresh
}
