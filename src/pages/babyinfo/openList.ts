/*
 * Sends the app to the baby list page by a redirect.
 */
import { redirect } from '@/host/navigation'

export const openList = () => redirect('/pages/babyinfo/myBaby')
