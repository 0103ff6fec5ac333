import { computed, reactive, ref } from 'vue'
import { hasRow } from '@/api/sendOnce'
import { globalData } from '@/app-global'
import { useAction } from '@/composables/useAction'
import { useCountedSwitch } from '@/composables/useCountedSwitch'
import { usePagedList, type PagedListOptions } from '@/composables/usePagedList'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { amount, records, same, type Value } from '@/utils/values'

export interface CommentLine {
  id: Value
  mid: Value
  nickname: string
  comment: string
  /** A tag before the name. */
  mark?: string
  /** Who is answered; empty when it is nobody. Course replies have only the name. */
  replyMid?: Value
  replyNickname?: string
  replyMark?: string
}

export interface ThreadComment extends CommentLine {
  avatar?: string
  time?: string
  isLike?: Value
  likeCount?: Value
  replyCount?: Value
  replyList?: CommentLine[]
}

/** What a text answers: a comment, or one of the replies under it. Empty for a new comment. */
export interface CommentTarget {
  /** Whose thread showed when the text was begun, and what that is called. */
  thread?: Value
  title?: string
  commentId?: Value
  replyId?: Value
  /** The member who is answered. */
  mid?: Value
  nickname?: string
}

/** What the shop answers to a text. */
export interface Written<Row = CommentLine> {
  comment?: Row
  msg?: string
}

export const isOwn = (written?: { mid?: Value }) => same(written?.mid, globalData.userInfo.mid)

/** Tells the member's own comment of this text that has come to these lines since. */
export function isAddedTo(lines: CommentLine[], comment: string) {
  const known = new Set(lines.map(({ id }) => String(id)))
  return (line: CommentLine) =>
    isOwn(line) && !known.has(String(line.id)) && hasRow([line], { comment })
}

interface CommentOptions<Row> extends Omit<PagedListOptions<Row, Row[]>, 'onAnswer'> {
  /** Whose thread it is. When that changes, the thread starts anew, and a text keeps its own. */
  id: () => Value
  /** Named to who has written in a thread that no longer shows. */
  title?: () => string | undefined
  /** Sends a text with `shopCreate`. It answers nothing when it holds the text back. */
  send: (
    content: string,
    target: CommentTarget,
    find: () => Promise<Written<Row> | undefined>,
  ) => Promise<ShopReply<Written<Row> | undefined>> | void
  /** Without it the rows have no like. */
  like?: (row: Row) => Promise<ShopReply<{ msg?: string } | undefined>>
  /** Replies are rows of their own: every new text goes to the end, and counts. */
  flat?: boolean
  placeholder?: (target: CommentTarget) => string
  /** Hears that a new comment stands at the head. */
  onComment?: () => void
}

const countLimit = 10_000
/** A flat thread grows at its end, which may be this many pages beyond those that have come. */
const pagesToEnd = 20

/** A thread of comments. `CommentThread` shows it, `CommentInput` writes into it. */
export function useComments<Row extends ThreadComment>({
  id,
  title,
  send,
  like,
  flat,
  placeholder = ({ commentId, nickname = '' }) =>
    commentId ? `回复 ${nickname}` : '有何见解，不妨说说',
  onComment,
  ...paging
}: CommentOptions<Row>) {
  const commentTotal = ref<Value>('')
  const text = ref('')
  /** Words stay with the thread that showed when they were begun: a lesson may end meanwhile. */
  const commentTxt = computed({
    get: () => text.value,
    set(typed) {
      if (!text.value && !target.value.commentId) begin()
      text.value = typed
    },
  })
  const target = ref<CommentTarget>({})
  /** The input is open, or has the focus. */
  const isShowcomment = ref(false)
  const placeHolder = computed(() => placeholder(target.value))

  const list = usePagedList<Row>({
    refusalMeansNone: true,
    ...paging,
    onAnswer({ ok }) {
      if (!ok && list.isEmpty && list.status.outcome === 'answered') commentTotal.value = 0
    },
  })
  const rows = () => list.rows as Row[]
  /** After a new comment, a later page brings a row again: the later place is the right one. */
  const commentList = computed(() => {
    const latest = new Map(rows().map((row) => [row.id, row]))
    return rows().filter((row) => latest.get(row.id) === row)
  })

  let shownId: Value | undefined

  function requestCommentlist() {
    if (same(shownId, id())) return list.renew()
    shownId = id()
    return list.reload({ clear: true })
  }

  /** Without a comment the text starts a new one. */
  function showComment(comment?: Row, reply?: CommentLine) {
    const { mid, nickname } = reply ?? comment ?? {}
    begin({ commentId: comment?.id, replyId: reply?.id, mid, nickname })
    isShowcomment.value = true
  }

  function begin(answered: CommentTarget = {}) {
    target.value = { ...answered, thread: id(), title: title?.() }
  }

  /** A tap on "发送" takes the focus too, so a text keeps the one it was meant for. */
  function lostFocusFun() {
    isShowcomment.value = false
    if (!commentTxt.value) target.value = {}
  }

  const { run: submitComment } = useAction(async () => {
    const [answered, content] = [target.value, text.value]
    const reply = await send(content, answered, finderOf(content, answered))
    if (!reply?.ok) return
    const { comment, msg = '' } = reply.data ?? {}
    if (comment && isShown(answered)) insert(comment, answered)
    // Who has gone on meanwhile keeps the new words, and whom they answer.
    if (text.value === content) text.value = ''
    if (target.value === answered) lostFocusFun()
    const place = !isShown(answered) && answered.title
    errorTip(place ? `《${place}》${msg}` : msg)
  })

  function isShown({ thread = id() }: CommentTarget) {
    return same(thread, id())
  }

  const askFor = (isSought: (row: Row) => boolean) => list.askFor(isSought, flat ? pagesToEnd : 0)

  /** Looks for a text that went unanswered. */
  function finderOf(text: string, answered: CommentTarget) {
    const { commentId } = answered
    const isParent = (row: Row) => !flat && same(row.id, commentId)
    const linesOf = (row?: Row) => records(row?.replyList)
    const parent = rows().find(isParent)
    const isSent = isAddedTo(parent ? linesOf(parent) : rows(), text)
    const isKnown = isShown(answered) && (flat ? list.isAtEnd : list.status.outcome === 'answered')
    // Rows that haven't been shown may hold the same words, as a daily "打卡" does.
    const firstNew = isKnown ? 0 : (flat && amount(commentTotal.value)) || Infinity
    return async () => {
      let place = 0
      const isNew = (row: Row) => place++ >= firstNew && isSent(row)
      const { data } = await askFor(parent ? isParent : isNew)
      const comment = (parent ? linesOf(data).find(isSent) : data) as Row | undefined
      // Another lesson's comments may have answered.
      return comment && isShown(answered) ? { comment } : undefined
    }
  }

  function insert(comment: Row, { commentId }: CommentTarget) {
    // A reload may have brought it already.
    const lines = rows().flatMap((row) => [row, ...records(row.replyList)])
    if (lines.some(({ id }) => same(id, comment.id))) return
    if (flat) {
      rows().push(comment)
      commentTotal.value = changeCount(commentTotal.value, 1)
      return
    }
    const parent = commentList.value.find((row) => same(row.id, commentId))
    if (parent) parent.replyList = [...records(parent.replyList), comment]
    if (parent?.replyCount !== undefined) parent.replyCount = changeCount(parent.replyCount, 1)
    if (commentId) return
    rows().unshift(comment)
    commentTotal.value = changeCount(commentTotal.value, 1)
    onComment?.()
  }

  /** For a comment that the service has deleted. */
  function dropComment(comment: Row) {
    list.rows = list.rows.filter((row) => row.id !== comment.id)
    commentTotal.value = changeCount(commentTotal.value, -1)
  }

  const commentIslike =
    like &&
    useCountedSwitch<Row>({
      flag: 'isLike',
      count: 'likeCount',
      countLimit,
      send: like,
      ask: ({ id }) => askFor((row) => same(row.id, id)),
    })

  return reactive({
    list,
    askFor,
    commentList,
    commentTotal,
    commentTxt,
    placeHolder,
    isShowcomment,
    requestCommentlist,
    showComment,
    lostFocusFun,
    submitComment,
    dropComment,
    commentIslike,
  })
}

export type Comments<Row extends ThreadComment = ThreadComment> = ReturnType<
  typeof useComments<Row>
>

/** What `CommentInput` needs of whoever takes the text. */
export interface CommentBox {
  commentTxt: string
  placeHolder: string
  isShowcomment: boolean
  submitComment: () => unknown
  lostFocusFun?: () => void
}

/** A count that came as words ("1.2万") stays as it is. */
export function changeCount(count: Value, change: 1 | -1) {
  const next = Number(count) + change
  if (next === countLimit) return '1万'
  return next < countLimit ? Math.max(next, 0) : count
}
