/*
 * Lists the rewards given to an article or a post and takes new ones. A reward is checked, billed
 * through charge and recorded only in the onPaid callback, so an unpaid one leaves no trace in the
 * list. The list keeps who gave and when, but not how much.
 */
import type { RewardList } from '../../../src/components/ksvcom/rewards/reward.ts'
import { timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { memberOf } from '../identity.ts'
import { changeBalance } from '../members/balance.ts'
import { charge } from '../members/charges.ts'
import {
  done,
  membersOnly,
  pageOf,
  refusal,
  success,
  wholeNumber,
  type ShopTable,
} from '../protocol.ts'
import type { Shop } from '../world.ts'
import { findArticle } from './articles.ts'
import { authorOf, portraitOf, type Author } from './authors.ts'
import { findPost } from './posts.ts'

const largestReward = 200

export const rewards: ShopTable = {
  applet_reward_list({ type, currId, page }, { shop }, call) {
    // Unknown content gives an empty list with a count of 0. The count covers the whole list, not
    // just this page.
    const given = findRewarded(type, currId, shop)?.rewards ?? []
    const list = pageOf(given, page).map(({ author, at }) => ({
      avatar: portraitOf(author, call),
      nickname: author.nickname,
      time: timeText(at),
    }))
    return success({ list, count: given.length } satisfies RewardList)
  },

  /** A reward counts once it is paid. That of a post goes into its author's balance. */
  applet_information_post_reward: membersOnly((fields, member, world, call) => {
    const rewarded = findRewarded(fields.type, fields.aid, world.shop)
    // The pattern lets at most two decimals through: '6.66' passes, '6.666' gives false. It also
    // matches an empty text and a lone dot, but these become 0 and NaN, which the check for a
    // missing amount refuses.
    const amount = /^\d*\.?\d{0,2}$/.test(fields.money ?? '') && Number(fields.money)
    if (!rewarded) return refusal('内容不存在或已删除')
    if (!amount) return refusal('请输入正确的金额')
    if (amount > largestReward) return refusal(`单次赞赏最多${largestReward}元`)

    const onPaid = () => {
      rewarded.rewards.unshift({ author: authorOf(member), at: Date.now() })
      // The author field tells a post from an article and lets the compiler accept
      // rewarded.author.
      if ('author' in rewarded) payOut(rewarded.author, amount, world)
    }
    const bill = { subject: '赞赏支持', amount, payType: wholeNumber(fields.payWay), onPaid }
    const made = charge(bill, member, world, call)
    if (typeof made === 'string') return refusal(made)
    // Without params the client has no payment step to go on with, so it gets the plain message.
    return made.params ? success(made.params) : done('打赏成功')
  }),
}

/**
 * Type '2' means a post; any other value, or none, is looked up among the articles.
 */
const findRewarded = (type: string | undefined, id: string | undefined, shop: Shop) =>
  type === '2' ? findPost(id, shop) : findArticle(id, shop)

/**
 * Goes through the users to find the one whose member has this mid. An author who belongs to no
 * user gets no payout, while the reward stays listed.
 */
function payOut({ mid }: Author, amount: number, world: World) {
  const author = world.users.map((user) => memberOf(user, world)).find((one) => one.mid === mid)
  if (author) changeBalance(author, amount, '帖子收到赞赏')
}
