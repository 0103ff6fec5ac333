import { globalData } from '@/app-global'
import { withProfile } from '@/behaviors/getuser-behavior'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { useShopShare } from '@/composables/useShopShare'
import { onMoment } from '@/composables/useTimeLeft'
import { showDialog } from '@/host/feedback'
import { loadOnShow, onPullDownRefresh, usePage } from '@/host/hooks'
import { withQuery } from '@/host/page'
import type { CourseKind } from '@/utils/courseKinds'
import { shopCreate } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { inviterBinding } from '@/utils/ksvjs/inviter'
import { useNavtitle } from '@/utils/ksvjs/navigation'
import { request } from '@/utils/ksvjs/request'
import { whenSession } from '@/utils/ksvjs/session'
import { sceneQuery } from '@/utils/sceneQuery'
import { amount, type Value } from '@/utils/values'
import { useCourseComments } from '@/components/ksvcom/common/comments/useCourseComments'
import { useLessonList } from '../lessonList/useLessonList'
import type { KnowpayGoodsRecord } from './course'

/** A course with its lessons and comments. Every show loads them again. */
export function useCourse(kind: CourseKind) {
  const page = usePage()
  const { id = '', mid } = sceneQuery(page.query)
  const requestdistributionInfo = inviterBinding(mid)

  const lessons = useLessonList(() => id, 'asc')
  const comments = useCourseComments({ key: 'gid', id: () => id })

  const [detailInfo, loadDetail, status] = useAnswer(
    () =>
      request<KnowpayGoodsRecord>({
        data: { map: 'applet_knowpay_goods_detail', gid: id },
        pointer: (): unknown => requestDetail(),
      }),
    {
      onData: (course) => (comments.commentTotal = course.commentCount ?? ''),
      // The lessons and the comments were lost on the same line.
      retry: refreshPage,
    },
  )

  useNavtitle(
    () => detailInfo.value?.name ?? (status.outcome === 'refused' ? kind.title : undefined),
  )
  loadOnShow(() => whenSession(() => Promise.all([refreshPage(), requestdistributionInfo()])))
  // A sale's end takes its price along.
  onMoment(() => amount(detailInfo.value?.limit?.endTime) * 1000, requestDetail)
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
    const reply = await loadDetail()
    page.window.loading = false
    // A course that is withdrawn is no longer offered.
    if (reply?.ec === 400 && status.outcome === 'refused') detailInfo.value = undefined
  }

  const { run: requestDuihuan } = useAction(async (gid: Value, points: Value = '') => {
    if (!(await showDialog({ title: '提示', text: `确定使用${points}积分兑换吗？` }))) return
    const trade = { map: 'applet_community_points_trade', buys: [{ gid, num: 1 }] }
    const reply = await shopCreate<{ msg?: string } | undefined>(trade)
    if (!reply.ok && !reply.lost) return
    errorTip(reply.lost ? '兑换结果暂未确认，正在查询' : reply.data?.msg)
    return refreshPage
  })

  const jifenDh = ({ id, points }: KnowpayGoodsRecord) =>
    withProfile(() => requestDuihuan(id, points))

  return { detailInfo, status, lessons, comments, refreshPage, jifenDh }
}
