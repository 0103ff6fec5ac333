import { showDialog, showToast, type DialogOptions } from '@/host/feedback'
import type { Fields } from '@/host/network'
import { shopSubmit, type CallOptions } from '@/utils/ksvjs/callShop'
import { createOrder } from '@/utils/ksvjs/createOrder'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { amount, type Value } from '@/utils/values'

export interface CartItem {
  id: Value
  gid: Value
  gfid: Value
  name?: string
  cover?: string
  /** The chosen variant. */
  format?: string
  price?: Value
  num: Value
  stock?: Value
  /** 1: no buyer gets more than `limitNum`. */
  isLimit?: Value
  limitNum?: Value
  checked?: boolean
}

export const checkedOf = (items: CartItem[]) => items.filter(({ checked }) => checked)

export function checkAll(items: CartItem[], checked: boolean) {
  for (const item of items) item.checked = checked
}

/** What the buyer has ticked stays so in a cart that is loaded anew. */
export function keepTicks(items: CartItem[], former: CartItem[]) {
  const ticked = new Set(checkedOf(former).map(({ id }) => String(id)))
  for (const item of items) if (ticked.has(String(item.id))) item.checked = true
  return items
}

/** Of the checked entries, with two decimals. */
export function totalOf(items: CartItem[]) {
  return checkedOf(items)
    .reduce((total, { price, num }) => total + amount(price) * amount(num), 0)
    .toFixed(2)
}

export const deletionQuestions = {
  one: { text: '确定要删除这个商品吗？', confirmColor: '#1AAD16' },
  checked: { text: '确定要删除选中的商品吗？', confirmColor: '#1AAD16' },
}

/** Asks the buyer, then the shop. Answers whether the entries are gone. */
export async function deleteEntries(
  entries: { id: Value }[],
  question: DialogOptions,
  { fields, ...options }: CallOptions & { fields?: Fields },
) {
  if (!entries.length || !(await showDialog(question))) return false
  const ids = entries.map(({ id }) => id).join(',')
  const reply = await shopSubmit<{ msg?: string }>(
    { map: 'applet_cart_delete', ids, ...fields },
    options,
  )
  if (reply.ok) showToast(reply.data?.msg ?? '', { icon: 'success', duration: 2000 })
  return reply.ok
}

/** Answers the step that opens the checkout. */
export async function orderEntries(items: CartItem[]) {
  if (!items.length) return errorTip('请选择要结算的商品')
  return createOrder(items, { cartIds: items.map(({ id }) => id), mask: true })
}
