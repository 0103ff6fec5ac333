/*
 * Supplies the shop's sample articles as plain constants, with the categories they are filed under
 * and the cards sold for reading paid ones. An article points to its category and to goods of the
 * mall by number, and nothing here checks that the numbers exist. Ids are written by hand and
 * referred to from elsewhere: the quotations in posts.ts name article 8, so renumbering or
 * reordering needs care.
 */
import { sampleFilm } from '../../media.ts'

/**
 * A draft carries content and no dates or counts of readers. Sections are keyed by heading, so two
 * paragraphs can't share one, and a heading made of digits alone would move ahead of the others,
 * because JavaScript lists integer keys first.
 */
export interface ArticleDraft {
  id: number
  category: number
  title: string
  brief: string
  /** Paragraphs by their headings. */
  sections: Record<string, string>
  /** Subjects of the pictures beside its cover. */
  pictures?: string[]
  /**
   * Left out where reading is free. Of the samples, 6 and 7 have one, at 3.9 and 1.9.
   */
  price?: number
  sound?: string
  film?: string
  /** It is the web page of the store's tour. */
  isTour?: boolean
  /**
   * Ids of goods in the mall. They are independent of `projectLayout`: article 9 has goods without
   * a layout, and article 5 has a layout without goods.
   */
  goods?: number[]
  /** How it shows what can be booked: 1 a strip, 2 a grid. */
  projectLayout?: 1 | 2
}

/** The first one lists all articles. `style` is the look of its rows. */
export const articleCategories = [
  { id: 1, name: '推荐', style: 5 },
  { id: 2, name: '安睡', style: 1 },
  { id: 3, name: '喂养', style: 2 },
  { id: 4, name: '日常护理', style: 3 },
  { id: 5, name: '小店动态', style: 4 },
]

/**
 * Used as the id of the shop's own story below, so the two can't drift apart. That article's
 * category is also 5, which is a coincidence: changing this constant leaves the category alone.
 */
export const aboutArticle = 5

/**
 * A longer card costs less per day: 9.9 for 30 days is 0.33, 25 for 90 is about 0.28 and 88 for
 * 365 is about 0.24. Keep that order when changing a price.
 */
export const readingCards = [
  { id: 1, type: 'month', title: '阅读月卡', money: 9.9, days: 30 },
  { id: 2, type: 'season', title: '阅读季卡', money: 25, days: 90 },
  { id: 3, type: 'year', title: '阅读年卡', money: 88, days: 365 },
]

/**
 * The notes contain `&nbsp;` entities, so they have to be rendered as markup; as plain text the
 * entity itself would show. The line breaks between them show only where the style keeps white
 * space.
 */
export const readingCardNotes = [
  '1.&nbsp;有效期内，全部付费资讯都可以免费阅读。',
  '2.&nbsp;再次开通时，有效期自动顺延。',
  '3.&nbsp;到期后不会自动续费，单篇购买过的资讯一直可以看。',
].join('\n')

/**
 * Ids run from 1 to 12 in the order of the list. `sections` is required, so the tour, which has no
 * text of its own, passes an empty object.
 */
export const articles: ArticleDraft[] = [
  {
    id: 1,
    category: 2,
    title: '换季了，宝宝的睡袋该选多厚',
    brief: '先看室温，再摸后颈，不用半夜起来猜冷热。',
    sections: {
      先看室温: '24度以上穿薄纱布的就够了，20到24度选四层纱布，再冷一些换夹棉款。',
      再摸后颈: '小手凉不代表冷。后颈温热、没有汗，就是刚刚好。',
      领口要合身: '领口和袖口不能大到让宝宝滑进去。穿了睡袋，就不用再盖被子。',
    },
    sound: 'lesson.mp3',
    goods: [1136618, 1136619],
  },
  {
    id: 2,
    category: 4,
    title: '纸尿裤什么时候该换大一码',
    brief: '体重只是参考，腰和腿上的印子更诚实。',
    sections: {
      三个信号: '腰贴只能贴到最外侧，大腿根有红印，最近总是漏尿。出现两个就该换了。',
      别囤太多: '头半年长得快，同一个尺码备上两三包就好。',
    },
    pictures: ['抚触', '清单'],
    goods: [1136615, 1136617, 1136608, 1136613],
    projectLayout: 2,
  },
  {
    id: 3,
    category: 3,
    title: '辅食餐具这样洗，干净又省事',
    brief: '吃完就冲，拆开来洗，晾干再收。',
    sections: {
      吃完就冲: '米糊干了最难洗。来不及的话，先泡在清水里。',
      拆开来洗: '吸管、密封圈和吸盘的缝隙最容易藏东西，每次都拆下来刷一刷。',
      晾干再收: '倒扣在通风的架子上，比用抹布擦更干净。',
    },
    film: sampleFilm,
    goods: [1136606],
  },
  {
    id: 4,
    category: 4,
    title: '第一双学步鞋怎么挑',
    brief: '在家光脚就很好，出门再穿一双轻软合脚的。',
    sections: {
      折一折: '鞋底在前三分之一处能轻松弯折，鞋头要宽，脚趾才张得开。',
      量一量: '让宝宝站着量脚长，再留出一指宽。每两个月重新量一次。',
    },
    goods: [1136631, 1136632],
  },
  {
    id: aboutArticle,
    category: 5,
    title: '一家由妈妈们开的小店',
    brief: '每样东西都先给自家宝宝用过，才摆上货架。',
    sections: {
      从一张清单开始: '几位在产房认识的妈妈，把各自真正用得上的东西记成了一张清单。',
      来店里坐坐: '店在杭州市西湖区柚子路8号一层，有哺乳室和温水，路过可以进来歇歇脚。',
    },
    projectLayout: 1,
  },
  {
    id: 6,
    category: 2,
    title: '频繁夜醒：一份两周的作息调整计划',
    brief: '从记录开始，每三天只改一件事，全家都跟得上。',
    sections: {
      第1到3天: '什么都不改，只记下入睡、醒来和吃奶的时间。',
      第4到9天: '固定起床时间，再固定睡前的三件小事：洗澡、读书、关灯。',
      第10到14天: '夜里醒来先等一两分钟，轻声安抚。生病或出牙时就暂停，不必勉强。',
    },
    price: 3.9,
    sound: 'lullaby.mp3',
  },
  {
    id: 7,
    category: 3,
    title: '第一个月的辅食清单，照着做就行',
    brief: '每天吃什么、吃多少，一页写清楚。',
    sections: {
      第一周: '满六个月后从含铁米粉开始，每天一两勺，奶照常喝。',
      之后三周: '每次只加一种新食物，观察两三天。肉泥、菜泥、果泥轮着来，不加盐和糖。',
    },
    price: 1.9,
    goods: [1136607, 1136606],
  },
  {
    id: 8,
    category: 2,
    title: '睡前故事，讲同一本也没关系',
    brief: '重复让孩子安心，也是他学说话的方式。',
    sections: { 让他接下一句: '讲到熟悉的地方停一停，等他来接。五分钟就够了。' },
    sound: 'story.mp3',
    goods: [1136605],
  },
  {
    id: 9,
    category: 4,
    title: '第一次带宝宝去户外，带这些就够了',
    brief: '一个双肩包，装下半天要用的东西。',
    sections: { 出门清单: '三片纸尿裤、一包湿巾、一套衣服、一顶帽子，再给自己带一瓶水。' },
    pictures: ['清单', '拍照'],
    goods: [1136622, 1136620, 1136630],
  },
  {
    id: 10,
    category: 3,
    title: '从奶瓶到吸管杯，陪他慢慢来',
    brief: '先当玩具认识，再用来喝水。',
    sections: { 从一顿开始: '挑他心情好的那一顿，杯里只放一点水。洒了也没关系。' },
    goods: [1136604],
  },
  {
    id: 11,
    category: 5,
    title: '周六绘本故事会，欢迎来听',
    brief: '每周六上午十点，店里的地垫上见。',
    sections: { 怎么参加: '不用报名，带一双袜子就好。中途想走、想喂奶都可以。' },
  },
  {
    id: 12,
    category: 5,
    title: '到店之前，先在线逛逛货架',
    brief: '看看每个区都有什么。',
    sections: {},
    isTour: true,
  },
]

/** What readers have written, with the shop's answer. */
export const articleRemarks: [text: string, answer?: string][] = [
  ['正发愁这件事，来得太及时了。'],
  ['早产的宝宝也一样吗？', '建议按矫正月龄来看，拿不准就问问儿保医生。'],
  ['已经转到家庭群里了。'],
  ['写得短，一只手就能看完。'],
  ['照着试了一周，确实省心。'],
  ['能再写写双胞胎的吗？', '记下了，正在请一位双胞胎妈妈来写。'],
  ['原来我之前一直想多了。'],
  ['爸爸表示学会了。'],
  ['先存着，下个月就用得上。'],
  ['喜欢这种不制造焦虑的文章。'],
  ['奶奶看完也点头了。'],
  ['谢谢，心里有数了。'],
]
