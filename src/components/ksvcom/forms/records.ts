import type { Value } from '@/utils/values'

type FieldKind =
  | 'input'
  | 'textarea'
  | 'map'
  | 'time'
  | 'upload'
  | 'select'
  | 'radio'
  | 'checkbox'
  | 'intro'
  | 'submit'

export interface FormField {
  type: FieldKind
  /** The text "true" for a required one. */
  require?: string
  data?: { title?: string; placeholder?: string; options?: { title: string }[]; detail?: string }
}

/** A field with what the member has entered. A place is its address, latitude and longitude. */
export interface FilledField extends FormField {
  id: number
  value: string | Value[]
  valueShow?: string
  img?: string
}

export interface CustomForm {
  id?: Value
  title?: string
  formData?: FormField[]
}
