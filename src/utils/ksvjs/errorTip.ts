import { showToast } from '@/host/feedback'

/** Shows the shop's text for the user. A lost answer brings none, and shows nothing. */
export function errorTip(text = '', duration = 2000) {
  showToast(text, { duration })
}
