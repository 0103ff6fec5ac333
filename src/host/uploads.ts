import { currentPage } from './navigation'
import type { Page } from './page'

/** For each upload that is under way, the page that it belongs to. */
const uploading: (Page | undefined)[] = []

/** What to tell who sends a form while a file of the page is on its way: the form would lack it. */
export function uploadUnderWay() {
  return uploading.includes(currentPage.value) ? '还在上传，请稍等' : undefined
}

export function trackUpload<Answer>(call: Promise<Answer>) {
  const page = currentPage.value
  uploading.push(page)
  if (page) page.hasUploads = true
  return call.finally(() => uploading.splice(uploading.indexOf(page), 1))
}
