/*
 * Builds three whole pages and two tables of shortcuts out of short rows of words and routes.
 * `entries` turns the rows into what `block.icons` takes. The two tables hold only words and
 * links, so they are made once, and the mall page passes them to `block.icons` with its own call.
 * The three pages need the call for their pictures, so they are functions that build their blocks
 * anew each time. Routes are plain strings here, and a mistyped one still compiles.
 */
import type { Call } from '../../call.ts'
import * as block from './blocks.ts'
import { noLink, to, type Block } from './blocks.ts'
import { places } from './places.ts'

/** An entry in one line: its name, its brief, the words that choose its drawing, and where it leads. */
type Row = [name: string, brief: string, shows: string, url: string]

/**
 * A row is four strings side by side, so the compiler can't notice a brief and a drawing that have
 * changed places. The row for 砍价 becomes { name: '砍价', brief: '', shows: '礼', link: { type: '1',
 * url: places.bargains } }. As `to` makes each link, an entry with another type of link, such as
 * `block.signIn`, can't be written as a row and needs a full `Entry`.
 */
const entries = (rows: Row[]) =>
  rows.map(([name, brief, shows, url]): block.Entry => ({ name, brief, shows, link: to(url) }))

/**
 * The briefs are empty, not left out, because a row must have all four strings. Tables shown in
 * style 1 leave them empty and those in style 3 fill them in, which matters when a table moves to
 * another style.
 */
export const bargainHunt = entries([
  ['今日秒杀', '', '日历', places.flashSales],
  ['好物拼团', '', '陪', places.groups],
  ['砍价', '', '礼', places.bargains],
  ['领券中心', '', '券', places.couponCentre],
  ['积分商城', '', '柚', places.pointsMall],
])

/**
 * 妈妈种草 also stands in `circle`, with the same route but another drawing, so a new route for it has
 * to be entered in both places.
 */
export const neighbourhood = entries([
  ['妈妈种草', '用过才推荐', '照片', '/pages/index/page/index'],
  ['附近好店', '母婴店、绘本馆', '地图', places.merchants],
  ['到店预约', '游泳、抚触、拍照', '戏水', places.reservations],
  ['今天吃什么', '食材一键加购', '辅食', places.recipes],
])

/** Where parents meet. */
export const circle = (call: Call): Block[] => [
  block.image(call, '妈妈圈|带娃路上，有人陪你说说话', to('/pages/index/test')),
  block.icons(
    call,
    3,
    entries([
      ['发现', '看看别人家的日常', '照片', '/pages/index/page/find'],
      ['育儿论坛', '有问题就来问', '说话', places.forum],
      ['妈妈种草', '用过才推荐', '好物', '/pages/index/page/index'],
      ['大家来投票', '说说你的选择', '清单', places.votes],
    ]),
  ),
  block.title('我也来分享'),
  block.icons(
    call,
    1,
    entries([
      ['发动态', '', '投稿', '/pages/index/page/addRelease'],
      ['写笔记', '', '照片', '/pages/index/page/add'],
      ['传作品', '', '视频', '/pages/detail/uploadFile'],
      ['找朋友', '', '陪', '/pages/detail/searchUser'],
    ]),
  ),
  block.title('我的足迹'),
  block.icons(
    call,
    3,
    entries([
      ['互动消息', '谁赞了你、回了你', '消息', '/pages/news/news'],
      ['我看过的', '喜欢的笔记和课程', '记录', '/pages/mines/Ihaveseen'],
      ['赞过的', '给你带来好心情的', '爱', '/pages/mines/Mylike'],
      ['收藏的动态', '留着慢慢看', '收藏', '/pages/mines/Mycollection'],
      ['我的关注', '常去看看的人', '宝宝信息', '/pages/mines/Myfocus'],
      ['我的粉丝', '常来看你的人', '邀请', '/pages/mines/Myfensi'],
    ]),
  ),
  block.button('成为认证作者', to('/pages/detail/addmitMember')),
]

/** What there is to read, watch and practise. */
export const readingRoom = (call: Call): Block[] => [
  block.image(call, '育儿阅读室|每天十分钟，心里更有数', noLink),
  block.title('读一读'),
  block.icons(
    call,
    3,
    entries([
      ['育儿文章', '编辑为你挑的', '阅读', '/pages/news/news-more?id=1'],
      ['孕产知识', '从产检到月子', '孕', '/pages/news/news-more?id=2'],
      ['养育百科', '喂养、睡眠和护理', '辅食', '/pages/news/news-more?id=3'],
      ['医疗头条', '医生最近在说什么', '医', '/pages/news/headline'],
      ['小店资讯', '选购与使用心得', '通知', places.news],
      ['健康小课', '常见小毛病怎么护理', '体温', '/pages/garden/helathList?id=1'],
    ]),
  ),
  block.title('看一看'),
  block.icons(
    call,
    3,
    entries([
      ['视频专栏', '跟着做就会', '视频', '/pages/garden/courseList'],
      ['学科启蒙', '语言、数学和美术', '画', '/pages/garden/subjectList'],
      ['专栏分类', '从孕期到入园', '积木', '/pages/detail/moreClass'],
      ['找专栏课', '搜一搜想学的', '书', '/pages/search/healthSearch'],
    ]),
  ),
  block.title('练一练'),
  block.icons(
    call,
    3,
    entries([
      ['育儿答题', '答对有小奖励', '游戏', places.quiz],
      ['知识测验', '看看学得怎么样', '测验', places.exams],
    ]),
  ),
  block.button('我买的专栏课', to('/pages/mines/myCourse')),
]

/** What the shop gives its members, and does with its partners. */
export const perks = (call: Call): Block[] => [
  block.image(call, '会员的小礼物|签到、走路、抽奖，都有积分', to(places.memberCards)),
  block.icons(
    call,
    3,
    entries([
      ['会员卡', '好课随心学', '祝福', places.memberCards],
      ['幸运抽奖', '用积分试试手气', '礼', places.lottery],
      ['步数换积分', '遛娃也有收获', '鞋', places.steps],
      ['收藏有礼', '上传截图领奖励', '收藏', places.collectGift],
      ['新年贺卡', '给家人写句祝福', '贺卡', places.greeting],
      ['好课特惠', '拼团、秒杀和砍价', '优惠', places.courseOffers],
    ]),
  ),
  block.title('小店服务'),
  block.icons(
    call,
    3,
    entries([
      ['种草订单', '在笔记里买的', '订单', places.noteOrders],
      ['活动报名', '周末的亲子活动', '计划', places.signUpForm],
      ['推广合伙人', '分享好物有佣金', '邀请', places.affiliates],
      ['商家认证', '到种草区开店', '好店', '/pages/detail/sjrz'],
    ]),
  ),
  block.button('申请成为分销商', to(places.becomePartner)),
]
