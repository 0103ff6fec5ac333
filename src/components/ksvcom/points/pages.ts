/*
 * Opens the points pages by their paths; the two detail pages get their record's id as a query.
 */
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'

export const jfDetails = () => navigate('/subpages/integralDetails/integralDetails')

export const tojfgoodDetail = (id: Value) => navigate('/subpages/jfGoodDetail/jfGoodDetail', { id })

export const todhOrderDetail = (id: Value) =>
  navigate('/subpages/dhOrderDetail/dhOrderDetail', { id })
