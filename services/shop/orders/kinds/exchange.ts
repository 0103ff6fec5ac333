/*
 * Lets members trade points, with or without money, for a reward. Placing the order takes the
 * points and one piece of stock, and a release gives both back, so `whenPlaced` and `whenReleased`
 * must stay exact mirrors.
 */
import { gainPoints, lackOfPoints } from '../../members/points.ts'
import type { Reward } from '../../data/points.ts'
import type { Shop } from '../../world.ts'
import { advance, type Draft } from '../orderBook.ts'
import type { OrderKind, Purchase } from '../orderKind.ts'

const ledgerNote = '兑换商品'

/** Points for a reward. They are set aside with the order, and come back if its money is never paid. */
const exchangeOrder: OrderKind = {
  isDelivered: true,
  promotion: 'points',
  questions: [],
  isFleeting: true,
  ledgerNote,

  // Stock is checked before points, so a member short of both hears that it is sold out.
  obstacle(order, member, { shop }) {
    const { stock, points } = rewardOf(order, shop)
    return stock ? lackOfPoints(member, points) : '来晚了，已经兑完啦'
  },
  whenPlaced(order, buyer, { shop }) {
    const reward = rewardOf(order, shop)
    // The negative amount takes points away through the same function that grants them.
    gainPoints(buyer, -reward.points, ledgerNote)
    reward.stock -= 1
    reward.sold += 1
  },
  whenReleased(order, buyer, { shop }) {
    const reward = rewardOf(order, shop)
    gainPoints(buyer, reward.points, '兑换取消退回')
    reward.stock += 1
    reward.sold -= 1
  },
}

/**
 * A voucher is not delivered, so payment completes its order at once.
 */
const voucherOrder: OrderKind = {
  ...exchangeOrder,
  isDelivered: false,
  whenPaid: (order, _, world) => advance(order, 'complete', world),
}

export const exchangeOf = ({ id, name, price, isVoucher }: Reward): Purchase => ({
  kind: isVoucher ? voucherOrder : exchangeOrder,
  merchant: 0,
  lines: [{ gid: id, gfid: 0, name, spec: '', picture: 'goods', price, num: 1 }],
})

/**
 * The reward must still be on the shop's list, since callers use the result unchecked.
 */
export function rewardOf({ lines }: Draft, { rewards }: Shop) {
  return rewards.find(({ id }) => id === lines[0]!.gid)!
}
