/*
 * Builds the starting library of articles, headlines, courses and course orders from fixed texts.
 * Each text gets an id, an age, counts and comments computed from its position in its list, and
 * the orders then point at the very course objects that the library holds. Ages grow with the
 * position, which is what puts the newest first without a sort.
 */
import { hoursAgo } from '../../dates.ts'
import { escaped } from '../../markup.ts'
import { articles, headlines, type ArticleText } from '../content/articles.ts'
import { courses, type CourseText } from '../content/columnCourses.ts'
import { sampleComments, sampleCount, type Comment } from './comments.ts'

/** When each person did it, by their uid. */
type Marks = Map<string, number>

/**
 * The text's own `comments` field is left out and declared again, because `toArticle` replaces it
 * with the comments that `sampleComments` builds from it.
 */
export interface Article extends Omit<ArticleText, 'comments'> {
  id: number
  at: number
  views: number
  likes: Marks
  collections: Marks
  comments: Comment[]
}

export interface Course extends Omit<CourseText, 'comments'> {
  id: number
  at: number
  buyers: number
  /** What a member has published: their uid, and the addresses of their uploads. */
  upload?: { author: string; cover: string; media: string; isVideo: boolean }
  collections: Marks
  comments: Comment[]
}

export interface CourseOrder {
  number: string
  uid: string
  course: Course
  amount: number
  at: number
  /** 4 awaits a review, 5 completed, 6 cancelled. */
  status: 4 | 5 | 6
}

/** The operator's articles, headlines and courses, the newest first. */
export function createLibrary() {
  const allCourses = courses.map(toCourse)
  // The position must exist in `courses`, and that course must have prices, since both are
  // asserted and not checked. Position 2 gives the number 130582017475838 and a time 43.4 hours
  // ago.
  const order = (position: number, status: CourseOrder['status']): CourseOrder => ({
    number: String(130_582_017_460_000 + position * 7919),
    uid: '1001',
    course: allCourses[position]!,
    amount: allCourses[position]!.prices![0],
    at: hoursAgo(position * 21.7),
    status,
  })
  return {
    library: {
      articles: articles.map((text, position) => toArticle(text, 281 + position, position)),
      headlines: headlines.map((text, position) => toArticle(text, 501 + position, position)),
      courses: allCourses,
      courseOrders: [order(2, 4), order(5, 5), order(9, 6)],
    },
  }
}

/**
 * The map is either empty or holds the one uid '1001'. An article at position 1 passes its test (1
 * % 5 is 1) and was collected 1 * 5 + 3 = 8 hours ago.
 */
const collectedIf = (is: boolean, position: number): Marks =>
  new Map(is ? [['1001', hoursAgo(position * 5 + 3)]] : [])

function toArticle(text: ArticleText, id: number, position: number): Article {
  return {
    ...text,
    id,
    at: hoursAgo(30 + position * 47.3),
    views: 600 + sampleCount(id, 5200),
    likes: new Map(),
    collections: collectedIf(position % 5 === 1, position),
    comments: sampleComments(id, text.comments),
  }
}

/**
 * The spread comes first so that the built `comments` replace those of the text. The course at
 * position 2 gets id 3 and an age of 400 + 143.8 = 543.8 hours.
 */
function toCourse(text: CourseText, position: number): Course {
  const id = position + 1
  return {
    ...text,
    id,
    at: hoursAgo(400 + position * 71.9),
    buyers: sampleCount(id, 2300),
    collections: collectedIf(position % 4 === 0, position),
    comments: sampleComments(id, text.comments),
  }
}

export const paragraph = (text: string) => `<p>${escaped(text)}</p>`
