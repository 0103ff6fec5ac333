import { computed, reactive, ref } from 'vue'
import { globalData } from '@/app-global'
import { usePayTypes, type PayTypeItem } from '@/components/ksvcom/buying/checkout/usePayTypes'
import { usePagedList } from '@/composables/usePagedList'
import { useShopPay } from '@/composables/useShopPay'
import { onPullDownRefresh, onShow } from '@/host/hooks'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip, showWords } from '@/utils/ksvjs/errorTip'
import { payTypes } from '@/utils/ksvjs/orderCodes'
import { forCashier, isPaidOnline } from '@/utils/ksvjs/payment'
import { amount, records, same, type Value } from '@/utils/values'
import type { RewardList, RewardRow } from './reward'

type Settled = { msg?: string } | undefined

/** Nothing is delivered for a reward. */
const canReward = ({ type }: PayTypeItem) => !same(type, payTypes.onDelivery)

/** The rewards of an article (`type` 1) or a post (2): who gave one, and giving one. */
export function useRewards(type: 1 | 2, id: Value) {
  const isShowadmire = ref(false)
  const admireVal = ref('')
  const isReady = computed(() => amount(admireVal.value) > 0)
  /** Unknown until the shop has told it. */
  const admireCount = ref<number>()
  const { payType, payWay, requestpayType } = usePayTypes((list) => list.find(canReward)?.type, {
    loading: false,
  })
  const ways = computed(() => payType.value.filter(canReward))
  const chosenWay = () => payWay.value ?? payTypes.online

  const askRewards = (page = 0) =>
    askShop<RewardList>({ map: 'applet_reward_list', page, currId: id, type })
  const admireList = usePagedList<RewardRow, RewardList>({
    load: askRewards,
    rowsOf: ({ list }) => list,
    onAnswer: ({ ok, data }) => ok && (admireCount.value = amount(data?.count)),
    isActive: () => false,
  })

  let countBefore: number | undefined
  let wasOnline = true

  const { pay: confirmAdmire } = useShopPay({
    subject: () => `reward:${type}:${id}`,
    repeats: 'unshown',
    async order() {
      if (!isReady.value) return
      countBefore = admireList.status.outcome === 'answered' ? admireCount.value : undefined
      wasOnline = isPaidOnline(chosenWay())
      const reward = { aid: id, type, money: admireVal.value, payWay: chosenWay() }
      const reply = await callShop<Settled>({ map: 'applet_information_post_reward', ...reward })
      // Only the plain online way always has parameters: others may be settled, with a message.
      const isSettled = !same(reward.payWay, payTypes.online) && reply.data?.msg
      return wasOnline && !isSettled ? forCashier(reply) : reply
    },
    payType: chosenWay,
    clue: () => countBefore,
    isPaid: isAmongLatest,
    onCharged() {
      admireVal.value = ''
      isShowadmire.value = false
      payWay.value = payTypes.online
    },
    async onPaid(data) {
      if (wasOnline) await showWords('打赏成功')
      else errorTip(data?.msg ?? '打赏成功')
      refresh()
    },
    onUnpaid: () => showWords('支付失败'),
    paidText: '打赏成功',
    sheet: isShowadmire,
  })

  /**
   * The shop keeps no order of a reward: it counted when the member heads the grown list. Otherwise
   * that tells nothing, since the list may grow by people, and not by rewards.
   */
  async function isAmongLatest(before?: number) {
    if (before === undefined) return 'untold'
    const { ok, data } = await askRewards()
    if (!ok) return
    const latest = records(data?.list).slice(0, Math.max(amount(data?.count) - before, 0))
    return latest.some(({ nickname }) => nickname === globalData.userInfo.nickname) || undefined
  }

  const refresh = () => Promise.all([requestpayType(), admireList.reload()])
  onShow(() => Promise.all([requestpayType(), admireList.renew()]))
  onPullDownRefresh(refresh)

  return reactive({
    admireList,
    admireCount,
    isShowadmire,
    admireVal,
    isReady,
    payType,
    ways,
    payWay,
    confirmAdmire,
  })
}

export type Rewards = ReturnType<typeof useRewards>
