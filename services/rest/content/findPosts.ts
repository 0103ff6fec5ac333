/*
 * Supplies the wording of the sample posts and the categories that they are filed under. A post
 * names its category by number, and that number comes from a name's position in the category list,
 * so the two lists have to be changed together. Authors and goods are likewise named by id alone,
 * and nothing here checks that such an id exists. What differs between posts (a film, goods, talk)
 * is optional or may be empty, so whoever reads the list has to cope with its absence.
 */
import { sampleFilm } from '../../media.ts'

/**
 * One post as it is written down here, without an id or a date of its own.
 */
export interface PostText {
  /**
   * The uid of a user; '1001' and '1002' are the two that createMembers makes.
   */
  author: string
  /**
   * An id from findCategories, from 1 to 7. The type is a plain number, so a wrong one compiles.
   */
  category: number
  title: string
  /**
   * A line break separates paragraphs.
   */
  text: string
  /** "<kind>/<words>" of its drawn picture. */
  shows: string
  /**
   * In this list, the posts with a film are those whose picture is of the kind "recipe".
   */
  film?: string
  /**
   * Left out where a post recommends nothing. Two posts may share one, as 102 does.
   */
  goodsId?: number
  /** Each a comment, the author's reply, and what is said to that in turns. */
  talk: string[][]
}

/**
 * The id is the position plus one: '辅食' stands second and gets 2, which is what the breakfast post
 * has as its category. A new name belongs at the end, since one put in earlier would shift the ids
 * after it and move posts into other categories.
 */
export const findCategories = ['成长记录', '辅食', '睡眠', '孕期', '早教', '好物', '爸爸带娃'].map(
  (name, position) => ({ id: position + 1, name }),
)

/**
 * In the first post, talk has three threads. The first of them has four strings, which are the
 * comment, the author's reply, the next question and the reply to that; the third is a comment
 * that nobody answered. The post about building blocks has an empty talk.
 */
export const postTexts: PostText[] = [
  {
    author: '2003',
    category: 1,
    title: '米粒今天自己走了五步',
    text: '一直以为还早，结果她为了拿爸爸手里的香蕉，松开沙发就过去了。\n走完一屁股坐下，还给自己鼓掌。一岁零十九天，记一下。',
    shows: 'article/学步鞋',
    goodsId: 112,
    talk: [
      [
        '太棒了！在家是光脚还是穿鞋呀？',
        '在家都光脚，出门才穿软底鞋',
        '冬天地上不凉吗',
        '铺了垫子，再冷就穿防滑袜',
      ],
      ['我家十四个月还不肯撒手，有点着急', '别急，儿保医生说一岁半以前会走都正常'],
      ['自己鼓掌也太可爱了吧'],
    ],
  },
  {
    author: '2001',
    category: 2,
    title: '十分钟早餐：南瓜小米粥',
    text: '小米前一晚泡上，南瓜切小丁，起床一锅煮。',
    shows: 'recipe/南瓜小米粥',
    film: sampleFilm,
    goodsId: 102,
    talk: [['八个月需要打碎吗？', '不用，煮烂了用勺背压一压就行'], ['今早做了，吃了个底朝天']],
  },
  {
    author: '1001',
    category: 3,
    title: '小柚子第一次睡整觉',
    text: '晚上八点半到早上五点四十。她没醒，我醒了三次，每次都去看她有没有在喘气。\n最近只改了两件事：傍晚那觉不睡过五点，被子换成睡袋。',
    shows: 'article/晚安月亮',
    goodsId: 107,
    talk: [
      ['接好运！接整觉！', '分给你，今晚就睡整觉', '借你吉言'],
      ['娃不醒妈醒，太真实了'],
      ['睡袋里面穿多少呀？', '室温二十度，一件长袖连体衣'],
    ],
  },
  {
    author: '1002',
    category: 4,
    title: '孕24周，糖耐一次过啦',
    text: '前一晚十点后没吃东西，早上七点半到的医院。糖水没有传说中那么难喝，就是两个小时有点难熬，记得带本书和一份早饭。',
    shows: 'article/孕期产检',
    talk: [['下周轮到我，紧张', '正常吃饭就好，别提前节食'], ['恭喜通关！']],
  },
  {
    author: '2002',
    category: 7,
    title: '第一次独自给娃洗澡',
    text: '准备了二十分钟，洗了五分钟，最后我比他还湿。\n经验只有一条：浴巾、衣服、纸尿裤全部摊开摆好，再放水。',
    shows: 'article/洗澡小鸭',
    goodsId: 123,
    talk: [['已转发给孩子他爸'], ['熟练以后会上瘾的', '已经申请承包了']],
  },
  {
    author: '2005',
    category: 5,
    title: '被翻烂的三本绘本',
    text: '买了一书架，糖糖只认这三本：有洞洞的，能翻翻的，还有一本全是动物叫的。同一本讲到第五十遍，她开始替我接下一句了。',
    shows: 'article/绘本故事',
    goodsId: 114,
    talk: [['我已经能闭着眼背了'], ['只撕不看怎么办', '先给布书和纸板书，过了这阵就好']],
  },
  {
    author: '2004',
    category: 2,
    title: '西兰花鸡蛋软饼，抓着吃',
    text: '小火少油，切成手指粗的长条。',
    shows: 'recipe/西兰花鸡蛋软饼',
    film: sampleFilm,
    goodsId: 126,
    talk: [['一半进嘴，一半在地上', '能有一半已经很好了']],
  },
  {
    author: '2007',
    category: 6,
    title: '一个人带娃出行坐地铁',
    text: '能单手收的推车太重要了。出门前先查好哪个口有直梯，避开早晚高峰，包里多放一套衣服。一路上遇到三个人主动帮忙，很暖。',
    shows: 'article/推车出行',
    goodsId: 109,
    talk: [['一直不敢，看完想试试了']],
  },
  {
    author: '2008',
    category: 4,
    title: '待产包里真正用上的东西',
    text: '用得最多：吸管杯、一次性内裤、长充电线。\n原样带回家：三套小衣服和一整包奶瓶。先问清楚医院发什么，能少背一半。',
    shows: 'article/妈咪包',
    goodsId: 127,
    talk: [['36周，正在对着收拾', '祝顺顺利利！']],
  },
  {
    author: '2009',
    category: 7,
    title: '爸爸的周末辅食工厂',
    text: '一次做好三种泥，分格冷冻，写上日期。',
    shows: 'recipe/胡萝卜土豆泥',
    film: sampleFilm,
    goodsId: 116,
    talk: [['别人家的爸爸'], ['冻的能放多久？', '我们一周内吃完，吃之前彻底热透']],
  },
  {
    author: '2010',
    category: 1,
    title: '入园第十天，终于没哭',
    text: '在门口抱了一下，说“妈妈你四点来”，就牵着老师进去了。结果是我在围栏外面站了半天。',
    shows: 'article/幼儿园',
    talk: [['分离焦虑的原来是我们'], ['明年九月入园，先来取经']],
  },
  {
    author: '2011',
    category: 3,
    title: '四个月睡眠倒退，熬过来了',
    text: '整整三周，一夜醒五六次。没有什么绝招，就是和爸爸分上下半夜，白天娃睡我也睡。写给正在熬的你：真的会过去。',
    shows: 'article/睡觉的月亮',
    talk: [['正在第二周，谢谢你', '抱抱，家务能不做就不做']],
  },
  {
    author: '1001',
    category: 2,
    title: '小柚子的三文鱼初体验',
    text: '和土豆一起蒸熟压成泥，先试一小勺。',
    shows: 'recipe/三文鱼土豆泥',
    film: sampleFilm,
    goodsId: 102,
    talk: [['会不会腥呀', '蒸的时候放一片柠檬就好'], ['看饿了']],
  },
  {
    author: '2006',
    category: 5,
    title: '积木搭到第六块了',
    text: '半年前只负责推倒，现在会屏住气轻轻放上去。忍住不帮忙，是我这半年学会的事。',
    shows: 'article/积木游戏',
    goodsId: 108,
    talk: [],
  },
  {
    author: '2012',
    category: 6,
    title: '换了四个水杯才肯喝水',
    text: '最后发现不是杯子的问题，她只是想和我们用一样的。现在每顿饭全家先干杯。',
    shows: 'article/吸管水杯',
    goodsId: 111,
    talk: [['干杯这招我家也管用']],
  },
  {
    author: '2013',
    category: 5,
    title: '带小树去户外捡秋天',
    text: '三百米的路走了一个小时，收获七片叶子、两颗石头和一根很重要的树枝。',
    shows: 'article/户外森林',
    talk: [['每个孩子都有一根很重要的树枝']],
  },
]
