import { getUid } from '@/api/auth'
import type { RestReply } from '@/api/rest'
import { askBeforeRepeat } from '@/api/sendOnce'
import { showToast } from '@/host/feedback'

/** Sends something that others will see, says why when it isn't published, and answers a success. */
export async function publish(content: unknown, send: () => Promise<RestReply>) {
  const reply = await askBeforeRepeat([getUid(), content], send)
  if (reply.ok) return reply
  if (reply.lost) showToast('发布结果暂未确认，内容已为你保留', { duration: 3000 })
  else showToast(reply.msg || '发布失败，请重试')
}
