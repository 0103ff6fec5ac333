import { withLoading } from '@/host/feedback'
import type { ShopFields } from '@/utils/ksvjs/askShop'
import { request } from '@/utils/ksvjs/request'

/** Nothing on the page can be changed until the answer. After a new sign-in `pointer` starts over. */
export function askCentre<Data>(data: ShopFields, pointer: () => unknown, loading = '加载中') {
  const call = request<Data>({ data, pointer, noLoading: true })
  return withLoading(call, loading, { mask: true })
}
