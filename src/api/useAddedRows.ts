import { onBeforeUnmount } from 'vue'
import { onShow, usePage } from '@/host/hooks'
import { tabStorage } from '@/host/storage'
import { records, same, type Value } from '@/utils/values'
import { readAsLoad, saysNone, type Reply } from './reply'

/**
 * For a page that adds to a list: `isAdded` tells whether a list has such a row by now, as after a lost
 * answer. One that was there before doesn't count. The page asks for these when it shows, in silence, and
 * nothing waits for them. Like its words they outlast a reload: by then the list may have the new row.
 */
export function useAddedRows<Row extends { id?: Value }>(ask: () => Promise<Reply<Row[]>>) {
  const key = `earlierRows:${usePage().id}`
  let known = tabStorage.get<Row[] | ''>(key)

  onShow(async () => {
    if (known) return
    const reply = readAsLoad(await ask())
    if (known || !(reply.ok || saysNone(reply))) return
    known = records(reply.data)
    tabStorage.set(key, known)
  })
  onBeforeUnmount(forget)

  function isAdded(rows: Row[] | undefined, isSought: (row: Row) => boolean) {
    const earlier = (known || []).filter(isSought)
    return records(rows).some((row) => isSought(row) && !earlier.some(({ id }) => same(id, row.id)))
  }

  /** For a form that stays after it was sent. */
  function forget() {
    known = ''
    tabStorage.remove(key)
  }

  return { isAdded, forget }
}
