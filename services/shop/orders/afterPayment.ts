import { recordSale } from '../affiliates/sales.ts'
import { gainPoints } from '../members/points.ts'
import { pointsOf } from './orderBook.ts'
import type { OrderEffect } from './orderKind.ts'

const earnPoints: OrderEffect = (order, buyer) => {
  if (pointsOf(order)) gainPoints(buyer, pointsOf(order), order.kind.ledgerNote)
}

/** What follows the payment of any order, whatever its kind. */
export const afterPayment: OrderEffect[] = [earnPoints, recordSale]
