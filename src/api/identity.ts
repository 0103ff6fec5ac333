import { ref } from 'vue'
import { forgetMember, globalData } from '@/app-global'
import { storage } from '@/host/storage'
import { getMemberData } from '@/utils/ksvjs/member'
import { rqcfg } from '@/utils/ksvjs/rqcfg'
import { same, type Value } from '@/utils/values'
import { getUid } from './auth'

export interface Identity {
  uid: Value
  token: string
  /** The user's id on the doctor and chat services; some sign-ins bring none. */
  threeUserId?: Value | null
}

/** What the app keeps of a person beyond the identity, and shows to nobody else. */
const personalKeys = [
  ...['threeUserId', 'threedorId', 'room', 'record', 'imgList'],
  ...['userInfo', 'extendInfo', 'couponInfo', 'examResult', 'examDraft'],
  ...['addId', 'jfGoodaddress', 'curEditaddress', 'receiverUser', 'submitOrder', 'delCart'],
  ...['firstData', 'Result', 'Reason', 'suggest', 'drag'],
  ...['titleMys', 'contentMys', 'imageList', 'shop_id'],
]

/** Counts how often somebody else, or nobody, became the user. */
export const userChanges = ref(0)

/** A number typed since the last sign-in belongs to whoever signs in next. */
let hasTypedPhone = false

/** Remembers who is signed in. The same user keeps the shop session that a re-login brought. */
export function signIn({ uid, token, threeUserId }: Identity) {
  const isSameUser = same(getUid(), uid)
  const former = getUid() || storage.get('formerUid')
  if (former && !same(former, uid)) {
    personalKeys.forEach(storage.remove)
    if (!hasTypedPhone) storage.remove('phone')
  }
  hasTypedPhone = false

  storage.set('uid', uid)
  storage.set('token', token)
  if (threeUserId) storage.set('threeUserId', threeUserId)
  if (!isSameUser) enterShop()
}

/** Forgets who is signed in. What the app keeps of them stays until somebody else signs in. */
export function signOut() {
  const uid = getUid()
  if (uid) storage.set('formerUid', uid)
  storage.remove('uid')
  storage.remove('token')
  storage.remove('phone')
  enterShop()
}

export function rememberPhone(phone: string) {
  storage.set('phone', phone)
  hasTypedPhone = true
}

/** Makes the shop know the stored user, or nobody: at the start and whenever the user changes. */
export function enterShop() {
  forgetMember()
  globalData.requestUrl = shopUrl()
  globalData.liverqurl = rqcfg.liverqurl
  getMemberData()
  userChanges.value++
}

/** The shop's address with the stored user's identity. */
export function shopUrl() {
  const uid = getUid()
  return uid ? `${rqcfg.rqurl}&${new URLSearchParams({ uid })}` : rqcfg.rqurl
}
