import type { Ref } from 'vue'
import { globalData, type ShopMember } from '@/app-global'
import { useShopPay } from '@/composables/useShopPay'
import { showToast } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import { forCashier } from '@/utils/ksvjs/payment'
import { amount, type Value } from '@/utils/values'

interface Recharge {
  /** The package; empty for an amount of one's own. */
  pid: Value
  price: Value
  remark: string
}

/** Answers the step that pays a recharge, after which the page may `leave`. */
export function useRecharge(leave: () => void, sheet: Ref<boolean>) {
  const page = usePage()
  /** The balance that shows the recharge. Nobody waits for it before they pay. */
  let expected: number | undefined

  async function requestRecharge(recharge: Recharge) {
    if (amount(recharge.price) <= 0) return errorTip('充值金额不合法')
    expected = undefined
    askBalance().then((balance) => {
      if (balance !== undefined) expected = amount((balance + amount(recharge.price)).toFixed(2))
    })
    return forCashier(await callShop({ map: 'applet_member_recharge_pay', ...recharge }))
  }

  /** The shop tells nothing of a single recharge: only the balance shows that it has arrived. */
  async function hasArrived(sum?: number) {
    if (sum === undefined) return 'untold'
    const balance = await askBalance()
    if (balance !== undefined) return balance >= sum || 'unchanged'
  }

  async function requestMemberInfo() {
    const { ok, data } = await callShop<ShopMember>(
      { map: 'applet_member_info' },
      { refusal: 'silent' },
    )
    if (ok && data) globalData.userInfo = data
    // The next page's own refusal would cover a toast.
    if (ok) showToast('充值成功', { icon: 'success' })
    else await showNotice('充值成功，余额可能稍后才会显示')
    if (page === currentPage.value) leave()
  }

  return useShopPay({
    subject: () => 'recharge',
    repeats: 'unshown',
    order: requestRecharge,
    clue: () => expected,
    isPaid: hasArrived,
    onPaid: requestMemberInfo,
    sheet,
  }).pay
}

async function askBalance() {
  const { ok, data } = await askShop<ShopMember | undefined>({ map: 'applet_member_info' })
  if (ok && data?.money !== undefined) return amount(data.money)
}
