import { picture, type Call } from '../../call.ts'
import { hourLength, hoursAgo } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import type { World } from '../../world.ts'
import { Refusal } from '../operations.ts'
import { goodsComments, goodsDrafts, type GoodsDraft } from './content/goods.ts'
import { noteDrafts, type NoteDraft } from './content/memberNotes.ts'
import { parents } from './content/neighbours.ts'
import { personOf } from './people.ts'

/** A shop's note sells its `goods`; a member's may link such a note. They share their ids. */
export interface Note {
  id: number
  author: string
  title: string
  text: string
  /** Uploaded addresses, or "<kind>/<words>" for a drawn picture. The first is the cover. */
  pictures: string[]
  /** An uploaded address, or the name of a film of the app. Empty for a note of pictures. */
  video: string
  /** 1 published, 2 under review, 3 rejected. */
  status: 1 | 2 | 3
  /** The goods note that it shows: its own id for a shop's, 0 for none. */
  goodsId: number
  goods?: Goods
  at: number
  /** When each person did it, by their uid. */
  likes: Map<string, number>
  collections: Map<string, number>
  /** The oldest first. */
  comments: NoteComment[]
  /** Those who asked not to be shown it again. */
  hiddenBy: Set<string>
}

export interface Goods {
  type: number
  sold: number
  specs: { id: number; name: string; price: number; stock: number }[]
}

export interface NoteComment {
  id: number
  uid: string
  content: string
  at: number
  /** The comment that this one answers. */
  replyTo?: number
}

export type GoodsNote = Note & { goods: Goods }

type NewNote = Pick<Note, 'author' | 'title'> & Partial<Note>

const parentAt = (position: number) => parents[position % parents.length]!.uid

/** The newest first. */
export function createNotes() {
  const notes = [...noteDrafts.map(toMemberNote), ...goodsDrafts.map(toGoodsNote)]
  const others = notes.filter(({ author }) => author !== '1001')
  others.forEach(({ likes, collections }, position) => {
    if (position % 3 === 1) likes.set('1001', hoursAgo(position * 2.1 + 1))
    if (position % 7 === 0) collections.set('1001', hoursAgo(position * 2.3 + 2))
  })
  return { notes }
}

function newNote(id: number, known: NewNote): Note {
  return {
    id,
    text: '',
    pictures: [],
    video: '',
    status: 1,
    goodsId: 0,
    at: Date.now(),
    likes: new Map(),
    collections: new Map(),
    comments: [],
    hiddenBy: new Set(),
    ...known,
  }
}

function toGoodsNote({ id, name, type, shop, specs, film = '' }: GoodsDraft, position: number) {
  const subject = name.split('，')[0]
  return newNote(id, {
    author: shop,
    title: name,
    pictures: ['', '蜜桃粉', '雾蓝'].map((colour) => `goods/${subject}${colour}`),
    video: film,
    goodsId: id,
    goods: {
      type,
      sold: 36 + ((id * 379) % 1900),
      specs: Object.entries(specs).map(([name, price], at) => ({
        id: id * 10 + at,
        name,
        price,
        stock: 20 + (((id + at) * 53) % 180),
      })),
    },
    at: hoursAgo(400 + position * 9),
    likes: sampleMarks(id, 3 + (id % 9), shop),
    comments: Array.from({ length: [7, 3, 4, 6, 2][position % 5]! }, (_, at) => ({
      id: id * 100 + at,
      uid: parentAt(position * 3 + at),
      content: goodsComments[(position * 5 + at) % goodsComments.length]!,
      at: hoursAgo(300 - at * 37.7 - position),
    })),
  })
}

function toMemberNote({ id, shows, film = '', talk, ...draft }: NoteDraft, position: number) {
  const { author, status } = draft
  const comments = talk.flatMap(([content, reply], turn): NoteComment[] => {
    const at = hoursAgo(40 + position * 9 - turn * 11.4)
    const comment = { id: id * 100 + turn * 2, uid: parentAt(position + 2 + turn), content, at }
    const answer = { id: comment.id + 1, uid: author, at: at + hourLength, replyTo: comment.id }
    return reply ? [comment, { ...answer, content: reply }] : [comment]
  })
  return newNote(id, {
    ...draft,
    pictures: shows,
    video: film,
    at: hoursAgo(status ? status * 4 : 120 + position * 9),
    likes: sampleMarks(id, status ? 0 : 4 + (id % 8), author),
    collections: sampleMarks(id + 5, status ? 0 : 1 + (id % 4), author),
    comments,
  })
}

function sampleMarks(start: number, count: number, author: string) {
  const marks = Array.from({ length: count }, (_, at): [string, number] => [
    parentAt(start + at),
    hoursAgo(2 + (start % 7) + at * 8.6),
  ])
  return new Map(marks.filter(([uid]) => uid !== author))
}

/** What a member publishes waits for review. */
export function addNote(known: NewNote, world: World) {
  const note = newNote(++world.mall.lastId, { status: 2, ...known })
  world.notes.unshift(note)
  return note
}

export const noteById = (id: string | number | undefined, { notes }: World) =>
  notes.find((note) => String(note.id) === String(id))

/** Until it is published, a note is there for its author alone. */
export function requireNote(id: string | undefined, viewer: string | undefined, world: World) {
  const note = noteById(id, world)
  if (!note || (note.status !== 1 && note.author !== viewer))
    throw new Refusal('内容不存在或已被删除', 205)
  return note
}

export const publishedNotes = ({ notes }: World) => notes.filter(({ status }) => status === 1)

const sellsGoods = (note?: Note): note is GoodsNote => Boolean(note?.goods)

export const goodsNotes = (world: World) => publishedNotes(world).filter(sellsGoods)

/** The goods without the praise: a shop's title goes on after a comma. */
export const goodsNameOf = ({ title }: GoodsNote) => title.split('，')[0]!

/** The goods note that a note is, or links. */
export function goodsShownBy({ goodsId }: Note, world: World) {
  const note = noteById(goodsId, world)
  return sellsGoods(note) ? note : undefined
}

const isAddress = (text: string) => /^https?:/.test(text)

export function picturesOf({ pictures, title }: Note, call: Call) {
  return (pictures.length ? pictures : [`article/${title}`]).map((entry) => {
    const [kind = '', ...words] = entry.split('/')
    return isAddress(entry) ? entry : picture(call, kind, words.join(' '))
  })
}

export function videoOf({ video }: Note, call: Call) {
  if (!video) return null
  return isAddress(video) ? video : mediaAddress(video, call)
}

/** A note as the lists of likes, collections and works show it to `viewer`. */
export function toNoteRow(note: Note, viewer: string | undefined, world: World, call: Call) {
  const { nickname, photo } = personOf(note.author, world, call)
  return {
    id: note.id,
    media_id: note.id,
    classify: note.video ? 2 : 1,
    home_photo: picturesOf(note, call)[0]!,
    title: note.title,
    status: note.status,
    photo,
    nickname,
    is_like: Number(note.likes.has(viewer ?? '')),
    point_ratio: note.likes.size,
  }
}
