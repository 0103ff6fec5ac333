import { records, same, type Value } from '@/utils/values'

export const claimStates = { sellersTurn: 1, buyersTurn: 2, closed: 3 }

interface RefundEntry {
  createTime?: string
  reason?: string
  money?: Value
  contact?: string
  /** 1 once the seller has answered. */
  status?: Value
  resultTime?: string
  sellerNote?: string
}

export interface RefundRecord {
  tid: Value
  refundNum?: Value
  refundStatus?: string
  rfStatus?: Value
  /** Seconds left to the party whose turn it is. */
  time?: Value
  cover: string
  title: string
  statusNote?: string
  orderTotal: Value
  num: Value
  refund?: RefundEntry[]
}

export function itemOf({ tid, cover, title, statusNote, orderTotal, num }: RefundRecord) {
  return { id: tid, img: cover, name: title, format: statusNote, price: orderTotal, num }
}

/** Each application, followed by the seller's answer once there is one. */
export function historyOf(entries?: RefundEntry[]) {
  const line = (label: string, value?: Value) => `${label}：${value ?? ''}`
  return records(entries).flatMap((entry) => {
    const application = {
      heading: '买家（发起了退款申请）',
      time: entry.createTime,
      lines: [
        line('退款原因', entry.reason),
        line('退款金额', entry.money),
        line('联系电话', entry.contact),
      ],
    }
    const answer = {
      heading: '卖家（处理了退款申请）',
      time: entry.resultTime,
      lines: [line('处理结果', entry.sellerNote)],
    }
    return same(entry.status, 1) ? [application, answer] : [application]
  })
}

/** The half second keeps a tick that comes a little late from skipping a number. */
export function turnEnd(time?: Value) {
  const seconds = Number(time)
  if (Number.isInteger(seconds) && seconds > 0) return Date.now() + seconds * 1000 + 500
}
