import type { User } from '../world.ts'
import { createAffiliates } from './affiliates/samples.ts'
import { createCommunity } from './community/state.ts'
import { createBargains } from './bargains/bargainBook.ts'
import { createComments } from './courses/comments.ts'
import { createLecturers } from './courses/lecturers.ts'
import { createStudy } from './courses/study.ts'
import { audioCourses } from './data/audios.ts'
import { bargainsAndExchanges } from './data/bargainOrders.ts'
import { articleColumns } from './data/columns.ts'
import type { CourseDraft } from './data/courses.ts'
import { sampleOrders } from './data/orders.ts'
import { promotedOrders } from './data/promotedOrders.ts'
import { videoCourses } from './data/videos.ts'
import { createExams } from './exams/attempts.ts'
import { createFlashSales, type Sale } from './flashSales/slots.ts'
import { createForms } from './forms.ts'
import { createCarts } from './goods/cart.ts'
import { createCatalogue } from './goods/catalogue.ts'
import { createFavourites } from './goods/favourites.ts'
import { createReviews } from './goods/reviews.ts'
import { createGroups } from './groups/groupBook.ts'
import { createApplications } from './members/access.ts'
import { createCharges } from './members/charges.ts'
import { createRedemptions } from './members/redeemCodes.ts'
import { createListings } from './merchants/listings.ts'
import { createAddresses } from './orders/addresses.ts'
import { afterPayment } from './orders/afterPayment.ts'
import { createCoupons } from './orders/coupons.ts'
import { createOrderBook } from './orders/orderBook.ts'
import { createQuiz } from './quizzes/players.ts'
import { createRecipes } from './recipes.ts'
import { sampleBookings } from './reservations/bookings.ts'
import { createProjectCounts } from './reservations/projects.ts'
import { createLottery } from './points/lottery.ts'
import { createRewards } from './points/pointsMall.ts'
import { createGifts } from './promotions/gifts.ts'
import { createGreetings } from './promotions/greetings.ts'
import { createVotes } from './votes.ts'

export interface Lesson {
  id: number
  title: string
  text: string
}

export interface Course extends Omit<CourseDraft, 'lessons'> {
  /** 1 column of articles, 2 audio, 3 video. */
  type: 1 | 2 | 3
  lessons: Lesson[]
  sale?: Sale
}

/** The purchase of a member card, and how long it holds. */
export interface CardTerm {
  card: number
  desc: string
  price: number
  boughtAt: number
  endsAt: number
}

export interface Member {
  /** Number, nickname and avatar are those of the parenting half. */
  account: User
  /** Stands for the member in shared links, where the uid would sign a stranger in. */
  mid: string
  profile: Partial<Record<ProfileField, string>>
  /** The number that the member has left for prizes. */
  mobile?: string
  /** The mid of the member who brought this one. */
  inviter?: string
  joinedAt: number
  /** The newest first. */
  cardTerms: CardTerm[]
  /** Whether one of them holds now. */
  readonly hasCard: boolean
  /** What the card's form was last sent with. */
  cardHolder?: Record<string, string>
  /** The balance in yuan, and how it came about, the newest first. Only `changeBalance` writes them. */
  money: number
  balanceChanges: { desc: string; money: number; at: number }[]
  /** What can be withdrawn, in yuan. */
  income: number
  /** Every gain and, below zero, every payment of points. */
  points: { desc: string; point: number; date: string }[]
  signInDays: string[]
  lastShareDay?: string
  courses: Set<number>
  /** Seconds into a lesson and whether it was heard to its end. */
  lessons: Map<number, { time: number; isFinished: boolean }>
  /** How often each message template may be sent. */
  subscriptions: Record<string, number>
}

export const profileFields = [
  'sex',
  'city',
  'province',
  'birth',
  'education',
  'industry',
  'profession',
] as const
export type ProfileField = (typeof profileFields)[number]

/** What the shop remembers. */
export function createShop() {
  const courses = [
    ...articleColumns.map((draft) => publish(draft, 1)),
    ...audioCourses.map((draft) => publish(draft, 2)),
    ...videoCourses.map((draft) => publish(draft, 3)),
  ]
  const catalogue = createCatalogue()
  const orders = [...sampleOrders(catalogue.goods), ...promotedOrders(courses)]
  const specialOrders = bargainsAndExchanges(catalogue.goods, courses)
  return {
    ...catalogue,
    ...createCarts(),
    ...createFavourites(),
    ...createReviews(),
    courses,
    ...createComments(courses),
    ...createLecturers(),
    ...createStudy(),
    /** By uid. */
    members: new Map<string, Member>(),
    sessions: new Map<string, { uid: string; endsAt: number }>(),
    /** Uploaded and drawn pictures, by the path that serves them. */
    files: new Map<string, Blob>(),
    consultations: [] as { name: string; mobile: string; profession: string }[],
    liveStatuses: new Map<string, string>(),
    recommendationsShown: 0,
    ...createOrderBook([...orders, ...specialOrders, ...sampleBookings()], afterPayment),
    ...createAffiliates(catalogue.goods, orders),
    ...createGroups(orders),
    ...createBargains(catalogue.goods, courses, specialOrders),
    ...createRewards(),
    ...createLottery(),
    ...createFlashSales(catalogue.goods, courses),
    ...createGreetings(),
    ...createGifts(),
    ...createListings(),
    ...createProjectCounts(),
    ...createCharges(),
    ...createAddresses(),
    ...createCoupons(),
    ...createApplications(),
    ...createRedemptions(),
    ...createQuiz(),
    ...createExams(),
    ...createVotes(),
    ...createForms(),
    ...createRecipes(),
    ...createCommunity(),
  }
}

export type Shop = ReturnType<typeof createShop>

function publish(draft: CourseDraft, type: Course['type']): Course {
  const lessons = Object.entries(draft.lessons).map(([title, text], position) => ({
    id: draft.id * 100 + position + 1,
    title,
    text,
  }))
  return { ...draft, type, lessons }
}
