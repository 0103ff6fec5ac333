import { ref } from 'vue'
import { globalData } from '@/app-global'
import { withProfile } from '@/behaviors/getuser-behavior'
import { useAction } from '@/composables/useAction'
import { useShopShare } from '@/composables/useShopShare'
import { showDialog } from '@/host/feedback'
import { onPullDownRefresh, onShow, usePage } from '@/host/hooks'
import { withQuery } from '@/host/page'
import type { CourseKind } from '@/utils/courseKinds'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { inviterBinding } from '@/utils/ksvjs/inviter'
import { setNavtitle } from '@/utils/ksvjs/navigation'
import { request } from '@/utils/ksvjs/request'
import { whenSession } from '@/utils/ksvjs/session'
import { sceneQuery } from '@/utils/sceneQuery'
import type { Value } from '@/utils/values'
import { useComments } from '@/components/ksvcom/common/comments/useComments'
import { useLessonList } from '../lessonList/useLessonList'
import type { KnowpayGoodsRecord } from './course'

/** A course with its lessons and comments. Every show loads them again. */
export function useCourse(kind: CourseKind) {
  const page = usePage()
  const { id = '', mid } = sceneQuery(page.query)
  const requestdistributionInfo = inviterBinding(mid)

  const detailInfo = ref<KnowpayGoodsRecord>()
  const state = ref<'waiting' | 'shown' | 'refused' | 'lost'>('waiting')
  const tips = ref('')
  const lessons = useLessonList(() => id, 'asc')
  const comments = useComments({ key: 'gid', id: () => id })

  onShow(() => whenSession(() => Promise.all([refreshPage(), requestdistributionInfo()])))
  // The comments follow a pull by themselves.
  onPullDownRefresh(() => Promise.all([requestDetail(), lessons.requestArticlelist()]))

  const shared = () => ({ id, mid: globalData.userInfo.mid ?? '' })
  useShopShare({
    message: () => ({ title: detailInfo.value?.name, path: withQuery(kind.detailRoute, shared()) }),
    timeline: () => ({ title: detailInfo.value?.name, query: shared() }),
  })

  function refreshPage() {
    return Promise.all([
      requestDetail(),
      lessons.requestArticlelist(),
      comments.requestCommentlist(),
    ])
  }

  async function requestDetail() {
    page.window.loading = true
    const reply = await request<KnowpayGoodsRecord>({
      data: { map: 'applet_knowpay_goods_detail', gid: id },
      pointer: requestDetail,
    })
    page.window.loading = false
    if (reply.ok) show({ ...reply.data })
    else if (reply.ec === 400) refuse(reply.em)
    else if (state.value === 'waiting') state.value = 'lost'
  }

  function show(course: KnowpayGoodsRecord) {
    detailInfo.value = course
    state.value = 'shown'
    comments.commentTotal = course.commentCount ?? ''
    setNavtitle(course.name ?? '', page)
  }

  function refuse(reason: string) {
    tips.value = reason
    state.value = 'refused'
    setNavtitle(kind.title, page)
  }

  const { run: requestDuihuan } = useAction(async (gid: Value, points: Value = '') => {
    if (!(await showDialog({ title: '提示', text: `确定使用${points}积分兑换吗？` }))) return
    const reply = await callShop<{ msg?: string } | undefined>(
      { map: 'applet_community_points_trade', buys: [{ gid, num: 1 }] },
      { tellsLoss: true },
    )
    if (!reply.ok) return
    errorTip(reply.data?.msg)
    return refreshPage
  })

  const jifenDh = ({ id, points }: KnowpayGoodsRecord) =>
    withProfile(() => requestDuihuan(id, points))

  return { detailInfo, state, tips, lessons, comments, refreshPage, jifenDh }
}
