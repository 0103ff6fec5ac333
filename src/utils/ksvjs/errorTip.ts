import { showDialog, showToast } from '@/host/feedback'

/** Shows the shop's text for the user. A lost answer brings none, and shows nothing. */
export function errorTip(text = '', duration = 2000) {
  showToast(text, { duration })
}

/** Tells what must not pass by unread: the user confirms it. */
export function showNotice(text?: string) {
  return showDialog({ title: '提示', text, cancelText: '' })
}

/** The same without a title. */
export function showWords(text?: string) {
  return showDialog({ text, cancelText: '' })
}
