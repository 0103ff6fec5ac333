import { picture, type Call, type Fields } from '../../call.ts'
import type { World } from '../../world.ts'
import { goodsCategories } from '../data/goods.ts'
import { findMember } from '../identity.ts'
import { claimableCoupons } from '../orders/coupons.ts'

interface Home {
  /** The words of each banner. */
  slides: string[]
  /** The route that lists one department. */
  listOf: (id: number, title: string) => string
  /** Routes by their names. */
  more: Record<string, string>
}

/** The banners, shortcuts and coupons at the head of a promotion's home. */
export function homeHead({ slides, listOf, more }: Home, fields: Fields, world: World, call: Call) {
  const departments = goodsCategories.map(({ id, name }) => [
    name,
    listOf(id, encodeURIComponent(name)),
  ])
  return {
    slide: slides.map((words) => ({ img: picture(call, 'advert', words) })),
    shortcut: [...departments, ...Object.entries(more)].map(([name = '', url]) => ({
      name,
      url,
      icon: picture(call, 'icon', name),
    })),
    coupon: claimableCoupons(findMember(fields, world), world.shop, 'goods'),
  }
}

/** Whether a goods belongs to a first-level category; without one, all do. */
export const isInDepartment = ({ category }: { category: number }, department?: string) =>
  !Number(department) || Math.floor(category / 10) === Number(department)
