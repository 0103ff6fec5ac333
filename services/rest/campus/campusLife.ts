/*
 * Shows families the surroundings, news, notices, weekly plans and menus of a kindergarten that
 * one of their children attends. Each handler starts with ownKindergarten, which refuses everybody
 * else. Plans and menus aren't stored by date: turnOf rotates through fixed choices by counting
 * days from someMonday, so a date gives the same answer each time.
 */
import { picture, type Fields } from '../../call.ts'
import { addDays, daysAgo, daysBetween, readDate, weekday } from '../../dates.ts'
import type { World } from '../../world.ts'
import { dayPlans, menus, news, notices } from '../content/kindergartens.ts'
import { Refusal, type Operations } from '../operations.ts'
import { childrenOf } from './campusChildren.ts'
import { environmentOf, kindergartenById } from './kindergartens.ts'

const previewLength = 4
/**
 * 1 January 2001 was a Monday. It has to stay one, as the start of the week is computed from it.
 */
const someMonday = '2001-01-01'

/** What a kindergarten tells the families of its children. */
export const campusLife: Operations = {
  '/v2/Homes/getEnvironmentList'(fields, world, call) {
    return listed(environmentOf(ownKindergarten(fields, world), call), fields)
  },
  '/v2/Homes/getActivityList'(fields, world, call) {
    const { id } = ownKindergarten(fields, world)
    // The kindergarten's id is part of the picture's key, though the news texts are shared.
    const all = news.map((content) => ({ content, img: picture(call, 'article', content + id) }))
    return listed(all, fields)
  },
  '/v2/Homes/getNoticeList'(fields, world) {
    // The notices are shared as well; the teacher's name and dates counted back from today are
    // filled in here.
    const { teacher } = ownKindergarten(fields, world)
    const data = notices.map(({ title, content, kind, daysAgo: age }) => ({
      title,
      content,
      notice_type: kind,
      uid_name: teacher.name,
      create_time: `${daysAgo(age)} 16:30`,
    }))
    return { data }
  },
  /** `type` 1 is the week before that of `time`, 2 the week after. */
  '/v2/Homes/weekNoticeList'(fields, world) {
    // Called for its refusal alone; the plans don't depend on which kindergarten it is.
    ownKindergarten(fields, world)
    const day = readDate(fields.time)
    if (!day) throw new Refusal('暂无计划', 400)
    // Any other `type`, or none, gives 0 and so the week of `time` itself.
    const shift = { 1: -7, 2: 7 }[Number(fields.type)] ?? 0
    // For Wednesday 2001-01-10 the distance is 9 days and 9 % 7 = 2, so the Monday is 2001-01-08.
    // With `type` 2 the shift is 7 - 2 = 5 days, which gives 2001-01-15.
    const monday = addDays(day, shift - (daysBetween(someMonday, day) % 7))
    // Monday to Friday; the weekend has no plan.
    const list = [0, 1, 2, 3, 4]
      .map((days) => addDays(monday, days))
      .map((date) => ({ time: `${weekday(date)} ${date}`, list: turnOf(date, dayPlans) }))
    return { code: 200, data: { type: 1, list } }
  },
  '/v2/Homes/getRecipesList'(fields, world, call) {
    ownKindergarten(fields, world)
    const date = readDate(fields.date)
    if (!date) throw new Refusal('日期有误')
    const typeArr = Object.entries(menus).map(([type, choices]) => {
      // The meal's own picture shows its first dish, so a choice must not be empty.
      const dishes = turnOf(date, choices)
      return { type, type_arr: dishes, img: picture(call, 'recipe', dishes[0]!) }
    })
    // One picture for each dish of all meals, in the order of typeArr.
    const imgArr = typeArr.flatMap(({ type_arr }) =>
      type_arr.map((dish) => picture(call, 'recipe', dish)),
    )
    return { code: 200, data: { typeArr, imgArr } }
  },
}

function ownKindergarten(fields: Fields, world: World) {
  // An unknown id is refused here, before the family's children are looked at.
  const garden = kindergartenById(fields.store_id)
  const attends = childrenOf(fields, world).some((child) => child.kindergarten === garden.id)
  if (!attends) throw new Refusal('还未加入园区')
  return garden
}

/** `type` 2 asks for all; anything else for the first few. */
function listed(all: unknown[], { type }: Fields) {
  return { data: type === '2' ? all : all.slice(0, previewLength) }
}

/**
 * With three choices, day 9 takes the first (9 % 3 = 0) and day 10 the second. The list needs at
 * least one entry, since the `!` hides a missing result from the type check.
 */
function turnOf(date: string, choices: string[][]) {
  return choices.at(daysBetween(someMonday, date) % choices.length)!
}
