import { neighbours } from './neighbours.ts'

export interface BargainOffer {
  id: number
  gid: number
  /** It sells an article of the mall, not a course. */
  isGoods?: boolean
  /** The lowest price in yuan, and how many cuts lead there. */
  floor: number
  cuts: number
  stock: number
  /** How many have taken part. */
  joined: number
  /** Its start and its end, in days from now. */
  days: [number, number]
}

const course = (id: number, gid: number, floor: number, joined: number): BargainOffer => ({
  id,
  gid,
  floor,
  joined,
  cuts: 4,
  stock: 999,
  days: [-5, 2.4 + (id % 5)],
})
const goods = (...offer: Parameters<typeof course>) => ({
  ...course(...offer),
  isGoods: true,
  stock: 20 + (offer[3] % 30),
})

export const bargainOffers: BargainOffer[] = [
  course(901, 2205, 9.9, 240),
  course(902, 2006, 6.9, 133),
  course(903, 2004, 8.9, 316),
  { ...course(904, 2108, 5.9, 88), days: [-20, -2] },
  goods(911, 1136629, 29.9, 186),
  goods(912, 1136606, 19.9, 342),
  { ...goods(913, 1136620, 399, 97), cuts: 16 },
  goods(914, 1136627, 9.9, 6),
  goods(915, 1136604, 25, 128),
  goods(916, 1136622, 168, 54),
  goods(917, 1136609, 69, 73),
  goods(918, 1136628, 19.9, 211),
  goods(919, 1136623, 18, 165),
  goods(920, 1136607, 9.9, 402),
  { ...goods(921, 1136602, 99, 260), stock: 0 },
  { ...goods(922, 1136612, 39, 0), days: [0.2, 7] },
  { ...goods(923, 1136601, 35, 0), days: [3, 10] },
  { ...goods(924, 1136632, 9.9, 530), days: [-30, -8] },
  { ...goods(925, 1136626, 12, 274), days: [-40, -15] },
]

/** The mother's bargains that she hasn't ordered: the activity and its cuts so far. */
export const mothersOpenBargains = [
  [913, 12],
  [902, 2],
] as const

export const helpers = [
  ...neighbours,
  '米粒妈妈',
  '果果爸爸',
  '汤圆妈妈',
  '星星妈妈',
  '一一爸爸',
  '朵朵妈妈',
  '年年妈妈',
  '可乐爸爸',
  '小鱼妈妈',
  '团团妈妈',
]

export const bargainRules = `<ul>
  <li>点“我要参加”，自己先砍一刀，再把页面分享给亲友帮砍。</li>
  <li>每位亲友可以帮你砍一刀，砍到底价为止。</li>
  <li>活动期间随时可以按当前价格购买，每人限购一件，不与优惠券同用。</li></ul>`
