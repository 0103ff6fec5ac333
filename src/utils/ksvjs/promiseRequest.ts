import { withLoading } from '@/host/feedback'
import { askShop, type ShopFields, type ShopOptions } from './askShop'

/** Calls the shop under the loading indicator and leaves the reply, whatever it is, to the caller. */
export default function promiseRequest<Data = unknown>({
  data,
  ...options
}: ShopOptions & { data: ShopFields }) {
  return withLoading(askShop<Data>(data, options))
}
