import type { Value } from '@/utils/values'

export interface LotteryActivity {
  actId?: Value
  /** In seconds since 1970. */
  startTime?: Value
  /** By their places on the board, clockwise from its upper left corner. */
  goodsList?: ({ img?: string; name?: string } | null)[]
  /** The member's chances. */
  restNum?: Value
  mobile?: string
  /** The chances that a share gives. */
  shareGive?: Value
  /** 1: a chance can be had for `pointsNum` points. */
  pointsOpen?: Value
  pointsNum?: Value
  pointsTotal?: Value
  recordList?: { userName?: string; goodName?: string }[]
  rule?: string
  joinNum?: Value
}

export interface LotteryResult {
  /** The place on the board. */
  index?: Value
  /** Whether a prize was won. */
  status?: Value | boolean
  msg?: string
  name?: string
  img?: string
  restNum?: Value
}

export interface LotteryWinRecord {
  goodName?: string
  /** 1 once it is redeemed. */
  status?: Value
  time?: string
  dealTime?: string
  qrcode?: string
  code?: Value
}
