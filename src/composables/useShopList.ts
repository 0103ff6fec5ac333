import { onLoad } from '@/host/hooks'
import { askShop, type ShopFields } from '@/utils/ksvjs/askShop'
import { whenSession } from '@/utils/ksvjs/session'
import { usePagedList } from './usePagedList'

/** The shop's usual list: it starts with its page, and a refusal means that there are no rows. */
export function useShopList<Row>(fields: () => ShopFields, { waitsForSession = true } = {}) {
  const list = usePagedList<Row>({
    load: (page) => askShop({ ...fields(), page }),
    refusalMeansNone: true,
  })
  onLoad(() => (waitsForSession ? whenSession(list.reload) : list.reload()))
  return list
}
