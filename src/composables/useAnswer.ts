import { computed, reactive, ref, shallowRef } from 'vue'
import { getUid } from '@/api/auth'

/** How the call stands. `NothingToShow` puts it into words. */
export interface AnswerStatus {
  /** It has failed when no answer came, or a refusal that brings nothing. */
  outcome: 'pending' | 'answered' | 'failed'
  /** A signed-in user doesn't see for a moment that there was nothing; a visitor has nothing yet. */
  waiting: boolean
  retry: () => unknown
}

/**
 * State that a service fills for the user each time it is asked. It stays until the next answer: one
 * that comes too late, or for a user who has left meanwhile, changes nothing.
 */
export function useAnswer<Data extends object>(
  empty: Data,
  ask: () => Promise<{ code?: number; data?: Data } | undefined>,
) {
  const state = shallowRef(empty)
  const outcome = ref<AnswerStatus['outcome']>('pending')
  const owner = ref(getUid())
  let lastAsked = 0
  let lastAnswered = 0

  /** Answers what the state has become, unless it stays as it was. */
  async function load() {
    const [turn, uid] = [++lastAsked, getUid()]
    if (uid !== owner.value) state.value = empty
    if (uid !== owner.value || outcome.value === 'failed') outcome.value = 'pending'
    owner.value = uid
    const reply = await ask()
    if (!reply || turn < lastAnswered || uid !== getUid()) {
      if (turn === lastAsked) outcome.value = 'failed'
      return
    }
    lastAnswered = turn
    const { code = 200, data } = reply
    const brought = sameKind(data, empty)
    outcome.value = brought || code === 200 ? 'answered' : 'failed'
    state.value = brought ? data : empty
    return state.value
  }

  function retry() {
    outcome.value = 'pending'
    return load()
  }

  const waiting = computed(() => outcome.value === 'pending' && !!owner.value)
  const status: AnswerStatus = reactive({ outcome, waiting, retry })
  return [state, load, status] as const
}

/** Where there is nothing, services answer anything: no data, an empty text, a list for a record. */
function sameKind<Data extends object>(data: unknown, empty: Data): data is Data {
  return typeof data === 'object' && !!data && Array.isArray(data) === Array.isArray(empty)
}
