import { useAnswer } from '@/composables/useAnswer'
import { request } from '@/utils/ksvjs/request'
import type { LecturerSettings } from './records'

/** The shop's categories of lecturers, and its terms for new ones. */
export function useLecturerSettings() {
  const pointer = (): unknown => loader[1]()
  const loader = useAnswer(() =>
    request<LecturerSettings>({ data: { map: 'applet_knowpay_expert_cfg' }, pointer }),
  )
  return loader
}
