/*
 * Takes in what users publish, and fills the pickers for topics, goods and columns in the forms.
 * Notes, films and works become notes through `addNote`, while a course goes straight into the
 * library. Pictures of a note come with the call and are stored at once; a film must already be in
 * `world.files` under the key that the call names; works and courses bring addresses of files
 * uploaded before. The checks come before the note or course is added, so a refused call publishes
 * nothing.
 */
import type {
  CloudUploadTicket,
  CourseColumnOption,
  GoodsPickRow,
  TopicRow,
} from '../../../src/components/publishing/records.ts'
import type { Call, Fields } from '../../call.ts'
import { issueUploadToken } from '../../cloud.ts'
import { storeFile } from '../../files.ts'
import { newId } from '../../ids.ts'
import type { World } from '../../world.ts'
import { columns } from '../content/columnCourses.ts'
import { addNote, goodsNotes, picturesOf } from '../mall/notes.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

const sampleTopics = [
  ...['宝宝辅食日记', '宝宝的第一次', '今天的辅食', '宝宝睡整觉了', '孕期日常', '待产包清单'],
  ...['亲子阅读打卡', '爸爸带娃', '周末去哪遛娃', '母婴好物分享'],
]

/**
 * The ten labels get counts from 1286 down to 233.
 */
export const createTopics = () => ({
  topics: sampleTopics.map((label, position) => ({ label, count: 1286 - position * 117 })),
})

/** Notes and works become notes of the mall, and wait for review there. */
export const publishing: Operations = {
  '/label/labels'(fields, world) {
    signedIn(fields, world)
    // Ids are given before the filter, so a topic keeps its number whatever is searched for. An
    // empty search matches all.
    const data = world.topics
      .map((topic, position): TopicRow => ({ id: position + 1, ...topic }))
      .filter(({ label }) => label?.includes(topicOf(fields.label)))
    // The app gets a refusal here, not an empty list.
    if (!data.length) throw new Refusal('暂无该话题')
    return { code: 200, data }
  },
  '/label/addlabel'(fields, world) {
    signedIn(fields, world)
    const label = topicOf(fields.label)
    // A label that is blank, or just a '#', is passed over, and the answer is the same.
    if (label) world.topics.push({ label, count: 0 })
    return {}
  },
  '/label/is_shop'(fields, world) {
    signedIn(fields, world)
    return { code: 200 }
  },
  '/label/shop_list'(fields, world, call) {
    signedIn(fields, world)
    // Without a search text all goods are listed, since each title includes the empty string.
    const data = goodsNotes(world)
      .filter(({ title }) => title.includes(fields.search?.trim() ?? ''))
      .map((note): GoodsPickRow => ({
        id: note.id,
        goodname: note.title,
        image: picturesOf(note, call)[0],
      }))
    return { code: 200, data }
  },

  '/release/getToken'(fields, world) {
    signedIn(fields, world)
    const data: CloudUploadTicket = { fileName: newId(), token: issueUploadToken(world) }
    return { code: 200, data }
  },
  '/release/release'(fields, world, call) {
    // Comes first, so that no picture is stored for a user who isn't signed in or left out the
    // words.
    const words = wordsOf(fields, world)
    const isImageNote = fields.classify === '1'
    const media = isImageNote ? sentPictures(world, call) : storedFilm(fields, world, call)
    // An id that belongs to no note with goods counts as none, which is 0.
    const goodsId = goodsNotes(world).find(({ id }) => String(id) === fields.shop_id)?.id ?? 0
    addNote({ ...words, ...media, goodsId }, world)
    // The whole title must be the label: '#爸爸带娃' counts for its topic, '#爸爸带娃 真好' doesn't.
    const topic = world.topics.find(({ label }) => label === topicOf(words.title))
    if (topic) topic.count += 1
    return isImageNote ? {} : { code: 200, msg: '发布成功等待审核' }
  },

  /** The whole answer is the token. */
  '/v2/System/getUploadTokenForQiNiu': (_fields, world) => new Response(issueUploadToken(world)),
  '/v2/Media/releaseMedia'(fields, world) {
    const words = wordsOf(fields, world)
    const [cover, content] = [uploaded(fields.home_photo), uploaded(fields.video_image_address)]
    // A video work keeps only the first address of its content; any other kind shows the cover
    // first and the content after it.
    const media =
      fields.course_type === 'video'
        ? { pictures: cover, video: content[0] }
        : { pictures: [...cover, ...content] }
    addNote({ ...words, ...media }, world)
    return { code: 200 }
  },
  '/v2/Course/releaseCourseHasData': () => ({
    data: columns.map(({ id, column }): CourseColumnOption => ({ label: column, value: id })),
  }),
  '/v2/Course/releaseCourse'(fields, world) {
    const { author, title, text } = wordsOf(fields, world)
    // Up to five digits and two decimals: '0', '99' and '12.50' pass, while '-1', '1.234' and an
    // empty price are refused.
    if (!/^\d{1,5}(\.\d{1,2})?$/.test(fields.price?.trim() ?? ''))
      throw new Refusal('请填写正确的价格')
    const price = Number(fields.price)
    const { courses } = world.library
    // The object is complete before `unshift` runs, so a refusal from `uploaded` leaves the
    // courses as they were. A price of 0 leaves `prices` undefined. The id is one above the number
    // of courses, which is unique only as long as no course is ever removed.
    courses.unshift({
      id: courses.length + 1,
      column: Number(fields.column_id) || 0,
      title,
      about: text,
      prices: price ? [price, price] : undefined,
      upload: {
        author,
        cover: uploaded(fields.home_photo)[0]!,
        media: uploaded(fields.video_address)[0]!,
        isVideo: fields.course_type === 'video',
      },
      at: Date.now(),
      buyers: 0,
      collections: new Map(),
      comments: [],
    })
    return { code: 200 }
  },
}

/**
 * Takes off one leading '#' and the spaces around, so that labels are stored and compared in one
 * form.
 */
const topicOf = (title = '') => title.replace(/^#/, '').trim()

function wordsOf(fields: Fields, world: World) {
  const { uid } = signedIn(fields, world)
  const { title, describe } = fields
  // A title of spaces is refused, but the description just has to be non-empty.
  if (!title?.trim() || !describe) throw new Refusal('请填写完整')
  return { author: uid, title, text: describe }
}

function sentPictures(world: World, call: Call) {
  const pictures = Object.values(call.files).map((file) => storeFile(file, world, call))
  if (!pictures.length) throw new Refusal('请选择图片')
  return { pictures }
}

function storedFilm({ key = '' }: Fields, { files }: World, { base }: Call) {
  if (!files.has(key)) throw new Refusal('视频还没有上传')
  return { video: `${base}/files/${key}` }
}

/** The addresses of a field, of which there must be one. */
function uploaded(field = '') {
  // Drops what isn't a web address. As an empty result is refused, callers can rely on the first
  // entry.
  const addresses = field.split(',').filter((address) => /^https?:/.test(address))
  if (!addresses.length) throw new Refusal('内容不完整')
  return addresses
}
