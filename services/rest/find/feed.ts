/*
 * Serves the Finding pages: categories, lists of posts, the detail, and what a user does with a
 * post or its author. Posts sit in `world.find.posts`, the newest first, and each answer is built
 * from them at the time of the call. Likes and collections are maps on the post from uid to time,
 * changed through the handlers that `mark` makes. The detail and the collecting call also serve
 * recipes: an id that matches no post is passed on to them, so posts and recipes must not share
 * ids.
 */
import type { FindGoods, FindPostDetail } from '../../../src/components/find/records.ts'
import type { Call, Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import type { World } from '../../world.ts'
import { findCategories } from '../content/findPosts.ts'
import { collectRecipe, recipeDetail } from '../family/recipes.ts'
import { noteById, picturesOf } from '../mall/notes.ts'
import { follow, isFollowing, personOf } from '../mall/people.ts'
import { Refusal, type Operation, type Operations } from '../operations.ts'
import { paragraph } from '../reading/library.ts'
import { knownUser } from '../users.ts'
import { postById, requirePost, toPostRow, type Post } from './posts.ts'

/**
 * Its id 0 is the filter value for "no filter" in the list by type.
 */
const everything = { id: 0, name: '推荐' }

/** The two lists and the detail answer bare. None of these calls brings a token. */
export const feed: Operations = {
  '/v2/Finding/typeList': () => ({ data: [everything, ...findCategories] }),
  '/v2/Finding/index': ({ uid }, world, call) =>
    world.find.posts.map((post) => toPostRow(post, uid, world, call)),
  '/v2/Finding/typeIndex'(fields, world, call) {
    const { uid } = knownUser(fields, world)
    // Type '0' equals `everything.id` and lets each post through; '3' keeps category 3. A call
    // without a type gives NaN, which matches no category number, so the list is empty.
    return world.find.posts
      .filter(({ category }) => [everything.id, category].includes(Number(fields.type)))
      .map((post) => toPostRow(post, uid, world, call))
  },

  '/v2/Finding/findDetail'(fields, world, call) {
    // Status '1' insists on a post, and an unknown id is then refused by `requirePost` instead of
    // being tried as a recipe.
    if (fields.status !== '1' && !postById(fields.id, world))
      return recipeDetail(fields, world, call)
    const post = requirePost(fields.id, world)
    // Counted before the detail is built, so the number shown includes this visit.
    post.views += 1
    const detail = toDetail(post, fields, world, call)
    return fields.status === '2' ? asRecipe(detail) : detail
  },
  '/v2/Finding/fingTop': mark('likes', () => true),
  '/v2/Finding/delFingTop': mark('likes', () => false),
  '/v2/Finding/collection'(fields, world, call) {
    // The same test as in the detail: what isn't a post is taken for a recipe.
    const collect = postById(fields.id, world) ? collectPost : collectRecipe
    collect(fields, world, call)
    return {}
  },
  '/v2/Finding/addFollow'(fields, world) {
    const { uid } = knownUser(fields, world, 403)
    // The app takes the code 203 for "followed before".
    if (uid === fields.touid) throw new Refusal('不能关注自己', 400)
    if (!follow(uid, fields.touid, world)) throw new Refusal('您已经关注过了')
    return { code: 200 }
  },

  '/v2/Comment/addPublish'(fields, world) {
    const { uid } = knownUser(fields, world)
    const { title = '', content = '', url = '' } = fields
    // Only the title is required; a post without text or pictures is accepted.
    if (!title.trim()) throw new Refusal('请填写标题')
    // Put at the front to keep the list newest first. An empty `url` splits into one empty string,
    // which the address test drops, so `pictures` is then empty and `toPostRow` draws a picture
    // from `shows`.
    world.find.posts.unshift({
      id: ++world.find.lastId,
      author: uid,
      category: findCategories[0]!.id,
      title,
      text: content,
      shows: `article/${title}`,
      pictures: url.split(',').filter((address) => /^https?:/.test(address)),
      at: Date.now(),
      views: 0,
      likes: new Map(),
      collections: new Map(),
      comments: [],
    })
    return { code: 200 }
  },
}

/**
 * One call both collects and lets go: type '1' adds the mark, anything else removes it.
 */
const collectPost = mark('collections', ({ type }) => type === '1')

/**
 * `feed` calls this while the module loads, above this line, so it has to stay a hoisted function
 * declaration.
 */
function mark(kind: 'likes' | 'collections', isOn: (fields: Fields) => boolean): Operation {
  return (fields, world) => {
    const { uid } = knownUser(fields, world)
    const marks = requirePost(fields.id, world)[kind]
    // Keyed by uid, so a second like counts once and only renews its time; removing a mark that
    // isn't there changes nothing.
    if (isOn(fields)) marks.set(uid, Date.now())
    else marks.delete(uid)
    return { code: 200 }
  }
}

function toDetail(post: Post, { uid = '' }: Fields, world: World, call: Call): FindPostDetail {
  return {
    ...toPostRow(post, uid, world, call),
    userInfo: personOf(post.author, world, call),
    describe: post.text,
    create_time: timeText(post.at),
    ...(post.film
      ? { video_address: mediaAddress(post.film, call), click_num: post.views }
      : { viewcount: post.views }),
    // Neither 0 nor 1 on one's own post: there is nobody to follow.
    isAtt: uid === post.author ? 2 : Number(isFollowing(uid, post.author, world)),
    isCollect: Number(post.collections.has(uid)),
    goods: goodsOf(post, world, call),
  }
}

function goodsOf({ goodsId }: Post, world: World, call: Call): FindGoods | null {
  // A post without a matching note, or whose note sells nothing, answers null for its goods.
  const note = noteById(goodsId, world)
  if (!note?.goods) return null
  return {
    id: note.id,
    image: picturesOf(note, call),
    goodname: note.title,
    price: note.goods.specs[0]?.price,
    sale_number: note.goods.sold,
  }
}

/** The collection opens a post in the recipe page, which reads its text as HTML. */
function asRecipe({ describe = '', ...detail }: FindPostDetail) {
  const [text, writer] = [paragraph(describe), `来自${detail.userInfo?.nickname}的分享`]
  // `toPostRow` gives films a `home_photo` and other posts a `url`; here both end up with a `url`.
  const shared = { ...detail, url: detail.url ?? detail.home_photo, food: '见正文' }
  // The two kinds swap places: a film has its text in `describe` and the writer in `label`, an
  // article has the writer in `describe` and its text in `content`.
  return detail.video_address
    ? { ...shared, age_title: '0-3', label: writer, describe: text }
    : { ...shared, age_titie: '0-36', describe: writer, content: text }
}
