/*
 * Answers the home page calls for the user's current child. One call gives a card, of growth for a
 * born child or of the pregnancy before that, and the others give tips and examinations during a
 * pregnancy only. All the pregnancy texts hang on the due date: progress turns it into days and
 * weeks, which then pick the stage, the week's text and the examination. The calls change nothing
 * but the user's knownTips, which record the examinations already confirmed.
 */
import type { ChildSummary } from '../../../src/components/home/records.ts'
import type { Call } from '../../call.ts'
import { monthsBetween, today } from '../../dates.ts'
import type { Baby, World } from '../../world.ts'
import { growth } from '../content/growth.ts'
import { belly, dailyTips, examinations, weeks } from '../content/pregnancy.ts'
import { Refusal, type Operations } from '../operations.ts'
import { userById } from '../users.ts'
import { ageText, babyPicture, currentBaby, requireBaby } from './family.ts'
import { progress } from './pregnancy.ts'

export const home: Operations = {
  '/v2/baby/babayTx'({ id }, world, call) {
    const baby = requireBaby(id, world)
    return { data: baby.isBorn ? babyCard(baby, call) : pregnancyCard(baby) }
  },

  '/v2/baby/prenatale_all'({ id }, world) {
    const user = userById(id, world)
    const baby = currentBaby(id, world)
    // An unknown user, no current baby or a born one gives empty data here, where the three calls
    // below refuse.
    if (!user || !baby || baby.isBorn) return { data: {} }
    const { now } = examinationsFrom(baby)
    return {
      data: {
        yday: inShort(tipsOfTheDay(baby)[0]!),
        yweek: inShort(tipsOfTheWeek(baby)[0]!),
        addZzMom: { title: `加入${user.city || '同城'}孕妈群` },
        ...(!user.knownTips.has(now.id) && { prenatale: inShort(now) }),
      },
    }
  },
  '/v2/baby/yday': ({ id }, world) => ({
    data: tipsOfTheDay(expectedBaby(id, world)),
  }),
  '/v2/baby/yweek': ({ id }, world) => ({
    data: tipsOfTheWeek(expectedBaby(id, world)),
  }),
  '/v2/baby/prenatale'({ id, type }, world) {
    const { now, next } = examinationsFrom(expectedBaby(id, world))
    // Adding before the count below lets a user who confirms just now count as a reader too.
    if (type === '1') userById(id, world)?.knownTips.add(now.id)
    const readers = world.users.filter((user) => user.knownTips.has(now.id)).length
    // An id of 12 with 3 readers gives 1000 + 444 + 3 = 1447.
    return { data: { now, next, prenatale: 1000 + now.id * 37 + readers } }
  },
}

function expectedBaby(uid: string | undefined, world: World) {
  const baby = currentBaby(uid, world)
  if (!baby || baby.isBorn) throw new Refusal('还没有怀孕记录', 205)
  return baby
}

/**
 * With 100 days left, 180 have passed: week 25 and 5 days, so stage 1.
 */
function pregnancyCard(baby: Baby): ChildSummary {
  const { week, dayOfWeek, daysLeft, days } = progress(baby)
  return {
    mum_status: 2,
    ytime: ['孕早期', '孕中期', '孕晚期', '已过预产期'][stageOf(week)],
    week: `${week}周${dayOfWeek ? `${dayOfWeek}天` : ''}`,
    expected_time: `预产期 ${baby.dueDate}${daysLeft > 0 ? `，还有${daysLeft}天` : ''}`,
    action: contentOf(week).baby,
    shortClass: { action: belly[days % belly.length] },
  }
}

function babyCard(baby: Baby, call: Call): ChildSummary {
  const { months } = monthsBetween(baby.birthday, today())
  // Needs growth in rising order of month with an entry for month 0, or a newborn would find no
  // stage.
  const stage = growth.findLast(({ month }) => month <= months)!
  return {
    mum_status: 1,
    img: babyPicture(baby, call),
    action: stage.baby,
    monday: baby.name || '宝宝',
    year: ageText(baby.birthday),
    height: baby.height && `${baby.height}cm`,
    weight: baby.weight && `${baby.weight}kg`,
    shortClass: { action: stage.play },
  }
}

/** From the last stage on, all texts lead to the doctor. */
const stageOf = (week: number) => [14, 28, 41].filter((start) => start <= week).length

/**
 * Week 2 reads the text of week 4 and week 43 that of week 41, so weeks needs an entry at each
 * index between.
 */
const contentOf = (week: number) => weeks[Math.min(41, Math.max(4, week))]!

/** Today's tip, and two more for those who read on. */
function tipsOfTheDay(baby: Baby) {
  const { days, week } = progress(baby)
  const tips = dailyTips[stageOf(week)]!
  return [0, 1, 2].map((further) => {
    // With 7 tips, day 100 starts at 100 % 7 = 2 and shows tips 2, 3 and 4; the remainder wraps
    // past the end.
    const { title, text } = tips[(days + further) % tips.length]!
    return { id: further + 1, title, disc: text }
  })
}

function tipsOfTheWeek(baby: Baby) {
  const { week } = progress(baby)
  const { baby: aboutBaby, mother } = contentOf(week)
  return [
    { id: 1, title: `孕${week}周的宝宝`, disc: aboutBaby },
    { id: 2, title: `孕${week}周的妈妈`, disc: mother },
  ]
}

/** The one that is due now, and the one after it. */
function examinationsFrom(baby: Baby) {
  const { week } = progress(baby)
  // Before the first examination this is -1, which the next line lifts to 0. After the last one,
  // next stays undefined.
  const position = examinations.findLastIndex((examination) => examination.week <= week)
  const [now = examinations[0]!, next] = examinations.slice(Math.max(0, position))
  return { now: toTip(now), next: next && toTip(next) }
}

const inShort = ({ title, disc }: ReturnType<typeof toTip>) => ({ title, disc })

/**
 * The week doubles as the id that knownTips keeps, so two examinations can't share a week.
 */
function toTip({ week, title, text }: (typeof examinations)[number]) {
  return { id: week, title, disc: text }
}
