import { reactive, type Ref } from 'vue'
import type { PhotoDay, PhotoItem } from '@/api/albums'
import { photosOf } from '@/components/album/photos'
import type { Value } from '@/utils/values'

/**
 * Which photos are chosen. A day is opened for choosing first; closing it drops its ticks.
 * The choice lives beside the list, so that an answer that arrives meanwhile doesn't undo it.
 */
export function useBatchChoice(days: Ref<PhotoDay[]>) {
  const ticksByDay = reactive(new Map<string, Set<Value>>())

  const isOpen = (day: PhotoDay) => ticksByDay.has(day.date)
  const isChosen = (day: PhotoDay, { id }: PhotoItem) => !!ticksByDay.get(day.date)?.has(id)

  function toggleDay({ date }: PhotoDay) {
    if (!ticksByDay.delete(date)) ticksByDay.set(date, new Set())
  }

  function togglePhoto({ date }: PhotoDay, { id }: PhotoItem) {
    const ticks = ticksByDay.get(date)
    if (!ticks?.delete(id)) ticks?.add(id)
  }

  /** In the order of the list. */
  function chosenIds() {
    const chosen = days.value.flatMap((day) => photosOf(day).filter((one) => isChosen(day, one)))
    return chosen.map(({ id }) => id)
  }

  return { isOpen, isChosen, toggleDay, togglePhoto, chosenIds, clear: () => ticksByDay.clear() }
}
