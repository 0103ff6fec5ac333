import { useSingleRun } from '@/composables/useSingleRun'
import { usePage } from '@/host/hooks'
import { stack } from '@/host/navigation'

/** It answers the step that follows, or nothing when the user is to stay. */
export type Action = () => Promise<void | (() => void)>

/** Runs an action once at a time. A user who has left the page meanwhile isn't led anywhere. */
export function useAction(action: Action) {
  const page = usePage()
  return useSingleRun(async () => {
    const next = await action()
    if (next && stack.includes(page)) next()
  })
}
