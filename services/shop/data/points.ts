/*
 * Defines what points can buy and how they are earned: the rewards of the points mall, the
 * exchange of steps, and the lottery with its prizes. The step and lottery rules shown to readers
 * are built from the same constants as the terms, so those figures can't disagree. The sign-in
 * rule has its figures typed in and must be edited by hand.
 */
import { sampleFilm } from '../../media.ts'

/** What the points mall gives for `points` and, on top of them, `price` in yuan. */
export interface Reward {
  id: number
  name: string
  points: number
  price: number
  oldPrice: number
  stock: number
  sold: number
  detail: string
  /** It is used in the store, so nothing is delivered. */
  isVoucher?: boolean
  /**
   * Reward 3003 is the one sample that has it.
   */
  film?: string
}

type Figures = [points: number, price: number, oldPrice: number, sold: number]

/**
 * Stock is derived from the number sold and stays between 30 and 99: 862 sold leaves a remainder
 * of 22 and so a stock of 52.
 */
const reward = (id: number, name: string, figures: Figures, detail: string): Reward => {
  const [points, price, oldPrice, sold] = figures
  return { id, name, points, price, oldPrice, sold, stock: 30 + (sold % 70), detail }
}
/**
 * Takes the same arguments as `reward`, so a change to its signature carries over here.
 */
const voucher = (...fields: Parameters<typeof reward>) => ({
  ...reward(...fields),
  isVoucher: true,
})

/**
 * A price of 0 means that points alone are enough. Orders in bargainOrders.ts look up 3001 and
 * 3002 by id, so keep those two.
 */
export const rewards: Reward[] = [
  reward(3001, '手口湿巾便携装', [80, 0, 12.9, 862], '一包20抽，放在妈咪包里刚刚好。'),
  voucher(3002, '门店绘本借阅券', [120, 0, 20, 431], '凭订单编号到店，任选三本绘本借阅两周。'),
  {
    ...reward(3003, '硅胶辅食软勺', [150, 9.9, 29, 356], '勺头柔软，可以用开水烫洗。'),
    film: sampleFilm,
  },
  reward(3004, '宝宝防滑棉袜两双', [100, 5, 19.9, 518], '松口不勒脚，脚底有防滑点。'),
  voucher(3005, '婴儿抚触体验券', [200, 19.9, 88, 207], '凭订单编号到店，护理师手把手教一次。'),
  reward(3006, '小黄鸭戏水玩具', [160, 0, 18, 644], '一体成型没有孔，不会积水发霉。'),
  reward(3007, '动物尾巴布书', [260, 12, 45, 189], '撕不烂，可以整本水洗。'),
  reward(3008, '便携学饮吸管杯', [300, 19.9, 55, 142], '躺着也能喝，倒过来不漏水。'),
  reward(3009, '晚安故事绘本', [360, 0, 32, 275], '圆角硬纸板，五分钟读完一个故事。'),
  reward(3010, '纸尿裤试用装', [60, 0, 9.9, 1203], '一包4片，先试试合不合宝宝的屁股。'),
  reward(3011, '彩虹叠叠积木', [680, 29, 99, 63], '水性漆，边角都打磨圆了。'),
  reward(3012, '四层纱布睡袋', [900, 39, 129, 48], '春秋两季都能穿，不怕踢被子。'),
]

/**
 * The 5 points for a sign-in also appear in the mother's history in holdings.ts; change them
 * together.
 */
export const signInRule = `<h3>怎样得到积分</h3><ul>
  <li>每天签到一次，得5积分。</li>
  <li>每天第一次分享，得2积分。</li>
  <li>购买商品或课程，每实付1元得1积分，退款时扣回。</li></ul>
  <h3>积分怎么用</h3><p>可以在福利社兑换课程和商品，也可以兑换抽奖机会。积分长期有效。</p>`

/**
 * At this rate 6000 steps are worth 12 points.
 */
export const stepsPerPoint = 500

export const stepRule = `<ul><li>每${stepsPerPoint}步可以兑换1积分，每天兑换一次。</li>
  <li>步数在每天24点清零，记得睡前来兑换。</li><li>孕期和产后散步请量力而行。</li></ul>`

export interface Prize {
  name: string
  /** Out of 100 draws. */
  odds: number
  /** It is credited at once. Other prizes are fetched from the store. */
  points?: number
  /**
   * Two of the eight places are blank, 30 draws in 100 together. The odds add up to 100, so
   * raising one means lowering another.
   */
  isBlank?: boolean
}

/** By their places on the board. */
export const prizes: Prize[] = [
  { name: '20积分', odds: 30, points: 20 },
  { name: '手口湿巾', odds: 14 },
  { name: '谢谢参与', odds: 15, isBlank: true },
  { name: '戏水玩具', odds: 8 },
  { name: '200积分', odds: 4, points: 200 },
  { name: '触摸布书', odds: 4 },
  { name: '再接再厉', odds: 15, isBlank: true },
  { name: '宝宝棉袜', odds: 10 },
]

/**
 * A draw returns 14 points on average, 30% of 20 plus 4% of 200, which is less than the 30 it
 * costs. Keep it so when changing odds or prizes, or points could be multiplied by drawing.
 */
export const lotteryTerms = { id: 41, daily: 3, perShare: 1, pointsPerChance: 30 }

export const lotteryRule = `<ul>
  <li>每天有${lotteryTerms.daily}次免费机会，当天第一次分享再得${lotteryTerms.perShare}次。</li>
  <li>${lotteryTerms.pointsPerChance}积分可以兑换一次机会，兑换和分享得到的机会不会过期。</li>
  <li>抽中的积分马上到账；实物奖品请到门店，出示中奖纪录里的兑换码领取。</li></ul>`
