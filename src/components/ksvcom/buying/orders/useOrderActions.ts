/*
 * Carries out what a buyer can do with a placed order. Simple operations are rows of a table that
 * one runner works through: it asks, sends, tells the result and hands back the next step.
 * Payment, tracking and the refund sheet have paths of their own, and the remaining actions just
 * open a page. A page passes its `reload` and whatever differs from the table. The two sheets
 * share `modalType`, so only one can be open at a time.
 */
import { reactive, ref } from 'vue'
import { sendOnce } from '@/api/sendOnce'
import { isPaidAtBank } from '@/composables/paymentDoubts'
import { useAction } from '@/composables/useAction'
import { tellUnpaid, useShopPay } from '@/composables/useShopPay'
import { showDialog, type DialogOptions } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { closePage, navigate } from '@/host/navigation'
import type { Fields } from '@/host/network'
import { askShop, type ShopReply } from '@/utils/ksvjs/askShop'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip, showNotice } from '@/utils/ksvjs/errorTip'
import {
  detailMaps,
  forCashier,
  isOrderPaid,
  isPaidOnline,
  type OrderKind,
} from '@/utils/ksvjs/payment'
import { getSubId } from '@/utils/ksvjs/subscriptions'
import { same, type Value } from '@/utils/values'
import type { LogisticsInfo, OrderDetailRecord, PlacedOrder } from './orders'

interface Operation {
  map: string
  /** Sent beside the order's number. */
  fields?: Fields
  /** The operation whose messages are offered first. */
  subscription?: string
  question?: DialogOptions
  /** Told in place of the shop's own words. */
  message?: string
  /** Both are toasts unless they say otherwise. */
  success?: 'toast' | 'dialog'
  refusal?: 'toast' | 'dialog'
  /**
   * Also decides what follows a lost answer: with a value here the order is reloaded, without one
   * the action just ends.
   */
  afterwards?: 'reload' | 'back'
  /** For a lost answer: whether the order shows that it is done, and the words for it. */
  done?: { shows: (order: ShopReply<OrderDetailRecord>) => boolean; text: string }
  /** Otherwise a form that got no answer stays open, with what was typed. */
  closesOnLoss?: boolean
}

/**
 * `satisfies` checks the rows yet keeps their keys, from which `OperationName` is derived.
 * `delOrder` takes a failed look-up of the order as the sign that it is gone.
 */
const operations = {
  cancelOrder: {
    map: 'applet_cancel_order',
    question: {
      text: '订单还未付款，确认取消吗？',
      cancelText: '再考虑下',
      confirmText: '取消订单',
    },
    message: '订单已取消成功~',
    refusal: 'dialog',
    afterwards: 'reload',
  },
  remindSend: { map: 'applet_order_remind', subscription: 'applet_order_refund' },
  submitTkapply: {
    map: 'applet_order_refund',
    afterwards: 'reload',
    done: { shows: ({ data }) => same(data?.feedback, 1), text: '退款申请已提交' },
  },
  cancelTk: {
    map: 'applet_order_refund_cancel',
    question: { text: '确认撤销维权吗？', cancelText: '再考虑下', confirmText: '确认' },
    refusal: 'dialog',
    afterwards: 'reload',
  },
  confirmReceiving: {
    map: 'applet_order_confirm_accept',
    question: { text: '确认收到货物了吗？', cancelText: '还没收到', confirmText: '确认收货' },
    refusal: 'dialog',
    afterwards: 'reload',
  },
  extendReceiving: {
    map: 'applet_order_extended_delivery',
    question: {
      title: '确认延长收货时间？',
      text: '每个订单只能延长收货一次哦~',
      confirmText: '确认',
    },
  },
  delOrder: {
    map: 'applet_order_delete',
    question: { title: '删除提示', text: '确认删除该订单吗', confirmText: '确认' },
    afterwards: 'reload',
    done: { shows: ({ ok }) => !ok, text: '订单已删除' },
  },
} satisfies Record<string, Operation>

type OperationName = keyof typeof operations

/** What a page does otherwise than the table says. */
export type Differences = Partial<Record<OperationName, Partial<Operation>>> & {
  /**
   * Picks both the request that reads the order and the check whether it is paid; 'order' if left
   * out.
   */
  kind?: OrderKind
  /** Each outcome of a payment is a toast. */
  orderPay?: { inToasts: boolean; fields?: Fields }
}

/**
 * These names go into the request as they are, so renaming one changes what the shop receives.
 */
export interface RefundForm {
  money: string
  reason: string
  contact: string
}

/** What a buyer can do with a placed order. `OrderSheets` draws the two sheets that belong to it. */
export function useOrderActions(reload: () => unknown, differences: Differences = {}) {
  const page = usePage()
  const { kind = 'order' } = differences
  const modalType = ref<'wuliu' | 'tuikuan'>()
  const logisticsInfo = ref<LogisticsInfo>({})
  // The order that the refund sheet is about. `submitTkapply` relies on it, so `applyTuikuan` has
  // to come first.
  const tkOrder = ref<PlacedOrder>()
  const hideModal = () => (modalType.value = undefined)
  const steps = { reload, back: () => closePage(page) }

  // The next step is returned uncalled, as a function for `useAction` to take.
  const { run } = useAction(async (name: OperationName, tid: Value, form?: RefundForm) => {
    // The merge is shallow: a page that changes one word of `question` or `done` must give the
    // whole object, and an explicit undefined removes it.
    const operation: Operation = { ...operations[name], ...differences[name] }
    const { map, subscription, question, message, success, refusal, afterwards, done } = operation
    // Comes before the question, so that the buyer isn't asked to confirm a cancellation that
    // can't go ahead.
    if (name === 'cancelOrder' && isPaidAtBank(tid)) {
      await showNotice('这笔订单已经支付成功，商家还没有确认，现在不能取消')
      return reload
    }
    if (subscription) await getSubId(subscription)
    // Declining ends the action with nothing sent and an open sheet left as it is.
    if (question && !(await showDialog(question))) return
    // Later spreads win, so a page's `fields` or the form could replace even `map` or `tid`.
    const fields = { map, tid, ...operation.fields, ...form }
    const send = () => shopSubmit<{ msg?: string }>(fields, { mask: true, refusal })
    const ask = () => askShop<OrderDetailRecord>({ map: detailMaps[kind], tid })
    // Operations with `done` can be checked against the order itself when the answer is lost; the
    // others are simply sent.
    const reply = await (done ? sendOnce(page, send, ask, done.shows) : send())
    // Any answer closes the sheet, even a refusal. If the answer to a refund request is lost, the
    // sheet stays open while the order is reloaded behind it.
    if (!reply.lost || operation.closesOnLoss) hideModal()
    // The shop may have done it all the same: the order shows how it stands.
    if (reply.lost && afterwards) return reload
    // Ends refusals, and also losses of operations without `afterwards`, such as `remindSend`.
    if (!reply.ok) return
    // The table's message comes first, then the shop's. `done.text` is used only when the reply
    // carries no data.
    const text = message ?? (reply.data ? reply.data.msg : done?.text)
    if (success === 'dialog') await showNotice(text)
    else errorTip(text)
    return afterwards && steps[afterwards]
  })

  const { run: seeWuliu } = useAction(async ({ tid }: PlacedOrder) => {
    const fields = { map: 'applet_order_fetch_track', tid }
    const reply = await shopSubmit<LogisticsInfo>(fields, { mask: true })
    if (!reply.ok) return
    // Spreading turns a reply without data into an empty object, so the sheet never gets
    // undefined.
    logisticsInfo.value = { ...reply.data }
    modalType.value = 'wuliu'
  })

  const { inToasts, fields: payFields } = differences.orderPay ?? {}
  // `clue` is given no order, so `order` notes here which one is being paid.
  let paidTid: Value
  const { pay: orderPay } = useShopPay({
    subject: ({ tid }: PlacedOrder) => `order:${tid}`,
    async order({ tid, total }: PlacedOrder) {
      paidTid = tid
      const fields = { map: 'applet_order_pay', tid, money: total, ...payFields }
      const refusal = inToasts ? 'toast' : 'dialog'
      return forCashier(await callShop(fields, { loading: false, refusal }))
    },
    // Whatever the order was to be paid with, it is paid at the cashier now.
    payType: ({ payType }) => (isPaidOnline(payType) ? payType : undefined),
    clue: () => paidTid,
    // The check has to match the kind of order, just as the runner's look-up does.
    isPaid: (tid) => isOrderPaid(tid!, kind),
    onPaid() {
      if (inToasts) errorTip('支付成功')
      return reload()
    },
    // Only a refusal gets a dialog, and only on pages that don't ask for toasts.
    onUnpaid: (outcome) =>
      outcome === 'refused' && !inToasts
        ? showDialog({ text: '支付失败', cancelText: '' })
        : tellUnpaid(outcome),
  })

  function applyTuikuan(order: PlacedOrder) {
    tkOrder.value = order
    modalType.value = 'tuikuan'
  }

  const sends = (name: OperationName) => (order: PlacedOrder) => run(name, order.tid)
  // Builds a handler that opens a page with the order's number. Most routes expect it as
  // `orderid`, but the group result expects `tid`.
  const opens =
    (route: string, field = 'orderid') =>
    (order: PlacedOrder) =>
      navigate(route, { [field]: order.tid })

  return reactive({
    modalType,
    logisticsInfo,
    tkOrder,
    hideModal,
    submitTkapply: (form: RefundForm) => run('submitTkapply', tkOrder.value!.tid, form),
    /** What the buttons of an order do. */
    on: {
      cancelOrder: sends('cancelOrder'),
      remindSend: sends('remindSend'),
      cancelTk: sends('cancelTk'),
      confirmReceiving: sends('confirmReceiving'),
      extendReceiving: sends('extendReceiving'),
      delOrder: sends('delOrder'),
      orderPay,
      seeWuliu,
      applyTuikuan,
      orderDetail: opens('/subpages0/orderDetail/orderDetail'),
      groupResult: opens('/subpages/groupResult/groupResult', 'tid'),
      goodEvalute: opens('/subpages0/evaluate/evaluate'),
      seeWeiquan: opens('/subpages/feedbackRecord/feedbackRecord'),
    },
  })
}

export type OrderActions = ReturnType<typeof useOrderActions>
/**
 * Derived from the handlers below `on`, so a new key there is at once a valid action for a button.
 */
export type ActionName = keyof OrderActions['on']
