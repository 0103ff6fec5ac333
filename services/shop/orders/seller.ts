/*
 * Gives the seller's side of the orders as a table of moves, each with a label, a test of whether
 * it fits and an action. The section for the seller's page offers an order the moves that fit it
 * at that time. `playSeller` makes the same moves by name, so both follow the same conditions.
 */
import type { World } from '../../world.ts'
import { answerText } from '../answers.ts'
import { verifyPassword } from '../data/orders.ts'
import type { SellerEntry, SellerSection } from '../seller/section.ts'
import { grantClaim, refuseClaim } from './claims.ts'
import { wayNames } from './delivery.ts'
import {
  advance,
  awaitsAnswer,
  buyerOf,
  canTake,
  hasOpenClaim,
  type Delivery,
  type Order,
} from './orderBook.ts'
import { isFetched, needsCode, statusNoteOf } from './orders.ts'

/**
 * Ask `fits` before `make`: what `make` returns is not looked at, so a step it turned down would
 * go unnoticed.
 */
interface Move {
  label: string
  fits: (order: Order) => boolean
  make: (order: Order, world: World) => unknown
}

const step = (name: Parameters<typeof advance>[1], label: string, also?: Move['fits']): Move => ({
  label,
  // `also` can narrow what `canTake` allows but never widen it; without it, `canTake` alone
  // decides.
  fits: (order) => canTake(order, name) && (also?.(order) ?? true),
  make: (order, world) => advance(order, name, world),
})

const moves = {
  ship: step('ship', '发货', (order) => !needsCode(order)),
  prepare: step('prepare', '备好货', isFetched),
  scanCode: step('verify', '扫码核销', needsCode),
  grant: { label: '同意退款', fits: awaitsAnswer, make: grantClaim },
  refuse: { label: '拒绝退款', fits: awaitsAnswer, make: (order) => refuseClaim(order) },
  expire: {
    label: '让它超时',
    // Has to match the branches of `expire`, whose last one takes 'receive' for granted when
    // 'cancel' can't be taken.
    fits: (order) => hasOpenClaim(order) || canTake(order, 'cancel') || canTake(order, 'receive'),
    make: expire,
  },
} satisfies Record<string, Move>

export const ordersSection: SellerSection = {
  title: '订单',
  note: `门店核销密码：${verifyPassword}`,
  entries: (world) => world.shop.orders.map((order) => orderEntry(order, world)),
}

/** Answers whether the order could take the move. */
export function playSeller(name: keyof typeof moves, tid: string, world: World) {
  const { fits, make }: Move = moves[name]
  const order = world.shop.orders.find((order) => order.tid === tid)
  // An unknown `tid` and a move that doesn't fit both give false and leave the order as it was.
  if (!order || !fits(order)) return false
  make(order, world)
  return true
}

function orderEntry(order: Order, world: World): SellerEntry {
  const { tid, lines, total, delivery, note, claim, paidBack } = order
  // A line without a spec gets no brackets, just its name and number.
  const goods = lines.map(({ name, spec, num }) => `${name}${spec && `（${spec}）`}×${num}`)
  const answers = order.answers
    .map(({ name, type, value }) => [name, answerText(type, value)])
    .filter(([, answer]) => answer)
  // A claim can hold several applications; the last one is the one shown.
  const asked = claim?.applications.at(-1)
  // The labels become the keys of `moves` in the entry, so two fitting moves with the same label
  // would merge into one.
  const fitting = Object.values<Move>(moves).filter(({ fits }) => fits(order))
  return {
    id: tid,
    title: `【${statusNoteOf(order)}】${goods.join('、')} ￥${total.toFixed(2)}`,
    notes: [
      `${tid} ${buyerOf(order, world).account.nickname}`,
      ...(delivery ? [`${wayNames[delivery.way]}：${receiverOf(delivery)}`] : []),
      ...(note ? [`备注：${note}`] : []),
      ...answers.map((answer) => answer.join('：')),
      ...(asked ? [`申请退款￥${asked.money.toFixed(2)}：${asked.reason}`] : []),
      ...(paidBack ? [`已退款￥${paidBack.toFixed(2)}`] : []),
    ],
    moves: Object.fromEntries(fitting.map(({ label, make }) => [label, () => make(order, world)])),
  }
}

const receiverOf = ({ name, phone, address, store }: Delivery) =>
  [name, phone, address || store?.name].join(' ')

/** Whoever has let the time run out loses: the claim, the order, or the say about the parcel. */
function expire(order: Order, world: World) {
  // The claim is settled before the order itself. Only when neither side owes a step on a claim
  // does the order move: it is cancelled if it still can be, or else counted as received.
  if (awaitsAnswer(order)) grantClaim(order, world)
  else if (order.claim?.state === 'buyersTurn') order.claim.state = 'lapsed'
  else advance(order, canTake(order, 'cancel') ? 'cancel' : 'receive', world)
}
