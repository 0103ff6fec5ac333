import { usePage } from '@/host/hooks'
import { stack } from '@/host/navigation'
import { useSingleRun } from './useSingleRun'

/** It answers the step that follows, or nothing when the user is to stay. */
export type Action<Args extends unknown[] = []> = (...args: Args) => Promise<void | (() => void)>

/** Runs an action once at a time. A user who has left the page meanwhile isn't led anywhere. */
export function useAction<Args extends unknown[]>(action: Action<Args>) {
  const page = usePage()
  return useSingleRun(async (...args: Args) => {
    const next = await action(...args)
    if (next && stack.includes(page)) next()
  })
}
