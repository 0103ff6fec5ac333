/** One head count of an offer. Its id is the id of an activity; `price` is in yuan. */
export interface GroupSize {
  id: number
  size: number
  price: number
}

export interface GroupOffer {
  gid: number
  /** It sells an article of the mall, not a course. */
  isGoods?: boolean
  /** More than one makes a ladder. */
  sizes: GroupSize[]
  sold: number
  closed?: 'ended' | 'upcoming'
}

const plain = (id: number, gid: number, size: number, price: number, sold: number): GroupOffer => ({
  gid,
  sizes: [{ id, size, price }],
  sold,
})
const goods = (...offer: Parameters<typeof plain>) => ({ ...plain(...offer), isGoods: true })

export const groupOffers: GroupOffer[] = [
  plain(801, 2203, 2, 29, 186),
  plain(802, 2104, 3, 15, 92),
  plain(803, 2008, 2, 19.9, 64),
  plain(804, 2103, 2, 12.9, 158),
  {
    gid: 1136629,
    isGoods: true,
    sizes: [
      { id: 811, size: 2, price: 56 },
      { id: 812, size: 3, price: 52 },
      { id: 813, size: 5, price: 46 },
    ],
    sold: 412,
  },
  goods(814, 1136622, 2, 199, 87),
  goods(815, 1136608, 3, 39, 265),
  goods(816, 1136606, 2, 45, 530),
  goods(817, 1136620, 3, 569, 36),
  goods(818, 1136609, 2, 99, 121),
  goods(819, 1136602, 2, 158, 204),
  goods(820, 1136607, 3, 26, 348),
  goods(821, 1136615, 2, 79, 906),
  goods(822, 1136610, 3, 89, 73),
  { ...goods(823, 1136603, 2, 52, 0), closed: 'upcoming' },
  { ...goods(824, 1136631, 2, 66, 190), closed: 'ended' },
]

/** Groups that the neighbours have opened: the activity, its members so far and the minutes left. */
export const openGroups = [
  [801, 1, 120],
  [801, 1, 1150],
  [801, 1, 1.5],
  [802, 2, 600],
  [811, 1, 900],
  [812, 2, 240],
  [814, 1, 1300],
  [816, 1, 420],
] as const

export const groupHours = 24

export const groupRules = `<h3>拼团玩法</h3><ul>
  <li>付款即开团或参团，${groupHours}小时内凑满人数就拼团成功。</li>
  <li>把拼团分享给亲友，他们付款后就是你的团员。</li>
  <li>到时没有凑满，款项和优惠券都会自动退回。</li></ul>`
