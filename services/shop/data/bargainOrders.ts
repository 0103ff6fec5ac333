/*
 * Builds the mother's sample orders that come from bargains and from the points mall, as an
 * addition to the ordinary ones in orders.ts. Two helpers turn an activity or a reward into a
 * `Sample`, and `sampleOrders` then fills in lines, times and totals. The ids of offers, rewards
 * and the course are looked up without a check, so removing one from its list breaks this code
 * when it runs.
 */
import { statuses } from '../../../src/utils/ksvjs/orderCodes.ts'
import type { StockedGoods } from '../goods/catalogue.ts'
import { bargainCourseOrder, bargainGoodsOrder } from '../orders/kinds/bargain.ts'
import { courseLine } from '../orders/kinds/course.ts'
import { exchangeOf } from '../orders/kinds/exchange.ts'
import type { Order } from '../orders/orderBook.ts'
import type { Course } from '../world.ts'
import { bargainOffers } from './bargains.ts'
import { claim, fetched, sampleOrders, type Sample } from './orders.ts'
import { rewards } from './points.ts'

const { unpaid, paid, shipped, finished, closed } = statuses

/** What the mother has ordered in bargains, each at its floor, and for points. */
export function bargainsAndExchanges(goods: StockedGoods[], courses: Course[]): Order[] {
  // The same course that offer 903 sells. It must be among `courses`, since the `!` silences only
  // the compiler.
  const course = courses.find(({ id }) => id === 2004)!
  // Later fields win in each spread, and an explicit `delivery: undefined` replaces the default
  // postage, so those orders have no delivery fee. The course bargain empties `buys` because
  // `sampleOrders` looks up its keys among the goods; its line is given ready-made, with the floor
  // 8.9 repeated by hand. In 919 the claim of 24 is the floor of 18 plus postage of 6.
  const samples: Sample[] = [
    bargained(915, unpaid, 0.05),
    bargained(916, paid, 0.4),
    { ...bargained(917, paid, 0.8), delivery: fetched },
    bargained(918, shipped, 1.6),
    { ...bargained(919, shipped, 3), claim: claim('sellersTurn', '家里已经有一套了', 24) },
    bargained(924, finished, 12),
    bargained(925, closed, 20),
    {
      ...bargained(903, finished, 4),
      ...{ kind: bargainCourseOrder, buys: {}, lines: [courseLine(course, 8.9)] },
      delivery: undefined,
    },
    exchanged(3001, 22),
    { ...exchanged(3002, 24), delivery: undefined },
  ]
  // Order numbers count up from this one, ending in 901 to 910 for the ten samples. The ordinary
  // samples start at 001, so the two sets don't collide.
  return sampleOrders(goods, samples, 100_000_000_000_901)
}

function bargained(activity: number, status: number, daysAgo: number): Sample {
  const { gid, floor } = bargainOffers.find(({ id }) => id === activity)!
  // One piece, as the bargain rules allow. The computed key is the id of the goods: activity 915
  // gives `{ 1136604: 1 }` at the floor of 25.
  const buys = { [gid]: 1 }
  return { kind: bargainGoodsOrder, activity, status, daysAgo, buys, specialPrice: floor }
}

function exchanged(reward: number, daysAgo: number): Sample {
  const purchase = exchangeOf(rewards.find(({ id }) => id === reward)!)
  // `buys` is empty so that no goods are looked up. The fields from `exchangeOf` are spread first,
  // so the status and age set here win over its own.
  return { ...purchase, status: finished, daysAgo, buys: {} }
}
