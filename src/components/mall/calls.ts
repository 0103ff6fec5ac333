/*
 * Gathers the mall's calls for feeds, goods notes and orders. The askers return the reply as it
 * comes, while `createOrder` also tells the user about a refusal and answers with the next step as
 * a function, which its caller has to run.
 */
import { getUid, openSignIn } from '@/api/auth'
import { tellRefusal, wantsSignIn } from '@/api/reply'
import { identity, rest, restCreate, restPost, type RestReply } from '@/api/rest'
import { showToast } from '@/host/feedback'
import type { Fields } from '@/host/network'
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'
import type { GoodsNote, GoodsNoteRow, GoodsSpec } from './records'

/**
 * Page 1 is asked with the uid alone and later pages with the full identity, unless the caller
 * decides otherwise. `fields` is spread last, so it can replace the empty search.
 */
export function askFeed(page: number, fields: Fields = {}, withToken = page > 1) {
  const asker = withToken ? identity() : { uid: getUid() }
  return restPost<GoodsNoteRow[]>('/v2/Goodindex/index', { page, ...asker, search: '', ...fields })
}

export function askGoodsNote(goods_id: Value = '') {
  return restPost<GoodsNote>('/v2/good/goodsDetails', { ...identity(), goods_id })
}

export function askDailyGoods(goods_id: Value = '') {
  return rest<GoodsNote>('/v2/Recommend/everyDayGoods', { ...identity(), goods_id })
}

/** The feeds' older calls ask for a sign-in with the code 500. */
export function signInOn500(reply?: RestReply) {
  if (reply?.code !== 500) return
  showToast('请先登录', { duration: 1000 })
  openSignIn()
}

export interface Choice {
  spec?: GoodsSpec
  count: number
}

interface OrderedGoods {
  id: Value
  /** Addresses joined by ",". */
  image?: string
  goodname?: string
}

/** An action: it creates the order and leads on to its confirmation. */
export async function createOrder(
  goods: OrderedGoods,
  { spec, count }: Choice,
  signInCode?: number,
) {
  const reply = await restCreate<Value>('/v2/Orders/addShopsToOrder', {
    ...identity(),
    shop_id: goods.id,
    model_id: spec?.id ?? '',
    shop_number: count,
    image: goods.image,
    goodname: goods.goodname,
    is_seckill: 'no',
    buy_mode: 'immediately',
  })
  if (reply.ok) return () => navigate('/pages/detail/orderTable', { orderId: reply.data })
  showToast(reply.msg, { duration: 2000 })
  // The sign-in is returned without being called, like the navigation above. After any other
  // refusal the result is undefined and there is no next step.
  if (reply.code === signInCode || wantsSignIn(reply)) return openSignIn
  if (!reply.msg) tellRefusal(reply)
}
