/*
 * Answers the app's requests about a merchant's shop: its detail page, its shelves, and a search
 * through goods. Each handler reads the listing or goods out of the shared world and returns rows
 * wrapped in a success, or a refusal that carries the text for the user. The detail page and the
 * category request both get their shelves from one helper, so they agree with each other. Opening
 * a detail page also changes state, as it adds to the listing's visit counter.
 */
import type { ShopDetail, ShopRecord } from '../../../src/components/ksvcom/merchants/records.ts'
import { picture, type Call } from '../../call.ts'
import { escaped } from '../../markup.ts'
import type { World } from '../../world.ts'
import { goodsCategories } from '../data/goods.ts'
import { currentSale } from '../flashSales/slots.ts'
import { cartCount } from '../goods/cart.ts'
import { goodsListRow, goodsOfMerchant, merchantOf } from '../goods/catalogue.ts'
import { reviewRows } from '../goods/reviews.ts'
import { findMember } from '../identity.ts'
import { storeTour } from '../pages/store.ts'
import { fits, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import { shopBasics } from './directory.ts'
import { findListing, hasExpired, placeName, type Listing } from './listings.ts'

/**
 * Flattened once when the module loads. The order here is the order in which a shop's shelves come
 * out.
 */
const shelves = goodsCategories.flatMap(({ subordinate }) => subordinate)

export const shopPages: ShopTable = {
  applet_community_shop_detail(fields, world, call) {
    const listing = findListing(fields.id, world.shop)
    if (!listing) return refusal('店铺不存在')
    // Counted after the lookup, so an unknown id leaves no trace. Repeated requests by one member
    // count each time.
    listing.visits += 1
    const member = findMember(fields, world)
    const { name, brief } = listing
    const category = shelvesOf(fields.id, world)
    const hasFlashSale = goodsOfMerchant(fields.id, world).some(currentSale)
    // The sale entry goes first and exists just in this list; the plain `category` in the answer
    // stays without it, because 'limit' is not the id of a shelf.
    const entries = [...(hasFlashSale ? [{ id: 'limit', name: '限时秒杀' }] : []), ...category]
    return success({
      shop: shopRecord(listing, world, call),
      slide: [name, `${name}门店`, `欢迎来${name}`].map((words) => picture(call, 'banner', words)),
      slideSize: 0,
      notice: brief ? [brief, '店内有母婴室和热水，推车可以直接进店。'] : [],
      newCategory: entries.map((entry) => ({
        ...entry,
        cover: picture(call, 'icon', entry.id === 'limit' ? '优惠' : entry.name),
      })),
      category,
      cartNum: member ? cartCount(member, world) : 0,
    } satisfies ShopDetail)
  },

  applet_community_shop_category: ({ esid }, world) => success(shelvesOf(esid, world)),

  /** Without a `sid` it looks through all shops. */
  applet_community_goods_list(fields, world, call) {
    const { sid, flid, keyword = '', page } = fields
    const offer = sid ? goodsOfMerchant(sid, world) : world.shop.goods
    // Refused when there is nothing on offer at all. A search that matches nothing is still a
    // success, and so is a shop whose goods are all withdrawn.
    if (!offer.length) return refusal('该店铺还没有上架商品')
    const found = offer.filter(
      ({ name, category, isWithdrawn }) =>
        !isWithdrawn && fits(category, flid) && name.includes(keyword.trim()),
    )
    // The page is cut before the rows are built, so the reviews are gathered just for the goods
    // that are sent.
    return success(
      pageOf(found, page).map((goods) => ({
        ...goodsListRow(goods, findMember(fields, world), call),
        esId: merchantOf(goods).id,
        commentNum: reviewRows(goods, world, call).length,
      })),
    )
  },
}

/**
 * Filters the shelves and not the goods, so a shelf appears once however many goods stand on it.
 */
function shelvesOf(merchant: string | undefined, world: World) {
  const goods = goodsOfMerchant(merchant, world)
  return shelves.filter(({ id }) => goods.some(({ category }) => category === id))
}

/**
 * Id 0 is a case of its own: its tour comes from `storeTour` and its company name stays empty.
 */
function shopRecord(listing: Listing, world: World, call: Call): ShopRecord {
  const basics = shopBasics(listing, call)
  const { id, name, address, lat, lng, showNum } = basics
  const goods = goodsOfMerchant(String(id), world)
  // Splitting empty tags gives one empty piece, which the filter drops. The brief is escaped
  // because it goes into HTML. Odd ids get goods style 2, even ones 1.
  return {
    ...basics,
    ...closure(listing),
    label: listing.tags.split(' ').filter(Boolean),
    vrurl: id ? listing.vrurl : storeTour(world.shop, call),
    showCall: 1,
    mobile: listing.mobile,
    showComment: goods.length ? 1 : 0,
    detail: listing.brief && `<p>${escaped(listing.brief)}</p><p>欢迎带宝宝来店里坐坐。</p>`,
    goodsStyle: id % 2 ? 2 : 1,
    company: listing.owner || !id ? '' : `杭州${name}有限公司`,
    shopDesc: {
      commentNum: goods.flatMap((one) => reviewRows(one, world, call)).length,
      goodsSold: goods.reduce((sum, { sold }) => sum + sold, 0),
      goodsNum: goods.length,
      showNum,
      phone: listing.mobile,
      addr: placeName(listing),
      address,
      name,
      lat,
      lng,
      createTime: listing.openedOn,
    },
  }
}

/**
 * A closed shop that has also expired reports status 1, since closing is tested first.
 */
function closure(listing: Listing) {
  if (listing.isClosed) return { closeStatus: 1, closeNote: '店铺正在装修，暂停营业' }
  if (hasExpired(listing)) return { closeStatus: 2, closeNote: '店铺入驻已到期' }
  return { closeStatus: 0, closeNote: '' }
}
