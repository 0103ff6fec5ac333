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
  Object.assign(looks, { afterPaid: Array(999).fill(0.05), ...changes })
  onTestFinished(() => void Object.assign(looks, former))
}
