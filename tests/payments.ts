import type { openApp } from './app'

/** The bank's word reaches the service at last. */
export function payAll({ world }: Pick<ReturnType<typeof openApp>, 'world'>) {
  for (const payment of world.payments.values()) {
    payment.paid = true
    payment.onPaid()
  }
}
