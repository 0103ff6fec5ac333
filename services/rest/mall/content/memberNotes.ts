/*
 * Supplies the sample notes that members have written, with their comments, pictures and linked
 * goods. The drafts are written without ids, and the export at the end numbers them by position.
 * The order of the list is therefore part of the data: tests ask for notes by these numbers.
 */
import { sampleFilm } from '../../../media.ts'

/** What parents wrote. The words of `shows` choose the pictures. */
export interface NoteDraft {
  id: number
  /**
   * The uid of the writer: '2001' is the first of the sample parents, for instance.
   */
  author: string
  title: string
  text: string
  /**
   * Each entry is a kind and a subject with a slash between them, such as 'recipe/南瓜泥'. A note may
   * show several.
   */
  shows: string[]
  film?: string
  /**
   * The id of the goods that the note links. Note 203 has 119 here, and its details then carry 119
   * as the id to order.
   */
  goodsId?: number
  /**
   * Left out for most notes. The draft with 2 becomes note 213, which strangers can't open until
   * it passes the review.
   */
  status?: 2 | 3
  /** A comment, and the author's reply to it. */
  talk: [comment: string, reply?: string][]
}

/**
 * The type leaves out `id` so that none is written by hand: in the spread below, an id of the
 * draft's own would replace the counted one.
 */
const drafts: Omit<NoteDraft, 'id'>[] = [
  {
    author: '1001',
    title: '小柚子的第一口南瓜泥',
    text: '蒸十五分钟压成泥，先皱眉头，然后张嘴要第二勺。',
    shows: ['recipe/南瓜泥'],
    film: sampleFilm,
    goodsId: 126,
    talk: [
      ['皱眉头那一下太可爱了', '我也反复看了好多遍'],
      ['南瓜要不要过筛呀？', '头几次过了筛，现在直接压'],
      ['明天就给我家的安排上'],
    ],
  },
  {
    author: '2001',
    title: '十分钟做好山药小米粥',
    text: '小米提前泡一晚，山药切小丁，早上一锅出。豆豆能吃一整碗。',
    shows: ['recipe/山药小米粥'],
    film: sampleFilm,
    goodsId: 102,
    talk: [
      ['七个月可以吃吗？', '可以的，打得细一点就好'],
      ['削山药记得戴手套，别问我怎么知道的'],
      ['这个碗真的吸得住吗', '光滑桌面很牢，木头桌子差一些'],
    ],
  },
  {
    author: '1001',
    title: '八个月，会往前爬了',
    text: '倒着爬了半个月，今天为了够布书，终于挂上了前进挡。',
    shows: ['article/学爬的宝宝', 'goods/爬行垫', 'goods/布书'],
    goodsId: 119,
    talk: [['恭喜！接下来要把插座都盖好啦', '已经连夜下单了'], ['我家的还在原地转圈']],
  },
  {
    author: '2002',
    title: '爸爸带娃的睡前三步',
    text: '洗澡、关大灯、讲同一本书。坚持两周，乐乐八点半自己揉眼睛。',
    shows: ['article/晚安月亮', 'goods/绘本'],
    goodsId: 114,
    talk: [['已转给孩子他爸'], ['同一本书不会腻吗', '大人会，孩子不会']],
  },
  {
    author: '2003',
    title: '周末备好一周的辅食',
    text: '胡萝卜、西兰花、牛肉各打一份，冻成小方块，上班日热一热就行。',
    shows: ['recipe/胡萝卜西兰花泥'],
    film: sampleFilm,
    goodsId: 116,
    talk: [['冻的能放多久？', '我一般一周内吃完'], ['上班族妈妈的救星']],
  },
  {
    author: '1002',
    title: '孕24周，开始整理待产包',
    text: '列了一张清单，证件单独放一袋。过来人看看还缺什么？',
    shows: ['goods/待产包', 'article/孕期清单'],
    goodsId: 127,
    talk: [['带根长吸管，躺着喝水全靠它', '记下了，谢谢'], ['充电线带长的']],
  },
  {
    author: '2004',
    title: '小满迈出了第一步',
    text: '从沙发到爸爸怀里，一共三步，全家鼓掌鼓了一分钟。',
    shows: ['article/笑着的宝宝', 'goods/学步鞋'],
    goodsId: 112,
    talk: [['看得我眼睛都湿了'], ['几个月会走的呀', '十三个月零四天']],
  },
  {
    author: '2005',
    title: '不加糖的香蕉小松饼',
    text: '一根香蕉一个蛋黄两勺面粉，小火慢慢烙，糖糖抓着自己吃。',
    shows: ['recipe/香蕉松饼'],
    film: sampleFilm,
    talk: [['第一次做就成功了'], ['鸡蛋过敏能换什么', '可以不放，多加点香蕉泥']],
  },
  {
    author: '2006',
    title: '下雨天在家玩什么',
    text: '积木搭个小车库，安安把所有小车停了一遍，我喝完了一杯热咖啡。',
    shows: ['goods/积木', 'goods/颜料'],
    goodsId: 108,
    talk: [['重点是热咖啡']],
  },
  {
    author: '2007',
    title: '番茄碎碎面，光盘了',
    text: '番茄去皮炒出沙，面条掰碎煮软，酸酸的很开胃。',
    shows: ['recipe/番茄面'],
    film: sampleFilm,
    goodsId: 102,
    talk: [['大人看着也饿了']],
  },
  {
    author: '2008',
    title: '第一次带果果去公园',
    text: '看了一下午树叶，回来的路上在推车里睡着了。',
    shows: ['article/户外春天', 'goods/推车'],
    goodsId: 109,
    talk: [['多晒太阳睡得香']],
  },
  {
    author: '2009',
    title: '断夜奶的第七天',
    text: '前三天最难，换爸爸哄之后好多了。写给正在熬的你：会过去的。',
    shows: ['article/睡梦'],
    talk: [['第二天，来这里打个卡', '加油，快了']],
  },
  {
    author: '1001',
    title: '苹果泥的三种吃法',
    text: '生刮、蒸熟、拌米粉，小柚子最爱蒸的。',
    shows: ['recipe/苹果泥'],
    film: sampleFilm,
    status: 2,
    talk: [],
  },
  {
    author: '1001',
    title: '转让闲置婴儿床',
    text: '九成新，同城自取。',
    shows: ['goods/婴儿床'],
    status: 3,
    talk: [],
  },
]

/**
 * Counts from 201, so the third draft is 203 and the thirteenth 213. New drafts belong at the end,
 * since one put in between would renumber all that follow.
 */
export const noteDrafts = drafts.map((draft, position) => ({ id: 201 + position, ...draft }))
