import { globalData } from '@/app-global'
import { getUserInfo } from '@/behaviors/getuser-behavior'
import { showDialog } from '@/host/feedback'
import { same } from '@/utils/values'

/** Asks a member whose profile the shop lacks to give it. */
export async function askForProfile(onSynced: () => unknown) {
  if (!same(globalData.slient, 1)) return
  const prompt = { title: '小程序授权提示', text: '允许小程序获得你的头像昵称信息' }
  if (await showDialog(prompt)) getUserInfo(onSynced)
}
