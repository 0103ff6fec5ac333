import type { Value } from '@/utils/values'
import { getUid } from './auth'
import type { Reply } from './reply'
import { rest, restBare } from './rest'
import { hasRow, sendOnce } from './sendOnce'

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

/** Records a birth or a pregnancy. `baby` tells it from the others, should the answer be lost. */
export function addBabyOnce<Answer extends Reply>(
  page: object,
  baby: Partial<BabyRecord>,
  send: () => Promise<Answer>,
) {
  return sendOnce(page, send, askBabies, ({ data }) => hasRow(data, baby))
}
