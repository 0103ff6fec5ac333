import { ref } from 'vue'
import { globalData } from '@/app-global'
import { useAction } from '@/composables/useAction'
import { withLoading } from '@/host/feedback'
import { onShow, usePage } from '@/host/hooks'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { getNewRequestUrl } from '@/utils/ksvjs/inviter'
import { whenSession } from '@/utils/ksvjs/session'
import { pause } from '@/utils/pause'
import { sceneQuery } from '@/utils/sceneQuery'
import { amount, records, type Value } from '@/utils/values'
import type { GoodsCommentRow, GoodsComments } from '../reviewRow/review'
import type { GoodsDetailRecord } from './goods'

const goodsKind = 2
const longestMask = 2000

/** The goods that the page's query names, with its first reviews, loaded anew at every show. */
export function useGoodsDetail() {
  const { id: goodId = '', laid, mid } = sceneQuery(usePage().query)
  const goodDetail = ref<GoodsDetailRecord>()
  /** The last load was refused with this text. */
  const tips = ref<string>()
  const isLost = ref(false)
  const cartNumber = ref(0)
  const commentNum = ref(0)
  const commentList = ref<GoodsCommentRow[]>([])

  function initFunction() {
    if (mid) globalData.requestUrl = getNewRequestUrl(mid)
    requestDetail()
  }

  async function requestDetail() {
    const fields = { map: 'applet_goods_detail', gid: goodId, laid: laid || undefined }
    const call = askShop<GoodsDetailRecord>(fields)
    withLoading(Promise.race([call, pause(longestMask)]), '加载中', { mask: true })
    const reply = await call
    isLost.value = !reply.ec
    if (reply.ok) return showGoods(reply.data || {})
    if (reply.ec) tips.value = reply.em
    errorTip(reply.em)
  }

  function showGoods(goods: GoodsDetailRecord) {
    goodDetail.value = goods
    tips.value = undefined
    cartNumber.value = amount(goods.cartNum)
    requestComment(goods)
  }

  async function requestComment({ id: gid, esId }: GoodsDetailRecord) {
    const reply = await askShop<GoodsComments>({ map: 'applet_goods_comment_list', gid, esId })
    if (!reply.ok) return
    commentNum.value = amount(reply.data?.total)
    commentList.value = records(reply.data?.list)
  }

  const { run: addCollect } = useAction(async () => {
    const reply = await callShop<{ msg?: string; status?: Value }>(
      { map: 'applet_community_collection', type: goodsKind, id: goodId },
      { mask: true, tellsLoss: true },
    )
    if (!reply.ok) return
    errorTip(reply.data?.msg)
    goodDetail.value!.isCollect = reply.data?.status
  })

  onShow(() => whenSession(initFunction))

  return {
    goodId,
    goodDetail,
    tips,
    isLost,
    cartNumber,
    commentNum,
    commentList,
    requestDetail,
    addCollect,
  }
}
