/*
 * Opens the picture page for a `classify` of 1 and the film page otherwise; an own note adds
 * `type` 1 or 2.
 */
import { navigate } from '@/host/navigation'
import { same, type Value } from '@/utils/values'

export function openNote(id: Value | undefined, classify?: Value, { isOwn = false } = {}) {
  if (same(classify, 1))
    navigate('/pages/detail/imgText', { imgTextId: id, type: isOwn ? 1 : undefined })
  else navigate('/pages/detail/video', { videoId: id, type: isOwn ? 2 : undefined })
}
