import { identity, restPost } from './rest'

interface MyInfoRecord {
  photo?: string
  nickname?: string
  /** The bound number; empty when none is. */
  telephone?: string
}

/** What the settings show of the signed-in user. */
export const askMyInfo = () => restPost<MyInfoRecord>('/personal/myInfo', identity())
