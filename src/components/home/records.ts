import type { Value } from '@/utils/values'

/** The current pregnancy or baby in short, as the home tab shows it. */
export interface ChildSummary {
  /** 1 the baby is born, 2 it is expected; nothing while the family has recorded none. */
  mum_status?: Value
  img?: string
  action?: string
  shortClass?: { action?: string }
  /** Of a pregnancy. */
  ytime?: string
  week?: string
  expected_time?: string
  /** Of a baby: the name and the age. */
  monday?: string
  year?: string
  height?: string
  weight?: string
}

/** A vaccination that is due. */
export interface Vaccination {
  id: Value
  name: string
}

interface Tip {
  title: string
  disc?: string
}

/** Each part is present while it concerns the mother. */
export type PregnancyTips = Partial<Record<'yday' | 'yweek' | 'addZzMom' | 'prenatale', Tip>>

export interface Recipe {
  id: Value
  title: string
  url: string
  /** "article", or a recipe with a film. */
  typeName: string
  /** 1: a film, whose picture is `home_photo`; 2: an article. */
  type?: Value
  home_photo?: string
}

/** An entry of the shop's lists. */
export interface Product {
  id: Value
  cover: string
  name: string
  readNum?: Value
  price?: Value
  vipPrice?: Value
  sold?: Value
}

/** The current baby's card on the older home page. */
export interface BabyRecord {
  id?: Value
  /** 1 the baby is born, 2 it is expected. */
  mum_status?: Value
  img?: string
  /** Of a pregnancy: its week. */
  name?: string
  birthTime?: Partial<Record<'year' | 'month' | 'day', Value>>
  /** Days until the next vaccination. */
  limitDay?: Value
  expectedTime?: string
}

/** A lesson of subject education. */
export interface Lesson {
  id: Value
  g_cover: string
  g_name: string
}
