import type { World } from '../../world.ts'
import { findGoods } from '../goods/catalogue.ts'
import { grantClaim, refuseClaim } from './claims.ts'
import { advance, canTake, hasOpenClaim, type Order } from './orderBook.ts'
import { isFetched } from './orders.ts'

/** The seller's side of the shop, which no screen of the app plays. */

interface Move {
  label: string
  fits: (order: Order) => boolean
  make: (order: Order, world: World) => unknown
}

const step = (name: Parameters<typeof advance>[1], label: string, also?: Move['fits']): Move => ({
  label,
  fits: (order) => canTake(order, name) && (also?.(order) ?? true),
  make: (order, world) => advance(order, name, world),
})

const awaitsAnswer = ({ claim }: Order) => claim?.state === 'sellersTurn'

export const moves = {
  fillGroup: step('fill', '成团'),
  ship: step('ship', '发货', (order) => !isFetched(order)),
  prepare: step('prepare', '备好货', isFetched),
  scanCode: step('verify', '扫码核销', isFetched),
  grant: { label: '同意退款', fits: awaitsAnswer, make: grantClaim },
  refuse: { label: '拒绝退款', fits: awaitsAnswer, make: (order) => refuseClaim(order) },
  expire: {
    label: '让它超时',
    fits: (order) => hasOpenClaim(order) || canTake(order, 'cancel') || canTake(order, 'receive'),
    make: expire,
  },
} satisfies Record<string, Move>

export type MoveName = keyof typeof moves

/** Answers whether the order could take the move. */
export function playSeller(name: MoveName, tid: string, world: World) {
  const { fits, make }: Move = moves[name]
  const order = world.shop.orders.find((order) => order.tid === tid)
  if (!order || !fits(order)) return false
  make(order, world)
  return true
}

/** Others have bought the rest. */
export function sellOut(gid: string | number, world: World) {
  const goods = findGoods(gid, world)
  if (!goods) return false
  goods.sold += goods.stock
  for (const stocked of [goods, ...goods.variants]) stocked.stock = 0
  return true
}

/** Whoever has let the time run out loses: the claim, the order, or the say about the parcel. */
function expire(order: Order, world: World) {
  if (awaitsAnswer(order)) grantClaim(order, world)
  else if (order.claim?.state === 'buyersTurn') order.claim.state = 'lapsed'
  else advance(order, canTake(order, 'cancel') ? 'cancel' : 'receive', world)
}
