import type { Fields } from '@/host/network'
import type { ShopFields } from '@/utils/ksvjs/askShop'
import promiseRequest from '@/utils/ksvjs/promiseRequest'
import { restPost } from './rest'

// The knowledge shop's lists for the parenting pages: each takes the operation and its fields.

export const getFineGoodsListApi = list
export const getRecommendGoodsApi = list
export const getAudiosListApi = list
export const getKnowpayList = list

export const aliPayMent = (fields: Fields) => restPost('/v2/Orders/payOrders', fields)

function list<Row>(data: ShopFields) {
  return promiseRequest<Row[]>({ data })
}
