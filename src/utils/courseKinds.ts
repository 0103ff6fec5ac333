import { navigate } from '@/host/navigation'
import { same, type Value } from './values'

/** The kinds of paid course by the shop's `type`: a column of articles, audio, video. */
export const courseKinds = {
  1: {
    detailRoute: '/pagesA/zlDetail/zlDetail',
    lessonRoute: '/subpages/articleDetail/articleDetail',
    goodType: 'zhuanlan',
    tag: '图文',
    progress: '已阅读',
    trial: '试读',
    title: '文章详情',
  },
  2: {
    detailRoute: '/pagesA/audioDetail/audioDetail',
    lessonRoute: '/subpages/audioPlayDetail/audioPlayDetail',
    goodType: 'audiolist',
    tag: '音频',
    progress: '已听',
    trial: '试听',
    title: '音频详情',
  },
  3: {
    detailRoute: '/pagesA/videoDetail/videoDetail',
    lessonRoute: '/subpages/videoPlayDetail/videoPlayDetail',
    goodType: 'videolist',
    tag: '视频',
    progress: '已看',
    trial: '试看',
    title: '视频详情',
  },
} as const

export type CourseType = keyof typeof courseKinds
export type CourseKind = (typeof courseKinds)[CourseType]

export const courseKind = (type?: Value): CourseKind | undefined =>
  courseKinds[Number(type) as CourseType]

/** A price that is missing doesn't make a course free. */
export const isFree = (price?: Value) => Number.parseFloat(String(price)) <= 0

export interface CoursePrice {
  price?: Value
  /** 1: it costs `points`, whatever its `price` says. */
  isPoint?: Value
  points?: Value
}

/** What stands in the place of a price in yuan, if anything does. */
export function priceWords({ price, isPoint, points }: CoursePrice) {
  if (same(isPoint, 1)) return `${points ?? ''}积分`
  return isFree(price) ? '免费' : ''
}

/** A type that is none of the three opens nothing. */
export function openCourse(type: Value | undefined, id: Value) {
  const kind = courseKind(type)
  if (kind) navigate(kind.detailRoute, { id })
}

export function openLesson(type: Value | undefined, id: Value) {
  const kind = courseKind(type)
  if (kind) navigate(kind.lessonRoute, { id })
}
