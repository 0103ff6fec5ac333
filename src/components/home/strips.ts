import { reactive, type Ref } from 'vue'
import { getAudiosListApi, getFineGoodsListApi, getRecommendGoodsApi } from '@/api/shopListApi'
import { useAnswer, type AnswerStatus } from '@/composables/useAnswer'
import type { Product } from './records'

/** A list that the operator offers to everybody, and how its load stands. */
export interface Strip<Row = unknown> {
  rows: Row[]
  /** `clear` is for other rows than those that show. */
  load: (options?: { clear?: boolean }) => unknown
  status: AnswerStatus
}

/** Names the parts of a loader, so that they travel as one prop. */
export function toStrip<Row>([rows, load, status]: readonly [
  Ref<Row[]>,
  Strip['load'],
  AnswerStatus,
]) {
  return reactive({ rows, load, status }) as Strip<Row>
}

export function loadMissing(...strips: Strip[]) {
  for (const { status, load } of strips) if (status.outcome !== 'answered') load()
}

/** The shop's part of the home pages. */
export function useShopStrips() {
  const useProducts = (ask: () => ReturnType<typeof getAudiosListApi<Product>>) =>
    toStrip(useAnswer(ask, { empty: [], refusalMeansNone: true }))
  return {
    ParentingList: useProducts(() => getAudiosListApi({ map: 'applet_knowpay_index_goods_list' })),
    goodList: useProducts(() => getRecommendGoodsApi({ map: 'applet_knowpay_recommend_goods' })),
    convases: useProducts(() =>
      getFineGoodsListApi({ map: 'applet_knowpay_goods_list', knowType: 3, type: 2 }),
    ),
  }
}
