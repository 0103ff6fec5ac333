/*
 * Runs a lottery draw from the tap to the result dialog and holds the refs that the page shows on
 * the way. `startGame` first checks that the activity is loaded, has a phone number and has
 * chances left; `draw` then asks the shop, `rewardActive` moves the light, and `finish` brings the
 * caller's activity up to date before the dialog opens. Refusals and lost answers end in a tip
 * instead, with no spin.
 */
import { ref, type Ref } from 'vue'
import type { Reply } from '@/api/reply'
import type { LotteryActivity, LotteryResult } from '@/components/ksvcom/points/lottery'
import { useAction } from '@/composables/useAction'
import { config } from '@/config'
import { createSound } from '@/host/audio'
import { onUnload, useDelay } from '@/host/hooks'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { amount, isRecord, same } from '@/utils/values'
import { cellOf, spinTo } from './spin'

/** The `ec` of a draw that runs without the sound. */
const silentDraw = 600

/** The shop decides a draw first; then the light runs to the prize, and the result shows. */
export function useDraw(
  awardCfg: Ref<LotteryActivity | undefined>,
  reload: () => Promise<Reply | undefined>,
) {
  const indexSelect = ref(0)
  const myLottery = ref<LotteryResult>({})
  const isShowmyaward = ref(false)
  const isShowgetmobile = ref(false)
  const delay = useDelay()
  const sound = createSound(config.lotterySoundUrl)
  // Once the page is gone, an answer that arrives late starts neither the sound nor the light.
  let isGone = false

  onUnload(() => {
    isGone = true
    sound.stop()
  })

  const { run: startGame, running: isRunning } = useAction(async () => {
    await getSubId('applet_meeting_start_lottery')
    const activity = awardCfg.value
    if (!activity) return
    if (!activity.mobile) isShowgetmobile.value = true
    else if (amount(activity.restNum) <= 0) show({ msg: '很遗憾你没有抽奖次数了哦！' })
    else return draw(activity)
  })

  async function draw({ actId, restNum }: LotteryActivity) {
    // The refusal stays silent here because code 600 counts as not ok and still carries a result;
    // `draw` tells the real refusals itself.
    const { ok, ec, em, lost, data } = await shopSubmit<LotteryResult>(
      { map: 'applet_meeting_start_lottery', id: actId },
      { loading: false, refusal: 'silent' },
    )
    if (lost) {
      // `restNum` was taken before the call, so it can be compared with the reloaded one: 3 and
      // still 3 means the draw didn't count, 3 and now 2 means it did. A failed reload proves
      // nothing and is treated like a spent chance.
      const isUntouched = (await reload())?.ok && same(awardCfg.value?.restNum, restNum)
      // The chance is spent, and a prize may be won.
      return isUntouched ? undefined : tellUnknown
    }
    if ((!ok && ec !== silentDraw) || !isRecord(data)) return ok ? tellUnknown() : errorTip(em)
    if (isGone) return
    if (ok) sound.play()
    // An index that is no cell gives no steps, and the result shows at once.
    await rewardActive(cellOf(data.index))
    sound.stop()
    finish(data)
  }

  const tellUnknown = () => errorTip('没有收到结果，是否中奖请看“中奖纪录”', 3000)

  async function rewardActive(won?: number) {
    for (const { wait, cell } of won === undefined ? [] : spinTo(won)) {
      // The waits run one after another. The last step lights the same cell again, so the light
      // rests on the prize for that wait, 370 ms for cell 2, before the dialog covers it.
      await new Promise<void>((resolve) => delay(wait, resolve))
      indexSelect.value = cell
    }
  }

  function finish(result: LotteryResult) {
    const activity = awardCfg.value ?? {}
    activity.joinNum = amount(activity.joinNum) + 1
    // The shop's count wins; without one the old number stays, as nothing is subtracted here.
    activity.restNum = result.restNum ?? activity.restNum
    show(result)
  }

  function show(result: LotteryResult) {
    myLottery.value = result
    isShowmyaward.value = true
  }

  return { indexSelect, myLottery, isShowmyaward, isShowgetmobile, isRunning, startGame }
}
