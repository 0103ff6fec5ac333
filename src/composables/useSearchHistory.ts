import { reactive, ref } from 'vue'
import { onShow } from '@/host/hooks'
import { storage } from '@/host/storage'

/** What can be searched for in a list from the shop or from storage. */
export function searchWords(list: unknown) {
  const isWord = (entry: unknown) => entry && ['string', 'number'].includes(typeof entry)
  return Array.isArray(list) ? list.filter(isWord).map(String) : []
}

/**
 * What the user searched for, the newest first. Pages share it, so it is read at every show.
 * `asText` stores the list as JSON text.
 */
export function useSearchHistory({ key = 'searchHistory', limit = Infinity, asText = false } = {}) {
  const entries = ref<string[]>([])

  onShow(() => {
    const stored = storage.get(key)
    try {
      entries.value = searchWords(asText && stored ? JSON.parse(stored) : stored)
    } catch {
      // The next search stores a history that can be read.
    }
  })

  /** A known text keeps its place. The page decides when the list is worth saving. */
  function add(text: string) {
    if (!text || entries.value.includes(text)) return
    entries.value = [text, ...entries.value].slice(0, limit)
  }

  function remove(position: number) {
    entries.value.splice(position, 1)
    save()
  }

  function clear() {
    entries.value = []
    save()
  }

  function save() {
    storage.set(key, asText ? JSON.stringify(entries.value) : entries.value)
  }

  return reactive({ entries, add, remove, clear, save })
}
