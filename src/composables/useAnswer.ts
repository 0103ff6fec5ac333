import { computed, ref, shallowRef } from 'vue'
import { getUid } from '@/api/auth'

/**
 * State that a service fills for the user each time it is asked. It stays until the next answer: one
 * that comes too late, or for a user who has left meanwhile, changes nothing.
 */
export function useAnswer<Data extends object>(
  empty: Data,
  ask: () => Promise<{ data?: Data } | undefined>,
) {
  const state = shallowRef(empty)
  /** A signed-in user doesn't see for a moment that there was nothing; a visitor has nothing yet. */
  const waiting = ref(!!getUid())
  /** The last call got no answer. */
  const lost = ref(false)
  let owner = getUid()
  let lastAsked = 0
  let lastAnswered = 0

  /** Answers what the state has become, unless it stays as it was. */
  async function load() {
    const [turn, uid] = [++lastAsked, getUid()]
    if (uid !== owner) state.value = empty
    if (uid !== owner || lost.value) waiting.value = !!uid
    lost.value = false
    owner = uid
    const reply = await ask()
    waiting.value = false
    if (turn === lastAsked) lost.value = !reply
    if (!reply || turn < lastAnswered || uid !== getUid()) return
    lastAnswered = turn
    state.value = sameKind(reply.data, empty) ? reply.data : empty
    return state.value
  }
  return [state, load, waiting, lost] as const
}

/** The same for a list whose page says so when it is empty: only an empty list proves that. */
export function useRows<Row>(ask: () => Promise<{ data?: Row[] } | undefined>) {
  const unknown: Row[] = []
  const [rows, load] = useAnswer(unknown, ask)
  const hasNone = computed(() => rows.value !== unknown && !rows.value.length)
  return [rows, load, hasNone] as const
}

/** Where there is nothing, services answer anything: no data, an empty text, a list for a record. */
function sameKind<Data extends object>(data: unknown, empty: Data): data is Data {
  return typeof data === 'object' && !!data && Array.isArray(data) === Array.isArray(empty)
}
