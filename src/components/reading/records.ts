import type { Value } from '@/utils/values'

/** A course of the REST service. A list's rows carry only what that list shows. */
export interface CourseRecord {
  id: Value
  title?: string
  home_photo?: string
  /** The film, or the sound of an audio course. */
  video_address?: string
  /** "video"; anything else is an audio course. */
  course_type?: string
  /** 1 free, 2 paid. */
  type?: Value
  is_buy?: Value
  /** HTML in the detail, plain text in a list. */
  describe?: string
  click_num?: Value
  buy_price?: Value
  price?: Value
  discount_price?: Value
  label?: string[]
  create_time?: string
}

export interface CourseDetail {
  courseData?: CourseRecord
  /** The catalogue. Each lesson is a course of its own. */
  courseList?: { id: Value; title?: string; status?: Value | boolean }[]
  comment?: ArticleComment[]
}

export interface CourseColumn {
  id: Value
  column?: string
  image?: string
}

export interface BoughtCourse {
  /** The course's. */
  id: Value
  order_no?: string
  home_photo?: string
  title?: string
  amount?: Value
  /** In seconds. */
  create_time?: Value
  /** 4 awaits a review, 5 completed, 6 cancelled. */
  status?: Value
}

export interface SubjectRow {
  id: Value
  g_cover?: string
  g_name?: string
  g_show_num?: Value
}

export interface SubjectRecord {
  title?: string
  akk_url?: string
  akk_read_num?: Value
  describe?: string
  home_photo?: string
}

export interface AudioAlbum {
  title?: string
  desc?: string
  list?: { id: Value; title: string; cover: string; url: string }[]
}

/** An article or a medical headline. */
export interface ArticleRecord {
  id: Value
  /** The cover. */
  url?: string
  title?: string
  describe?: string
  content?: string
  create_time?: string
  viewcount?: Value
  is_like?: Value
  /** The number of likes. */
  point_ratio?: Value
  comment?: ArticleComment[]
}

export interface ArticleComment {
  photo?: string
  nickname?: string
  create_time?: string
  content?: string
}
