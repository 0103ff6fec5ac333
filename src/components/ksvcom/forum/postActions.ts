import { shallowRef, watch } from 'vue'
import { sendOnce } from '@/api/sendOnce'
import { showSwitch, useCountedSwitch, type CountedSwitch } from '@/composables/useCountedSwitch'
import { askShop } from '@/utils/ksvjs/askShop'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { isGiven, same, type Value } from '@/utils/values'
import type { PostDetail, PostListRow } from './post'

export const postKind = 3

const askPost = (pid: Value) => askShop<PostDetail>({ map: 'applet_community_post_detail', pid })

export const useFavourite = () =>
  useMark({ flag: 'isCollection', count: 'collectionNum' }, 'status', ({ id }) =>
    shopSubmit({ map: 'applet_community_collection', type: postKind, id }, { mask: true }),
  )

export const useLike = () =>
  useMark({ flag: 'isLike', count: 'likeNum' }, 'isLike', ({ id: pid }) =>
    shopSubmit({ map: 'applet_community_post_like', pid }, { mask: true }),
  )

type Mark = Pick<CountedSwitch<PostListRow>, 'flag' | 'count'>

const lastMarked = shallowRef<{ post: PostListRow; mark: Mark }>()

function useMark(mark: Mark, told: string, send: CountedSwitch<PostListRow>['send']) {
  const ask = ({ id }: PostListRow) => askPost(id)
  const toggle = useCountedSwitch<PostListRow>({ ...mark, told, send, ask })
  return async (post: PostListRow) => {
    if (await toggle(post)) lastMarked.value = { post, mark }
  }
}

/** The comments of a post as its own page counts them. */
export const lastCounted = shallowRef<Pick<PostListRow, 'id' | 'commentNum'>>()

/**
 * Shows in this list what is marked on another page, or the next tap would undo it, and how many
 * comments a post has got there.
 */
export function showMarksIn(list: { rows: PostListRow[] }) {
  watch(lastCounted, (counted) => {
    const row = list.rows.find(({ id }) => same(id, counted?.id))
    if (row && isGiven(counted?.commentNum)) row.commentNum = counted?.commentNum
  })
  watch(lastMarked, (marked) => {
    const row = list.rows.find(({ id }) => same(id, marked?.post.id))
    if (row && marked) showSwitch(row, marked.mark, same(marked.post[marked.mark.flag], 1))
  })
}

const lastDeleted = shallowRef<{ pid: Value }>()

export async function requestDelpost(post: PostDetail) {
  const { id: pid } = post
  const send = () =>
    shopSubmit<{ msg?: string }>(
      { map: 'applet_community_post_delete', pid },
      { loading: '正在删除', mask: true },
    )
  const reply = await sendOnce(
    post,
    send,
    () => askPost(pid),
    ({ ok }) => !ok,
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
