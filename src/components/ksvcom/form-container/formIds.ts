import { globalData } from '@/app-global'
import { askShop } from '@/utils/ksvjs/askShop'

const lifetime = 7 * 24 * 3600
/** What a host gives where it has no id to give. */
const standIns = ['the formId is a mock one', 'undefined']

/** Only a mini-program host hands out an id with a submission. */
export function formSubmit({ detail }: Event & { detail?: { formId?: string } }) {
  const formId = detail?.formId
  globalData.formIds ??= []
  if (!formId || standIns.includes(formId)) return
  globalData.formIds.push({ formId, expire: Math.floor(Date.now() / 1000) + lifetime })
}

/** Gives the shop all ids at once. Those collected meanwhile start a new batch. */
export function sendFormIds() {
  const formIds = globalData.formIds?.splice(0)
  if (formIds?.length) return askShop({ map: 'applet_save_form_id', formIds })
}
