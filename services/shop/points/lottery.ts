/*
 * Runs the points lottery for members and the prize desk for the seller. Member operations other
 * than the opening page pass through `inLottery`, which checks the lottery id and supplies the
 * member's `Player`; `playerOf` renews that record when the day changes. A draw spends a chance,
 * picks a place among `prizes` and, unless it is blank, records a win. The seller's section reads
 * the same `wins` and marks them redeemed, which the member then sees in their own records.
 */
import type {
  LotteryActivity,
  LotteryResult,
  LotteryWinRecord,
} from '../../../src/components/ksvcom/points/lottery.ts'
import { picture, type Call } from '../../call.ts'
import { dayLength, timeText, today } from '../../dates.ts'
import { newId } from '../../ids.ts'
import { userById } from '../../rest/users.ts'
import { helpers } from '../data/bargains.ts'
import { lotteryRule, lotteryTerms, prizes, type Prize } from '../data/points.ts'
import { gainPoints, lackOfPoints, pointsHeld } from '../members/points.ts'
import { done, membersOnly, refusal, success, type ShopReply, type ShopTable } from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Member, Shop } from '../world.ts'

/**
 * `redeemedAt` is unset until the prize is handed over, and both the seller's list and the
 * member's status depend on that. Times are in milliseconds.
 */
interface Win {
  uid: string
  name: string
  code: string
  wonAt: number
  redeemedAt?: number
}

/** The free chances and the share are those of `day`; the earned chances stay. */
interface Player {
  day: string
  free: number
  hasShared: boolean
  earned: number
  draws: number
}

/**
 * Sent as `ec` with a blank draw, replacing the one `success` sets while keeping the rest of the
 * reply.
 */
const blankDraw = 600

export function createLottery() {
  const ago = (days: number) => Date.now() - days * dayLength
  const wins: Win[] = [
    { uid: '1001', name: '手口湿巾', code: '58203716', wonAt: ago(3) },
    { uid: '1001', name: '200积分', code: '31947025', wonAt: ago(26), redeemedAt: ago(26) },
  ]
  return {
    lottery: {
      startsAt: ago(40),
      /** The newest first. */
      wins,
      /** By uid. */
      players: new Map<string, Player>(),
      /** From 0 up to 1. */
      luck: Math.random,
    },
  }
}

export const lottery: ShopTable = {
  applet_meeting_lottery: membersOnly((_, member, world, call) => {
    // Needs no lottery id, unlike the other operations, because this reply is what tells the page
    // `actId`.
    const { startsAt, wins } = world.shop.lottery
    const player = playerOf(member, world.shop)
    const winners = wins.map(({ uid, name }) => [userById(uid, world)?.nickname ?? '', name])
    // `at` counts blank prizes too, so a helper is paired with the prize at the same place in
    // `prizes`, and `helpers` must reach as far as the last prize that is not blank. These rows
    // follow the real winners, and the joined list is cut to 20.
    const neighbours = prizes.flatMap(({ name, isBlank }, at) =>
      isBlank ? [] : [[helpers[at]!, name]],
    )
    return success({
      actId: lotteryTerms.id,
      startTime: Math.floor(startsAt / 1000),
      goodsList: prizes.map((prize) => ({ name: prize.name, img: pictureOf(prize, call) })),
      restNum: chancesOf(player),
      mobile: member.mobile || member.account.phone,
      shareGive: lotteryTerms.perShare,
      pointsOpen: 1,
      pointsNum: lotteryTerms.pointsPerChance,
      pointsTotal: pointsHeld(member),
      recordList: [...winners, ...neighbours]
        .slice(0, 20)
        .map(([userName, goodName]) => ({ userName, goodName })),
      rule: lotteryRule,
      joinNum: player.draws,
    } satisfies LotteryActivity)
  }),

  applet_meeting_start_lottery: inLottery((player, member, shop, call) => {
    // Both refusals come before anything is spent, so a draw that is turned down leaves the player
    // unchanged.
    if (Date.now() < shop.lottery.startsAt) return refusal('活动还未开始')
    if (!chancesOf(player)) return refusal('抽奖次数用完啦')
    // Free chances go first because they lapse with the day, while earned ones are kept. With 1
    // free and 2 earned, a draw leaves 0 and 2.
    player[player.free ? 'free' : 'earned'] -= 1
    player.draws += 1
    // The place doubles as the `index` sent to the page, so `goodsList` must keep the order of
    // `prizes` for the page to stop at the right one.
    const index = placeDrawn(shop.lottery.luck())
    const prize = prizes[index]!
    const draw = { index, restNum: chancesOf(player) } satisfies LotteryResult
    if (prize.isBlank)
      return { ...success({ ...draw, status: 0, msg: '差一点就中了，再试一次吧' }), ec: blankDraw }
    award(prize, member, shop)
    const msg = prize.points ? '恭喜中奖，积分已到账' : '恭喜中奖，请凭中奖纪录到店领取'
    return success({ ...draw, status: 1, msg, name: prize.name, img: pictureOf(prize, call) })
  }),

  applet_meeting_share_lottery: inLottery((player) => {
    if (player.hasShared) return refusal('今天的分享奖励已经领过啦')
    // The mark is renewed daily but the chances it brings are earned ones, so they remain after
    // the day ends.
    player.hasShared = true
    player.earned += lotteryTerms.perShare
    return success({ num: chancesOf(player) })
  }),

  applet_meeting_exchange_pnum: inLottery((player, member) => {
    // The balance is checked before the deduction; the chance is added only after the points are
    // taken.
    const lack = lackOfPoints(member, lotteryTerms.pointsPerChance)
    if (lack) return refusal(lack)
    gainPoints(member, -lotteryTerms.pointsPerChance, '兑换抽奖机会')
    player.earned += 1
    return done('兑换成功，多了1次抽奖机会')
  }),

  applet_meeting_mine_lottery: inLottery((_, { account }, shop, call) => {
    const own = shop.lottery.wins.filter(({ uid }) => uid === account.uid)
    return success({ recordList: own.map((win) => winRow(win, call)) })
  }),
}

export const lotterySection: SellerSection = {
  title: '抽奖',
  // Wins of points are stamped as redeemed when they are made, so just the prizes to be collected
  // show up here. The move writes to the stored win itself, which drops it from the next listing.
  entries: (world) =>
    world.shop.lottery.wins
      .filter(({ redeemedAt }) => !redeemedAt)
      .map((win) => ({
        id: win.code,
        title: `${userById(win.uid, world)?.nickname}抽中了${win.name}`,
        notes: [`兑换码：${win.code}`],
        moves: { 兑奖: () => (win.redeemedAt = Date.now()) },
      })),
}

/** An operation of a member in the lottery `id`. */
function inLottery(
  operation: (player: Player, member: Member, shop: Shop, call: Call) => ShopReply,
) {
  // `id` arrives as text, hence the conversion. The player is looked up only once the id matches,
  // so a wrong id creates no record.
  return membersOnly(({ id }, member, { shop }, call) =>
    id === String(lotteryTerms.id)
      ? operation(playerOf(member, shop), member, shop, call)
      : refusal('抽奖活动不存在'),
  )
}

/**
 * Returns the object held in the map, so callers change it in place and need not store it again.
 * On a new day a fresh object replaces the old one: the spread of `known` carries `earned` and
 * `draws` over, and the fields after it overwrite the daily ones. The order of the spread matters,
 * since the zeros before it are just for a first visit.
 */
function playerOf({ account }: Member, { lottery: { players } }: Shop) {
  const known = players.get(account.uid)
  if (known?.day === today()) return known
  const player = {
    earned: 0,
    draws: 0,
    ...known,
    day: today(),
    free: lotteryTerms.daily,
    hasShared: false,
  }
  players.set(account.uid, player)
  return player
}

const chancesOf = ({ free, earned }: Player) => free + earned

/**
 * Adds up the odds, in percent, until they pass the luck. With odds of 10, 20 and 70, a luck of
 * 0.25 becomes 25: not below 10, but below 30, so the place is 1. The odds must add up to 100, or
 * a high luck finds no place and gives -1.
 */
function placeDrawn(luck: number) {
  let reached = 0
  return prizes.findIndex(({ odds }) => luck * 100 < (reached += odds))
}

/**
 * Points are credited at once, so such a win is redeemed at the moment it is won. Other prizes
 * wait for the seller, with the last 8 characters of a new id as their code. Adding at the front
 * keeps `wins` newest first.
 */
function award({ name, points }: Prize, member: Member, shop: Shop) {
  const wonAt = Date.now()
  const win = { uid: member.account.uid, name, code: newId().slice(-8), wonAt }
  shop.lottery.wins.unshift({ ...win, redeemedAt: points ? wonAt : undefined })
  if (points) gainPoints(member, points, '幸运抽奖')
}

const pictureOf = ({ name, points, isBlank }: Prize, call: Call) =>
  picture(call, 'icon', isBlank ? '情绪' : points ? '礼' : name)

const winRow = ({ name, code, wonAt, redeemedAt }: Win, call: Call): LotteryWinRecord => ({
  goodName: name,
  code,
  qrcode: picture(call, 'qrcode', code),
  status: redeemedAt ? 1 : 0,
  time: timeText(wonAt),
  dealTime: redeemedAt ? timeText(redeemedAt) : '',
})
