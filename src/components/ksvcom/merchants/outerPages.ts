import { navigate } from '@/host/navigation'
import type { QueryValues } from '@/host/page'
import { findRoute } from '@/routes'
import { errorTip } from '@/utils/ksvjs/errorTip'
import type { Value } from '@/utils/values'

/** A merchant can offer more than this app has pages for. */
export function openOrExcuse(route: string, query: QueryValues, excuse = '该功能暂未开放') {
  if (findRoute(route)) navigate(route, query)
  else errorTip(excuse)
}

export const toRenewal = (id: Value) =>
  openOrExcuse('/subpages/settledShopxf/settledShopxf', { id }, '续费请联系平台客服')
