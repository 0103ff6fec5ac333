/*
 * Lists the blocks of the mall page from top to bottom. Shortcuts to the goods categories follow
 * the shop's data, the corner tables come ready made, and the rest is written out here. Building
 * the page also stores a file in the shop, because the link to the store tour has the tour written
 * first.
 */
import { picture, type Call } from '../../call.ts'
import { goodsCategories } from '../data/goods.ts'
import type { Shop } from '../world.ts'
import * as block from './blocks.ts'
import { to, type Block } from './blocks.ts'
import { bargainHunt, neighbourhood } from './corners.ts'
import { hostedIds, places } from './places.ts'
import { storeTour } from './store.ts'

/**
 * The categories come first, in the order of the data, so a new one appears here by itself and is
 * drawn by its name.
 */
const shortcuts: block.Entry[] = [
  ...goodsCategories.map(({ id, name }) => ({ name, link: to(places.department(id)) })),
  { name: '全部商品', shows: '商城', link: to(places.allGoods) },
  { name: '每日签到', shows: '日历', link: block.signIn },
  { name: '兑换码', shows: '券', link: to(places.redeemCode) },
  { name: '知识小店', shows: '课程', link: to(places.home) },
]

/**
 * Shown in style 3 like `neighbourhood`, with a brief for each entry.
 */
const errands: block.Entry[] = [
  { name: '我的订单', brief: '看看包裹到哪了', link: to(places.orders) },
  { name: '种草订单', brief: '在笔记里买的', link: to(places.noteOrders) },
  { name: '收藏的好物', shows: '收藏', brief: '心动的先存着', link: to(places.collected) },
  { name: '浏览记录', brief: '找回刚看过的', link: to(places.browsed) },
]

/**
 * Without `shows`, the name is also the words for the picture.
 */
const favourites: block.Entry[] = [
  { name: '婴儿爬行垫', brief: '厚实又好擦洗', link: to(places.goods(1136625)) },
  { name: '轻便折叠推车', brief: '一只手就能收起来', link: to(places.goods(1136620)) },
  { name: '原木积木', brief: '能从一岁玩到五岁', link: to(places.goods(1136610)) },
]

/**
 * `shop` is needed only for `storeTour`, which puts its page among the shop's files. Building the
 * tab again overwrites that page and adds no second one.
 */
export function mallTab(shop: Shop, call: Call): Block[] {
  // The order here is the order on the page. The tour's link is written out with type '3' because
  // `to` would mark its address as a route of the app. The goods blocks send their choice as a
  // query, the first as "sortType=2&goodsNum=4".
  return [
    block.search('搜索好物，比如“奶瓶”'),
    block.slides(call, {
      '第一口辅食|吸盘碗加软勺，打不翻': places.goods(1136606),
      '睡前故事绘本礼盒|12册小书，配一套故事课': places.goods(1136605),
      '待产包一次备齐|入院、产后、出院都分好了': places.goods(1136602),
    }),
    block.icons(call, 2, shortcuts),
    block.coupons('goods'),
    block.icons(call, 1, bargainHunt),
    block.showWindow(call, {
      '待产清单|迎接宝宝，照着买': places.hosted(hostedIds.newborn),
      安睡专区: places.hosted(hostedIds.sleep),
      益智玩具: places.department(5),
    }),
    block.title('妈妈们都在买'),
    block.goods(1, { sortType: 2, goodsNum: 4 }, places.allGoods),
    block.title('限时秒杀'),
    block.promotion('seckill', 2),
    block.title('逛逛家门口'),
    block.icons(call, 3, neighbourhood),
    block.image(call, '会员的小礼物|抽奖、贺卡，走路也有积分', to(places.hosted(hostedIds.perks))),
    block.title('店长自用'),
    { type: 'pictxt', ...block.pictures(call, favourites) },
    block.title('新到的好东西'),
    block.goods(4, { sortType: 5, goodsNum: 6 }, places.goodsCategories),
    block.icons(call, 3, errands),
    block.notices('小店快报', [
      '换季了，宝宝的睡袋该选多厚',
      '纸尿裤什么时候该换大一码',
      '辅食餐具这样洗，干净又省事',
      '第一双学步鞋怎么挑',
    ]),
    block.image(call, '到店逛逛|先看看货架上都有什么', { type: '3', url: storeTour(shop, call) }),
    block.address(call, 3),
    block.button('了解我们的小店', to(places.hosted(hostedIds.about))),
    block.rule,
    {
      type: 'statistics',
      statIcon: picture(call, 'icon', '柚'),
      browseShow: true,
      browseNum: 86420,
      memberShow: true,
      memberNum: 5218,
      style: { ...block.inset, color: block.grey },
    },
  ]
}
