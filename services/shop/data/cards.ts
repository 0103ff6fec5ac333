export interface Card {
  id: number
  name: string
  level: string
  price: number
  days: number
  term: string
  /** Yuan that go to the balance with it. */
  gift: number
  colour: string
}

/** From the lowest level to the highest. The free one is for those who have never held a card. */
export const cards: Card[] = [
  {
    id: 10,
    name: '新人体验卡',
    level: '体验会员',
    price: 0,
    days: 7,
    term: '7天',
    gift: 0,
    colour: '#3d6a8f',
  },
  {
    id: 11,
    name: '青柚月卡',
    level: '青柚会员',
    price: 15,
    days: 30,
    term: '30天',
    gift: 0,
    colour: '#0a7d59',
  },
  {
    id: 12,
    name: '金柚年卡',
    level: '金柚会员',
    price: 128,
    days: 365,
    term: '一年',
    gift: 10,
    colour: '#8f6418',
  },
  {
    id: 13,
    name: '红柚成长卡',
    level: '红柚会员',
    price: 298,
    days: 1095,
    term: '三年',
    gift: 40,
    colour: '#b0443a',
  },
]

export const cardNotice = [
  '1. 会员卡仅限本人使用，开通后立即生效。',
  '2. 会员价不与秒杀价同享。',
  '3. 到期后不会自动扣费，可以随时续费。',
].join('\n')
