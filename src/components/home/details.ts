import { getUid, isLogin, openQuickLogin } from '@/api/auth'
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'
import type { Recipe } from './records'

/** Opens what an entry stands for, if somebody is signed in. */
export function openDetail(route: string, query: { id: Value; index?: number }) {
  if (isLogin()) navigate(route, query)
}

export function openRecipe({ id, typeName }: Recipe) {
  const type = typeName === 'article' ? 'article' : 'video'
  navigate('/pages/index/page/babyfood', { course_type: type, coursId: id })
}

/** Here the stored id, not the token, tells a user from a visitor. */
export function openRecipeOrSignIn(recipe: Recipe) {
  if (getUid()) openRecipe(recipe)
  else openQuickLogin()
}
