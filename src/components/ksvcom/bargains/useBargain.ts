/*
 * Holds the state of one bargain page and the actions that change it. The detail reply is the
 * single source: record, helpers, stage and the flags for the buttons are computed from it.
 * Joining and cutting don't patch that state but ask for the detail again, so the page shows what
 * the shop recorded. A page entered by a friend's link turns into the member's own once a detail
 * for the own bargain has arrived.
 */
import { computed, reactive, ref } from 'vue'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { useShopShare } from '@/composables/useShopShare'
import { hideToast } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { withQuery } from '@/host/page'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { sceneQuery } from '@/utils/sceneQuery'
import { records, same, type Value } from '@/utils/values'
import type { BargainDetailReply } from './bargain'

/** The bargain that a page's query names: the member's own or, with `jid`, that of a friend. */
export function useBargain() {
  const { route, query } = usePage()
  const { id: activeId = '', jid: sharedJid = '' } = sceneQuery(query)
  // Not reactive: it is read only when a request is built, so it must be set before the detail is
  // asked for.
  let ownJid: Value = ''
  const shareEnter = ref(Boolean(sharedJid))
  const cutMessage = ref('')
  const isShowbargainprice = ref(false)
  /** This visit has cut. */
  const bargainSuccess = ref(false)

  const [detail, requestDetail, status] = useAnswer(
    (): Promise<ShopReply<BargainDetailReply>> => {
      // The own bargain goes before the shared one. Two empty strings end as undefined, which
      // leaves the choice to the shop.
      const jid = ownJid || sharedJid || undefined
      const fields = { map: 'applet_bargain_activity_detail', aid: activeId, jid }
      // Once a detail is on screen, asking again shows no loading sign; the first request keeps
      // the default of `callShop`.
      return callShop(fields, { loading: detail.value ? false : undefined })
    },
    {
      pick: (data) => data.activity && data,
      // Not sooner: the friend's bargain must never show with the owner's buttons.
      onData: () => (shareEnter.value &&= !ownJid),
    },
  )
  const record = computed(() => detail.value?.record)
  const helpers = computed(() => records(detail.value?.helper))

  // The raw `helper` is tested because a missing list and an empty one are different stages:
  // missing gives 'none', [] gives 'joined', one row gives 'cut'. An ordered bargain is 'ordered'
  // whatever its helpers are.
  const stage = computed(() => {
    if (same(record.value?.hadBuy, 1)) return 'ordered'
    if (!Array.isArray(detail.value?.helper)) return 'none'
    return helpers.value.length ? 'cut' : 'joined'
  })

  const { run: join } = useAction(async () => {
    const reply = await shopSubmit<{ msg?: string; jid?: Value }, { jid: Value }>(
      { map: 'applet_bargain_activity_join', aid: activeId },
      { refusal: 'silent' },
    )
    // A refusal that names a bargain: the member has one already.
    const jid = reply.ok ? reply.data?.jid : reply.jid
    // Without a bargain to go to, the error is shown and the page stays as it is. A refusal with a
    // `jid` goes on silently, like a success, which makes joining again after a lost answer
    // harmless.
    if (!reply.ok && !jid) return errorTip(reply.em)
    if (reply.ok) errorTip(reply.data?.msg)
    ownJid = jid ?? ''
    isShowbargainprice.value = false
    await requestDetail()
  })

  // The owner's `mid` comes from the record on screen, so the same action serves the member's own
  // bargain and a friend's.
  const { run: cut } = useAction(async () => {
    const reply = await shopSubmit<{ msg?: string }>({
      map: 'applet_bargain_activity_help',
      aid: activeId,
      mid: record.value?.mid,
    })
    if (reply.ok) {
      // The toast of the joining would cover the result.
      hideToast()
      cutMessage.value = reply.data?.msg ?? ''
      isShowbargainprice.value = bargainSuccess.value = true
    }
    // A lost answer may belong to a cut that counted, so the detail is loaded then too, without a
    // result message. A plain refusal changed nothing and loads nothing.
    if (reply.ok || reply.lost) await requestDetail()
  })

  // Only a share from a button carries the bargain's `jid` and so invites friends to cut it. Other
  // shares lead to the activity alone.
  useShopShare({
    message: ({ from }) => ({
      title: detail.value?.activity?.desc,
      imageUrl: detail.value?.activity?.shareImg,
      path: withQuery(route, {
        id: activeId,
        jid: from === 'button' ? (record.value?.bjId ?? '') : undefined,
      }),
    }),
  })

  return reactive({
    detail,
    status,
    record,
    helpers,
    stage,
    shareEnter,
    cutMessage,
    isShowbargainprice,
    bargainSuccess,
    activity: computed(() => detail.value?.activity),
    hasEnded: computed(() => same(detail.value?.activity?.status, 2)),
    isVisitor: computed(() => shareEnter.value && !same(detail.value?.self, 1)),
    isAboveFloor: computed(() => same(detail.value?.complete, 0)),
    posterData: computed(() => ({
      map: 'applet_bargain_share_info',
      activityId: activeId,
      jid: record.value?.bjId ?? '',
    })),
    requestDetail,
    join,
    cut,
  })
}

export type Bargain = ReturnType<typeof useBargain>
