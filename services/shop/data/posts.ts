/*
 * Provides the sample posts of the parents' forum and the quotations, along with the forum's
 * categories and the prices for pinning a post. Drafts have no ids, dates or authors beyond the
 * mark for the mother's own; their place in the list carries meaning instead. The first post is
 * the pinned one and the first quotation is that of the day, so inserting at the top replaces
 * them.
 */
import type { PinOption } from '../../../src/components/ksvcom/forum/post.ts'
import { sampleFilm } from '../../media.ts'

/**
 * `category` is an id from `postCategories`, 1 to 5, and not a position in that array.
 */
export interface PostDraft {
  category: number
  content: string
  /** Subjects of its pictures. */
  pictures?: string[]
  /**
   * Plain texts without authors. Some posts leave the field out, so read it as possibly undefined.
   */
  comments?: string[]
  /** The seeded mother wrote it. */
  isHers?: boolean
}

/**
 * Ids start at 1, so 孕期日常 is 1 and 闲置分享 is 5. Changing the order would move posts to another
 * category.
 */
export const postCategories = ['孕期日常', '喂养交流', '宝宝睡眠', '遛娃去处', '闲置分享'].map(
  (name, position) => ({ id: position + 1, name }),
)

/**
 * Longer pins cost less per day: 2 for one day, about 1.67 for three and 1.43 for seven.
 * `satisfies` checks the options against the component's type and still keeps `days`, which that
 * type needn't know.
 */
export const pinOptions = [
  { id: 1, name: '1天', days: 1, amount: 2 },
  { id: 2, name: '3天', days: 3, amount: 5 },
  { id: 3, name: '7天', days: 7, amount: 10 },
] satisfies (PinOption & { days: number })[]

/**
 * Fills the first post with a long thread: each count yields two comments in turn, so eleven
 * counts make 22. The second is 两 and not 二, as the sentences need it before 个月.
 */
const months = ['一', '两', '三', '四', '五', '六', '七', '八', '九', '十', '十一']

/** The newest first. The first one is pinned. */
export const posts: PostDraft[] = [
  {
    category: 3,
    content: '来报个到：你家宝宝是几个月开始睡整觉的？给还在熬夜的爸爸妈妈一点盼头。',
    pictures: ['晚安'],
    comments: months.flatMap((count) => [`我们是${count}个月。`, `${count}个月了，还在等。`]),
  },
  {
    category: 4,
    content: '植物园的草坪可以推车进去，南门有母婴室。上午十点前人少，树荫也多。',
    pictures: ['户外', '森林', '拍照', '地图'],
    comments: ['停车方便吗？', '周末就去，谢谢分享。'],
  },
  {
    category: 2,
    content:
      '记录一下小柚子学吃饭的第一个月。头三天几乎全吐出来，我差点以为她不喜欢。后来把时间改到上午小睡之后，让她自己抓着勺子玩，竟然一口一口吃完了。原来不是不爱吃，只是想自己来。地上是难擦了一点，不过很值得。',
    pictures: ['我的宝宝', '记录'],
    comments: ['我家也是，一定要自己拿勺子。', '地上铺张旧桌布，好收拾很多。'],
    isHers: true,
  },
  {
    category: 1,
    content: '明天去做大排畸，有点紧张。有什么要提前准备的吗？',
    comments: ['带点吃的，宝宝不配合就起来走一走。', '穿分体的衣服，方便。'],
  },
  {
    category: 5,
    content: '家里有一箱布书和绘本，孩子大了用不上，都擦干净了。城西自提，送给需要的人。',
    pictures: ['绘本', '故事', '阅读'],
    comments: ['想要，周六可以去拿。'],
  },
  { category: 3, content: '午觉只睡半小时就醒，接觉接不上，大家都是怎么过来的？' },
  {
    category: 4,
    content: '图书馆一楼的亲子区翻新了，有软垫，下雨天的好去处。',
    pictures: ['阅读'],
    comments: ['要预约吗？'],
    isHers: true,
  },
  {
    category: 2,
    content: '下周回去上班，背奶的东西准备好了。祝我顺利。',
    comments: ['加油，第一周最难，后面就顺了。'],
  },
  { category: 1, content: '孕晚期腰酸，每天跟着做十分钟伸展，舒服多了。', pictures: ['瑜伽'] },
  { category: 3, content: '爸爸第一次独立哄睡成功，用时四十分钟，唱了十一遍同一首歌。' },
  { category: 2, content: '辅食一次做一周的量冻起来，早上真的从容很多。' },
  { category: 1, content: '二宝的待产包比头胎少了一半，好多东西其实用不上。', isHers: true },
  { category: 4, content: '想约几位同小区的妈妈，傍晚一起推车散步。', pictures: ['春天'] },
]

/**
 * Everything but the text is optional, and some quotations have nothing else, so a screen has to
 * cope with each part being absent.
 */
export interface QuotationDraft {
  content: string
  /**
   * A name written out here, such as 陪伴, and not an id of `postCategories`.
   */
  categoryName?: string
  label?: string[]
  pictures?: string[]
  /** The id of the article that it comes from. */
  article?: number
  /**
   * One sample has a film, and it has no pictures.
   */
  film?: string
  comments?: string[]
}

/** The first one is the quotation of the day. */
export const quotations: QuotationDraft[] = [
  {
    content: '孩子不需要完美的父母，只需要一个愿意蹲下来听他说话的人。',
    categoryName: '陪伴',
    label: ['今日一句'],
    pictures: ['妈妈的陪伴'],
    comments: ['今天正需要这句话。', '蹲下来以后，看到的真的不一样。'],
  },
  {
    content:
      '那些抱着他在客厅里走来走去的夜晚，当时觉得长得没有尽头。后来才知道，他肯让你这样抱着的日子，数起来其实没有多少天。',
    categoryName: '夜晚',
    pictures: ['晚安', '摇篮', '音乐', '拥抱'],
    comments: ['凌晨三点看到，眼睛湿了。'],
  },
  { content: '同一个故事讲一百遍，是他在确认你一直都在。', categoryName: '阅读', article: 8 },
  { content: '一顿饭吃得满脸都是，也是在认识世界。', label: ['辅食', '成长'], film: sampleFilm },
  { content: '先照顾好自己，不是自私。', categoryName: '给妈妈' },
  { content: '每个孩子都有自己的时间表。', label: ['成长'] },
  { content: '爸爸不是来帮忙的，爸爸是来当爸爸的。', categoryName: '给爸爸' },
  { content: '今天没做完的家务，明天还在。今天的他，明天就长大了一点。' },
  { content: '先抱一抱，再讲道理。', categoryName: '陪伴' },
  { content: '走得慢的那条路上，蚂蚁和落叶都看得清。', pictures: ['自然'] },
  { content: '你也是第一次当父母，可以慢慢学。' },
]
