import { watch } from 'vue'
import { userChanges } from '@/api/identity'
import { onShow, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'

/** Runs at every show, and when a sign-in that was left behind succeeds while the page shows. */
export function onShowForUser(load: () => unknown) {
  const page = usePage()
  let shownFor = userChanges.value

  function show() {
    shownFor = userChanges.value
    load()
  }

  onShow(show)
  watch(userChanges, (change) => change !== shownFor && page === currentPage.value && show())
}
