import { hideToast, tellNoAnswer } from '@/host/feedback'
import { records } from '@/utils/values'
import { wantsSignIn, type Reply } from './reply'

/** What became of the last try isn't known. */
const inDoubt = new WeakSet<object>()

/**
 * Sends what a second try would undo, do twice or complain of. When the answer is lost, it asks the
 * service how things stand, in silence: `shows` tells from that whether it was done all the same. While
 * that isn't known either, the next try asks again before it sends. `subject` is the row or the page.
 */
export async function sendOnce<Answer extends Reply, Now extends Reply>(
  subject: object,
  send: () => Promise<Answer>,
  ask: () => Promise<Now>,
  shows: (now: Now) => boolean,
): Promise<Reply<Answer['data']>> {
  const done = { ok: true, lost: false }
  if (inDoubt.has(subject)) {
    const isDone = await look()
    if (isDone) return done
    if (isDone === undefined) {
      tellNoAnswer()
      return { ok: false, lost: true }
    }
  }
  const reply = await send()
  if (!reply.lost || !(await look())) return reply
  // Its words ask for another try.
  hideToast()
  return done

  /** Whether it was done, or nothing while that isn't known. */
  async function look() {
    const now = await ask()
    if (now.lost || wantsSignIn(now)) {
      inDoubt.add(subject)
      return
    }
    inDoubt.delete(subject)
    return shows(now)
  }
}

/** Whether a list that came has a row with these values. */
export const hasRow = (list: object | undefined, values: object) =>
  records(list as Record<string, unknown>[]).some((row) =>
    Object.entries(values).every(([field, value]) => text(row[field]) === text(value)),
  )

// A form that carries files ends its lines with \r\n.
const text = (value: unknown) =>
  String(value ?? '')
    .replaceAll('\r\n', '\n')
    .trim()
