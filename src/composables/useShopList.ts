import { onLoad, onReturn, onShow } from '@/host/hooks'
import { askShop, type ShopFields } from '@/utils/ksvjs/askShop'
import { whenSession } from '@/utils/ksvjs/session'
import { usePagedList } from './usePagedList'

/**
 * The shop's usual list: it loads whenever its page shows, and a refusal means that there are no rows.
 * One that friends change also loads after a glance at another app.
 */
export function useShopList<Row>(
  fields: () => ShopFields,
  { waitsForSession = true, changedByFriends = false } = {},
) {
  const list = usePagedList<Row>({
    load: (page) => askShop({ ...fields(), page }),
    refusalMeansNone: true,
  })
  const renew = () => (waitsForSession ? whenSession(list.renew) : list.renew())
  if (changedByFriends) {
    onLoad(renew)
    onReturn(renew)
  } else onShow(renew)
  return list
}
