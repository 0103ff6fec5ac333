/*
 * Loads a goods and its reviews for the page, and keeps the cart count and the favourite mark
 * beside them. Each show waits for the session, then asks for the detail, whose arrival sets off
 * the request for the reviews. The start or end of a flash sale asks for the detail again.
 */
import { ref } from 'vue'
import { globalData } from '@/app-global'
import { useAnswer } from '@/composables/useAnswer'
import { useCountedSwitch } from '@/composables/useCountedSwitch'
import { onMoment } from '@/composables/useTimeLeft'
import { withLoading } from '@/host/feedback'
import { onShow, usePage } from '@/host/hooks'
import { askShop, type ShopReply } from '@/utils/ksvjs/askShop'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { getNewRequestUrl, keepInviter } from '@/utils/ksvjs/inviter'
import { whenSession } from '@/utils/ksvjs/session'
import { pause } from '@/utils/pause'
import { sceneQuery } from '@/utils/sceneQuery'
import { amount, same } from '@/utils/values'
import type { GoodsComments } from '../reviewRow/review'
import type { GoodsDetailRecord } from './goods'

const goodsKind = 2
/**
 * In milliseconds.
 */
const longestMask = 2000

/** The goods that the page's query names, with its first reviews, loaded anew at every show. */
export function useGoodsDetail() {
  const { id: goodId = '', laid, mid } = sceneQuery(usePage().query)
  keepInviter(mid)
  const cartNumber = ref(0)
  const [goodDetail, requestDetail, status] = useAnswer(askDetail, {
    onData({ cartNum }) {
      cartNumber.value = amount(cartNum)
      // The reviews have to wait for the detail, because `askComments` takes the goods' id and
      // `esId` from it.
      requestComment()
    },
  })
  const [comments, requestComment, commentStatus] = useAnswer(askComments, {
    refusalMeansNone: true,
  })

  function initFunction() {
    // `globalData` is shared by the whole app, so the address is set again at each show and before
    // the detail is requested.
    if (mid) globalData.requestUrl = getNewRequestUrl(mid)
    requestDetail()
  }

  function askDetail() {
    const fields = { map: 'applet_goods_detail', gid: goodId, laid: laid || undefined }
    const call = callShop<GoodsDetailRecord>(fields, { loading: false })
    // The mask goes when the call settles or after two seconds, whichever is first. A slower call
    // runs on, and its answer still counts because `call` itself is returned.
    withLoading(Promise.race([call, pause(longestMask)]), '加载中', { mask: true })
    return call
  }

  function askComments(): Promise<ShopReply<GoodsComments>> {
    const { id: gid, esId } = goodDetail.value!
    return askShop({ map: 'applet_goods_comment_list', gid, esId })
  }

  const toggleCollect = useCountedSwitch<GoodsDetailRecord>({
    flag: 'isCollect',
    told: 'status',
    send: () =>
      shopSubmit(
        { map: 'applet_community_collection', type: goodsKind, id: goodId },
        { mask: true },
      ),
    ask: () => askShop({ map: 'applet_goods_detail', gid: goodId }),
  })
  const addCollect = () => toggleCollect(goodDetail.value!)

  /** When the price changes: at the start of an announced sale, and at the end of a running one. */
  function nextTurn() {
    const { seckill, limit } = goodDetail.value ?? {}
    // The shop counts in seconds and the result is in milliseconds: a start at 1700000000 becomes
    // 1700000000000.
    return amount(same(seckill, 2) ? limit?.startTime : limit?.endTime) * 1000
  }

  onMoment(nextTurn, () => requestDetail())
  onShow(() => whenSession(initFunction))

  return { goodId, goodDetail, status, cartNumber, comments, commentStatus, addCollect }
}
