/*
 * Presents the projects that can be booked: the start page, the list by kind, the detail, and who
 * has joined. Operations on a single project go through `onProject`, which finds it or refuses, so
 * that the answers can rely on having one. Views and shares are counted in a map kept with the
 * shop, and opening the detail raises the views. The number of people who joined and the list of
 * them come from the same function and therefore agree.
 */
import type {
  BookingHome,
  BookingJoiner,
  BookingProject,
} from '../../../src/components/ksvcom/reservations/records.ts'
import { picture, type Call, type Fields } from '../../call.ts'
import { hoursAgo, timeText } from '../../dates.ts'
import { portrait } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { aboutArticle } from '../data/articles.ts'
import { customers } from '../data/neighbours.ts'
import { projectKinds, projects, visitingHours, type Project } from '../data/projects.ts'
import { shopSettings } from '../data/settings.ts'
import { bookingsOf, findProject, formatsOf, placesLeft } from '../orders/kinds/booking.ts'
import { buyerOf } from '../orders/orderBook.ts'
import { store } from '../pages/store.ts'
import { fits, pageOf, refusal, success, type Operation, type ShopTable } from '../protocol.ts'

/**
 * Looked up on loading. The `!` relies on these ids being among the projects.
 */
const featured = [7101, 7103, 7201, 7301].map((id) => findProject(id)!)

/**
 * Starting counts follow from the bookings: 10 booked give 40 + 10 × 23 = 270 reads and 10 shares.
 * Each project gets an entry, which the lookups with `!` depend on.
 */
export function createProjectCounts() {
  const counts = projects.map(
    ({ id, booked }) => [id, { reads: 40 + booked * 23, shares: booked }] as const,
  )
  return { projectCounts: new Map<number, { reads: number; shares: number }>(counts) }
}

export const bookingProjects: ShopTable = {
  // The first three featured projects become slides, all four are listed below. A slide shows the
  // brief only up to its first comma.
  applet_appointment_index: (_, __, call) =>
    success({
      slide: featured.slice(0, 3).map(({ id, name, brief }) => ({
        img: picture(call, 'advert', `${name}|${brief.split('，')[0]}`),
        link: id,
      })),
      notice: [
        { title: '第一次带宝宝来，先看看这篇', link: aboutArticle },
        { title: '周末名额紧张，请提前两天预约', link: 0 },
      ],
      goods: featured.map((project) => projectRow(project, call)),
      template: {
        title: '到店预约',
        appointTitle: '预约须知',
        appointBrief:
          '选好项目和到店时间，来店后出示核销码即可。\n宝宝不舒服就改天再来，未核销的预约都可以申请退款。',
        appointLink: aboutArticle,
        goodTitle: '热门项目',
        orderTitle: '我的预约',
        mobile: shopSettings.mobile,
        openTime: store.hours,
        address: store.address,
        ...shopSettings.location,
      },
      mustAddress: 0,
      mustTime: 0,
    } satisfies BookingHome),

  applet_appointment_good_kind: () => success(projectKinds),

  applet_appointment_good_list({ kind, page }, _, call) {
    // A request without a kind lists the projects of all kinds.
    const found = projects.filter((project) => fits(project.kind, kind))
    return success(pageOf(found, page).map((project) => projectRow(project, call)))
  },

  applet_appointment_good_detail: onProject((project, _, { shop }, call) => {
    const { name, price, hours, brief, places = 0 } = project
    // The stored object, not a copy, so that raising `reads` below lasts. The reply includes the
    // view it answers.
    const counts = shop.projectCounts.get(project.id)!
    // Places are counted for the project as a whole, so its formats all show the same stock. The
    // number is capped: 1200 places left are shown as 999.
    const stock = Math.min(placesLeft(project, shop), 999)
    return {
      ...projectRow(project, call),
      slide: project.formats
        ? [name, `${name}环境`].map((words) => picture(call, 'banner', words))
        : [],
      price: price.toFixed(2),
      read_num: ++counts.reads,
      forward_num: counts.shares,
      length: `${hours}小时`,
      time: `${visitingHours.first}-${visitingHours.last}`,
      date: '周一至周日',
      limit: places,
      join_list: 1,
      detail: `<p>${brief}</p><p>请提前十分钟到店，带上宝宝常用的纸尿裤和一套换洗衣服。</p>`,
      buttonText: price ? '立即预约' : '免费预约',
      format: formatsOf(project).map((format) => ({
        ...format,
        price: format.price.toFixed(2),
        stock,
      })),
    } satisfies BookingProject
  }),

  applet_appointment_join_count: onProject((project, _, world, call) => ({
    count: joiners(project, world, call).length,
  })),

  applet_appointment_join_list: onProject((project, { page }, world, call) => ({
    list: pageOf(joiners(project, world, call), page, '50'),
  })),

  applet_appointment_forward: onProject(({ id }, _, { shop }) => ({
    forward_num: ++shop.projectCounts.get(id)!.shares,
  })),
}

/**
 * Turns an answer about a project into an operation. The answer returns plain data, which is
 * wrapped as a success here, so it has no way to refuse by itself.
 */
function onProject(
  answer: (project: Project, fields: Fields, world: World, call: Call) => object,
): Operation {
  return (fields, world, call) => {
    // `gid` is used only when `goods_id` is missing altogether, not when it is empty.
    const project = findProject(fields.goods_id ?? fields.gid)
    return project ? success(answer(project, fields, world, call)) : refusal('预约项目不存在')
  }
}

/**
 * The fields common to rows and detail. The detail spreads them and adds its own.
 */
export const projectRow = ({ id, name }: Project, call: Call) => ({
  id,
  name,
  cover: picture(call, 'course', name),
})

/**
 * Joins the shop's real bookings with sample people, as many as the project's `booked` says.
 */
function joiners(project: Project, world: World, call: Call): BookingJoiner[] {
  const members = bookingsOf(project, world.shop).map((order) => {
    const { account } = buyerOf(order, world)
    return { avatar: portrait(account, call), name: account.nickname, at: order.createdAt }
  })
  const others = Array.from({ length: project.booked }, (_, position) => {
    // The project id shifts the starting name, so projects with different ids needn't begin with
    // the same person. Names repeat once the list is used up.
    const name = customers[(project.id + position) % customers.length]!
    // The samples lie 5, 22, 39 and so on hours back, 17 hours apart.
    const at = hoursAgo(5 + position * 17)
    return { avatar: picture(call, 'person', name), name, at }
  })
  // Sorted while `at` is still a number, newest first, and only then turned into text. This mixes
  // real bookings and samples by time.
  return [...members, ...others]
    .sort((one, other) => other.at - one.at)
    .map(({ avatar, name, at }) => ({
      m_avatar: avatar,
      m_nickname: name,
      format_create_time: timeText(at),
    }))
}
