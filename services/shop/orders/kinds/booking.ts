/*
 * Sells visits to the store, with a limited number of places per project. `priceBooking` turns a
 * request into one line, and `obstacle` checks places and visiting time again before the order
 * goes on. Places are never stored as a count: `placesLeft` works them out from the orders, so a
 * closed booking frees its places by itself.
 */
import { statuses } from '../../../../src/utils/ksvjs/orderCodes.ts'
import { readDate, timeText } from '../../../dates.ts'
import { readRecords } from '../../../json.ts'
import { bookingQuestions, projects, visitingHours, type Project } from '../../data/projects.ts'
import { wholeNumber } from '../../protocol.ts'
import type { Shop } from '../../world.ts'
import type { Line, Order } from '../orderBook.ts'
import type { OrderKind, Purchase } from '../orderKind.ts'

export const bookingOrder: OrderKind = {
  isUsedInStore: true,
  questions: bookingQuestions,
  isRefundable: true,
  ledgerNote: '预约服务',

  obstacle: (order, _, { shop }) =>
    obstacleToBooking(order.lines[0]!, shop) ?? obstacleToVisit(visitTime(order)),
  // Once the visit has passed, `closeLapsedOrders` tries to cancel the order, which works only
  // while it is unpaid. Without a time the empty text sorts before every moment, so the order
  // counts as over.
  isOver: (order) => visitTime(order) < timeText(Date.now()),
}

/** "2024-03-05 10:30", which compares as it is. */
export const visitTime = ({ answers }: Order) =>
  answers.find(({ type }) => type === 'time')?.value ?? ''

/**
 * Comparing as texts accepts an id from a request and one from a line alike.
 */
export const findProject = (id?: string | number) =>
  projects.find((project) => String(project.id) === String(id))

/**
 * A format's id is made from its project's: project 3 has 31, 32 and so on. It follows the order
 * of the entries, so reordering them changes what an existing `gfid` means.
 */
export const formatsOf = ({ id, formats = {} }: Project) =>
  Object.entries(formats).map(([name, price], at) => ({ id: id * 10 + at + 1, name, price }))

/** The orders that hold places of a project. */
export const bookingsOf = ({ id }: Project, { orders }: Shop) =>
  orders.filter(
    ({ kind, lines, status }) =>
      kind === bookingOrder && lines[0]!.gid === id && status < statuses.closed,
  )

/**
 * With 10 places, 3 booked beforehand and orders for 2, 5 are left. A project without `places` has
 * no limit. Drafts aren't among the orders, so they take nothing.
 */
export function placesLeft(project: Project, shop: Shop) {
  const taken = bookingsOf(project, shop).reduce((sum, { lines }) => sum + lines[0]!.num, 0)
  return (project.places ?? Infinity) - project.booked - taken
}

export function priceBooking(buys: string | undefined, shop: Shop): Purchase | string {
  const [item] = readRecords(buys)
  const project = findProject(item?.gid)
  if (!item || !project) return '预约项目不存在'
  const line = bookingLine(project, wholeNumber(item.gfid), wholeNumber(item.num))
  // `bookingLine` leaves `gfid` at 0 for an unknown format, so this catches a wrong choice as well
  // as a missing one.
  if (project.formats && !line.gfid) return '请选择项目'
  if (!line.num) return '请输入正确的预约数目'
  return obstacleToBooking(line, shop) ?? { kind: bookingOrder, merchant: 0, lines: [line] }
}

/**
 * Without a matching format the line takes the project's own price and an empty `spec`.
 */
export function bookingLine(project: Project, gfid: number, num: number): Line {
  const format = formatsOf(project).find(({ id }) => id === gfid)
  const { id: gid, name } = project
  const { price } = format ?? project
  return {
    gid,
    gfid: format?.id ?? 0,
    name,
    spec: format?.name ?? '',
    picture: 'course',
    price,
    num,
  }
}

/**
 * The shape is checked first, because the comparisons below work on texts and mean something only
 * for a full date and a two-digit hour. The first and last visiting times are themselves allowed.
 */
function obstacleToVisit(moment: string) {
  const [date, time = ''] = moment.split(' ')
  if (!readDate(date) || !/^\d\d:\d\d$/.test(time)) return '请选择到店时间'
  if (moment < timeText(Date.now())) return '到店时间已经过了，请重新选择'
  const { first, last } = visitingHours
  if (time < first || time > last) return `到店时间请选在${first}到${last}之间`
}

function obstacleToBooking({ gid, num }: Line, shop: Shop) {
  const left = placesLeft(findProject(gid)!, shop)
  if (num > left) return left > 0 ? `只剩${left}个名额了` : '名额已约满'
}
