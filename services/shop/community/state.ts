/*
 * Defines the stored shape of articles, posts and quotations and seeds them for a new shop.
 * createCommunity passes one id counter through the seeding and keeps it as nextCommunityId, so
 * seeded and later remarks never share an id. Names, counts and times are worked out from a
 * draft's position, which gives the same people and numbers on each start, with times relative to
 * now.
 */
import { dayLength, hoursAgo } from '../../dates.ts'
import { articleRemarks, articles, type ArticleDraft } from '../data/articles.ts'
import { posts, quotations, type PostDraft, type QuotationDraft } from '../data/posts.ts'
import {
  createIds,
  parent,
  parents,
  seededMother,
  shopkeeper,
  type Author,
  type Remark,
} from './authors.ts'

/** What articles and posts have in common. Likes and rewards have the latest first. */
export interface Writing {
  id: number
  at: number
  reads: number
  likes: Author[]
  rewards: { author: Author; at: number }[]
}

export interface Article extends ArticleDraft, Writing {
  /** The newest first. */
  remarks: (Remark & { answers: Remark[] })[]
  /** The mids of those who have paid for it. */
  buyers: Set<string>
  shares: number
}

export interface Post extends Writing, Pick<PostDraft, 'category' | 'content' | 'pictures'> {
  /**
   * Copied from the member when the post is written, so a later change of nickname doesn't reach
   * it by itself.
   */
  author: Author
  /** The paths of uploaded pictures. */
  uploads: string[]
  /**
   * A time in milliseconds; 0 means it was never pinned.
   */
  pinnedUntil: number
  keepers: Author[]
  remarks: Remark[]
}

export interface Quotation extends QuotationDraft {
  id: number
  likes: Author[]
  remarks: Remark[]
}

type NextId = () => number

/** Articles, forum posts (the newest first) and quotations. */
export function createCommunity() {
  // The counter's first id is 1001. Seeded posts are numbered from 1 by position, so posts
  // submitted later, which draw from the counter, stay clear of them as long as there are at most
  // 1000 drafts.
  const nextId = createIds()
  return {
    nextCommunityId: nextId,
    articles: articles.map((draft, position) => seedArticle(draft, position, nextId)),
    /** When a member's reading card ends, by mid. */
    readingCards: new Map<string, number>(),
    posts: posts.map((draft, position) => seedPost(draft, position, nextId)),
    quotations: quotations.map((draft, position) => seedQuotation(draft, position, nextId)),
  }
}

/**
 * The first piece gets 12 rewards, later ones 0 to 2: position 4 gets one. Position 2 with 19
 * hours apart is 68 hours old, has 1106 reads and 10 likes. Reads stay above zero up to position
 * 14, where 62 are left. Rewards are 1, 3, 5 and more hours old, which keeps the latest first.
 */
function seedWriting(position: number, hoursApart: number): Omit<Writing, 'id'> {
  const rewarders = parents(position ? position % 3 : 12, position + 1)
  return {
    at: hoursAgo(30 + position * hoursApart),
    reads: 1280 - position * 87,
    likes: parents(12 - (position % 10), position),
    rewards: rewarders.map((author, turn) => ({ author, at: hoursAgo(1 + turn * 2) })),
  }
}

function seedArticle(draft: ArticleDraft, position: number, nextId: NextId): Article {
  // The first article shows the whole list of remarks, later ones two from their own position on,
  // or fewer where the list ends.
  const written = position ? articleRemarks.slice(position, position + 2) : articleRemarks
  const remarks = written.map(([text, answer], turn) => {
    const at = hoursAgo(2 + turn * 2)
    // An answer takes its id before the remark it belongs to, so the two are 1001 and 1002 if the
    // very first remark has one.
    const answers = answer ? [{ id: nextId(), author: shopkeeper, text: answer, at }] : []
    return { id: nextId(), author: parent(position + turn), text, at, answers }
  })
  return { ...draft, ...seedWriting(position, 50), remarks, buyers: new Set(), shares: 0 }
}

function seedPost(draft: PostDraft, position: number, nextId: NextId): Post {
  const { category, content, pictures, comments, isHers } = draft
  const remarks = seedRemarks(comments, position + 1, nextId)
  // Positions 1, 4, 7 and so on, unless she wrote the post herself. There she is the author of the
  // second remark and the first of the keepers, so her own lists aren't empty.
  const isHerFavourite = !isHers && position % 3 === 1
  if (isHerFavourite && remarks[1]) remarks[1].author = seededMother
  return {
    ...seedWriting(position, 19),
    ...{ id: position + 1, category, content, pictures, remarks, uploads: [] },
    author: isHers ? seededMother : parent(position),
    pinnedUntil: position ? 0 : Date.now() + 7 * dayLength,
    keepers: [...(isHerFavourite ? [seededMother] : []), ...parents((position + 3) % 5)],
  }
}

/**
 * Likes fall by three per position: 12, 9, 6, 3, 0. From then on odd positions have one and even
 * ones none.
 */
function seedQuotation(draft: QuotationDraft, position: number, nextId: NextId): Quotation {
  const likes = parents(Math.max(12 - position * 3, position % 2), position)
  return { ...draft, id: position + 1, likes, remarks: seedRemarks(draft.comments, 2, nextId) }
}

/**
 * Starts 28 hours ago and comes an hour closer with each remark, so they run oldest first, as
 * threads need, and begin after the newest post, which is 30 hours old.
 */
function seedRemarks(texts: string[] | undefined, firstParent: number, nextId: NextId): Remark[] {
  return (texts ?? []).map((text, turn) => ({
    id: nextId(),
    author: parent(firstParent + turn),
    text,
    at: hoursAgo(28 - turn),
  }))
}
