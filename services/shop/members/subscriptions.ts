/*
 * Tells the app which message templates to offer and counts, for each member, how often a template
 * was accepted. messageTemplates decides which ids exist in all of it.
 */
import { isRecord, readJson, toTexts } from '../../json.ts'
import { messageTemplates } from '../data/settings.ts'
import { done, membersOnly, refusal, success, wholeNumber, type ShopTable } from '../protocol.ts'

export const subscriptions: ShopTable = {
  /** The templates to offer before an operation, by its name. */
  applet_subscribe_get_ids_all() {
    // Two templates that share an operation give one key with both ids, in the order of
    // messageTemplates.
    const operations = new Set(messageTemplates.flatMap((template) => template.operations))
    const idsOf = (operation: string) =>
      messageTemplates
        .filter((template) => template.operations.includes(operation))
        .map((template) => template.tplId)
    return success(Object.fromEntries([...operations].map((name) => [name, idsOf(name)])))
  },

  applet_subscribe_tpl_list: () =>
    success(messageTemplates.map(({ tplId, title }) => ({ tplId, title }))),

  /** The local shop sends no messages that would need them. */
  applet_save_form_id: () => success(),

  applet_subscribe_save_auth: membersOnly(({ tplIds }, { subscriptions }) => {
    const accepted = readJson(tplIds)
    if (!isRecord(accepted)) return refusal('订阅信息有误')
    // Going through the known templates keeps foreign ids out of the record. Counts add up: 2
    // stored and 1 accepted make 3.
    for (const { tplId } of messageTemplates)
      subscriptions[tplId] = (subscriptions[tplId] ?? 0) + wholeNumber(toTexts(accepted)[tplId])
    return done('订阅成功')
  }),
}
