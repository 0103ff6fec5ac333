/*
 * Answers the mall's feeds, type lists and detail pages from the notes in the world. A feed picks
 * notes, by search, type, shop or position, and turns them into rows with `toFeedRow`; several
 * operations then cut those rows down with `only`. The detail pages share `toNote` and differ just
 * in how they arrange its parts. Goods are themselves notes here, and a member's note may link
 * one, so prices, specs and related goods are looked up through `goodsShownBy`.
 */
import type {
  GoodsNote as NoteRecord,
  GoodsNoteRow,
  MerchantPost,
} from '../../../src/components/mall/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { escaped } from '../../markup.ts'
import type { World } from '../../world.ts'
import { only, pageOf, type Operation, type Operations } from '../operations.ts'
import { knownUser, provenUser } from '../users.ts'
import { goodsTypes } from './content/goods.ts'
import { shops, trades } from './content/neighbours.ts'
import {
  goodsNameOf,
  goodsNotes,
  goodsShownBy,
  picturesOf,
  requireNote,
  videoOf,
  type Goods,
  type GoodsNote,
  type Note,
} from './notes.ts'
import { personOf } from './people.ts'

/**
 * Kept as text because it takes the place of a request field.
 */
const goodsOfTheDay = '105'

/** The app's own mall: its home, its feeds and its notes. */
export const mallGoods: Operations = {
  '/v2/Goodindex/index'({ uid, page, search }, world, call) {
    // A page that is missing, zero or not a number counts as the first.
    const notes = pageOf(matching(search, world), Number(page) || 1)
    return { code: 200, data: notes.map((note) => toFeedRow(note, uid, world, call)) }
  },
  '/v2/good/goodslist'(fields, world, call) {
    knownUser(fields, world, 500)
    // Leaves out the goods that the request names, so a page doesn't suggest itself.
    const notes = goodsNotes(world).filter(({ id }) => String(id) !== fields.goods_id)
    return { data: notes.map((note) => toFeedRow(note, fields.uid, world, call)) }
  },
  /** The goods of a first-level type, and those of a second-level one. */
  '/v2/Recommend/goodsList': listOf(({ type }) => Math.floor(type / 10)),
  '/v2/Inoculation/goodTypeList': listOf(({ type }) => type),
  '/v2/Recommend/vipList': ({ uid }, world, call) => ({
    code: 200,
    data: goodsNotes(world)
      .slice(4, 10)
      .map((note) => toFeedRow(note, uid, world, call)),
  }),
  '/v2/Inoculation/index'(fields, world, call) {
    knownUser(fields, world, 500)
    const shop = shops.find(({ trade }) => String(trade) === fields.type_id)
    // A type without a shop gives undefined, which equals no author, so the list is empty.
    const notes = goodsNotes(world).filter(({ author }) => author === shop?.uid)
    return { data: notes.map((note) => toPost(note, world, call)) }
  },

  '/v2/Recommend/goodOneTypeList': firstTypes,
  '/v2/good/typeList': firstTypes,
  '/v2/Recommend/goodTwoTypeList': ({ id }) => ({
    data: goodsTypes.find((type) => String(type.id) === id)?.kinds ?? [],
  }),
  '/v2/Recommend/shopTypeList': () => ({
    data: trades.map(({ id, name }) => ({ id, title: name })),
  }),

  /** The app opens the note 125 from a banner of type 1, and 127 from any other. */
  '/v2/healthys/index': (_fields, _world, call) => ({
    code: 200,
    data: {
      banner: [
        { type: 1, img: picture(call, 'tile', '居家护理箱|新手爸妈不慌张') },
        { type: 2, img: picture(call, 'tile', '安心待产包|二十件一次备齐') },
      ],
    },
  }),
  '/v2/Recommend/recommendGoods'(_fields, world, call) {
    // Picks by position in the list of goods notes: `box(10, 4)` takes the positions 10 to 13.
    // Adding goods before them changes what each box shows, and a short list fills it only partly.
    const box = (start: number, count: number) =>
      goodsNotes(world)
        .slice(start, start + count)
        .map((note) => ({ id: note.id, image: picturesOf(note, call) }))
    return { data: { recommend: box(10, 4), limitTime: box(14, 2), hot: box(21, 2) } }
  },

  '/v2/good/goodsDetails': (fields, world, call) => ({
    code: 200,
    data: toNote(fields.goods_id, fields, world, call),
  }),
  /** A merchant's post names the shop too. */
  '/v2/Recommend/everyDayGoods'(fields, world, call) {
    // `shopInfo` is taken out and rebuilt because `toNote` gives it no id. The shop's id is the
    // uid of the note's author.
    const { shopInfo, ...note } = toNote(fields.goods_id ?? goodsOfTheDay, fields, world, call)
    const id = note.goodDetail.shop_id
    return { code: 200, data: { ...note, shopInfo: { ...shopInfo, id } } }
  },
  '/v2/Recommend/shopDetail'(fields, world, call) {
    const note = toNote(fields.goods_id ?? fields.id, fields, world, call)
    const goodDetail = only(note.goodDetail, 'id', 'image', 'goodname', 'describe')
    return { data: { goodDetail, speList: note.speList } }
  },
  '/v2/Recommend/todayGoodsDetail'(fields, world, call) {
    const note = toNote(fields.id, fields, world, call)
    // `toNote` joins the addresses with commas, while this page gets them as a list.
    const image = note.goodDetail.image.split(',')
    const parts = only(note, 'goodDetail', 'shopInfo', 'goodsList')
    // The fields of `goodDetail` appear twice, nested and at the top level. `image` has to come
    // last, or the joined text would replace the list.
    return { code: 200, data: { ...parts, ...note.goodDetail, image } }
  },
}

const relatedFields = ['id', 'goodname', 'price', 'image', 'video_address'] as const

/**
 * Each word of the search must occur in the title, the shop's name or the name of the first-level
 * type, though not all in the same one. An empty search splits into one empty word, which every
 * text contains, so all goods match.
 */
function matching(search = '', world: World) {
  const words = search.toLowerCase().split(/\s+/)
  return goodsNotes(world).filter(({ title, author, goods }) => {
    const shop = shops.find(({ uid }) => uid === author)
    // A type has two digits, the first-level type and then the kind: 23 belongs to 2.
    const type = goodsTypes.find(({ id }) => id === Math.floor(goods.type / 10))
    const text = [title, shop?.nickname, type?.name].join(' ').toLowerCase()
    return words.every((word) => text.includes(word))
  })
}

/**
 * Makes an operation for one level of types. For goods of type 23, the list of first-level types
 * compares '2' with `type_id`, and the other compares '23'. Without a `type_id` nothing matches.
 */
function listOf(typeOf: (goods: Goods) => number): Operation {
  return ({ type_id, search }, world, call) => {
    const notes = matching(search, world).filter(({ goods }) => String(typeOf(goods)) === type_id)
    const rows = notes.map((note) => toFeedRow(note, '', world, call))
    return { data: rows.map((row) => only(row, 'id', 'image', 'goodname', 'price')) }
  }
}

/**
 * A type has no icon of its own and borrows that of its first kind, so `kinds` must not be empty.
 */
function firstTypes(_fields: Fields, _world: World, call: Call) {
  const data = goodsTypes.map(({ id, name, kinds }) => ({
    id,
    name,
    image: picture(call, 'icon', kinds[0]!.name),
  }))
  return { data }
}

/** The goods that a member's note sells: its own words don't name them. */
function goodsLinkedBy(note: Note, world: World) {
  // For goods, `goodsShownBy` returns the very same note. Comparing identity thus separates
  // selling oneself from linking something else.
  const sold = goodsShownBy(note, world)
  return sold === note ? undefined : sold
}

/** A member's note has the price and the sales of the goods that it links, or none. */
function figuresOf(note: Note, world: World) {
  // Undefined spreads into nothing, so a note without goods has no price or sales at all, rather
  // than zeros. The price is that of the first spec, as text with two decimals: 39.9 becomes
  // '39.90'.
  const goods = goodsShownBy(note, world)?.goods
  return goods && { price: goods.specs[0]!.price.toFixed(2), sale_number: goods.sold }
}

/**
 * The viewer matters only for `islike`; lists that don't show it pass ''. A linked note gets the
 * name of its goods in brackets after the title, as in '八个月，会往前爬了（可折叠爬行垫）'.
 */
export function toFeedRow(note: Note, viewer = '', world: World, call: Call): GoodsNoteRow {
  const { nickname, photo } = personOf(note.author, world, call)
  const linked = goodsLinkedBy(note, world)
  return {
    id: note.id,
    goodname: linked ? `${note.title}（${goodsNameOf(linked)}）` : note.title,
    image: picturesOf(note, call)[0],
    video_address: videoOf(note, call),
    islike: Number(note.likes.has(viewer)),
    point_ratio: note.likes.size,
    photo,
    nickname,
    ...figuresOf(note, world),
  }
}

function toPost(note: GoodsNote, world: World, call: Call): MerchantPost {
  const { id, image, nickname, price, sale_number, video_address, point_ratio } = toFeedRow(
    note,
    '',
    world,
    call,
  )
  // The title is escaped because it goes into markup here, unlike in the feed rows.
  const desc = `<p>${escaped(note.title)}</p>`
  return {
    id,
    img: image,
    name: nickname,
    desc,
    price,
    num: sale_number,
    video_address,
    point_ratio,
  }
}

/**
 * Who is looking comes from `provenUser`, not from the uid in the fields: `requireNote` gets that
 * viewer, and a borrowed uid must not open a note that only its author may see.
 */
function toNote(id: string | undefined, fields: Fields, world: World, call: Call) {
  const viewer = provenUser(fields, world)?.uid
  const note = requireNote(id, viewer, world)
  const sold = goodsShownBy(note, world)
  const linked = goodsLinkedBy(note, world)
  const { nickname, photo } = personOf(note.author, world, call)
  // The last line is there only for a member's note with linked goods. Empty lines are filtered
  // out before joining.
  const lines = [note.title, note.text, linked && `同款：${goodsNameOf(linked)}`]
  return {
    goodDetail: {
      // What is ordered, and shown while it is: a member's pictures are of the child.
      id: sold?.id ?? note.id,
      goodname: lines.filter(Boolean).join('\n'),
      shop_id: note.author,
      video_address: videoOf(note, call),
      image: picturesOf(note, call).join(','),
      describe: sold ? describe(sold, call) : '',
      ...figuresOf(note, world),
    },
    shopInfo: { img: photo, name: nickname },
    goodsList: relatedTo(sold, note, world).map((other) =>
      only(toFeedRow(other, viewer, world, call), ...relatedFields),
    ),
    speList: (sold?.goods.specs ?? []).map(({ id, name, price, stock }) => ({
      id,
      specs: name,
      price: price.toFixed(2),
      number: stock,
    })),
  } satisfies NoteRecord
}

/** Those of the nearest types. */
function relatedTo(sold: GoodsNote | undefined, note: Note, world: World) {
  // Types are compared as numbers: from 23, type 25 is 2 away and 31 is 8 away. A note that sells
  // nothing is measured from 51.
  const distance = ({ goods }: GoodsNote) => Math.abs(goods.type - (sold?.goods.type ?? 51))
  const others = goodsNotes(world).filter((other) => other !== note)
  // `filter` has made a new list, so sorting it leaves the source in order. Equal distances keep
  // their former order. Goods linked by a member's note aren't excluded and, at distance 0, come
  // among the first.
  return others.sort((one, other) => distance(one) - distance(other)).slice(0, 6)
}

function describe(note: GoodsNote, call: Call) {
  const subject = goodsNameOf(note)
  const pictures = [
    picture(call, 'tile', `店主力荐|${subject}`),
    picture(call, 'goods', `${subject}柚子黄`),
    picture(call, 'tile', '安心选购|下单即发，七天可退'),
  ]
  return pictures.map((address) => `<p><img src="${address}"></p>`).join('')
}
