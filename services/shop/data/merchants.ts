/*
 * Makes the sample listings of local shops, together with the trees of trades and places they are
 * filed under. Short tuples hold what differs between shops, and `listing` derives the rest from
 * the id, so the result is varied yet the same on each run, apart from the dates. The numbering of
 * the trees matters: parents are found by cutting the last digit off an id.
 */
import { inDays } from '../../dates.ts'
import type { Listing } from '../merchants/listings.ts'
import { merchants } from './goods.ts'
import { shopSettings } from './settings.ts'

/**
 * The lowest entries have no `secondItem` at all, while an entry made by `twig` without children
 * has an empty one.
 */
export interface Twig {
  id: number
  name: string
  secondItem?: Twig[]
}

/** An entry's id is its parent's, with one more digit. */
const twig = (id: number, name: string, children: string[] = []): Twig => ({
  id,
  name,
  secondItem: children.map((child, at) => ({ id: id * 10 + at + 1, name: child })),
})

/**
 * The children of 1 become 11, 12 and 13. A parent can have nine at most: a tenth would get 20 and
 * no longer lead back to 1.
 */
export const shopTypes = [
  twig(1, '母婴用品', ['综合母婴', '玩具绘本', '童装童鞋']),
  twig(2, '亲子服务', ['婴儿游泳', '儿童摄影', '宝宝理发']),
  twig(3, '早教托育', ['早教中心', '托育园']),
  twig(4, '孕产护理', ['月子会所', '产后恢复']),
]

/**
 * Three levels deep, so the cities are written out and `twig` makes the districts with their
 * quarters: 11 holds 111 and 112.
 */
export const cities: Twig[] = [
  {
    id: 1,
    name: '杭州市',
    secondItem: [
      twig(11, '西湖区', ['黄龙', '文三路']),
      twig(12, '滨江区', ['星光大道', '江陵路']),
      twig(13, '拱墅区', ['武林', '运河']),
    ],
  },
  { id: 2, name: '宁波市', secondItem: [twig(21, '鄞州区', ['南部商务区'])] },
]

/**
 * A longer term is cheaper by the month: 120 for six months is 20, 200 for twelve is about 16.7.
 * The trial costs nothing.
 */
export const listingFees = [
  { id: 1, title: '半年', months: 6, price: 120 },
  { id: 2, title: '一年', months: 12, price: 200 },
  { id: 3, title: '试用一个月', months: 1, price: 0 },
]

export const signUpAgreement = `<p>1. 商家提交的名称、地址、电话和营业执照须真实有效，执照照片只用于审核。</p>
  <p>2. 店内商品与服务须符合母婴用品的安全标准，不得夸大效果。</p>
  <p>3. 入驻时长从审核通过之日算起；未通过的申请可以修改后再次提交，不再收费。</p>`

/** What those who sell in the mall tell of themselves, by their id. */
const sellers: Record<number, Sample> = {
  0: [11, 111, '柚子路8号一层', 5, '自营 七天无理由 可自取', '每样东西都先给自家宝宝用过。'],
  301: [12, 112, '文三路218号', 4.8, '可试玩 绘本借阅', '玩具都能拆开试玩，周六上午有故事会。'],
  302: [13, 121, '星光大道36号', 4.6, '纯棉 免费改裤脚', '只做贴身穿的衣服，缝线都朝外。'],
}

type Sample = [
  type: number,
  quarter: number,
  street: string,
  score: number,
  tags: string,
  brief: string,
]

/**
 * Keyed by the shop's name, which also finds its entry in `peculiarities`; rename both together.
 * The order decides the ids, so add new shops at the end.
 */
const neighbours: Record<string, Sample> = {
  小海豚婴儿游泳馆: [
    21,
    111,
    '曙光路52号',
    4.9,
    '一人一池 恒温',
    '每位宝宝换一池新水，游完有抚触。',
  ],
  慢慢长大儿童摄影: [
    22,
    132,
    '小河路77号',
    4.7,
    '自然光 可上门',
    '不用闪光灯，宝宝困了就先睡一觉。',
  ],
  蒲公英早教中心: [
    31,
    122,
    '江陵路190号',
    4.5,
    '小班 音乐律动',
    '六个家庭一个班，在游戏里学说话。',
  ],
  暖月月子会所: [41, 112, '学院路9号', 4.8, '母婴同室 月子餐', '护士全天在岗，爸爸可以陪住。'],
  咔嚓宝宝理发屋: [23, 131, '武林路143号', 4.3, '静音推子 胎毛笔', '坐在小汽车里，十分钟就剪好。'],
  青禾产后恢复中心: [42, 121, '滨盛路66号', 4.6, '一对一 可带娃', '先评估，再按自己的节奏慢慢练。'],
  小树屋托育园: [32, 111, '求是路21号', 4.4, '半日托 户外院子', '每天在院子里玩够两个小时。'],
  晚安故事绘本屋: [
    12,
    132,
    '拱宸桥西街5号',
    4.9,
    '借阅 睡前故事',
    '三千册绘本，按月龄摆在矮书架上。',
  ],
  泡泡亲子游泳: [21, 122, '月明路300号', 4.2, '亲子同游', '爸爸妈妈陪着一起下水。'],
  豆芽童鞋铺: [13, 131, '凤起路88号', 4.1, '免费量脚', '先量脚，再挑鞋。'],
  糖果母婴生活馆: [11, 112, '教工路12号', 4, '', '社区门口的母婴小店。'],
}

/** Those that differ from an ordinary open shop. */
const peculiarities: Record<string, Partial<Listing>> = {
  咔嚓宝宝理发屋: { isResting: true },
  豆芽童鞋铺: { isClosed: true },
  糖果母婴生活馆: { endsOn: inDays(-12) },
}

/**
 * The mall's own merchants come first, and each needs an entry in `sellers`. Neighbours count on
 * from 303, after the highest id there, 302. Their visits are spread between 600 and 4699: the
 * first has 600, the second 2333.
 */
export function sampleListings(): Listing[] {
  return [
    ...merchants.map(({ id, name, visits }) => listing(id, name, visits, sellers[id]!)),
    ...Object.entries(neighbours).map(([name, sample], at) =>
      listing(303 + at, name, 600 + ((at * 1733) % 4100), sample),
    ),
  ]
}

/**
 * Type 12 gives `[1, 12]` and quarter 112 gives `[1, 11, 112]`. The city is fixed at 1, so a
 * sample's quarter must lie in 杭州市. `peculiarities` is spread last to override defaults such as
 * `endsOn`.
 */
function listing(id: number, name: string, visits: number, sample: Sample): Listing {
  const [type, quarter, address, score, tags, brief] = sample
  // Shops are scattered around this point by remainders of their id, at most 0.04 degrees north
  // and 0.04 west. Id 301 moves 6/250 north and 10/300 west; id 0 stays exactly here.
  const { lat, lng } = shopSettings.location
  return {
    id,
    name,
    visits,
    score,
    tags,
    brief,
    status: 2,
    types: [Math.floor(type / 10), type],
    place: [1, Math.floor(quarter / 10), quarter],
    address,
    detail: '',
    lat: lat + ((id * 7) % 11) / 250,
    lng: lng - ((id * 5) % 13) / 300,
    contact: '',
    mobile: id ? `0571-00000${id}` : shopSettings.mobile,
    vrurl: '',
    months: 12,
    openedOn: inDays(-400 - id),
    endsOn: inDays(200),
    ...peculiarities[name],
  }
}
