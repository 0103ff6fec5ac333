/*
 * Binds service paths, at load, to functions that take only the request's fields, add the prefix
 * `/v2` and resolve to the reply of `rest`. Where several names share a path, their calls differ
 * only in the fields that the caller passes.
 */
import { withLoading } from '@/host/feedback'
import type { Fields, RequestOptions } from '@/host/network'
import { rest } from './rest'

// The requests of the pregnancy and baby home, each with the loading indicator.

export const getDrenataleApi = call('/baby/prenatale')
export const getPrenataleApi = call('/baby/prenatale')
export const giveStartApi = call('/baby/prenatale')
export const getYweeDataApi = call('/baby/yweek')
export const getYweekApi = call('/baby/yweek')
export const getYDaytipsApi = call('/baby/yday')
export const getyDayApi = call('/baby/yday')
export const getPrenataleAllApi = call('/baby/prenatale_all')
export const babyBannerListApi = call('/baby/babayTx')
export const babyRemindApi = call('/baby/babayDay')
export const getbabyFoodListApi = call('/Healthy/articlesCouseAgeList')
export const geteEucationListApi = call('/Homes/getCurriculumTypeList')
export const indexSearchApi = call('/index/search')
export const getBabyDetailsApi = call('/Homes/imBaby', 'POST')
export const importBabyDetailsApi = call('/Homes/imBabyDetail', 'POST')

/**
 * Has to stay a function declaration: the constants above call it while the module loads, when a
 * `const` in this place would not be initialised yet.
 */
function call(path: string, method: RequestOptions['method'] = 'GET') {
  return <Data>(fields: Fields) => withLoading(rest<Data>(`/v2${path}`, fields, { method }))
}
