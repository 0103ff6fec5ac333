import { tellingLoss } from '@/api/reply'
import { request } from '@/utils/ksvjs/request'
import type { Value } from '@/utils/values'
import { useCountedSwitch } from './useCountedSwitch'

interface Followed {
  id: Value
  isFollow?: Value
}

/** Answers the function that follows a lecturer, or stops following. */
export function useFollow() {
  const addAttention = useCountedSwitch<Followed>({ flag: 'isFollow', send })

  function send(lecturer: Followed) {
    const call = request<{ msg?: string }>({
      data: { map: 'applet_knowpay_follow_expert', id: lecturer.id },
      pointer: (): unknown => addAttention(lecturer),
    })
    return tellingLoss(call)
  }
  return addAttention
}
