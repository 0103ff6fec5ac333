import { hideLoading, showLoading } from '@/host/feedback'
import { askShop, type ShopFields, type ShopOptions } from './askShop'

/** Calls the shop under the loading indicator and leaves the reply, whatever it is, to the caller. */
export default async function promiseRequest<Data = unknown>({
  data,
  ...options
}: ShopOptions & { data: ShopFields }) {
  showLoading()
  const reply = await askShop<Data>(data, options)
  hideLoading()
  return reply
}
