import type { Differences } from '@/components/ksvcom/buying/orders/useOrderActions'

/** The messages that are offered before two of the actions on a bargain's order. */
export const subscriptions = {
  remindSend: { subscription: 'applet_submit_form_data' },
  confirmReceiving: { subscription: 'applet_order_confirm_accept' },
} satisfies Differences
