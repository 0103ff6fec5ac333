import type { Value } from '@/app-global'
import { isLogin } from '@/api/auth'
import { navigate } from '@/host/navigation'
import type { Recipe } from './records'

/** Opens what an entry stands for, if somebody is signed in. */
export function openDetail(target: string, id: Value) {
  if (isLogin()) navigate(target + encodeURIComponent(id))
}

export function recipePage({ id, typeName }: Pick<Recipe, 'id' | 'typeName'>) {
  const type = typeName === 'article' ? 'article' : 'video'
  return `/pages/index/page/babyfood?course_type=${type}&coursId=${encodeURIComponent(id)}`
}
