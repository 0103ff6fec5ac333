import { ref } from 'vue'
import { globalData } from '@/app-global'
import { requestSign } from '@/api/reuseRequest'
import { useAction } from '@/composables/useAction'
import { tellNoAnswer } from '@/host/feedback'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { request } from '@/utils/ksvjs/request'
import { isRecord, type Value } from '@/utils/values'
import { askForProfile } from './askForProfile'
import type { MallCentre } from './mallEntries'

/** What the shop knows of the member on the mall's side, and the daily sign-in. */
export function useMallCentre() {
  const mineInfo = ref<MallCentre>()
  const signInfo = ref<{ hadAttendance?: Value }>()
  const shopStatus = ref<Value | undefined>('')
  const hasFailed = ref(false)

  function initFunction() {
    // The merchants' sign-up page may know more than the last answer did.
    shopStatus.value = globalData.shopStatus || ''
    askForProfile(requestInfor)
    return Promise.all([requestMine(), requestInfor()])
  }

  async function requestMine() {
    const { ok, data } = await request<typeof signInfo.value>({
      data: { map: 'applet_community_points_shop' },
      pointer: requestMine,
    })
    if (ok) signInfo.value = data
  }

  async function requestInfor() {
    const { ok, data } = await request<MallCentre>({
      data: { map: 'applet_member_center_cfg', memType: 2 },
      pointer: requestInfor,
    })
    hasFailed.value = !ok || !isRecord(data)
    if (!ok || !isRecord(data)) return
    mineInfo.value = data
    shopStatus.value = globalData.shopStatus = data.shopStatus
  }

  const { run: requestSignin } = useAction(async () => {
    const { ok, ec, data } = await requestSign()
    if (!ec) tellNoAnswer()
    if (!ok) return
    signInfo.value = { hadAttendance: 1 }
    errorTip(`${data?.point === undefined ? '' : `+${data.point}`} ${data?.msg ?? ''}`.trim())
  })

  return { mineInfo, signInfo, shopStatus, hasFailed, initFunction, requestInfor, requestSignin }
}
