/*
 * Builds the pages on which bargains are found: the hub with its slides and shortcuts, goods
 * activities by phase, the activities a member has joined, and the running ones on courses. Goods
 * and courses are kept apart by the activity's isGoods and get rows of different shapes. The phase
 * is worked out from the clock on each call, so an activity moves between the lists without
 * anything being stored.
 */
import type { BargainGoodsRow } from '../../../src/components/ksvcom/bargains/bargain.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { courseRow } from '../courses/knowledge.ts'
import { findCourse } from '../courses/lessons.ts'
import { helpers } from '../data/bargains.ts'
import { personOf } from '../groups/groupDetail.ts'
import { findMember } from '../identity.ts'
import { membersOnly, pageOf, success, wholeNumber, type ShopTable } from '../protocol.ts'
import { bargainOf, bargainsIn, phaseOf, phases, type Activity } from './bargainBook.ts'

const slides = ['好物砍着买|叫上亲友，一人一刀', '轻便推车来砍价|最低399元带回家']
const shortcuts = {
  课程砍价: '/subpages/activityProduct/activityProduct',
  好物拼团: '/subpages0/groupIndexPage/groupIndexPage',
  限时秒杀: '/subpages0/seckillPageShow/seckillPageShow',
  积分商城: '/subpages/signin/signin',
}

export const bargainLists: ShopTable = {
  applet_bargain_index: (_, __, call) =>
    success({
      template: { title: '好物砍价', isopen: 0, applytitle: '' },
      slide: slides.map((words) => ({ img: picture(call, 'advert', words) })),
      shortcut: Object.entries(shortcuts).map(([name, url]) => ({
        name,
        url,
        icon: picture(call, 'icon', name),
      })),
    }),

  /** The filter counts the phases from 1. */
  applet_bargain_activity_list({ timeStatus, page }, world, call) {
    // A timeStatus of 2 lists the running activities, whose phase is 1. A number outside 1 to 3
    // matches nothing.
    const found = world.shop.bargainActivities.filter(
      (activity) => activity.isGoods && phaseOf(activity) + 1 === wholeNumber(timeStatus),
    )
    // The page is cut before the rows are made, so pictures and prices are worked out only for
    // what is shown.
    return success(pageOf(found, page).map((activity) => goodsRow(activity, world, call)))
  },

  applet_bargain_my_activity: membersOnly(({ status, page }, { account }, world, call) => {
    // Any status but '2' means running, so bargains on activities that haven't started appear
    // under neither choice.
    const wanted = status === '2' ? phases.ended : phases.running
    // Starts from the bargains and not from the activities, so the rows come in the order of
    // joining, the newest first.
    const found = world.shop.bargains.filter(
      ({ uid, activity }) =>
        uid === account.uid && activity.isGoods && phaseOf(activity) === wanted,
    )
    return success(pageOf(found, page).map(({ activity }) => goodsRow(activity, world, call)))
  }),

  applet_custom_bargain_list: (fields, world, call) =>
    success(coursesInBargains(fields, world, call)),
}

/** The running bargains on courses, as the hub and the configured pages list them. */
export function coursesInBargains(fields: Fields, world: World, call: Call) {
  // The member is optional: a guest gets the same list, with hadJoin at 0.
  const { shop } = world
  const member = findMember(fields, world)
  return shop.bargainActivities
    .filter((activity) => !activity.isGoods && phaseOf(activity) === phases.running)
    .map((activity) => {
      const { id, gid, floor, listPrice, joined } = activity
      // Only these fields are taken over from the course's row; the prices below are those of the
      // bargain.
      const { type, name, brief, cover, hadBuy, isNew } = courseRow(
        findCourse(gid, shop)!,
        member,
        call,
      )
      // Prices stay numbers here, whereas goodsRow sends them as text with two decimals.
      return {
        ...{ id, gid, type, name, brief, cover, hadBuy, isNew },
        independent: 0,
        hadJoin: bargainOf(member, activity, shop) ? 1 : 0,
        sold: joined,
        minPrice: floor,
        oriPrice: listPrice,
      }
    })
}

/**
 * showNum rises by 7 with every member who joins: 3 joined give 3 × 7 + 35 = 56, and nobody gives
 * 35.
 */
function goodsRow(activity: Activity, world: World, call: Call): BargainGoodsRow {
  const { id, name, joined, stock } = activity
  // Those who really bargain come first and neighbours fill up the rest. With 3 joined but one
  // bargain on record, the row shows its owner and two neighbours; there are never more than 10
  // faces.
  const people = [...bargainsIn(activity, world.shop), ...helpers.map((nickname) => ({ nickname }))]
  return {
    id,
    name,
    stock,
    cover: picture(call, 'goods', name),
    avatars: people.slice(0, Math.min(joined, 10)).map((one) => personOf(one, world, call).avatar),
    sold: joined,
    minPrice: activity.floor.toFixed(2),
    oriPrice: activity.listPrice.toFixed(2),
    timeStatus: phaseOf(activity),
    showNumShow: 1,
    showNum: joined * 7 + 35,
  }
}
