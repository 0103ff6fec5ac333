/*
 * Supplies the invitation page with the user's code, count and balance and with the ranking, and
 * sends the code of whoever invited them. `reload` asks for the summary and the ranking side by
 * side, on load and then every five seconds until the page is unloaded. The computed values follow
 * each new summary, while a code that was accepted refreshes only the ranking at once.
 */
import { computed, onMounted } from 'vue'
import { tellRefusal } from '@/api/reply'
import { identity, restCreate, restPost } from '@/api/rest'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { showToast } from '@/host/feedback'
import { onLoad, onUnload } from '@/host/hooks'
import type { Value } from '@/utils/values'
import type { RankingEntry } from './InviteRanking.vue'

interface Summary {
  random_code?: Value
  invite_num?: Value
  available_balance?: Value
}

const duration = 2000
const refusals: Record<number, string> = {
  203: '邀请码不存在，请检查是否正确',
  204: '该用户已被您邀请，不可重复邀请',
}

/** The user's standing in the invitation scheme, kept fresh for as long as the page is open. */
export function useInvitation() {
  const [summary, getSummary, status] = useAnswer(() =>
    restPost<Summary>('/v2/Commission/getUserInviteInfo', identity()),
  )
  const [userList, getRanking, rankingStatus] = useAnswer(
    () => restPost<RankingEntry[]>('/v2/Commission/userInviteList', identity()),
    { empty: [] },
  )
  const randomCode = computed(() => String(summary.value?.random_code ?? ''))
  // '--' means not known yet. Once there is a summary, a missing or null `invite_num` counts as 0,
  // whereas a missing balance still shows '--'.
  const inviteNum = computed(() => (summary.value ? (summary.value.invite_num ?? 0) : '--'))
  const money = computed(() => summary.value?.available_balance ?? '--')
  let timer = 0
  onLoad(reload)
  onMounted(() => (timer = window.setInterval(reload, 5000)))
  // Tied to unloading, so a page that lies under another goes on asking. Without this the interval
  // would outlive the page.
  onUnload(() => clearInterval(timer))

  function reload() {
    getSummary()
    getRanking()
  }

  /** Names the one who invited the user, by their code. */
  const { run: getRandom } = useAction(async (code: string) => {
    if (code === randomCode.value) return showToast('不能邀请自己', { duration })
    const reply = await restCreate('/v2/Commission/addInviteUser', { ...identity(), code })
    // Looked up before `ok`, so that these two codes get their own wording and not that of
    // `tellRefusal`.
    const refusal = refusals[reply.code]
    if (refusal) return showToast(refusal, { duration })
    if (!reply.ok) return tellRefusal(reply)
    showToast('被邀请成功', { icon: 'success', duration })
    getRanking()
  })
  return { randomCode, inviteNum, money, status, userList, rankingStatus, getRandom }
}
