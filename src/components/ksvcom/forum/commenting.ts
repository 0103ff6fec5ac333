import { computed, reactive, ref } from 'vue'
import type { Reply } from '@/api/reply'
import { sendOnce } from '@/api/sendOnce'
import {
  changeCount,
  isAddedTo,
  isOwn,
  type CommentLine,
  type CommentTarget,
  type Written,
} from '@/components/ksvcom/common/comments/useComments'
import { useAction } from '@/composables/useAction'
import { showActionSheet } from '@/host/feedback'
import type { ShopFields } from '@/utils/ksvjs/askShop'
import { shopCreate, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { isGiven, records, same, type Value } from '@/utils/values'

export const placeholder = ({ nickname }: CommentTarget) => (nickname ? `回复 ${nickname}` : '')

/** `place` names the operation and what is commented on; `find` looks for a text that went unanswered. */
export function sendComment(
  place: ShopFields,
  content: string,
  target: CommentTarget,
  find: () => Promise<Written | undefined>,
) {
  if (!content.trim()) return errorTip('评论内容不能为空')
  const { mid: cmid = '', commentId: cid = '' } = target
  return shopCreate<Written | undefined>(
    { ...place, content, cmid, cid },
    { loading: '提交中', mask: true },
    find,
  )
}

/** Offers to delete a comment, and answers whether it is gone. `ask` looks for it after a lost answer. */
export async function delComment(
  map: string,
  line: CommentLine,
  ask: () => Promise<Reply<CommentLine>>,
) {
  if ((await showActionSheet(['删除'])) !== 0) return false
  const fields = { map, cid: line.id }
  const send = () => shopSubmit<{ msg?: string }>(fields, { loading: '正在删除', mask: true })
  const reply = await sendOnce(line, send, ask, ({ data }) => !data)
  if (reply.ok) errorTip(reply.data?.msg ?? '删除成功')
  return reply.ok
}

interface RowComments<Field> {
  /** Where a row has its comments. */
  field: Field
  place: (id: Value) => ShopFields
  deletion: string
  /** Asks for a row as it stands now. */
  askRow: (isSought: (row: { id: Value }) => boolean) => Promise<Reply<object>>
}

/** Commenting under the rows of a list, which bring their comments along. It fills a `CommentInput`. */
export function useRowComments<Field extends string>({
  field,
  place,
  deletion,
  askRow,
}: RowComments<Field>) {
  type Row = { id: Value; commentNum?: Value } & { [Name in Field]?: CommentLine[] }
  const commentTxt = ref('')
  const isShowcomment = ref(false)
  const target = ref<CommentTarget>({})
  let commented: Row

  const linesOf = (row: Row) => records<CommentLine>(row[field])

  /** A tap on a comment answers it, or offers to delete it when it is the member's own. */
  async function showComment(row: Row, line?: CommentLine) {
    if (line && isOwn(line)) return remove(row, line)
    commented = row
    target.value = { commentId: line?.id, mid: line?.mid, nickname: line?.nickname }
    isShowcomment.value = true
  }

  async function remove(row: Row, line: CommentLine) {
    const ask = () => askForLine(row, ({ id }) => same(id, line.id))
    if (!(await delComment(deletion, line, ask))) return
    Object.assign(row, { [field]: linesOf(row).filter(({ id }) => id !== line.id) })
    count(row, -1)
  }

  function count(row: Row, change: 1 | -1) {
    if (isGiven(row.commentNum)) row.commentNum = changeCount(row.commentNum!, change)
  }

  async function askForLine(row: Row, isSought: (line: CommentLine) => boolean) {
    const now = await askRow(({ id }) => same(id, row.id))
    return { ...now, data: linesOf({ ...row, ...now.data }).find(isSought) }
  }

  const { run: submitComment } = useAction(async () => {
    const row = commented
    const isSent = isAddedTo(linesOf(row), commentTxt.value)
    const reply = await sendComment(place(row.id), commentTxt.value, target.value, async () => {
      const { data: comment } = await askForLine(row, isSent)
      return comment && { comment }
    })
    if (!reply?.ok) return
    Object.assign(row, { [field]: records([...linesOf(row), reply.data?.comment]) })
    count(row, 1)
    commentTxt.value = ''
    isShowcomment.value = false
    errorTip(reply.data?.msg)
  })

  const placeHolder = computed(() => placeholder(target.value))
  return reactive({ commentTxt, isShowcomment, placeHolder, showComment, submitComment })
}
