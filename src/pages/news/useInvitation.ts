import { onMounted, ref } from 'vue'
import { identity, restPost, restSubmit } from '@/api/rest'
import { useAction } from '@/composables/useAction'
import { showToast } from '@/host/feedback'
import { onLoad, onUnload } from '@/host/hooks'
import { records, type Value } from '@/utils/values'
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
  const randomCode = ref('')
  const inviteNum = ref<Value>(0)
  const money = ref<Value>('')
  const userList = ref<RankingEntry[]>([])

  let timer = 0
  onLoad(reload)
  onMounted(() => (timer = window.setInterval(reload, 5000)))
  onUnload(() => clearInterval(timer))

  function reload() {
    getSummary()
    getRanking()
  }

  async function getSummary() {
    const reply = await restPost<Summary>('/v2/Commission/getUserInviteInfo', identity())
    if (!reply?.data || Array.isArray(reply.data)) return
    randomCode.value = String(reply.data.random_code ?? '')
    inviteNum.value = reply.data.invite_num ?? 0
    money.value = reply.data.available_balance ?? ''
  }

  async function getRanking() {
    const reply = await restPost<RankingEntry[]>('/v2/Commission/userInviteList', identity())
    if (reply?.data) userList.value = records(reply.data)
  }

  /** Names the one who invited the user, by their code. */
  const { run: getRandom } = useAction(async (code: string) => {
    if (code === randomCode.value) return showToast('不能邀请自己', { duration })
    const reply = await restSubmit('/v2/Commission/addInviteUser', { ...identity(), code })
    if (!reply) return
    if (reply.code !== 200) return showToast(refusals[reply.code] ?? '', { duration })
    showToast('被邀请成功', { icon: 'success', duration })
    getRanking()
  })
  return { randomCode, inviteNum, money, userList, getRandom }
}
