import { watch, type Ref } from 'vue'

/**
 * Searches once the typed text has rested; an emptied one at once, unless `emptyWaits`. Answers the
 * search for a button, which takes the place of the one that is waiting.
 */
export function useTypedSearch(
  text: Ref<string>,
  search: () => unknown,
  { wait = 300, emptyWaits = false } = {},
) {
  let timer = 0
  let searched: string | undefined

  function searchNow() {
    clearTimeout(timer)
    searched = text.value
    search()
  }

  watch(text, (typed, _former, onCleanup) => {
    // The page has put a word into the field and searched for it in one go.
    if (typed === searched) return
    searched = undefined
    if (!typed && !emptyWaits) return searchNow()
    timer = window.setTimeout(searchNow, wait)
    onCleanup(() => clearTimeout(timer))
  })
  return searchNow
}
