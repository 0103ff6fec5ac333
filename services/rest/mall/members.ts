/*
 * Serves members' home pages, their fans and follows, the search for people, and reports about
 * them. People are both registered users and the sample neighbours, and `personOf` gives either
 * the same shape. Follows and reports take the acting member from the sign-in, while `from_uid`
 * names the other person. View counts live in `world.mall.views`, which has no entry for a person
 * until a visit is logged.
 */
import type { FansRow } from '../../../src/components/mall/records.ts'
import type { Call } from '../../call.ts'
import type { World } from '../../world.ts'
import { only, pageOf, Refusal, type Operations } from '../operations.ts'
import { provenUser, signedIn } from '../users.ts'
import { neighbours } from './content/neighbours.ts'
import { toFeedRow } from './goods.ts'
import { publishedNotes } from './notes.ts'
import { fansOf, follow, followsOf, isPerson, personOf, unfollow } from './people.ts'

export interface Report {
  uid: string
  /**
   * The uid of the person reported, checked to exist before the report is stored.
   */
  about: string
  text: string
  pictures: string[]
}

/** What a member's home shows of a note. */
const shown = ['id', 'image', 'goodname', 'photo', 'nickname', 'price', 'sale_number'] as const

/** Members' homes and follows, the search for them, reports, and the member's own city. */
export const mallMembers: Operations = {
  '/v2/Recommend/shopDetatil'({ id = '' }, world, call) {
    const { nickname, photo } = personOf(requirePerson(id, world), world, call)
    // Only published notes appear here, even when authors look at their own home.
    const notes = publishedNotes(world).filter(({ author }) => author === id)
    const goodList = notes.map((note) => only(toFeedRow(note, '', world, call), ...shown))
    const shopInfo = { img: photo, name: nickname, invit_num: viewsOf(id, world) }
    return { code: 200, data: { shopInfo, goodList } }
  },
  '/v2/Recommend/addShopBrowseLog'({ id = '' }, world) {
    // The first visit turns the estimate into a stored count: with 4 likes, 4 × 37 = 148 becomes
    // 149. From then on new likes no longer change it.
    world.mall.views.set(requirePerson(id, world), viewsOf(id, world) + 1)
    return {}
  },

  '/index/fansList'({ from_uid, page }, world, call) {
    // Fans are sent page by page, but the followed people below all at once.
    const fans = fansOf(from_uid, world).map(({ follower }) => follower)
    return followList(pageOf(fans, Number(page) || 1), world, call)
  },
  '/index/followList'({ from_uid }, world, call) {
    const followed = followsOf(from_uid, world).map(({ followed }) => followed)
    return followList(followed, world, call)
  },
  '/index/addFollow'(fields, world) {
    follow(signedIn(fields, world).uid, fields.from_uid, world)
    return { code: 200 }
  },
  '/index/delFollow'(fields, world) {
    unfollow(signedIn(fields, world).uid, fields.from_uid, world)
    return { code: 200 }
  },

  /** A number finds its owner only when it is whole. */
  '/healthy/search'(fields, world, call) {
    const text = fields.search?.trim()
    if (!text) return { code: 200, data: [] }
    // A phone number is compared only for a proven user. Anybody else can still search by
    // nickname.
    const owner = world.users.find(({ phone }) => provenUser(fields, world) && phone === text)
    // One pass over both lists gives each person once, even if number and nickname both match.
    // Without an owner, the comparison with undefined fits nobody.
    const found = [...world.users, ...neighbours].filter(
      (person) => person === owner || person.nickname.includes(text),
    )
    if (!found.length) throw new Refusal('没有找到此用户')
    const data = found.map(({ uid }) => ({
      ...personOf(uid, world, call),
      count: fansOf(uid, world).length,
    }))
    return { code: 200, data }
  },

  '/index/feedback'(fields, world) {
    const { uid } = signedIn(fields, world)
    const { from_uid = '', text = '', filename = '' } = fields
    // Splitting an empty text gives one empty name, which the filter drops, so a report without
    // pictures has an empty list.
    const pictures = filename.split(',').filter(Boolean)
    // `requirePerson` runs before `push`, so a report about an unknown person is refused and not
    // kept.
    world.mall.reports.push({ uid, about: requirePerson(from_uid, world), text, pictures })
    return { code: 200 }
  },

  '/v2/User/checkUserIsLocation': (fields, world) => ({
    data: { status: signedIn(fields, world).city ? 1 : 0 },
  }),
  '/Personal/adressDetail': (fields, world) => ({
    data: { city: signedIn(fields, world).city },
  }),
}

/**
 * Returns the uid so that the check can stand inside the expression that uses it.
 */
function requirePerson(uid: string, world: World) {
  if (!isPerson(uid, world)) throw new Refusal('用户不存在')
  return uid
}

/** The sample people start with as many views as their notes make likely. */
function viewsOf(uid: string, world: World) {
  // Counts the likes of all the person's notes, including those not published.
  const own = world.notes.filter(({ author }) => author === uid)
  return world.mall.views.get(uid) ?? own.reduce((sum, { likes }) => sum + likes.size * 37, 0)
}

function followList(uids: string[], world: World, call: Call) {
  const follow_list = uids.map((uid): FansRow => {
    const { photo, nickname } = personOf(uid, world, call)
    return { followed_user: uid, photo, nickname }
  })
  return { code: 200, follow_list }
}
