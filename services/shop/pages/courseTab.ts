/*
 * Lists the blocks of the course page from top to bottom. Fixed words and links are written here,
 * while the shop's courses supply the counts that tell a course block whether it can turn to more.
 * The rows of the course, coupon, lecturer, promotion and live blocks aren't here: those blocks
 * only name the lists they come from.
 */
import { picture, type Call } from '../../call.ts'
import { mediaAddress, sampleFilm } from '../../media.ts'
import { experts } from '../data/courses.ts'
import type { Shop } from '../world.ts'
import * as block from './blocks.ts'
import { to, type Block } from './blocks.ts'
import { hostedIds, places } from './places.ts'
import { quotation } from './store.ts'

/**
 * An entry without `shows`, such as 视频课, is drawn by its own name, so renaming it changes its
 * picture too. Signing in is a link of its own type, not a route.
 */
const shortcuts: block.Entry[] = [
  { name: '图文专栏', shows: '阅读', link: to(places.coursesOf(1, '图文专栏')) },
  { name: '音频课', shows: '音乐', link: to(places.coursesOf(2, '音频课')) },
  { name: '视频课', link: to(places.coursesOf(3, '视频课')) },
  { name: '课程分类', shows: '积木', link: to(places.courseCategories) },
  { name: '全部课程', shows: '书', link: to(places.catalogue) },
  { name: '每日签到', shows: '日历', link: block.signIn },
  { name: '我的已购', shows: '收藏', link: to(places.bought) },
  { name: '学习记录', link: to(places.study) },
  { name: '兑换码', shows: '券', link: to(places.redeemCode) },
  { name: '知识小店', shows: '好店', link: to(places.home) },
  { name: '全部讲师', shows: '陪', link: to(places.lecturers) },
  { name: '课程目录', shows: '清单', link: to(places.catalogueTab) },
  { name: '我的资料', shows: '我的宝宝', link: to(places.profile) },
  { name: '更多工具', shows: '地图', link: to(places.applets) },
]

/**
 * The first two lead to hosted pages, the others to single courses of type 1, whose ids must
 * belong to that type because it chooses the page.
 */
const themes: block.Entry[] = [
  {
    name: '一夜好眠',
    shows: '睡',
    brief: '从哄睡到睡整觉',
    link: to(places.hosted(hostedIds.sleep)),
  },
  {
    name: '迎接新生儿',
    shows: '待产',
    brief: '头一百天不慌张',
    link: to(places.hosted(hostedIds.newborn)),
  },
  { name: '第一口辅食', brief: '六个月开始的新味道', link: to(places.course(1, 2004)) },
  { name: '好好说话', brief: '读懂两岁的小脾气', link: to(places.course(1, 2006)) },
]

export function courseTab(shop: Shop, call: Call): Block[] {
  // Makes a course block for one kind and counts that kind, so the paging fits. For
  // ofKind('大家都在看', 1, 3, 4) and nine courses of type 3, the total of 9 gives 3 pages of up to 4.
  const ofKind = (title: string, goodStyle: number, knowType: number, goodsNum: number) => {
    const total = shop.courses.filter(({ type }) => type === knowType).length
    return block.courses(title, goodStyle, { knowType, goodsNum }, total)
  }
  // The array's order is the order on the page, and each `block.title` heads the block after it.
  // The block for category 7 passes no total, so it has 0 pages and doesn't offer to turn.
  return [
    block.search('搜索课程，比如“辅食”'),
    block.slides(call, {
      '小月亮晚安故事|每晚五分钟，听着听着就困了': places.course(2, 2101),
      '宝宝洗澡不慌张|儿科护士一步一步做给你看': places.course(3, 2201),
      '待产前的小事清单|免费专栏，照着准备就好': places.course(1, 2002),
    }),
    block.icons(call, 2, shortcuts),
    block.coupons('course'),
    block.showWindow(call, {
      '妈妈圈|有人陪你说说话': places.hosted(hostedIds.circle),
      育儿阅读室: places.hosted(hostedIds.readingRoom),
      会员礼遇: places.hosted(hostedIds.perks),
    }),
    ofKind('大家都在看', 1, 3, 4),
    ofKind('哄睡路上听', 2, 2, 3),
    block.title('按主题学'),
    {
      type: 'recommendList',
      ...block.pictures(call, themes),
      isShowmore: true,
      listUrl: places.courseCategories,
    },
    ofKind('慢慢读的专栏', 4, 1, 6),
    block.title('跟着做一碗辅食'),
    {
      type: 'video',
      videolink: mediaAddress(sampleFilm, call),
      videocover: picture(call, 'recipe', '胡萝卜南瓜泥'),
      autoplay: false,
      style: { ...block.inset, height: 198, borderRadius: 12 },
    },
    block.courses('健康与安全必修', 5, { knowType: 0, category: 7, goodsNum: 4 }),
    block.lecturers('认识老师们', 3, experts.length),
    block.title('一起学更划算'),
    block.promotion('group', 2),
    block.title('邀好友砍价'),
    block.promotion('bargain', 1),
    block.title('直播课堂'),
    block.liveRooms,
    block.title('今日一句'),
    {
      type: 'quotationList',
      quotationData: [quotation(call, shop)],
      fontStyle: { color: block.ink, fontSize: 15 },
      isShowmore: true,
      style: block.inset,
    },
    { type: 'advertisement', unitId: 'adunit-course-home' },
  ]
}
