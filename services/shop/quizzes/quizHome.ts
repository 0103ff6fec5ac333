/*
 * Serves the quiz pages around the game: the start page, the ranking, the member's awards and the
 * exchange of points for a chance. It also gives the seller's page the prizes still to be handed
 * over. All of it reads the same player objects that the games change, so an award won there shows
 * up here, and one marked as collected disappears from the seller's list.
 */
import type { Award, QuizInfo, RankInfo } from '../../../src/components/ksvcom/quizzes/records.ts'
import { picture } from '../../call.ts'
import { timeText } from '../../dates.ts'
import { portrait, userById } from '../../rest/users.ts'
import { parents, portraitOf } from '../community/authors.ts'
import { shopSettings } from '../data/settings.ts'
import { membersOnly, pageOf, refusal, success, type ShopTable } from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import { playerOf, quizRules } from './players.ts'

const { dailyChances, questionsPerGame, answerTime, cardsPerGame, dailyCards } = quizRules
const { pointsPerWin, pointsCost } = quizRules

/**
 * Built once on loading, from the same `quizRules` that the operations enforce, so the text can't
 * disagree with them.
 */
const rule = `<h3>怎么玩</h3>
<p>每场比赛每天有${dailyChances}次机会。每局${questionsPerGame}道题，每题限时${answerTime}秒，全部答对即为通关。中途退出也会用掉一次机会。</p>
<h3>复活卡</h3>
<p>答错或超时会自动使用复活卡，每局最多${cardsPerGame}张。分享给好友可以获得复活卡，每天最多${dailyCards}张。</p>
<h3>奖励</h3>
<p>红包赛的红包计入可提现收益；奖品赛的奖品凭兑换码联系商家领取；积分赛每次通关得${pointsPerWin}积分，${pointsCost}积分可以兑换一次积分赛的机会。</p>`

export const quizHome: ShopTable = {
  applet_subject_redpacket_cfg: membersOnly((_, member, { shop }, call) => {
    // Reading the player through `playerOf` first renews the chances if a new day has begun.
    const { chances, awards, points, cards } = playerOf(member, shop)
    return success({
      slide: ['育儿知识小测验|答对三题就通关', '邀请好友来答题|分享就得复活卡'].map((words) =>
        picture(call, 'advert', words),
      ),
      redOpen: 1,
      remainder: chances.red,
      totalProfit: member.income.toFixed(2),
      awardOpen: 1,
      remainderAward: chances.award,
      totalAwards: awards.filter(({ isCollected }) => !isCollected).length,
      pointsOpen: 1,
      remainderPoints: chances.points,
      totalPoints: points,
      pointsCost,
      totalCard: cards,
      rule,
      shareTitle: '三道育儿题，你能全答对吗？',
      shareCover: '',
      phone: shopSettings.mobile,
      answerTime,
    } satisfies QuizInfo)
  }),

  applet_subject_win_rank: membersOnly((_, member, world, call) => {
    // `playerOf` also puts a newcomer into the map, so it has to come before anything that relies
    // on the member being there.
    const win = playerOf(member, world.shop).wins
    // Players without a win, or whose account can't be found, are left out: an empty array
    // vanishes in `flatMap`.
    const players = [...world.shop.quizPlayers].flatMap(([uid, { wins }]) => {
      const user = userById(uid, world)
      return user && wins
        ? { nickname: user.nickname, avatar: portrait(user, call), win: wins }
        : []
    })
    // Sample rows whose wins fall by three: 33, 30, 27 and so on.
    const others = parents(11).map((parent, position) => ({
      nickname: parent.nickname,
      avatar: portraitOf(parent, call),
      win: 33 - position * 3,
    }))
    // The sort is stable, so on a tie real players stand before the sample rows.
    const list = [...players, ...others].sort((one, other) => other.win - one.win)
    // The rank is one more than the number of rows with more wins, so equal wins share a rank.
    // With 17 wins, the six sample rows from 33 to 18 are ahead, which makes rank 7 if no other
    // player has more. Without a win there is a text in place of the number.
    return success({
      nickname: member.account.nickname,
      avatar: portrait(member.account, call),
      rank: win ? list.filter((other) => other.win > win).length + 1 : '未上榜',
      win,
      list,
    } satisfies RankInfo)
  }),

  applet_subject_award_list: membersOnly(({ page }, member, { shop }) =>
    success(
      pageOf(playerOf(member, shop).awards, page).map(
        ({ content, at, code, isCollected }): Award => ({
          content,
          code,
          time: timeText(at),
          status: Number(isCollected),
        }),
      ),
    ),
  ),

  applet_subject_get_chance: membersOnly((_, member, { shop }) => {
    const player = playerOf(member, shop)
    // Checked before the deduction, so points never fall below 0: 50 points buy two chances at 20,
    // and with the 10 left a third is refused.
    if (player.points < pointsCost) return refusal('积分不足，去积分赛赢一些吧')
    player.points -= pointsCost
    // Added to today's chances, which are replaced on the next day, so a bought chance lapses if
    // it isn't used.
    player.chances.points++
    return success({ points: player.points, msg: '兑换成功，积分赛机会+1' })
  }),
}

export const quizPrizesSection: SellerSection = {
  title: '答题奖品',
  // Built anew from the players on each call. The move changes the award object itself, so the
  // filter drops it the next time.
  entries: (world) =>
    [...world.shop.quizPlayers].flatMap(([uid, { awards }]) =>
      awards
        .filter(({ isCollected }) => !isCollected)
        .map((award) => ({
          id: `${uid}-${award.code}`,
          title: `${userById(uid, world)?.nickname}：${award.content}`,
          notes: [`兑换码 ${award.code}`],
          moves: { 已兑换: () => (award.isCollected = true) },
        })),
    ),
}
