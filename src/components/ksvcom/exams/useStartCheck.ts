/*
 * Asks the shop about one exam and turns the `flag` of its answer into a page, a dialog or an
 * error tip. `check` starts the request through `useAction`, and `follow` acts on the answer.
 */
import { tellingLoss } from '@/api/reply'
import { useAction } from '@/composables/useAction'
import { showDialog } from '@/host/feedback'
import { usePage } from '@/host/hooks'
import { currentPage, navigate } from '@/host/navigation'
import { leadingToSignIn } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { request } from '@/utils/ksvjs/request'
import { same, type Value } from '@/utils/values'
import { examAnswer, examDetail, examResult } from './examPages'
import type { ExamCheckReply } from './records'

/** Asks whether the member may take an exam now, and leads where the shop's answer says. */
export function useStartCheck(from: 'list' | 'detail') {
  const page = usePage()
  const fromList = from === 'list'

  const { run } = useAction(async (id: Value) => {
    const call = request<ExamCheckReply | undefined>({
      data: { map: 'applet_exam_check_can_test', id },
      pointer: fromList ? undefined : () => check(id),
    })
    const { ok, data } = await leadingToSignIn(tellingLoss(call))
    // The member may have moved to another page while the request ran; a late answer must not
    // navigate from there.
    if (ok && data && page === currentPage.value) await follow(data, id)
  })

  function check(id: Value) {
    run(id)
  }

  async function follow({ flag, msg, rid, otherId, ...reply }: ExamCheckReply, id: Value) {
    const resumes = fromList ? { continue: reply.continue } : {}
    if (same(flag, 0) && fromList) return navigate(examDetail, { id, ...resumes })
    if (same(flag, 0)) return navigate(examAnswer, { type: 'new', id })
    // Past this line the flag is 1 or 2, so the last branch needs no test of its own.
    if (!same(flag, 1) && !same(flag, 2)) return errorTip(msg)
    if (!(await showDialog({ title: '提示', text: msg }))) return
    // Flag 2 opens `otherId`, the exam to finish first, and not the `id` that was asked about.
    if (same(flag, 1)) navigate(examResult, { rid })
    else navigate(examAnswer, { type: 'continue', id: otherId, ...resumes })
  }

  return check
}
