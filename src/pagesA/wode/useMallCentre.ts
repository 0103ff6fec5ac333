/*
 * Loads the mall centre's record and the sign-in state, and carries out the daily sign-in.
 * `initFunction` starts both requests and serves as the retry too. The shop status lives in
 * `globalData` as well as here, so that the sign-up page and this one can pass it to each other.
 */
import { ref } from 'vue'
import { globalData } from '@/app-global'
import { requestSign } from '@/api/reuseRequest'
import { sendOnce } from '@/api/sendOnce'
import { askForProfile } from '@/behaviors/getuser-behavior'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { askShop, type ShopReply } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { request } from '@/utils/ksvjs/request'
import { isGiven, same, type Value } from '@/utils/values'
import type { MallCentre } from './mallEntries'

/** What the shop knows of the member on the mall's side, and the daily sign-in. */
export function useMallCentre() {
  // Stays undefined until the shop has answered, so the page can tell an unknown state from a day
  // without sign-in.
  const signInfo = ref<{ hadAttendance?: Value }>()
  const shopStatus = ref<Value | undefined>('')
  const [mineInfo, requestInfor, status] = useAnswer(askForCentre, {
    // Writes the status to both places, or the next `initFunction` would bring back the older
    // global value.
    onData: (centre) => (shopStatus.value = globalData.shopStatus = centre.shopStatus),
    retry: initFunction,
  })

  function initFunction() {
    // The merchants' sign-up page may know more than the last answer did.
    shopStatus.value = globalData.shopStatus || ''
    askForProfile(requestInfor)
    // Settles when both answers are in, so a caller can wait for the whole refresh.
    return Promise.all([requestMine(), requestInfor()])
  }

  async function requestMine() {
    const { ok, data } = await request<typeof signInfo.value>({
      data: { map: 'applet_community_points_shop' },
      pointer: requestMine,
    })
    // A refused answer keeps the state that was known before.
    if (ok) signInfo.value = data
  }

  function askForCentre(): Promise<ShopReply<MallCentre>> {
    return request({ data: { map: 'applet_member_center_cfg', memType: 2 }, pointer: requestInfor })
  }

  const { run: requestSignin } = useAction(async () => {
    // The last function reads from a fresh points-shop record whether the sign-in took. With it, a
    // sign-in whose own answer was lost can still end as done.
    const { ok, data } = await sendOnce(
      signInfo,
      requestSign,
      () => askShop<typeof signInfo.value>({ map: 'applet_community_points_shop' }),
      (now) => same(now.data?.hadAttendance, 1),
    )
    if (!ok) return
    signInfo.value = { hadAttendance: 1 }
    // A point of 3 and the message 明天见 give "+3 明天见". If either is missing, the trim removes the
    // blank left over.
    errorTip(`${isGiven(data?.point) ? `+${data?.point}` : ''} ${data?.msg ?? ''}`.trim())
  })

  return { mineInfo, signInfo, shopStatus, status, initFunction, requestInfor, requestSignin }
}
