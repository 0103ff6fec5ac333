// The local services run this file too, outside the app: it imports nothing.

export const statuses = {
  unpaid: 1,
  grouping: 2,
  paid: 3,
  shipped: 4,
  toVerify: 5,
  finished: 6,
  closed: 7,
  refunded: 8,
}

/** How an order gets to the buyer. */
export const ways = { merchant: 1, pickup: 2, express: 3 }

export const payTypes = {
  online: 1,
  onDelivery: 2,
  balance: 3,
  memberCard: 4,
  /** No list offers it: it shows as the balance. */
  otherBalance: 6,
  alipay: 7,
  wechat: 8,
}
