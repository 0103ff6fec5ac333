import { globalData } from '@/app-global'
import { miniProgram } from '@/host/miniProgram'
import { askShop } from './askShop'

const batchesPerReport = 4

/** Loads which messages the shop offers before which operation. */
export async function getTmplIds() {
  const reply = await askShop<Record<string, string[]>>({ map: 'applet_subscribe_get_ids_all' })
  if (reply.ok) globalData.requestTmplIds = reply.data
}

/**
 * Offers the messages that belong to an operation, where the phone can. It resolves once the user has
 * chosen, whatever the choice: the operation goes on in any case.
 */
export async function getSubId(operation: string) {
  const offered = globalData.requestTmplIds
  if (!Object.keys(offered).length || !miniProgram.requestSubscribeMessage) return
  const ids = offered[operation] ?? []
  const answers = await miniProgram.requestSubscribeMessage(ids).catch(() => ({}))
  const accepted = Object.entries(answers).filter(([, answer]) => answer === 'accept')
  if (accepted.length) saveSubId(accepted.map(([id]) => id))
}

/** Counts what was accepted. A full count is reported first, and counting goes on after that. */
export function saveSubId(ids: string[]) {
  if (globalData.saveTmplNum >= batchesPerReport) return toSaveSubId()
  globalData.saveTmplNum++
  for (const id of ids) globalData.saveTmplArr[id] = (globalData.saveTmplArr[id] ?? 0) + 1
}

/** Reports the counts. They stay for the next time when the shop does not take them. */
export async function toSaveSubId() {
  const tplIds = globalData.saveTmplArr
  if (!Object.keys(tplIds).length) return
  const reply = await askShop({ map: 'applet_subscribe_save_auth', tplIds })
  if (!reply.ok) return
  globalData.saveTmplNum = 0
  globalData.saveTmplArr = {}
}
