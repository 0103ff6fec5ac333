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

/** How long payments are looked for, during this test. */
export function setLooks(changes: Partial<typeof looks>) {
  const former = { ...looks }
  Object.assign(looks, changes)
  onTestFinished(() => void Object.assign(looks, former))
}
