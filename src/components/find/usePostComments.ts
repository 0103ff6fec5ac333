import { computed, reactive, ref } from 'vue'
import { getUid } from '@/api/auth'
import { tellRefusal } from '@/api/reply'
import { jsonField, rest, restCreate } from '@/api/rest'
import { countRows } from '@/api/sendOnce'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { showToast } from '@/host/feedback'
import type { Fields } from '@/host/network'
import { records, same, type Value } from '@/utils/values'
import type { FindAnswer, FindComment, FindReply } from './records'

const comment = { path: '/v2/Comment/addComment', empty: '评论不能为空哦' }
const reply = { placeholder: '回复', button: '回复', done: '回复成功' }

/** The three uses of the comment bar. Each keeps a text of its own. */
const modes = {
  comment: { ...comment, placeholder: '评论', button: '发表', done: '评论成功' },
  reply: { ...comment, ...reply },
  answer: { ...reply, path: '/v2/Comment/addCommentReply', empty: '回复内容不能为空哦' },
}

type Mode = keyof typeof modes

/** The three levels of comments under a find post, with the reply sheet and the comment bar. */
export function usePostComments(id: string, mediaId: () => Value | undefined) {
  const ask = () => rest<FindComment[]>('/v2/Comment/commentList', { id, type: 2 })
  const [commentList, getCommentList, status] = useAnswer(ask, { empty: [] })
  const replyStyle = ref(false)
  const publishStyle = ref(false)
  const mode = ref<Mode>('comment')
  const texts = reactive({ comment: '', reply: '', answer: '' })
  const sheetId = ref<Value>()
  /** The thread of the answer that was answered last. */
  let parentId: Value | undefined
  let recordOf: (content: string) => Fields

  // Found by its id: a newer comment may have taken its place in the list.
  const sheetComment = computed(() =>
    commentList.value.find(({ comment_id }) => same(comment_id, sheetId.value)),
  )

  function getreply({ comment_id }: FindComment) {
    sheetId.value = comment_id
    replyStyle.value = true
  }

  function openBar(chosen: Mode, record: typeof recordOf) {
    mode.value = chosen
    recordOf = record
    publishStyle.value = true
  }

  /** Without a comment it is a new one. */
  function write(to?: FindComment) {
    const parent = to?.comment_id ?? 0
    openBar(to ? 'reply' : 'comment', (content) => ({
      type: 2,
      from_uid: getUid(),
      content,
      media_id: mediaId(),
      parent_id: parent,
      comment_parent_id: parent,
    }))
  }

  function answer(parent_id: Value | undefined, type: 1 | 2, to_uid: Value = '') {
    openBar('answer', (content) => ({ uid: getUid(), content, parent_id, type, to_uid }))
  }

  const answerReply = (reply: FindReply) => answer(reply.comment_id ?? parentId, 1)

  function answerPerson({ parent_id, uid }: FindAnswer) {
    parentId = parent_id
    answer(parent_id, 2, uid)
  }

  const { run: publish } = useAction(async () => {
    const sent = mode.value
    const [{ path, empty, done }, content] = [modes[sent], texts[sent]]
    if (!content) return showToast(empty)
    // The same words may have been there before. Without the comments nobody can tell.
    const before = status.outcome === 'answered' ? countWords(commentList.value, content) : Infinity
    const reply = await restCreate(
      path,
      jsonField(recordOf(content)),
      { method: 'GET' },
      async () => countWords((await ask()).data, content) > before,
    )
    if (!reply.ok) return tellRefusal(reply)
    showToast(done)
    getCommentList()
    if (texts[sent] !== content) return
    texts[sent] = ''
    if (mode.value === sent) publishStyle.value = false
  })

  return reactive({
    commentList,
    /** Empty until the comments have come. */
    commentNum: computed(
      () => commentList.value.length || (status.outcome === 'answered' ? 0 : ''),
    ),
    getCommentList,
    status,
    replyStyle,
    publishStyle,
    mode,
    words: computed(() => modes[mode.value]),
    text: computed({ get: () => texts[mode.value], set: (text) => (texts[mode.value] = text) }),
    sheetComment,
    getreply,
    write,
    answerReply,
    answerPerson,
    publish,
  })
}

/** How often these words stand in the threads, on whichever level. */
function countWords(threads: FindComment[] | undefined, content: string) {
  const replies = records(threads).flatMap(({ replyList }) => records(replyList))
  const answers = replies.flatMap(({ replyList }) => records(replyList))
  return countRows([...records(threads), ...replies, ...answers], { content })
}

export type PostComments = ReturnType<typeof usePostComments>
