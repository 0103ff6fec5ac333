/*
 * Opens the information pages; without an id, or with an empty one, no detail opens.
 */
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'

export function toInformation() {
  navigate('/pagesA/informationPage/informationPage')
}

export function toInfoDetail(id?: Value) {
  if (id) navigate('/pagesA/informationDetail/informationDetail', { id })
}
