import { shallowRef, watch } from 'vue'
import { useCountedSwitch } from '@/composables/useCountedSwitch'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { same, type Value } from '@/utils/values'
import type { PostListRow } from './post'

export const postKind = 3

export const useFavourite = () =>
  useCountedSwitch<PostListRow>({
    flag: 'isCollection',
    count: 'collectionNum',
    told: 'status',
    send: ({ id }) =>
      shopSubmit({ map: 'applet_community_collection', type: postKind, id }, { mask: true }),
  })

export const useLike = () =>
  useCountedSwitch<PostListRow>({
    flag: 'isLike',
    count: 'likeNum',
    told: 'isLike',
    send: ({ id: pid }) => shopSubmit({ map: 'applet_community_post_like', pid }, { mask: true }),
  })

const lastDeleted = shallowRef<{ pid: Value }>()

export async function requestDelpost(pid: Value) {
  const reply = await shopSubmit<{ msg?: string }>(
    { map: 'applet_community_post_delete', pid },
    { loading: '正在删除', mask: true },
  )
  if (reply.ok) lastDeleted.value = { pid }
  return reply
}

/** Takes a post out of these lists when it is deleted, wherever their page lies in the stack. */
export function dropDeletedFrom(...lists: { rows: { id?: Value; postId?: Value }[] }[]) {
  watch(lastDeleted, (deleted) => {
    for (const list of lists)
      list.rows = list.rows.filter(({ id, postId = id }) => !same(postId, deleted?.pid))
  })
}
