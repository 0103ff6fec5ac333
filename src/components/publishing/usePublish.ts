import type { RestReply } from '@/api/rest'
import { showDialog, showToast } from '@/host/feedback'

/**
 * Sends something that others will see, and says why when it isn't published. Without an answer it
 * may be there all the same, and no call tells for sure: sending it again is the author's choice.
 */
export function usePublish() {
  let isInDoubt = false

  /** Answers the reply of a success. `send` answers nothing when it gave up, and has said so. */
  return async function publish(send: () => Promise<RestReply | undefined>) {
    if (isInDoubt && !(await insists())) return
    const reply = await send()
    if (!reply || reply.ok) return reply
    isInDoubt = reply.lost
    if (reply.lost) showToast('发布结果暂未确认，内容已为你保留', { duration: 3000 })
    else showToast(reply.msg || '发布失败，请重试')
  }
}

function insists() {
  const text = '上一次可能已经发布成功，再次发布可能重复'
  return showDialog({ title: '提示', text, cancelText: '再等等', confirmText: '仍要发布' })
}
