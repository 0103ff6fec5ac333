import { reactive, ref, type Ref } from 'vue'
import { getUid } from '@/api/auth'
import { readAsLoad, tellsNothing, textOf, wantsSignIn, type Reply } from '@/api/reply'
import { loadAfterTaps, watchTaps } from '@/api/taps'
import { showToast, tellNoAnswer } from '@/host/feedback'
import { isReturning } from '@/host/page'
import { isRecord, records } from '@/utils/values'

/** How a load stands. `NothingToShow` puts it into words. */
export interface AnswerStatus {
  /** `signIn` is a refusal for want of a sign-in: no page has words of its own for it. */
  outcome: 'pending' | 'answered' | 'refused' | 'signIn' | 'lost'
  /** The words of a refusal. */
  text: string
  readonly retry: () => unknown
}

interface AnswerOptions<State, Answer extends Reply> {
  /** The state while there is none. For a list of rows it is `[]`: their gaps are dropped then. */
  empty?: object
  /** Where the state is, if it isn't the answer's `data` itself. */
  pick?: (data: NonNullable<DataOf<Answer>>) => State | null | undefined
  /** This operation says "there is none" by refusing. */
  refusalMeansNone?: boolean
  /** Hears each record or list that becomes the state. */
  onData?: (state: NoInfer<State>) => void
  /** Hears each answer that counts, refusals too: for the fields beside `data`. */
  onAnswer?: (reply: NoInfer<Answer>) => void
  /** What "重新加载" runs, where the page does more than this load: others beside it, a step after it. */
  retry?: VoidFunction
}

type Loader<State, Answer> = readonly [
  state: Ref<State>,
  /** Answers the reply, or nothing when it came too late. `clear` is for another record. */
  load: (options?: { clear?: boolean }) => Promise<Answer | undefined>,
  status: AnswerStatus,
]

type DataOf<Answer extends Reply> = Exclude<Answer['data'], undefined>

/**
 * A record or a short list that a service of either half fills each time it is asked. What has come
 * stays through a refusal or a loss. An answer that comes after a newer one, or for a user who has
 * left meanwhile, changes nothing.
 */
export function useAnswer<Answer extends Reply, State = NonNullable<Answer['data']>>(
  ask: () => Promise<Answer>,
  options: AnswerOptions<State, Answer> & { empty: object },
): Loader<State, Answer>
export function useAnswer<Answer extends Reply, State = NonNullable<Answer['data']>>(
  ask: () => Promise<Answer>,
  options?: AnswerOptions<State, Answer>,
): Loader<State | undefined, Answer>
export function useAnswer(
  ask: () => Promise<Reply>,
  options: AnswerOptions<unknown, Reply> = {},
): Loader<unknown, Reply> {
  const { empty, pick = (data) => data, refusalMeansNone, onData, onAnswer } = options
  const state = ref(structuredClone(empty))
  const status = reactive<AnswerStatus>({ outcome: 'pending', text: '', retry })
  let owner = getUid()
  let lastAsked = 0
  let lastAnswered = 0

  async function load({ clear = false } = {}) {
    const [turn, uid] = [++lastAsked, getUid()]
    if (clear || uid !== owner) forget(turn)
    const hadAnswer = status.outcome === 'answered' || (status.outcome === 'lost' && showsAny())
    if (!hadAnswer) status.outcome = 'pending'
    const [isReturn, hasTapped] = [isReturning(), watchTaps()]
    owner = uid
    const reply = readAsLoad(await ask())
    if (turn < lastAnswered || uid !== getUid() || (reply.lost && turn < lastAsked)) return
    if (hadAnswer && isReturn && !reply.lost) {
      // It may lack what a tap has changed meanwhile.
      if (hasTapped()) return void loadAfterTaps(() => turn === lastAsked && load())
      if (tellsNothing(reply)) return reply
    }
    if (!reply.lost) lastAnswered = turn
    Object.assign(status, judge(reply, refusalMeansNone))
    if (status.outcome === 'answered') take(reply.data)
    if (!reply.lost) onAnswer?.(reply)
    return reply
  }

  /** A loss leaves what an earlier load has brought. */
  function showsAny() {
    return Object.keys(state.value ?? {}).length > 0
  }

  function forget(turn: number) {
    state.value = structuredClone(empty)
    status.outcome = 'pending'
    lastAnswered = turn
  }

  /** Where there is nothing, services answer anything: no data, an empty text, a list for a record. */
  function take(data: unknown) {
    const found = data ? pick(data) : undefined
    const isList = Array.isArray(empty)
    if (isList) state.value = records(found as unknown[])
    else state.value = isRecord(found) ? found : structuredClone(empty)
    if (isList || isRecord(found)) onData?.(state.value)
  }

  function retry() {
    status.outcome = 'pending'
    return (options.retry ?? load)()
  }

  return [state, load, status]
}

/** What a reply makes of a load. */
export function judge(reply: Reply, refusalMeansNone = false): Omit<AnswerStatus, 'retry'> {
  if (reply.lost) return { outcome: 'lost', text: '' }
  if (wantsSignIn(reply)) return { outcome: 'signIn', text: textOf(reply) }
  // With this code the REST service is in trouble, and knows nothing of what there is.
  const isNone = refusalMeansNone && reply.code !== 500
  if (reply.ok || isNone) return { outcome: 'answered', text: '' }
  return { outcome: 'refused', text: textOf(reply) }
}

/** For a tap that needs what a load hasn't brought. */
export function tellWhy({ text }: AnswerStatus) {
  if (text) showToast(text)
  else tellNoAnswer()
}
