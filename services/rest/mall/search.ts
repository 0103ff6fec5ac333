/*
 * Finds rows whose name contains the searched text, in the one collection that `type` selects. An
 * empty name matches every row.
 */
import type { World } from '../../world.ts'
import { recipes } from '../content/recipes.ts'
import type { Operations } from '../operations.ts'

/** One search over the shop's goods, videos and audios, and the recipes. */
export const unifiedSearch: Operations = {
  '/v2/index/search'({ type, name = '' }, world) {
    const found = searchable(type, world).filter((row) => row.name.includes(name))
    return { data: { data: found.map(({ id, name }) => ({ id, name })) } }
  },
}

function searchable(type = '', { shop }: World): { id: number | string; name: string }[] {
  if (type === '1') return shop.goods
  if (type === '4') return recipes.map(({ id, title }) => ({ id, name: title }))
  // Type "2" takes the courses of type 3; any other value, or none, takes those of type 2.
  return shop.courses.filter((course) => course.type === (type === '2' ? 3 : 2))
}
