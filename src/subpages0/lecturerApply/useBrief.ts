import { ref, watch, type Ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import type { MyLecturerInfo } from '@/components/ksvcom/lecturers/records'
import { onUnload } from '@/host/hooks'
import { request } from '@/utils/ksvjs/request'
import type { Value } from '@/utils/values'

/** What the shop didn't take from a lecturer who had left the page. */
const unsaved = new Map<Value | undefined, string>()

/** The lecturer's brief. What is typed outlives a reload of the record, and is saved on leaving. */
export function useBrief(lecturer: Ref<MyLecturerInfo | undefined>) {
  const remark = ref('')
  let saved = ''
  let onItsWay: string | undefined

  watch(lecturer, (record) => {
    if (remark.value !== saved) return
    saved = record?.brief ?? ''
    remark.value = unsaved.get(record?.id) ?? saved
  })
  onUnload(() => remark.value === (onItsWay ?? saved) || saveremark())

  async function saveremark() {
    const brief = (onItsWay = remark.value)
    const id = lecturer.value?.id
    const data = { map: 'applet_knowpay_expert_edit_brief', id, brief }
    const { ok } = await tellingLoss(request({ data, pointer: saveremark }))
    onItsWay = undefined
    if (!ok) return void unsaved.set(id, brief)
    unsaved.delete(id)
    saved = brief
  }

  return { remark, saveremark }
}
