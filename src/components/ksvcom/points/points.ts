import type { GoodsPictures } from '@/components/ksvcom/goods/goodsGallery/pictures'
import type { Value } from '@/utils/values'

export interface PointsMallRecord {
  /** On how many days the member has signed in. */
  attendanceCount?: Value
  hadAttendance?: Value
  points?: Value
  rule?: string
  history?: { date: string; hadAttendance?: Value; points?: Value }[]
}

export interface PointsCourseRow {
  id: Value
  type?: Value
  isNew?: Value
  cover?: string
  name?: string
  desc?: string
  label?: string[]
  sold?: Value
  points?: Value
}

/** It costs `points` and, on top of them, `price` in yuan. */
export interface PointsGoodsRow {
  id: Value
  cover?: string
  name?: string
  price?: Value
  points?: Value
  oriPrice?: Value
  sold?: Value
}

export interface PointsGoodsDetail extends PointsGoodsRow, GoodsPictures {
  /** 1: it is delivered. */
  type?: Value
  soldShow?: Value
  stock?: Value
  stockShow?: Value
  detail?: string
}

export interface PointsLedgerRow {
  desc?: string
  /** 1: the points came in. */
  type?: Value
  point?: Value
  time?: string
}

export interface PointsOrderRow {
  tid: Value
  cover?: string
  title?: string
  statusNote?: string
}

export interface PointsOrderDetail extends PointsOrderRow {
  /** 1: nothing is delivered. */
  virtual?: Value
  consignee?: string
  phone?: string
  address?: string
  goods?: { img?: string }[]
  goodsFee?: Value
  points?: Value
  freight?: Value
  postDesc?: string
}

export interface StepInfo {
  step?: Value
  point?: Value
  /** What today's steps are worth. */
  canPoint?: Value
  can?: Value
  hadRecharge?: Value
  rechargePoint?: Value
  rule?: string
}

export interface Walker {
  rank?: Value
  avatar?: string
  nickname?: string
  step?: Value
  point?: Value
}

export interface StepRanking {
  my?: Walker
  list?: Walker[]
}
