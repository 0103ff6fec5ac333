import { showToast } from '@/host/feedback'
import { seenBelow } from '@/host/navigation'
import type { Reply } from './reply'

interface Account {
  /** Empties the field of the amount. */
  clearAmount: () => void
  /** The `load` of the balance's `useAnswer`. */
  loadBalance: (options: { clear: boolean }) => unknown
}

/**
 * Sees a withdrawal of either half through; the screen tells its success or refusal. One without an
 * answer may have been booked: neither its amount nor the old balance stays to invite a second one.
 */
export async function withdraw<Answer extends Reply>(
  call: Promise<Answer>,
  { clearAmount, loadBalance }: Account,
) {
  const reply = await seenBelow(call)
  if (reply.lost) showToast('提现结果暂未确认，请先核对余额', { duration: 3000 })
  if (reply.ok || reply.lost) {
    clearAmount()
    loadBalance({ clear: reply.lost })
  }
  return reply
}
