import { hideToast, showDialog, tellNoAnswer } from '@/host/feedback'
import { currentPage, type Page } from '@/host/navigation'
import { tabStorage } from '@/host/storage'
import { records } from '@/utils/values'
import { isUnsent, readAsLoad, saysNone, type Reply } from './reply'

/** What became of the last try isn't known. */
const inDoubt = new WeakSet<object>()

/** The pages that a reload has brought back with words that may have been sent. */
const mayBeSent = new WeakSet<object>()

const doubtOf = (page?: Page) => `unanswered:${page?.id}`

/** For a page whose words outlast a reload: the doubt whether they were sent does so too. */
export function recallDoubt(page: Page) {
  if (tabStorage.get(doubtOf(page))) mayBeSent.add(page)
}

export function forgetDoubt(page: Page) {
  mayBeSent.delete(page)
  tabStorage.remove(doubtOf(page))
}

/** Sends, and marks the page until the answer comes: the phone may throw it away before that. */
async function sendFrom<Answer extends Reply>(page: Page, send: () => Promise<Answer>) {
  const wasInDoubt = !!tabStorage.get(doubtOf(page))
  tabStorage.set(doubtOf(page), true)
  const reply = await send()
  // What can't have been sent changes nothing about the try before.
  if (!reply.lost && !(wasInDoubt && isUnsent(reply))) forgetDoubt(page)
  return reply
}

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
  const page = currentPage.value!
  if (inDoubt.has(subject) || mayBeSent.has(page)) {
    const isDone = await look()
    if (isDone) return done
    if (isDone === undefined) {
      tellNoAnswer()
      return { ok: false, lost: true }
    }
  }
  const reply = await sendFrom(page, send)
  if (!reply.lost || !(await look())) return reply
  // Its words ask for another try.
  hideToast()
  return done

  /** Whether it was done, or nothing while that isn't known. */
  async function look() {
    const now = readAsLoad(await ask())
    // Of the refusals, only "there is none" tells how things stand.
    if (!now.ok && !saysNone(now)) {
      inDoubt.add(subject)
      return
    }
    inDoubt.delete(subject)
    forgetDoubt(page)
    return shows(now)
  }
}

/** The calls that went unanswered, as texts, each with its way to find what it created. */
const unanswered = new Map<string, () => Promise<unknown>>()

/**
 * Sends what creates or spends something, and may be meant twice. When the answer was lost, the next
 * equal try is the user's choice; `content` is what makes two tries equal. Who leaves it at that gets
 * the lost answer again. The taps of both halves: `restCreate` and `shopCreate`.
 *
 * Where a list shows what was created, `find` looks for it after a loss and answers what the service
 * would have as `data`, or nothing. An older equal one doesn't count: `countRows` before the call tells.
 */
export async function askBeforeRepeat<Answer extends Reply>(
  content: unknown,
  send: () => Promise<Answer>,
  find: () => Promise<unknown> = async () => undefined,
): Promise<Answer> {
  const key = JSON.stringify(content)
  const page = currentPage.value!
  const earlier = unanswered.get(key)
  const found = await earlier?.()
  if (found) return settle(found)
  if ((earlier || mayBeSent.has(page)) && !(await insists()))
    return { ok: false, lost: true, code: 0, msg: '', ec: 0, em: '' } satisfies Reply as Answer
  const reply = await sendFrom(page, send)
  if (reply.lost) {
    unanswered.set(key, find)
    const data = await find()
    if (data) return settle(data)
  }
  // What can't have been sent changes nothing about the try before.
  else if (!isUnsent(reply)) unanswered.delete(key)
  return reply

  function settle(data: unknown) {
    unanswered.delete(key)
    forgetDoubt(page)
    // Its words ask for another try.
    hideToast()
    return { ok: true, lost: false, data } satisfies Reply as Answer
  }
}

function insists() {
  const text = '上次没有收到结果，可能已经成功。仍要再提交一次吗？'
  return showDialog({ title: '提示', text, cancelText: '再等等', confirmText: '仍要提交' })
}

/** Whether a list that came has a row with these values. */
export const hasRow = (list: object | undefined, values: object) => countRows(list, values) > 0

export const countRows = (list: object | undefined, values: object) =>
  records(list as Record<string, unknown>[]).filter((row) =>
    Object.entries(values).every(([field, value]) => isEqual(row[field], value)),
  ).length

/** A form that carries files ends its lines with \r\n, and "3.5" may come back as "3.50". */
function isEqual(value: unknown, other: unknown) {
  const [one, two] = [value, other].map((each) =>
    String(each ?? '')
      .replaceAll('\r\n', '\n')
      .trim(),
  )
  return one === two || (!!one && !!two && Number(one) === Number(two))
}
