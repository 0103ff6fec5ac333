import { getUid } from '@/api/auth'
import { rest, restBare } from '@/api/rest'
import { redirect } from '@/host/navigation'
import type { Value } from '@/utils/values'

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

export const getRecord = (id: string) => rest<BabyRecord>('/index.php/v2/Baby/babyDetatil', { id })

export const askBabies = () =>
  restBare<BabyRecord[]>('/index.php/v2/Baby/babyList', { uid: getUid() })

export const openList = () => redirect('/pages/babyinfo/myBaby')
