/*
 * Loads a merchant's page in two steps: first its record, then the goods of one category. The
 * record's answer sets the category and restarts the list, so the goods are never asked for before
 * it. Opening the page waits for the session, while a pull-down repeats the record's request
 * directly.
 */
import { ref } from 'vue'
import { globalData } from '@/app-global'
import type { GoodsListRow } from '@/components/ksvcom/goods/goodsRows/goods'
import type { ShopDetail } from '@/components/ksvcom/merchants/records'
import { useAnswer } from '@/composables/useAnswer'
import { usePagedList } from '@/composables/usePagedList'
import { onLoad, onPullDownRefresh, onReachBottom, usePage } from '@/host/hooks'
import type { Query } from '@/host/page'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { getNewRequestUrl, keepInviter } from '@/utils/ksvjs/inviter'
import { whenSession } from '@/utils/ksvjs/session'
import { sceneQuery } from '@/utils/sceneQuery'
import { records, type Value } from '@/utils/values'

export const [goodsView, detailsView] = [1, 2]

/** A merchant's record, and its goods by category. */
export function useShopDetail() {
  const { id = '', mid, goodshowtype = 'jx' } = readQuery(usePage().query)
  keepInviter(mid)
  const curFlid = ref<Value>('')
  const showType = ref(goodsView)

  const [detailInfo, requestDetail, status] = useAnswer(
    () =>
      callShop<ShopDetail>(
        { map: 'applet_community_shop_detail', id, hideCate: 1 },
        { refusal: 'silent' },
      ),
    {
      onData({ category }) {
        // With `jx` the first category is chosen anew on each answer, so a pull-down drops the
        // member's choice. Without categories the id is empty.
        if (goodshowtype === 'jx') curFlid.value = records(category)[0]?.id ?? ''
        // `goodsList` is declared further down, which works because this runs after the setup has
        // finished.
        goodsList.switchOver()
      },
    },
  )

  const goodsList = usePagedList<GoodsListRow>({
    load: requestGoods,
    refusalMeansNone: true,
    // A pull-down begins with the record, and not every type of goods has further pages.
    isActive: () => false,
    onAnswer({ ok }, page) {
      // Page 0 is the first. A refusal there, from a merchant without categories, means there are
      // no goods to show, so the details come forward.
      if (!ok && !page && !records(detailInfo.value?.category).length) showType.value = detailsView
    },
  })
  const hasPages = ['jx', 'sp'].includes(goodshowtype)

  function requestGoods(page: number) {
    const { lat = 0, lng = 0 } = globalData.location ?? {}
    const choice = { sid: id, sortType: 'normal', flid: curFlid.value }
    return askShop<GoodsListRow[]>({
      map: 'applet_community_goods_list',
      lat,
      lng,
      page,
      ...choice,
    })
  }

  function chooseCategory(flid: Value) {
    curFlid.value = flid
    goodsList.switchOver()
  }

  function start() {
    // The inviter's address has to be in place before the record is requested.
    if (mid) globalData.requestUrl = getNewRequestUrl(mid)
    requestDetail()
  }

  onLoad(() => whenSession(start))
  onPullDownRefresh(requestDetail)
  onReachBottom(() => hasPages && showType.value === goodsView && goodsList.next())

  return { id, detailInfo, status, goodsList, hasPages, curFlid, showType, chooseCategory }
}

/** Some links bring the shop and the sharer as one record, `params`. */
function readQuery(given: Query): Query {
  const query = sceneQuery(given)
  try {
    const { id, mid } = JSON.parse(query.params ?? '{}')
    // Fields given directly win, as `query` is spread last. `{"id":5,"mid":9}` in `params` yields
    // '5' and '9' if the link has neither itself.
    return { id: id?.toString(), mid: mid?.toString(), ...query }
  } catch {
    // Malformed `params` are ignored, and the link's other fields still count.
    return query
  }
}
