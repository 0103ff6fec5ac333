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
  choices: object
}

interface DraftOptions {
  /** For a form that a service fills first: it has its words only then. */
  record?: MaybeRefOrGetter<unknown>
  /**
   * What stands beside the words and would be sent with them, as a plan or a way to pay. It lasts as long
   * as they do: by itself it is no draft, since a service may choose it too.
   */
  choices?: object
}

/**
 * Keeps what is typed into a page's form while the page lives, since a phone that is short of memory
 * throws the page away, as behind its camera, and loads it anew. `form` has the fields as refs, or is
 * reactive itself; leave out what is secret, and what has to be agreed to anew.
 *
 * The words return only to the same page and person, and only to a form that stands as it did before
 * they were typed. Answers what forgets them, for a form that stays after it was sent.
 */
export function useDraft(form: object, { record = true, choices = {} }: DraftOptions = {}) {
  const page = usePage()
  const key = `draft:${page.id}`
  const words = reactive(form)
  const chosen = reactive(choices)
  let blank = ''

  watch(
    () => !!toValue(record),
    (isFilled) => isFilled && !blank && start(),
    { immediate: true },
  )
  watch([words, chosen, userChanges], () => blank && keep())
  onBeforeUnmount(forget)

  function start() {
    blank = JSON.stringify(words)
    const draft = tabStorage.get<Draft | ''>(key)
    if (!draft) return
    if (draft.author !== getUid() || draft.blank !== blank) return forget()
    Object.assign(words, draft.form)
    Object.assign(chosen, draft.choices)
    recallDoubt(page)
  }

  function keep() {
    if (JSON.stringify(words) === blank) return forget()
    const draft: Draft = { author: getUid(), blank, form: words, choices: chosen }
    tabStorage.set(key, draft)
  }

  function forget() {
    tabStorage.remove(key)
    forgetDoubt(page)
  }

  return forget
}
