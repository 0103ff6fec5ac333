/*
 * Tells which message templates to offer before which operation, and counts how often a member has
 * agreed to each. The counts are kept on the member by template id and grow with every accepted
 * submission.
 */
import { messageTemplates } from './data/settings.ts'
import { membersOnly, refusal, success, type ShopTable } from './protocol.ts'

export const subscriptions: ShopTable = {
  /** The templates to offer before an operation, by its name. */
  applet_subscribe_get_ids_all() {
    const operations = new Set(messageTemplates.flatMap((template) => template.operations))
    const idsOf = (operation: string) =>
      messageTemplates
        .filter((template) => template.operations.includes(operation))
        .map((template) => template.tplId)
    return success(Object.fromEntries([...operations].map((name) => [name, idsOf(name)])))
  },

  applet_subscribe_save_auth: membersOnly(({ tplIds }, { subscriptions }) => {
    const accepted = readRecord(tplIds)
    if (!accepted) return refusal('订阅信息有误')
    // Goes through the known templates instead of the sent keys, so foreign ids are dropped. A
    // missing or non-numeric count adds 0.
    for (const { tplId } of messageTemplates)
      subscriptions[tplId] = (subscriptions[tplId] ?? 0) + (Number(accepted[tplId]) || 0)
    return success({ msg: '订阅成功' })
  }),
}

/**
 * Text that does not parse gives undefined, which the caller refuses. `Object` turns a parsed
 * `null` into an empty record, so reading ids from it cannot throw.
 */
function readRecord(text = ''): Record<string, unknown> | undefined {
  try {
    return Object(JSON.parse(text))
  } catch {
    return undefined
  }
}
