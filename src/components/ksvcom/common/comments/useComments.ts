import { computed, reactive, ref } from 'vue'
import { globalData } from '@/app-global'
import { askForProfile } from '@/behaviors/getuser-behavior'
import { useAction } from '@/composables/useAction'
import { useCountedSwitch } from '@/composables/useCountedSwitch'
import { usePagedList } from '@/composables/usePagedList'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { records, same, type Value } from '@/utils/values'

export interface CommentLine {
  id: Value
  mid: Value
  nickname: string
  comment: string
  replyNickname?: string
}

export interface KnowpayComment extends CommentLine {
  avatar?: string
  time?: string
  isLike?: Value
  likeCount?: Value
  replyList?: CommentLine[]
}

interface CommentOptions {
  /** `gid` for the thread of a course, `kid` for that of a lesson. */
  key: 'gid' | 'kid'
  id: () => Value
  /** Whether only a member whose profile the shop has may write. */
  profileGate?: boolean
}

const countLimit = 10_000
/** The comment that a text goes under, and the reply and the member that it answers. */
const noTarget = { pid: 0 as Value, cid: 0 as Value, cmid: 0 as Value, name: '' }

/** A thread of comments. `CommentThread` shows it, `CommentInput` writes into it. */
export function useComments({ key, id, profileGate = true }: CommentOptions) {
  const commentTotal = ref<Value>('')
  const commentTxt = ref('')
  const target = ref(noTarget)
  /** The input is open, or has the focus. */
  const isShowcomment = ref(false)
  const placeHolder = computed(() =>
    target.value.pid ? `回复 ${target.value.name}` : '有何见解，不妨说说',
  )

  const list = usePagedList<KnowpayComment>({
    load: (page) => askShop({ map: 'applet_knowpay_comment_list', [key]: id(), page }),
    onAnswer: ({ ok }, page) => ok || page || (commentTotal.value = 0),
  })
  /** A new comment pushes the last row of each page into the next, which brings it again. */
  const commentList = computed(() => [...new Map(list.rows.map((row) => [row.id, row])).values()])

  let shownId: Value | undefined

  function requestCommentlist() {
    const clear = !same(shownId, id())
    shownId = id()
    if (clear) target.value = noTarget
    return list.reload({ clear })
  }

  /** Without a comment the text starts a new one. */
  function showComment(comment?: KnowpayComment, reply?: CommentLine) {
    const { mid = 0, nickname = '' } = reply ?? comment ?? {}
    target.value = { pid: comment?.id ?? 0, cid: reply?.id ?? 0, cmid: mid, name: nickname }
    isShowcomment.value = true
  }

  /** A tap on "发送" takes the focus too, so a text keeps the one it was meant for. */
  function lostFocusFun() {
    isShowcomment.value = false
    if (!commentTxt.value) target.value = noTarget
  }

  const { run: submitComment } = useAction(async () => {
    if (profileGate && same(globalData.slient, 1)) return askForProfile()
    if (!commentTxt.value.trim()) return errorTip('请输入评论内容')
    const [thread, { pid, cid, cmid }] = [id(), target.value]
    const reply = await callShop<{ comment?: KnowpayComment; msg?: string } | undefined>(
      { map: 'applet_knowpay_comment', [key]: thread, content: commentTxt.value, pid, cid, cmid },
      { tellsLoss: true },
    )
    if (!reply.ok) return
    if (reply.data?.comment && same(thread, id())) insert(reply.data.comment, pid)
    commentTxt.value = ''
    lostFocusFun()
    errorTip(reply.data?.msg)
  })

  function insert(comment: KnowpayComment, pid: Value) {
    const parent = commentList.value.find((row) => same(row.id, pid))
    if (parent) parent.replyList = [...records(parent.replyList), comment]
    if (pid) return
    list.rows.unshift(comment)
    commentTotal.value = oneMore(commentTotal.value)
  }

  const commentIslike = useCountedSwitch<KnowpayComment>({
    flag: 'isLike',
    count: 'likeCount',
    countLimit,
    send: ({ id: pid }) =>
      callShop({ map: 'applet_knowpay_comment_like', pid }, { tellsLoss: true }),
  })

  return reactive({
    list,
    commentList,
    commentTotal,
    commentTxt,
    placeHolder,
    isShowcomment,
    requestCommentlist,
    showComment,
    lostFocusFun,
    submitComment,
    commentIslike,
  })
}

export type Comments = ReturnType<typeof useComments>

function oneMore(count: Value) {
  const next = Number(count) + 1
  if (next === countLimit) return '1万'
  return next < countLimit ? next : count
}
