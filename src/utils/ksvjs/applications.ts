import { amount } from '@/utils/values'

/**
 * Whether the shop has taken an application, which stood at `before` when it was sent: it is in review (1),
 * or approved (2). A refusal (3) is that of an older one.
 */
export const isTaken = (status: unknown, before = 0) =>
  amount(status) !== before && [1, 2].includes(amount(status))
