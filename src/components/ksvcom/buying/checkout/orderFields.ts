import { computed, type Ref } from 'vue'
import { uploadUnderWay } from '@/host/uploads'
import type { OrderField } from '@/utils/ksvjs/order'
import { couldBePhone, wrongPhone } from '@/utils/phoneRule'
import { isSet, records } from '@/utils/values'

const blank = { value: '' }

/** The shop's questions, ready to be answered. */
export function blankFields(fields?: OrderField[]): OrderField[] {
  return records(fields).map((field, id) => ({ ...field, id, ...blank }))
}

/**
 * Asks for the first answer that is on its way, missing or no phone number. `timeOnly` names a time
 * without a date.
 */
export function firstMissing(fields: OrderField[], timeOnly: '日期' | '时间') {
  const delay = uploadUnderWay()
  if (delay) return delay
  const field = fields.find((field) => isMissing(field) || hasWrongPhone(field))
  if (!field) return
  if (hasWrongPhone(field)) return wrongPhone
  if (field.type !== 'time') return `${field.name}为必填项`
  const part = field.dateval ? '时间' : '日期'
  return `请选择${field.name}的${isSet(field.date) ? part : timeOnly}`
}

const isMissing = ({ require, value }: OrderField) => isSet(require) && !value?.length

const hasWrongPhone = ({ type, value }: OrderField) =>
  type === 'mobile' && !!value?.length && !couldBePhone(String(value))

/** What a draft may keep of the answers: no ID numbers. */
export const draftOf = (fields: Ref<OrderField[]>) =>
  computed({
    get: () => fields.value.map((field) => ({ ...field, ...(field.type === 'idcard' && blank) })),
    set: (kept) => (fields.value = kept),
  })

/** An answer as one text. */
export const answerText = ({ value }: OrderField) => [value ?? []].flat().join('、')
