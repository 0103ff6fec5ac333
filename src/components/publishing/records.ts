import type { Value } from '@/utils/values'

export interface TopicRow {
  id: Value
  label?: string
  count?: Value
}

export interface GoodsPickRow {
  id: Value
  image?: string
  goodname?: string
}

export interface CloudUploadTicket {
  /** The key under which the film is stored. */
  fileName: string
  token: string
}

export interface CourseColumnOption {
  label?: string
  value: Value
}
