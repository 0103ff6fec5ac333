import { globalData } from '@/app-global'
import { withLoading } from '@/host/feedback'
import { navigate } from '@/host/navigation'
import { askShop, type ShopReply } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { amount, records, type Value } from '@/utils/values'
import { refreshLiveStatus, type LiveRoom } from '../liveComponents/liveRooms'
import type { Block, RequestDataCfg } from './records'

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

/** Fetches the rows of a block that names a source. A refusal leaves it without any. */
export async function fillBlock(block: Block) {
  const source = block.requestDataCfg
  if (!source?.api) return
  const { ec, ok, data } = await askSource(source)
  if (ec) block[source.dataType] = data
  if (ok && block.type === 'live') refreshLiveStatus(records(block[source.dataType] as LiveRoom[]))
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
  const page = following === amount(block.totalPage) ? 0 : following
  const { ok, data, em } = await withLoading(ask(page), '加载中', { mask: true })
  if (ok) Object.assign(block, { [field]: data, page })
  else errorTip(em)
}

function askSource({ api, params }: RequestDataCfg, page?: number) {
  const url = [globalData.requestUrl, params].filter(Boolean).join('&')
  return askShop({ map: api, page }, { url })
}

function courseRequest(block: CourseSource, goodsNum?: Value) {
  const { goodsSourceType, goodsShop, goodsShopType, knowType, category } = block
  const map = 'applet_knowpay_index_goods_list'
  return { map, goodsNum, goodsSourceType, goodsShop, goodsShopType, knowType, category }
}
