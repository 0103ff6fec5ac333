/*
 * Builds the shop's configurable pages from blocks. `configured` ties a page id to a title and a
 * function that makes the blocks, and the first operation looks up the requested id and runs that
 * function with the shop and the current call. Since blocks come from functions, they are made
 * anew for each request and can reflect the shop's present state. The second operation is separate
 * and gives the store's name, address and brief.
 */
import type { Call } from '../../call.ts'
import { refusal, success, type ShopTable } from '../protocol.ts'
import type { Shop } from '../world.ts'
import * as block from './blocks.ts'
import { noLink, to, type Block } from './blocks.ts'
import { circle, perks, readingRoom } from './corners.ts'
import { courseTab } from './courseTab.ts'
import { mallTab } from './mallTab.ts'
import { hostedIds, places } from './places.ts'
import { store } from './store.ts'

interface Template {
  headerTitle: string
  blocks: (shop: Shop, call: Call) => Block[]
}

/** The courses of one topic and the goods of one department, under the words of a picture. */
const theme = (headerTitle: string, words: string, topic: number, kind1: number): Template => ({
  headerTitle,
  // `topic` picks the courses while `kind1` picks both the goods and the department its title link
  // opens. For the newborn page, topic 2 and kind 1 give up to three courses of category 2 and
  // goods of department 1.
  blocks: (_, call) => [
    block.image(call, words, noLink),
    block.courses('先学一学', 2, { knowType: 0, category: topic, goodsNum: 3 }),
    block.title('再备一备'),
    block.goods(1, { kind1, goodsNum: 4 }, places.department(kind1)),
  ],
})

const about: Template = {
  headerTitle: store.name,
  blocks: (_, call) => [
    block.image(call, '一家妈妈开的小店|好物先给自家宝宝用过', noLink),
    block.title('欢迎来坐坐', 4),
    block.address(call, 2),
    block.icons(call, 1, [
      { name: '知识小店', shows: '好店', link: to(places.home) },
      { name: '全部课程', link: to(places.catalogue) },
      { name: '全部商品', shows: '礼', link: to(places.allGoods) },
      { name: '更多工具', shows: '地图', link: to(places.applets) },
    ]),
    block.button('回到孕育首页', { type: 'index', url: '' }),
  ],
}

/** By id. The empty one is for a page that leaves the choice to the shop. */
const configured = new Map<string, Template>([
  ['5964', { headerTitle: '育儿智库', blocks: courseTab }],
  ['5965', { headerTitle: '好物推荐', blocks: mallTab }],
  [hostedIds.newborn, theme('迎接新生儿', '待产这样准备|该学的、该买的，一页看完', 2, 1)],
  [hostedIds.sleep, theme('一夜好眠', '让全家睡个好觉|从睡前故事到一只睡袋', 4, 4)],
  [hostedIds.circle, { headerTitle: '妈妈圈', blocks: (_, call) => circle(call) }],
  [hostedIds.readingRoom, { headerTitle: '育儿阅读室', blocks: (_, call) => readingRoom(call) }],
  [hostedIds.perks, { headerTitle: '会员福利', blocks: (_, call) => perks(call) }],
  [hostedIds.about, about],
  ['', about],
])

export const templates: ShopTable = {
  applet_custom_tpl_base({ tplId = '' }, { shop }, call) {
    // An id that is not in the map is refused with a message and gets no substitute page, so a new
    // page must be entered in `configured` before anything links to it.
    const template = configured.get(tplId)
    if (!template) return refusal('这个页面已经下线啦')
    const { headerTitle, blocks } = template
    return success({ headerTitle, pagebgColor: '#f8f8f8', templateData: blocks(shop, call) })
  },

  applet_sequence_index: () =>
    success({
      community: { name: store.name, address: store.address },
      communityDesc: store.brief,
    }),
}
