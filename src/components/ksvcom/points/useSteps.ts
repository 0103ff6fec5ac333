/*
 * Reads the steps from the host, lets the shop value them and exchanges them for points. Showing
 * the page or pulling it down runs `getStep`, which sends the login code and the encrypted steps
 * and stores the answer in `stepInfo`. `isAuth` steers this: `askHost` clears it on a refusal, and
 * only `readAgain` sets it back.
 */
import { ref } from 'vue'
import { globalData } from '@/app-global'
import { tellingLoss } from '@/api/reply'
import { afterToast, useAction, type Action } from '@/composables/useAction'
import { showDialog, withLoading } from '@/host/feedback'
import { onPullDownRefresh, onShow } from '@/host/hooks'
import { miniProgram } from '@/host/miniProgram'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { request } from '@/utils/ksvjs/request'
import { isRecord } from '@/utils/values'
import type { StepInfo } from './points'

/** Today's steps and their exchange for points. Only a mini-program host counts steps. */
export function useSteps() {
  const stepInfo = ref<StepInfo>()
  /** The host hasn't refused the steps. */
  let isAuth = true
  const countsSteps = Boolean(miniProgram.getStepData)

  onShow(getStep)
  onPullDownRefresh(readAgain)

  function readAgain() {
    isAuth = true
    return getStep()
  }

  async function getStep() {
    // After a refusal, merely showing the page again stays silent, so the dialog doesn't return
    // each time.
    if (!isAuth || !countsSteps) return
    const steps = await withLoading(askHost(), '获取中···')
    // Checked again because `askHost` may have cleared it meanwhile. A missing login code leaves
    // it set and ends quietly at the next check.
    if (!isAuth) return void askForPermission()
    if (!steps?.encryptedData || !steps.iv) return
    const data = { map: 'applet_step_index', ...steps }
    const reply = await request<StepInfo>({ data, pointer: getStep })
    if (!reply.ok || !isRecord(reply.data)) return
    stepInfo.value = reply.data
    globalData.stepRule = reply.data.rule
  }

  async function askHost() {
    const { code } = (await miniProgram.login?.().catch(() => undefined)) ?? {}
    if (!code) return
    try {
      const { encryptedData, iv } = await miniProgram.getStepData!()
      return { code, encryptedData, iv }
    } catch {
      isAuth = false
    }
  }

  async function askForPermission() {
    const settings = await miniProgram.getSetting?.().catch(() => undefined)
    const text = '为了更好的体验此功能,请允许获取您的微信运动权限'
    if (!settings || !(await showDialog({ title: '提示', text }))) return
    // Any value but false leads to another try, and a new refusal brings the dialog back.
    if (settings.authSetting['scope.werun'] === false) miniProgram.openSetting?.()
    else readAgain()
  }

  const { run: toExchangePoint } = useAction(async (): ReturnType<Action> => {
    const data = { map: 'applet_step_recharge', step: stepInfo.value?.step }
    const call = request<{ msg?: string }>({
      data,
      noLoading: true,
      pointer: () => toExchangePoint(),
    })
    const reply = await tellingLoss(withLoading(call, '兑换中', { mask: true }))
    if (reply.ok) errorTip(reply.data?.msg)
    // After a lost answer the exchange may still have been booked, so the steps are read anew. A
    // refusal changes nothing.
    if (reply.ok || reply.lost) return afterToast(getStep)
  })

  return { stepInfo, countsSteps, toExchangePoint }
}
