import { useAnswer } from '@/composables/useAnswer'
import { shopLook, useShopShare } from '@/composables/useShopShare'
import { navigate } from '@/host/navigation'
import { withQuery } from '@/host/page'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { callShop, type CallOptions } from '@/utils/ksvjs/callShop'
import { createOrder, type BuysItem } from '@/utils/ksvjs/createOrder'
import { same, type Value } from '@/utils/values'
import type { GroupDetailReply, GroupJoinReply, GroupProduct, GroupTeam } from './group'

/** An offer with its open groups. Their seconds count from `answeredAt`. */
export function useGroupOffer(gbid: Value) {
  return useAnswer(() => callShop<GroupDetailReply>({ map: 'applet_mall_group_detail', gbid }), {
    pick: ({ detail, ...rest }) => detail && { ...rest, detail, answeredAt: Date.now() },
  })
}

export type GroupOffer = NonNullable<ReturnType<typeof useGroupOffer>[0]['value']>

/** The group that the order `tid` belongs to. Its page shares an invitation to join it. */
export function useGroup(tid: Value, options?: CallOptions) {
  const [resultData, requestGroup, status] = useAnswer(
    (): Promise<ShopReply<GroupJoinReply>> => {
      const loading = resultData.value ? false : undefined
      return callShop({ map: 'applet_mall_group_join', tid }, { loading, ...options })
    },
    {
      pick: ({ group, ...rest }) => group && { ...rest, group, answeredAt: Date.now() },
    },
  )

  useShopShare({
    message() {
      const { title, img } = resultData.value?.share ?? {}
      const path = withQuery('/subpages/joinGroup/joinGroup', { tid })
      return { ...shopLook({ title }), imageUrl: img, path }
    },
  })

  return { resultData, requestGroup, status }
}

export const toJoinGroup = ({ tid }: GroupTeam, { gbid: actid, id: goodid }: GroupProduct) =>
  navigate('/subpages/joinGroup/joinGroup', { tid, actid, goodid })

export const toGroupGoods = (goodid: Value) =>
  navigate('/subpages0/groupGoodDetail/groupGoodDetail', { goodid })

/** Orders one piece: in the group `gbid`, in a new group of the activity, or without either alone. */
export function orderOne(
  { gid, independent }: Pick<BuysItem, 'gid'> & { independent?: Value },
  seat?: { actid?: Value; gbid?: Value },
) {
  return createOrder([{ gid, num: 1 }], {
    checkout: same(independent, 1) ? 'goods' : 'course',
    fields: { extra: seat ? { type: 'group', ...seat } : '' },
    query: seat && { type: 'group' },
  })
}
