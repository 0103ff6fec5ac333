import { nextTick } from 'vue'
import { globalData } from '@/app-global'
import { withProfile } from '@/behaviors/getuser-behavior'
import { onShow } from '@/host/hooks'
import { isFree } from '@/utils/courseKinds'
import { createOrder } from '@/utils/ksvjs/createOrder'
import type { Value } from '@/utils/values'
import { useAction } from './useAction'
import { useFreeSubscription } from './useFreeSubscription'

interface BuyCourse {
  /** Loads the page's record again: only the shop says whether the course is bought. */
  reload: () => unknown
  /** Opens the page's `exchangeGroup`. */
  openGroupCode: () => unknown
}

/** Answers the function that subscribes to a course: at once if it is free, else in the checkout. */
export function useBuyCourse({ reload, openGroupCode }: BuyCourse) {
  const subscribeForFree = useFreeSubscription(welcome)
  const { run } = useAction(async (gid: Value, price?: Value) => {
    if (!isFree(price)) return createOrder([{ gid, num: 1 }], { checkout: 'course' })
    await subscribeForFree(gid)
  })

  function welcome() {
    reload()
    openGroupCode()
  }

  onShow(() => {
    if (!globalData.showGroupCode) return
    globalData.showGroupCode = false
    // At a page's first show its popup isn't drawn yet.
    nextTick(openGroupCode)
  })

  return (gid: Value, price?: Value) => withProfile(() => run(gid, price))
}
