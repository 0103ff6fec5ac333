import { daysAgo } from '../../dates.ts'

/** Somebody who takes part in the invitation scheme. */
export interface Inviter {
  uid: string
  /** For those of the sample data who have no account. */
  nickname?: string
  code: string
  /** The commission that can be withdrawn. */
  fen: number
  invitees: Invitee[]
  cards: { id: string; bank: string; number: string }[]
}

interface Invitee {
  uid: string
  nickname: string
  phone: string
  since: string
  /** The fen that their membership has brought the one who invited. */
  reward: number
}

export const banks = [
  ['A', '安禾银行'],
  ['B', '白鹭银行'],
  ['B', '北辰商业银行'],
  ['C', '春江银行'],
  ['D', '稻香农村商业银行'],
  ['H', '海棠银行'],
  ['H', '和风储蓄银行'],
  ['M', '麦穗银行'],
  ['Q', '青松银行'],
  ['Q', '晴川银行'],
  ['X', '星湖银行'],
  ['Y', '柚城银行'],
  ['Y', '云杉农村商业银行'],
].map(([letter, name], index) => ({ id: index + 1, letter: letter!, name: name! }))

const friends = [
  ...['豆豆妈妈', '乐乐爸爸', '米粒妈妈', '小满妈妈', '糖糖妈妈', '安安爸爸'],
  ...['多多妈妈', '年年妈妈', '星星妈妈', '团子爸爸', '桃桃妈妈', '小鱼妈妈'],
]

/** What the one who invited gets of a membership's price, in fen. */
export const rewardOf = (price: number) => Math.round(price * 20)

export function createInviters() {
  const inviters = [
    sampleInviter('1001', 'YZ8Q2M', 6, {
      cards: [{ id: '1', bank: '12', number: '6200000000000003721' }],
    }),
    sampleInviter('1002', 'WW5K7D', 0),
    sampleInviter('sample-1', 'GG3N6P', 12, { nickname: '果果妈妈' }),
    sampleInviter('sample-2', 'NN7H4T', 9, { nickname: '暖暖妈妈' }),
    sampleInviter('sample-3', 'CC2R9X', 3, { nickname: '晨晨爸爸' }),
  ]
  return { inviters }
}

function sampleInviter(
  uid: string,
  code: string,
  count: number,
  known?: Partial<Inviter>,
): Inviter {
  const invitees = friends.slice(0, count).map((nickname, index) => ({
    uid: `${code}-${index}`,
    nickname,
    phone: `13700000${215 + index * 47}`,
    since: `${daysAgo(3 + index * 9)} 19:42`,
    reward: index % 3 === 1 ? 0 : rewardOf(365),
  }))
  const fen = earningsOf(invitees)
  return { uid, code, fen, invitees, cards: [], ...known }
}

export const earningsOf = (invitees: Invitee[]) =>
  invitees.reduce((sum, { reward }) => sum + reward, 0)
