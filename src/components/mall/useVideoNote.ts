/*
 * Keeps one film, its comment count and the viewer's actions on it. Every request reads the shared
 * `videId` when it is sent, so `pb` moves on to another film by changing that id and loading
 * again. Like and collect change the shown note before the service has answered, while follow
 * waits for a success. Where something has to come next, an action answers the function for it,
 * such as `openSignIn`, `load` or `back`, and doesn't call it.
 */
import { ref } from 'vue'
import { getToken, getUid, openSignIn } from '@/api/auth'
import { tellRefusal, type Reply } from '@/api/reply'
import { identity, restPost, restSubmit } from '@/api/rest'
import { sendOnce } from '@/api/sendOnce'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { showDialog, showToast } from '@/host/feedback'
import { onShow } from '@/host/hooks'
import { back } from '@/host/navigation'
import { amount, isSet, type Value } from '@/utils/values'
import { handOffLike } from './noteRules'
import type { MediaNote } from './records'

/** A member's film, and what a viewer can do with it. */
export function useVideoNote(firstId: Value) {
  let videId = firstId
  const pinglunNum = ref<Value>()
  // The count isn't awaited, so the note doesn't have to wait for it.
  const [note, load, status] = useAnswer(() => {
    countComments(videId)
    return ask()
  })
  onShow(() => load())

  // The loader above calls this constant, so it must not run before setup has got past this line.
  const ask = () => restPost<MediaNote>('/index/mediaDetail', { ...identity(), media_id: videId })

  async function countComments(media_id: Value) {
    const { data } = await restPost<Value>('/comment/countmedia_id', { media_id, ...identity() })
    // An answer for a film that has since been replaced is dropped. One without data keeps the
    // number at hand, while a count of 0 is taken over.
    if (media_id === videId) pinglunNum.value = data ?? pinglunNum.value
  }

  async function zan(shown: MediaNote) {
    if (!getToken()) return openSignIn
    const type = turn(shown, 'is_like', 'point_ratio')
    handOffLike(videId, type)
    const reply = await restSubmit('/index/media_like', { media_id: videId, type, ...identity() })
    if (reply.code === 403) return openSignIn
    // Without an answer nobody knows whether the like was taken, and the switch has already
    // turned: loading again brings the service's state.
    if (reply.lost) return load
    tell(reply, type === 1 ? '点赞成功' : '取消点赞')
  }

  async function shouChang(shown: MediaNote) {
    if (!getUid() || !getToken()) return showToast('请登录')
    const type = turn(shown, 'is_collection', 'collection_quantity')
    const fields = { id: videId, status: 1, type, ...identity() }
    const reply = await restSubmit('/index/collection', fields)
    if (reply.lost) return load
    tell(reply, type === 1 ? '收藏' : '取消收藏')
  }

  async function guanzhu(shown: MediaNote) {
    const wasFollowing = isSet(shown.is_follow)
    const path = wasFollowing ? '/index/delFollow' : '/index/addFollow'
    const sending = restSubmit(path, { from_uid: shown.userinfo?.from_uid, ...identity() })
    if (!wasFollowing && !getToken()) return openSignIn
    const reply = await sending
    if (reply.lost) return load
    // The button turns only after a success, to 1 after following and to 0 after unfollowing.
    if (tell(reply, wasFollowing ? '取消关注' : '关注成功')) shown.is_follow = Number(!wasFollowing)
  }

  async function pb(onHidden: () => void) {
    if (!getToken()) return openSignIn
    if (!(await showDialog({ text: '是否屏蔽此类内容' }))) return
    const fields = { ...identity(), media_id: videId, type: 2 }
    const reply = await restSubmit<Value>('/index/nolike', fields, { method: 'POST' })
    if (!tell(reply, '屏蔽成功，您将不会再收到此视频')) return
    // The answer brings the id of the film that comes next. It has to be in place before `load`,
    // which reads it.
    videId = reply.data ?? ''
    // Emptied by hand, because `countComments` keeps the old number when an answer has none, and
    // that would be the hidden film's.
    pinglunNum.value = undefined
    load({ clear: true })
    return onHidden
  }

  async function deleteVideos() {
    const reply = await sendOnce(
      note,
      () => restSubmit('/release/delmedia/', { ...identity(), id: videId }),
      ask,
      ({ data }) => !data,
    )
    if (tell(reply, '删除成功')) return back
  }

  return {
    note,
    status,
    pinglunNum,
    like: useAction(zan).run,
    collect: useAction(shouChang).run,
    toggleFollow: useAction(guanzhu).run,
    hide: useAction(pb).run,
    remove: useAction(deleteVideos).run,
  }
}

/** Turns a switch and its count at once. Answers 1 for on and 2 for off, as the service takes them. */
function turn(
  note: MediaNote,
  flag: 'is_like' | 'is_collection',
  count: 'point_ratio' | 'collection_quantity',
) {
  const isOn = !isSet(note[flag])
  note[flag] = Number(isOn)
  // With `is_like` 0 and 4 likes this gives 1 and 5, and `turn` answers 1. Turning off at a count
  // of 0 stays at 0 and not at -1.
  note[count] = Math.max(0, amount(note[count]) + (isOn ? 1 : -1))
  return isOn ? 1 : 2
}

/**
 * Answers whether it went well, so that a caller can go on only after a success.
 */
function tell(reply: Reply, success: string) {
  if (reply.ok) showToast(success)
  else tellRefusal(reply)
  return reply.ok
}
