import { onTestFinished } from 'vitest'
import { looks } from '@/composables/usePaymentLooks'
import type { openApp } from './app'

/** The bank's word reaches the service at last. */
export function payAll({ world }: Pick<ReturnType<typeof openApp>, 'world'>) {
  for (const payment of world.payments.values()) {
    payment.paid = true
    payment.onPaid()
  }
}

/** How payments are looked for during this test: often, and for as long as it takes. */
export function setLooks(changes: Partial<typeof looks> = {}) {
  const former = { ...looks }
  const own = { afterPaid: Array<number>(999).fill(0.05), ...changes }
  Object.assign(looks, own)
  onTestFinished(() => {
    // What is still looked for then would be asked of the next test's service.
    for (const waits of [own.afterPaid, own.afterSilence]) waits?.fill(1e6)
    Object.assign(looks, former)
  })
}
