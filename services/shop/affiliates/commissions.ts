/*
 * Answers a partner's questions about commissions: income by sale, the orders behind it, and what
 * goods and courses on sale would earn. The member's lists start from `shop.sales`, keep the sales
 * in which that member has a share, and read the amounts stored there. The goods lists instead
 * compute from current prices and rates. Nothing here changes the shop; settling happens
 * elsewhere, and `settledAt` tells which side of it a sale is on.
 */
import type {
  DistribGoodsRow,
  DistribOrderRow,
  GoodsRatioRow,
  IncomeRow,
} from '../../../src/components/ksvcom/affiliates/records.ts'
import { picture } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { courseCover, coursesOnSale } from '../courses/knowledge.ts'
import { shopSettings } from '../data/settings.ts'
import { coverOf, priceOf } from '../goods/catalogue.ts'
import { statusNoteOf } from '../orders/orders.ts'
import { coursePrice } from '../prices.ts'
import { membersOnly, pageOf, success, type ShopTable } from '../protocol.ts'
import type { Shop } from '../world.ts'
import { commissionRates, earnings, salesOf, shareOf } from './sales.ts'
import { teamLevels } from './team.ts'

export const commissions: ShopTable = {
  applet_three_order_list_new: incomeList((level) => level > 0),
  applet_three_cash_back_new: incomeList((level) => level === 0),

  applet_three_my_order_new: membersOnly(({ page }, { mid }, { shop }, call) => {
    // A sale counts here at whatever level the member shares in it, own purchases included. Unlike
    // `salesOf`, this filter keeps refunded orders, which show their status in the row.
    const sales = shop.sales.filter((sale) => shareOf(mid, sale))
    return success(
      pageOf(sales, page).map(({ order }): DistribOrderRow => ({
        tid: order.tid,
        status: statusNoteOf(order),
        total: order.total.toFixed(2),
        goods: order.lines.map(({ picture: kind, name, spec, price, num }) => ({
          img: picture(call, kind, name),
          title: name,
          spec,
          price: price.toFixed(2),
          num,
        })),
      })),
    )
  }),

  applet_three_goods_ratio({ page }, { shop }, call) {
    // Rates are fractions and the rows want whole percentages: 0.05 becomes 5. Rounding removes
    // the floating-point remainder that a product such as 0.07 * 100 leaves. `ratio0` is the
    // buyer's own cash back, the others are the levels above.
    const [ratio0, ratio1, ratio2, ratio3] = commissionRates().map((rate) => Math.round(rate * 100))
    const terms = { ratioType: 2, ratio0, ratio1, ratio2, ratio3, threeLevel: teamLevels }
    const goods = goodsOnSale(shop).map((goods) => ({
      ...goods,
      price: priceOf({ goods }),
      knowpayType: 0,
      cover: coverOf(goods, call),
    }))
    const courses = coursesOnSale(shop).map((course) => ({
      ...course,
      price: coursePrice(course),
      knowpayType: course.type,
      cover: courseCover(course, call),
    }))
    // Drops entries with a price of 0, on which no commission could be earned. It has to run
    // before paging, or pages would come out short.
    const priced = [...goods, ...courses].filter(({ price }) => price)
    return success(
      pageOf(priced, page).map(({ id, name, cover, price, knowpayType }): GoodsRatioRow => ({
        gid: id,
        name,
        cover,
        knowpayType,
        price: price.toFixed(2),
        ...terms,
      })),
    )
  },

  // The profit shown is the level 1 rate on the full price, what a direct inviter gets. `shareNum`
  // is derived from sales and rounded up: 13 sold give 2, none sold give 0.
  applet_deduct_goods_list: ({ page }, { shop }, call) =>
    success(
      pageOf(goodsOnSale(shop), page).map((goods): DistribGoodsRow => ({
        gid: goods.id,
        name: goods.name,
        cover: coverOf(goods, call),
        profit: (priceOf({ goods }) * shopSettings.commission).toFixed(2),
        shareNum: Math.ceil(goods.sold / 12),
      })),
    ),
}

const goodsOnSale = (shop: Shop) => shop.goods.filter(({ isWithdrawn }) => !isWithdrawn)

/** `status` 2 asks for what has come, any other for what is still to come. */
function incomeList(fitsLevel: (level: number) => boolean) {
  // Runs once for each table entry, when the table is built; the returned handler keeps its level
  // test. The table can call it above its definition because function declarations are hoisted.
  return membersOnly(({ status, page }, { mid }, { shop }) => {
    // `salesOf` returns only sales in which the member has a share, which is why the `!` holds.
    // Both sides of the last comparison are booleans, so an absent `status` selects the unsettled
    // sales.
    const sales = salesOf(mid, shop).filter(
      (sale) => fitsLevel(shareOf(mid, sale)!.level) && !!sale.settledAt === (status === '2'),
    )
    return success(
      pageOf(sales, page).map((sale): IncomeRow => ({
        tid: sale.order.tid,
        status: sale.settledAt ? '已返现' : '待返现',
        recordTime: timeText(sale.settledAt ?? sale.at),
        amount: earnings(mid, [sale]).toFixed(2),
      })),
    )
  })
}
