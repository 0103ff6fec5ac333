import { ref } from 'vue'
import { onPullDownRefresh } from '@/host/hooks'
import { pause } from '@/utils/pause'

/** True for a moment after each pull-down. A configured page reloads when it changes. */
export function usePullFlag() {
  const isPullDownRefresh = ref(false)

  onPullDownRefresh(async () => {
    isPullDownRefresh.value = true
    await pause(600)
    isPullDownRefresh.value = false
  })
  return isPullDownRefresh
}
