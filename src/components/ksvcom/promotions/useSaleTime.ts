/*
 * Joins two countdowns into one reactive state, which follows the start until its total is zero
 * and then the end.
 */
import { computed, reactive } from 'vue'
import { useTimeLeft } from '@/composables/useTimeLeft'
import { amount } from '@/utils/values'
import type { SaleTimes } from './promotion'

/** Counts to a sale's start and then on to its end. */
export function useSaleTime(times: () => SaleTimes | undefined) {
  // `SaleTimes` is in seconds, so 1700000000 becomes 1700000000000 milliseconds here.
  const untilStart = useTimeLeft(() => amount(times()?.startTime) * 1000)
  const untilEnd = useTimeLeft(() => amount(times()?.endTime) * 1000)
  const hasStarted = computed(() => !untilStart.value.total)

  return reactive({
    hasStarted,
    phase: computed(() => (hasStarted.value ? '结束' : '开始')),
    left: computed(() => (hasStarted.value ? untilEnd : untilStart).value),
  })
}
