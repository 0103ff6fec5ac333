/*
 * Answers requests for subject lessons, grouped health items and audio albums out of fixed content
 * lists. A request for one entry turns its id into a list position through `requireEntry`, while
 * lists go through `toRows`, which hands out those same ids, so a row's id later opens the right
 * entry. Lessons and health items have the same text shape and so share the row and detail
 * helpers. The exported row builder and its two trimming functions offer the lessons under `g_`
 * names to other code.
 */
import type { AudioAlbum, SubjectRecord } from '../../../src/components/reading/records.ts'
import { picture, type Call } from '../../call.ts'
import { mediaAddress, sampleFilm } from '../../media.ts'
import {
  audioAlbums,
  healthItems,
  subjectLessons,
  subjects,
  type LessonText,
} from '../content/columnCourses.ts'
import { only, pageOf, Refusal, type Operations } from '../operations.ts'
import { sampleCount } from './comments.ts'
import { paragraph } from './library.ts'

/** Subject lessons, health items and audio albums. Their ids are their positions, counted from 1. */
export const lessons: Operations = {
  '/v2/Homes/getCurriculumTypeList': (_fields, _world, call) => ({
    code: 200,
    data: { educationList: lessonRows(call).slice(0, 6) },
  }),
  '/v2/Healthy/newcourseColumnTypeTwoList': () => ({
    data: ['推荐', ...subjects].map((sk_name, id) => ({ id, sk_name })),
  }),
  '/v2/Healthy/courseDetail'({ id }, _world, call) {
    const lesson = requireEntry(subjectLessons, id)
    const data: SubjectRecord = {
      ...toDetail(lesson, call),
      akk_url: mediaAddress(sampleFilm, call),
      akk_read_num: viewsOf(Number(id)),
    }
    return { code: 200, data }
  },

  '/v2/Homes/getList'({ id, page, limit }, _world, call) {
    // `toRows` numbers the items before the filter runs, so an item keeps its position in the full
    // list as its id and `getCurriculumdesc` can find it. The group is made a string because the
    // request's `id` is text.
    const items = toRows(healthItems, call).filter(({ group }) => String(group) === id)
    const rows = pageOf(items, Number(page), Number(limit))
    return { code: 200, data: rows.map((row) => only(row, 'id', 'title', 'home_photo')) }
  },
  '/v2/Homes/getCurriculumdesc': ({ id }, _world, call) => ({
    code: 200,
    data: {
      ...only(toDetail(requireEntry(healthItems, id), call), 'title', 'describe'),
      video_address: mediaAddress(sampleFilm, call),
    },
  }),

  '/v2/Healthy/audioDetail'({ id }, _world, call) {
    const { title, desc, tracks } = requireEntry(audioAlbums, id)
    // The inner `title` is the track's and hides the album's title inside this callback; the
    // album's own is used again in the answer below.
    const list = tracks.map(([title, sound], position) => ({
      id: position + 1,
      title,
      cover: picture(call, 'audio', title),
      url: mediaAddress(sound, call),
    }))
    return { data: { title, desc, list } satisfies AudioAlbum }
  },
}

/**
 * List rows and the detail answer both take their view number from here with the same id, so
 * change the formula in this one place.
 */
const viewsOf = (id: number) => 300 + sampleCount(id, 4100)

export const lessonRows = (call: Call) =>
  toRows(subjectLessons, call).map((row) => ({
    ...row,
    g_name: row.title,
    g_cover: row.home_photo,
    g_show_num: viewsOf(row.id),
  }))

type LessonRow = ReturnType<typeof lessonRows>[number]
export const toLessonTile = (row: LessonRow) => only(row, 'id', 'g_name', 'g_cover')
export const toRecommendation = (row: LessonRow) =>
  only(row, 'id', 'g_name', 'g_cover', 'g_show_num')

const toRows = (list: LessonText[], call: Call) =>
  list.map(({ group, title }, position) => ({
    id: position + 1,
    group,
    title,
    home_photo: picture(call, 'course', title),
  }))

const toDetail = ({ title, about }: LessonText, call: Call) => ({
  title,
  home_photo: picture(call, 'course', title),
  describe: paragraph(about) + paragraph('先一起看一遍，再放下手机做一做。每次十分钟左右就够了。'),
})

function requireEntry<Entry>(list: Entry[], id: string | undefined) {
  // Ids count from 1: '1' reads index 0. A missing or non-numeric id gives NaN, and '0' gives -1;
  // neither is an index of the list, so they end in the refusal just as an id past the end does.
  const entry = list[Number(id) - 1]
  if (!entry) throw new Refusal('内容不存在或已下架', 205)
  return entry
}
