/*
 * Each helper hands `navigate` a fixed route, with the id or title that the page reads from its
 * query.
 */
import { navigate } from '@/host/navigation'
import type { Value } from './values'

// The pages that rows and buttons all over the shop lead to. Courses have `courseKinds`.

export const openGoods = (id?: Value) => navigate('/subpages0/goodDetail/goodDetail', { id })

/**
 * This route takes the id as `goodid`, while `openGoods` passes it as `id`.
 */
export const toEvaluateList = (goodid: Value) =>
  navigate('/subpages0/evaluateList/evaluateList', { goodid })

export const toShopDetail = (id?: Value) => navigate('/pagesA/shopDetail/shopDetail', { id })

export const toLecturerDetail = (id: Value) =>
  navigate('/subpages0/lecturerDetail/lecturerDetail', { id })

export const tomemberCard = () =>
  navigate('/subpages/buyMenberCard/buyMenberCard', { title: '开通会员' })

export const walletRecharge = () => navigate('/subpages/walletRecharge/walletRecharge')

/**
 * An id that is missing, empty or 0 opens nothing, and is itself returned.
 */
export const openPost = (id?: Value) => id && navigate('/subpages/postDetail/postDetail', { id })

export const topostList = () => navigate('/pagesA/postList/postList')
