/*
 * The givers of rewards and their count, as the shop answers.
 */
import type { Value } from '@/utils/values'

export interface RewardRow {
  avatar?: string
  nickname: string
  time?: string
}

export interface RewardList {
  list: RewardRow[]
  count: Value
}
