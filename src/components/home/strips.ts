import { ref } from 'vue'
import { getAudiosListApi, getFineGoodsListApi, getRecommendGoodsApi } from '@/api/shopListApi'
import { onShow } from '@/host/hooks'
import { records } from '@/utils/values'
import type { Product } from './records'

/** `ec` is 0 when the shop gave no answer. */
type Answer<Row> = { data?: Row[]; ec?: number } | undefined

/** What the operator offers to everybody. It is missing until the first answer, and stays without a newer one. */
export function useStrip<Row>(ask: () => Promise<Answer<Row>>) {
  const rows = ref<Row[]>()
  let isLost = false

  async function load() {
    isLost = false
    const reply = await ask()
    isLost = !reply || reply.ec === 0
    rows.value = isLost ? (rows.value ?? []) : records(reply?.data)
  }

  onShow(() => isLost && load())
  return [rows, load] as const
}

/** The shop's part of the home pages. */
export function useShopStrips() {
  const [ParentingList, getAudiosList] = useStrip<Product>(() =>
    getAudiosListApi({ map: 'applet_knowpay_index_goods_list' }),
  )
  const [goodList, getRecommendGoods] = useStrip<Product>(() =>
    getRecommendGoodsApi({ map: 'applet_knowpay_recommend_goods' }),
  )
  const [convases, getFineGoodsList] = useStrip<Product>(() =>
    getFineGoodsListApi({ map: 'applet_knowpay_goods_list', knowType: 3, type: 2 }),
  )
  return { ParentingList, getAudiosList, goodList, getRecommendGoods, convases, getFineGoodsList }
}
