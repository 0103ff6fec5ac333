import { onBeforeUnmount, reactive, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { getUid } from '@/api/auth'
import { userChanges } from '@/api/identity'
import { forgetDoubt, recallDoubt } from '@/api/sendOnce'
import { usePage } from '@/host/hooks'
import { tabStorage } from '@/host/storage'

interface Draft {
  author: string
  blank: string
  form: object
}

/**
 * Keeps what is typed into a page's form while the page lives, since a phone that is short of memory
 * throws the page away, as behind its camera, and loads it anew. `form` has the fields as refs, or is
 * reactive itself; leave out what is secret. A form that a service fills first names that `record`.
 *
 * The words return only to the same page and person, and only to a form that stands as it did before
 * they were typed. Answers what forgets them, for a form that stays after it was sent.
 */
export function useDraft(form: object, record: MaybeRefOrGetter<unknown> = true) {
  const page = usePage()
  const key = `draft:${page.id}`
  const words = reactive(form)
  let blank = ''

  watch(
    () => !!toValue(record),
    (isFilled) => isFilled && !blank && start(),
    { immediate: true },
  )
  watch([words, userChanges], () => blank && keep())
  onBeforeUnmount(forget)

  function start() {
    blank = JSON.stringify(words)
    const draft = tabStorage.get<Draft | ''>(key)
    if (!draft) return
    if (draft.author !== getUid() || draft.blank !== blank) return forget()
    Object.assign(words, draft.form)
    recallDoubt(page)
  }

  function keep() {
    if (JSON.stringify(words) === blank) return forget()
    tabStorage.set(key, { author: getUid(), blank, form: words } satisfies Draft)
  }

  function forget() {
    tabStorage.remove(key)
    forgetDoubt(page)
  }

  return forget
}
