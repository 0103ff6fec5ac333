/*
 * Keeps the routes of the booking pages together and opens a project, doing nothing where a link
 * carries no id.
 */
import { navigate } from '@/host/navigation'
import { isSet, type Value } from '@/utils/values'

export const projectPage = '/subpages/Generalreservationdetail/Generalreservationdetail'
export const cataloguePage = '/subpages/GeneralreservationProject/GeneralreservationProject'
export const bookingsPage = '/subpages/Generalreservationlist/Generalreservationlist'

export function openProject(id?: Value) {
  if (isSet(id)) navigate(projectPage, { id })
}
