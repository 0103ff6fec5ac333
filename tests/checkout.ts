import { expect } from 'vitest'
import { page } from 'vitest/browser'
import type { BuysItem } from '@/utils/ksvjs/createOrder'
import type { SubmitOrder } from '@/utils/ksvjs/order'
import { createServices } from '../services/index.ts'
import { mother, openApp } from './app'

interface Purchase {
  buys: BuysItem[]
  buyer?: typeof mother
  /** What the shop would have said otherwise of the order. */
  changes?: Partial<SubmitOrder>
  stored?: Record<string, unknown>
  replies?: Record<string, unknown>
}

/** Opens a page as it is after a selling page has had the shop create an order. */
export async function openWithOrder(target: string, purchase: Purchase) {
  const { buys, buyer = mother, changes, stored, replies } = purchase
  const services = createServices()
  const fields = { map: 'applet_order_create', uid: buyer.uid, buys: JSON.stringify(buys) }
  const address = `${location.origin}/local/shop/applet.php?${new URLSearchParams(fields)}`
  const { data } = await (await services.fetch(new Request(address))).json()
  const submitOrder: SubmitOrder = { ...data, ...changes }
  const app = openApp(target, { stored: { ...buyer, submitOrder, ...stored }, replies, services })
  return { ...app, tid: String(submitOrder.tid) }
}

/** Waits until the cashier asks for this amount. */
export const cashierAsks = (amount: string) =>
  expect
    .element(page.getByRole('dialog', { name: /^(微信|支付宝)支付$/ }))
    .toHaveTextContent(`￥${amount}`)
