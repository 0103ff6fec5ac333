import { config } from '@/config'
import type { ShopFields } from '@/utils/ksvjs/askShop'
import promiseRequest from '@/utils/ksvjs/promiseRequest'

// The knowledge shop's lists for the parenting pages: each takes the operation and its fields.

export const getFineGoodsListApi = list
export const getRecommendGoodsApi = list
export const getAudiosListApi = list
export const getKnowpayList = list

export function aliPayMent(data: ShopFields) {
  const url = `${config.apiUrl}/v2/Orders/payOrders`
  return promiseRequest({ url, method: 'POST', body: 'form', data })
}

function list<Row>(data: ShopFields) {
  return promiseRequest<Row[]>({ data })
}
