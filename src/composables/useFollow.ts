import { shallowRef, watch } from 'vue'
import { tellingLoss } from '@/api/reply'
import { askShop } from '@/utils/ksvjs/askShop'
import { leadingToSignIn } from '@/utils/ksvjs/callShop'
import { request } from '@/utils/ksvjs/request'
import { same, type Value } from '@/utils/values'
import { useCountedSwitch } from './useCountedSwitch'

interface Followed {
  id: Value
  isFollow?: Value
}

const lastChange = shallowRef<Followed>()

/**
 * Answers the function that follows a lecturer, or stops following. The shop only turns the switch
 * over, so the `shown` lecturer is kept in step with what other pages and tabs do.
 */
export function useFollow(shown: () => Followed | undefined) {
  const toggle = useCountedSwitch<Followed>({ flag: 'isFollow', send, ask })

  watch(lastChange, (change) => {
    const lecturer = shown()
    if (lecturer && same(lecturer.id, change?.id)) lecturer.isFollow = change?.isFollow
  })

  async function addAttention(lecturer: Followed) {
    if (await toggle(lecturer)) lastChange.value = { ...lecturer }
  }

  function send(lecturer: Followed) {
    const call = request<{ msg?: string }>({
      data: { map: 'applet_knowpay_follow_expert', id: lecturer.id },
      pointer: (): unknown => addAttention(lecturer),
    })
    return leadingToSignIn(tellingLoss(call))
  }
  return addAttention
}

const ask = ({ id }: Followed) => askShop<Followed>({ map: 'applet_knowpay_expert_detail', id })
