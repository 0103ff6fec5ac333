/*
 * Ties `useComments` to the shop's course comments, for a whole course or a single lesson. `key`
 * names the field that carries the thread's id when comments are loaded or sent; a like needs only
 * the comment's id.
 */
import { globalData } from '@/app-global'
import { askForProfile } from '@/behaviors/getuser-behavior'
import { askShop } from '@/utils/ksvjs/askShop'
import { shopCreate, shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { same, type Value } from '@/utils/values'
import { useComments, type ThreadComment, type Written } from './useComments'

interface CourseThread {
  /** `gid` for the thread of a course, `kid` for that of a lesson. */
  key: 'gid' | 'kid'
  id: () => Value
  title?: () => string | undefined
  /** Whether only a member whose profile the shop has may write. */
  profileGate?: boolean
}

export function useCourseComments({ key, id, title, profileGate = true }: CourseThread) {
  return useComments<ThreadComment>({
    id,
    title,
    load: (page) => askShop({ map: 'applet_knowpay_comment_list', [key]: id(), page }),
    send(content, { thread, commentId: pid = 0, replyId: cid = 0, mid: cmid = 0 }, find) {
      // Returning nothing tells `submitComment` that the text was held back, so the words and
      // their target stay for another try.
      if (profileGate && same(globalData.slient, 1)) return void askForProfile()
      if (!content.trim()) return errorTip('请输入评论内容')
      const words = { content, pid, cid, cmid }
      // `thread` was fixed when the text was begun, so the words go to that lesson even if `id()`
      // has moved on.
      return shopCreate<Written<ThreadComment> | undefined>(
        { map: 'applet_knowpay_comment', [key]: thread, ...words },
        undefined,
        find,
      )
    },
    like: ({ id: pid }) => shopSubmit({ map: 'applet_knowpay_comment_like', pid }),
  })
}
