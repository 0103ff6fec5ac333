import type { Reply } from '@/api/reply'
import { sendOnce } from '@/api/sendOnce'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { isGiven, same } from '@/utils/values'

export interface CountedSwitch<Row> {
  /** The field that is 1 while the switch is on. */
  flag: keyof Row
  /** The field that counts how many have it on. */
  count?: keyof Row
  /** From here on the count no longer grows; above it, it no longer moves. */
  countLimit?: number
  /** The field of the answer that says how the switch stands now, where the shop tells it. */
  told?: string
  /** Asks the shop to turn the switch over, and shows a refusal. */
  send: (row: Row) => Promise<ShopReply<{ msg?: string } | undefined>>
  /** Asks the shop, in silence, for the row as it stands now: an answer was lost. */
  ask: (row: Row) => Promise<Reply<Partial<Row>>>
}

/**
 * A switch that the shop keeps and counts: a like, a follow, a favourite. The function that it answers
 * turns it for one row, tells the shop's `msg` and answers whether it worked. Each row has one request
 * on its way at a time.
 */
export function useCountedSwitch<Row extends object>(options: CountedSwitch<Row>) {
  const { flag, told, send, ask } = options
  const waiting = new Set<Row>()

  async function toggle(row: Row) {
    const wasOn = same(row[flag], 1)
    const reply = await sendOnce(
      row,
      () => send(row),
      () => ask(row),
      ({ data }) => isGiven(data?.[flag]) && same(data?.[flag], 1) !== wasOn,
    )
    if (!reply.ok) return false
    const answer: Record<string, unknown> = reply.data ?? {}
    const now = told && answer[told]
    showSwitch(row, options, isGiven(now) ? same(now, 1) : !wasOn)
    errorTip(reply.data?.msg)
    return true
  }

  return async function toggleOnce(row: Row) {
    if (waiting.has(row)) return false
    waiting.add(row)
    return toggle(row).finally(() => waiting.delete(row))
  }
}

/** Turns a row's switch on the screen, and counts the change. */
export function showSwitch<Row extends object>(
  row: Row,
  { flag, count, countLimit = Infinity }: Pick<CountedSwitch<Row>, 'flag' | 'count' | 'countLimit'>,
  isOn: boolean,
) {
  const wasOn = same(row[flag], 1)
  Object.assign(row, { [flag]: Number(isOn) })
  // A row that was out of date never counted what has now been undone.
  if (!count || isOn === wasOn) return
  const before = Number(row[count] ?? 0)
  const after = before + (isOn ? 1 : -1)
  // A count that came as words ("1万") stays as it is.
  if (Math.max(before, after) <= countLimit) Object.assign(row, { [count]: Math.max(0, after) })
}
