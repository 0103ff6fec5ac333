/*
 * Lists the categories of goods and of courses as two-level trees. The course tree is put together
 * once from the topics, while the pictures of a reply are chosen on each call.
 */
import { picture } from '../call.ts'
import { topics } from './data/courses.ts'
import { goodsCategories } from './data/goods.ts'
import { success, type ShopTable } from './protocol.ts'

/**
 * Each topic number is an id from `topics`. The filter keeps the order of `topics`, whatever the
 * order of the numbers.
 */
export const courseCategories = [
  { id: 101, name: '迎接宝宝', topics: [1, 2] },
  { id: 102, name: '日常照护', topics: [3, 4, 7] },
  { id: 103, name: '陪伴成长', topics: [5, 6] },
].map(({ id, name, topics: own }) => ({
  id,
  name,
  subordinate: topics.filter((topic) => own.includes(topic.id)),
}))

export const categories: ShopTable = {
  /** The mall asks with `independent`, the courses ask without. */
  applet_goods_category_list({ independent }, { shop }, call) {
    // A subcategory is pictured by its first goods; one that has none falls back on its own name.
    const sample = (id: number) => shop.goods.find(({ category }) => category === id)?.name
    const tree = independent === '1' ? goodsCategories : courseCategories
    return success(
      tree.map(({ id, name, subordinate }) => ({
        id,
        name,
        logo: picture(call, 'banner', name + (subordinate[0]?.name ?? '')),
        subordinate: subordinate.map((entry) => ({
          ...entry,
          logo: picture(call, 'goods', sample(entry.id) ?? entry.name),
        })),
      })),
    )
  },

  applet_knowpay_category: () => ({ ...success(courseCategories), noflTab: 0 }),
}
