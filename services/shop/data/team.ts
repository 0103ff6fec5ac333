/*
 * Generates a sample team as a flat list, in which people point to their inviter by `mid`.
 */
import { dayLength } from '../../dates.ts'
import type { Person } from '../affiliates/team.ts'

const mother = '80001'

/** Who brought whom, the earliest first. They have no account, and all of them are partners. */
const brought: [inviter: string | undefined, nicknames: string[]][] = [
  [undefined, ['禾禾妈妈']],
  ['81000', ['苏苏妈妈']],
  [
    mother,
    '豆豆妈妈 米粒爸爸 果果妈妈 安安妈妈 糖糖妈妈 小满妈妈 团子爸爸 朵朵妈妈 六一妈妈 阿布爸爸 桃桃妈妈 年年妈妈'.split(
      ' ',
    ),
  ],
  ['81002', ['芽芽妈妈', '核桃爸爸', '初一妈妈']],
  ['81004', ['汤圆妈妈']],
  ['81014', ['星星妈妈', '麦麦妈妈']],
]

/**
 * Ids count up from 81000 through the list, so this is 苏苏妈妈, the second person. Inserting anyone
 * earlier shifts the ids that `brought` refers to.
 */
export const mothersInviter = '81001'

export const sampleTeam = (): Person[] =>
  brought
    .flatMap(([inviter, nicknames]) => nicknames.map((nickname) => ({ inviter, nickname })))
    .map((person, position) => ({
      ...person,
      mid: String(81_000 + position),
      joinedAt: Date.now() - (position < 2 ? 300 - position : 110 - position) * dayLength,
      isPartner: true,
    }))
