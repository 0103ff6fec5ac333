/*
 * Serves the forum: its feed, single posts, likes, comments and the lists of what a member wrote
 * or kept. Handlers find the post in shop.posts, change its arrays in place or through the thread
 * helpers, and build their answer from it. postRecord holds what the list and the detail page
 * share, so a field for both belongs there. keepPost and keptPosts are exported for use outside
 * this table and answer complete responses like the handlers.
 */
import type {
  ForumPost,
  OwnComment,
  PostDetail,
  PostListRow,
} from '../../../src/components/ksvcom/forum/post.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { postCategories } from '../data/posts.ts'
import { findMember } from '../identity.ts'
import {
  done,
  fileAddress,
  fits,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { Member, Shop } from '../world.ts'
import { isAmong, portraitOf, remarkLine, toggleAmong } from './authors.ts'
import type { Post } from './state.ts'
import { addRemark, deleteRemark } from './threads.ts'

const noPost = refusal('帖子不存在或已删除')
const commentsPerPage = '20'

/**
 * Looks through the remarks of the whole forum, so the request needs the comment's id but not the
 * post's.
 */
const deleteComment = membersOnly((fields, member, { shop }) =>
  deleteRemark(shop.posts, fields, member),
)

export const posts: ShopTable = {
  applet_community_post_category: () => ({ ...success(postCategories), showPublicBtn: 1 }),

  applet_community_post_list(fields, world, call) {
    const member = findMember(fields, world)
    // Without this check a visitor would get an empty list instead of being asked to log in, as no
    // author matches an undefined mid.
    if (fields.mine && !member) return refusal('请先登录')
    const found = findPosts(fields, member, world.shop)
    return success(pageOf(found, fields.page).map((post) => listRow(post, member, call)))
  },

  applet_community_post_detail(fields, world, call) {
    const post = findPost(fields.pid, world.shop)
    if (!post) return noPost
    // Counted before the record is built, so the answer includes this visit: a post with 1280
    // reads shows 1281.
    post.reads += 1
    return success({
      ...postRecord(post, findMember(fields, world), call),
      mid: post.author.mid,
      images: picturesOf(post, call),
      time: timeText(post.at),
      openReward: 1,
    } satisfies PostDetail)
  },

  applet_community_post_like: membersOnly(({ pid }, member, { shop }) => {
    const post = findPost(pid, shop)
    if (!post) return noPost
    const isLike = toggleAmong(post.likes, member)
    return success({ isLike, msg: isLike ? '点赞成功' : '已取消点赞' })
  }),

  applet_community_post_delete: membersOnly(({ pid }, { mid }, { shop }) => {
    const post = findPost(pid, shop)
    if (!post) return noPost
    if (post.author.mid !== mid) return refusal('只能删除自己的帖子')
    // Compares the objects themselves. The remarks, likes and rewards live on the post and go with
    // it.
    shop.posts = shop.posts.filter((other) => other !== post)
    return done('删除成功')
  }),

  applet_community_post_comment_list(fields, world) {
    const { mine, pid, page } = fields
    const member = findMember(fields, world)
    if (!mine) {
      // A post that is gone gives an empty page here, not a refusal.
      const remarks = findPost(pid, world.shop)?.remarks ?? []
      return success(pageOf(remarks, page, commentsPerPage).map(remarkLine))
    }
    if (!member) return refusal('请先登录')
    return success(pageOf(ownComments(member, world.shop), page, commentsPerPage))
  },

  applet_community_post_comment: membersOnly((fields, member, { shop }) =>
    addRemark(findPost(fields.pid, shop), fields, member, shop),
  ),
  applet_community_comment_delete: deleteComment,
  applet_city_comment_delete: deleteComment,
}

export const findPost = (id: string | undefined, shop: Shop) =>
  shop.posts.find((post) => post.id === wholeNumber(id))

export function keepPost(id: string | undefined, member: Member, shop: Shop) {
  const post = findPost(id, shop)
  if (!post) return noPost
  const status = toggleAmong(post.keepers, member)
  return success({ status, msg: status ? '收藏成功' : '已取消收藏' })
}

export function keptPosts(page: string | undefined, member: Member, shop: Shop, call: Call) {
  // The result follows the order of shop.posts, not the order in which the member kept them.
  const kept = shop.posts.filter(({ keepers }) => isAmong(keepers, member))
  return success(pageOf(kept, page).map((post) => listRow(post, member, call)))
}

/**
 * A number, because findPosts subtracts two of them and listRow sends it as istop. A pinnedUntil
 * of 0 gives 0.
 */
const isPinned = ({ pinnedUntil }: Post) => Number(pinnedUntil > Date.now())

/** Only the feed, which names its sort, has the pinned posts on top. */
function findPosts(
  { mine, keyword, category, sort }: Fields,
  member: Member | undefined,
  shop: Shop,
) {
  // filter makes a new array, so the sorts below, which work in place, leave the order of
  // shop.posts alone.
  const found = shop.posts
    .filter((post) => !mine || post.author.mid === member?.mid)
    .filter((post) => post.content.includes(keyword ?? '') && fits(post.category, category))
  if (sort === 'hot') found.sort((one, other) => other.reads - one.reads)
  if (sort === 'good') found.sort((one, other) => other.likes.length - one.likes.length)
  // This has to be the last sort. Sorting is stable, so among the pinned posts and among the
  // others the order by reads or likes survives: reads of 90, 50 and a pinned 10 come out as 10,
  // 90, 50.
  return sort ? found.sort((one, other) => isPinned(other) - isPinned(one)) : found
}

/**
 * Remarks are paired with their post before filtering, since the row needs the post's id, text and
 * comment count. That count covers everybody's remarks, not just the member's.
 */
function ownComments({ mid }: Member, shop: Shop): OwnComment[] {
  return shop.posts
    .flatMap((post) => post.remarks.map((remark) => ({ post, ...remark })))
    .filter(({ author }) => author.mid === mid)
    .sort((one, other) => other.at - one.at)
    .map(({ post, text, at }) => ({
      ...dateBlock(at),
      postId: post.id,
      comment: text,
      postContent: post.content,
      commentNum: post.remarks.length,
    }))
}

/**
 * Relies on timeText having the two digits of the day at positions 8 and 9. getMonth counts from
 * 0, hence the 1 added: January gives '1月'.
 */
function dateBlock(time: number) {
  return { day: timeText(time).slice(8, 10), month: `${new Date(time).getMonth() + 1}月` }
}

/**
 * Seeded posts have words from which a picture is drawn, submitted ones have uploaded paths. A
 * submitted post has no pictures field, so it defaults to an empty list.
 */
const picturesOf = ({ pictures = [], uploads }: Post, call: Call) => [
  ...pictures.map((words) => picture(call, 'article', words)),
  ...uploads.map((path) => fileAddress(path, call)),
]

const postRecord = (post: Post, member: Member | undefined, call: Call): ForumPost => ({
  id: post.id,
  nickname: post.author.nickname,
  avatar: portraitOf(post.author, call),
  content: post.content,
  readNum: post.reads,
  commentNum: post.remarks.length,
  likeNum: post.likes.length,
  isLike: isAmong(post.likes, member),
  isCollection: isAmong(post.keepers, member),
})

/**
 * Remarks stand oldest first, so slice(-3) shows the three latest: of seven, the fifth to the
 * seventh.
 */
const listRow = (post: Post, member: Member | undefined, call: Call): PostListRow => ({
  ...postRecord(post, member, call),
  ...dateBlock(post.at),
  date: timeText(post.at),
  imgList: picturesOf(post, call),
  istop: isPinned(post),
  collectionNum: post.keepers.length,
  commentList: post.remarks.slice(-3).map(remarkLine),
})
