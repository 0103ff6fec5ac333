/*
 * Turns the pages of course and lecturer blocks in place, and opens the full lists behind them.
 * Both turns go through one helper, which asks for the following page and writes the rows and the
 * page number into the block it was given. A course request is built from the block's own fields,
 * a lecturer request from its `requestDataCfg`.
 */
import { tellingLoss } from '@/api/reply'
import { globalData } from '@/app-global'
import { withLoading } from '@/host/feedback'
import { navigate } from '@/host/navigation'
import { askShop, type ShopReply } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { allowList } from '@/utils/ksvjs/listRequest'
import { amount, type Value } from '@/utils/values'
import type { RequestDataCfg } from './records'

/** A block that shows one page of a longer list. */
export interface PagedBlock {
  title?: string
  page?: Value
  totalPage?: Value
  requestDataCfg?: RequestDataCfg
}

/** Which courses a block shows. */
export interface CourseSource extends PagedBlock {
  goodsNum?: Value
  goodsSourceType?: Value
  goodsShop?: Value
  goodsShopType?: Value
  knowType?: Value
  category?: Value
}

export function changeCourse(block: CourseSource) {
  return turnPage(block, 'goodsData', (page) =>
    askShop({ ...courseRequest(block, block.goodsNum), page }),
  )
}

export function changeExpert(block: PagedBlock) {
  const source = block.requestDataCfg
  if (source) return turnPage(block, 'expertlist', (page) => askSource(source, page))
}

export function tomoreCourse(block: CourseSource) {
  // The full list is handed a `goodsNum` of 10, whatever number the block itself shows.
  const requestparams = JSON.stringify(courseRequest(block, 10))
  navigate('/subpages0/moreCourse/moreCourse', { title: block.title, requestparams })
}

export function tomoreExpert({ title, requestDataCfg: source }: PagedBlock) {
  const requestparams = source && `map=${source.api}&${source.params ?? ''}`
  navigate('/subpages0/lecturerList/lecturerList', { title, requestparams })
}

/** The first page follows the last. */
async function turnPage(
  block: PagedBlock,
  field: string,
  ask: (page: number) => Promise<ShopReply>,
) {
  const following = amount(block.page) + 1
  // Pages count from 0: with 3 in all, page 2 would lead to 3, which equals the total and so
  // becomes 0.
  const page = following === amount(block.totalPage) ? 0 : following
  const { ok, data, em } = await withLoading(tellingLoss(ask(page)), '加载中', { mask: true })
  // Rows and page number change together, so after a refusal the next tap asks for the same page
  // again.
  if (ok) Object.assign(block, { [field]: data, page })
  else errorTip(em)
}

export function askSource({ api, params }: RequestDataCfg, page?: number) {
  allowList(api)
  // `params` is a query string already, so it is joined to the address as it stands, and left out
  // when empty.
  const url = [globalData.requestUrl, params].filter(Boolean).join('&')
  return askShop<object>({ map: api, page }, { url })
}

function courseRequest(block: CourseSource, goodsNum?: Value) {
  const { goodsSourceType, goodsShop, goodsShopType, knowType, category } = block
  const map = 'applet_knowpay_index_goods_list'
  return { map, goodsNum, goodsSourceType, goodsShop, goodsShopType, knowType, category }
}
