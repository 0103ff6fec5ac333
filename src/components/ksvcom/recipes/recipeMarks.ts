import { shallowRef } from 'vue'
import { useCountedSwitch } from '@/composables/useCountedSwitch'
import { withQuery, type ShareCard } from '@/host/page'
import { askShop } from '@/utils/ksvjs/askShop'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { same } from '@/utils/values'
import type { RecipeMenu } from './records'

export const recipeDetail = '/subpages0/finefoodDetail/finefoodDetail'

/** From here on a count stands still, as one does that came as words ("1.2万"). */
export const countLimit = 9999

/**
 * The latest like or share. A list under the recipe's page follows it, or its counts would differ and
 * its next tap do the opposite.
 */
export const lastMark = shallowRef<RecipeMenu>()

export function useRecipeLike() {
  const toggle = useCountedSwitch<RecipeMenu>({
    flag: 'isLike',
    send: ({ id }) => shopSubmit({ map: 'applet_sequence_menu_like', id }, { loading: false }),
    ask: ({ id }) => askShop<RecipeMenu>({ map: 'applet_sequence_menu_detail', id }),
  })
  return async function requestIslike(recipe: RecipeMenu) {
    if (!(await toggle(recipe))) return
    const before = Number(recipe.likeNum ?? 0)
    if (before < countLimit)
      recipe.likeNum = Math.max(0, before + (same(recipe.isLike, 1) ? 1 : -1))
    lastMark.value = { id: recipe.id, isLike: recipe.isLike, likeNum: recipe.likeNum }
  }
}

/** A recipe's share card. A share counts when the shop gives points for it. */
export function recipeCard(recipe: RecipeMenu, limit = Infinity): ShareCard {
  const { id, title, cover: imageUrl } = recipe

  async function getPoint() {
    const { ok, data } = await askShop<{ msg?: string } | undefined>({
      map: 'applet_share_get_point',
      type: 'menu',
      id,
    })
    const before = Number(recipe.shareNum ?? 0)
    if (!ok || !data?.msg || !(before < limit)) return
    recipe.shareNum = before + 1
    lastMark.value = { id, shareNum: recipe.shareNum }
  }

  const path = withQuery(recipeDetail, { from: 'share', id })
  return { title, imageUrl, path, onShared: () => setTimeout(getPoint, 3000) }
}
