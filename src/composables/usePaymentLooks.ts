import { holdLoading, keepQuiet, showDialog } from '@/host/feedback'
import { onHide, onShow, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'
import { pause } from '@/utils/pause'

/**
 * Whether the service shows a payment. `'unchanged'`: only a changed balance or end would show it, and
 * that stands as before. `'untold'`: it can't tell, however often it is asked. Nothing: it didn't say.
 */
export type PaidAnswer = boolean | 'unchanged' | 'untold' | undefined

/**
 * In seconds: before each look at a payment, of which banks tell the service after 1 to 30; then how long
 * a user waits before she may leave it at that, and how long at most. Tests shorten them.
 */
export const looks = {
  afterSilence: [1, 2, 3, 4, 5, 7, 8],
  afterPaid: [0, 1, 1, 1, 1, 1, 2, 2, 3, 3, 5, 5, 5, 10, 20, 30, 60, 120],
  patience: 5,
  longest: 30,
}

const waitingText = '支付成功，正在等待商家确认'

/** Looks for a payment, whether somebody waits for it or not. */
export function usePaymentLooks() {
  const page = usePage()
  const isShown = () => page === currentPage.value
  let awaited = ''
  let hideIndicator = () => {}

  function showIndicator() {
    if (awaited && isShown()) hideIndicator = holdLoading(awaited)
  }
  onShow(showIndicator)
  onHide(() => hideIndicator())

  /** The indicator locks nobody in: who leaves is told the result wherever they are. */
  async function wait<Answer>(answer: Promise<Answer>, text: string) {
    awaited = text
    showIndicator()
    await answer
    awaited = ''
    hideIndicator()
    return answer
  }

  async function look(check: () => Promise<PaidAnswer>, waits: number[]) {
    let paid: PaidAnswer
    for (const seconds of waits) {
      await pause(seconds * 1000)
      if (!awaited || !isShown()) keepQuiet()
      paid = await check()
      if (paid === true || paid === 'untold') break
    }
    return paid
  }

  /**
   * Waits until the service has heard of what the bank calls paid, so that what follows is true.
   * Answers whether it has. Where `mayGoOn`, nobody waits longer than a moment.
   */
  async function waitUntilHeard(hearing: Promise<PaidAnswer>, mayGoOn = () => false) {
    let isOver = false
    const patience = pause(looks.patience * 1000)
    await wait(Promise.race([hearing.then(() => (isOver = true)), patience]), waitingText)
    if (!isOver && !mayGoOn()) {
      const end = Promise.race([hearing, pause((looks.longest - looks.patience) * 1000)])
      if (isShown())
        await showDialog({ text: waitingText, cancelText: '', confirmText: '不等了' }, end)
      else await wait(end, waitingText)
    }
    return isOver && (await hearing) === true
  }

  const lookWithUser = (check: () => Promise<PaidAnswer>, waits: number[]) =>
    wait(look(check, waits), '正在查询支付结果')

  return { isShown, look, lookWithUser, waitUntilHeard }
}
