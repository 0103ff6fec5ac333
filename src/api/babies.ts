import { usePage } from '@/host/hooks'
import type { Value } from '@/utils/values'
import { getUid } from './auth'
import type { Reply } from './reply'
import { rest, restBare } from './rest'
import { hasRow, sendOnce } from './sendOnce'
import { useAddedRows } from './useAddedRows'

/** A baby, born or expected, as the service keeps it. */
export interface BabyRecord {
  id: Value
  /** 1 born, 2 expected. */
  mum_status: Value
  mumStatusName: string
  /** "默认" on the one that the home tab shows. */
  isShowName: string
  baby_logo: string
  baby_name: string
  birth_date: string
  expected_time: string
  /** 0 a girl, 1 a boy. */
  sex: Value
  weight: Value
  height: Value
  /** 0 yes, 1 no. */
  onlychild: Value
}

export const askBaby = (id: string) => rest<BabyRecord>('/index.php/v2/Baby/babyDetatil', { id })

export const askBabies = () =>
  restBare<BabyRecord[]>('/index.php/v2/Baby/babyList', { uid: getUid() })

/**
 * Answers the function that records a birth or a pregnancy. `baby` tells it from the others, should the
 * answer be lost: twins may have the same day, and no name yet.
 */
export function useAddBaby() {
  const page = usePage()
  const { isAdded } = useAddedRows(askBabies)
  return <Answer extends Reply>(baby: Partial<BabyRecord>, send: () => Promise<Answer>) =>
    sendOnce(page, send, askBabies, ({ data }) => isAdded(data, (row) => hasRow([row], baby)))
}
