/*
 * Loads the shop directory page by page, from the page's query, the user's filter and the
 * position. The query seeds a reactive `filter`, which is read afresh by every request and by the
 * share message, so both follow later choices. The first load starts with the page's `onLoad`.
 */
import { reactive } from 'vue'
import { globalData } from '@/app-global'
import { usePagedList } from '@/composables/usePagedList'
import { shopLook, useShopShare } from '@/composables/useShopShare'
import { onLoad, usePage } from '@/host/hooks'
import { withQuery } from '@/host/page'
import { askShop } from '@/utils/ksvjs/askShop'
import { useNavtitle } from '@/utils/ksvjs/navigation'
import { locate } from '@/utils/ksvjs/position'
import { isSet, type Value } from '@/utils/values'
import type { ShopListRow } from './records'

/** The ids chosen on both levels of both trees, 0 for none, and the order. */
export type ShopFilter = Record<'cate1' | 'cate2' | 'district1' | 'district2' | 'type', Value>

/** The shops that fit the page's query and the user's filter. */
export function useDirectory() {
  const { type = '', cate1, sourcetype = '', ...query } = usePage().query
  const title = query.title || '店铺列表'
  // A `sourcetype` hides the filter bar whatever `nofl` says, and the shared link carries that on.
  const nofl = sourcetype ? 'true' : (query.nofl ?? '')
  const filter = reactive<ShopFilter>({
    cate1: cate1 || 0,
    cate2: 0,
    district1: 0,
    district2: 0,
    type,
  })

  const shopList = usePagedList<ShopListRow>({ load: requestShoplist, refusalMeansNone: true })

  async function requestShoplist(page: number) {
    // Page 0 asks for the position anew; later pages reuse the stored one. With neither, 0 and 0
    // are sent.
    const { lat = 0, lng = 0 } = (page ? globalData.location : await locate()) ?? {}
    // The filter's `type` goes to the shop as `sortType`.
    const { type: sortType, ...ids } = filter
    const chosen = Object.entries({ ...ids, sourcetype, sortType }).filter(([, id]) => isSet(id))
    return askShop<ShopListRow[]>({
      map: 'applet_community_shop_list',
      ...{ page, lng, lat, cityId: globalData.curCity?.id ?? '' },
      ...Object.fromEntries(chosen),
    })
  }

  useNavtitle(title)
  useShopShare({
    message() {
      // The second category and the districts are not passed on to the recipient.
      const shared = { type: filter.type, cate1: filter.cate1, sourcetype, nofl }
      return {
        ...shopLook({ title }),
        path: withQuery('/pagesA/flShoplistTab/flShoplistTab', shared),
      }
    },
  })
  onLoad(() => shopList.reload())

  return { shopList, filter, hasFilterBar: !nofl }
}
