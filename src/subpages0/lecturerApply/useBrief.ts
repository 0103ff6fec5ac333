import { ref, watch, type Ref } from 'vue'
import { tellingLoss } from '@/api/reply'
import type { MyLecturerInfo } from '@/components/ksvcom/lecturers/records'
import { onUnload } from '@/host/hooks'
import { request } from '@/utils/ksvjs/request'

/** The lecturer's brief. What is typed outlives a reload of the record, and is saved on leaving. */
export function useBrief(lecturer: Ref<MyLecturerInfo | undefined>) {
  const remark = ref('')
  let saved = ''
  let onItsWay: string | undefined

  watch(lecturer, (record) => {
    if (remark.value === saved) remark.value = saved = record?.brief ?? ''
  })
  onUnload(() => remark.value === (onItsWay ?? saved) || saveremark())

  async function saveremark() {
    const brief = (onItsWay = remark.value)
    const data = { map: 'applet_knowpay_expert_edit_brief', id: lecturer.value?.id, brief }
    const { ok } = await tellingLoss(request({ data, pointer: saveremark }))
    onItsWay = undefined
    if (ok) saved = brief
  }

  return { remark, saveremark }
}
