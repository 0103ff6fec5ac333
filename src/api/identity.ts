import { ref } from 'vue'
import { forgetMember, globalData } from '@/app-global'
import { showDialog } from '@/host/feedback'
import { currentPage, forgetPages } from '@/host/navigation'
import { overlays } from '@/host/overlays'
import { holdsWork, tell } from '@/host/page'
import { onStoredElsewhere, storage } from '@/host/storage'
import { getMemberData } from '@/utils/ksvjs/member'
import { rqcfg } from '@/utils/ksvjs/rqcfg'
import { same, type Value } from '@/utils/values'
import { getToken, getUid } from './auth'

export interface Identity {
  uid: Value
  token: string
  /** The user's id on the doctor and chat services; some sign-ins bring none. */
  threeUserId?: Value | null
}

/** What the app keeps of a person for their return. It shows to nobody who isn't signed in. */
const keptKeys = [
  ...['threeUserId', 'threedorId', 'room', 'record', 'imgList'],
  ...['firstData', 'Result', 'Reason', 'suggest', 'drag'],
]

/** What goes with the person, since pages show it without a sign-in. */
const shownKeys = [
  ...['searchHistory', 'searchHistry', 'searchLocal'],
  ...['userInfo', 'extendInfo', 'couponInfo', 'examResult'],
  ...['addId', 'jfGoodaddress', 'curEditaddress', 'receiverUser', 'submitOrder', 'delCart'],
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
    for (const key of [...keptKeys, ...shownKeys]) storage.remove(key)
    if (!hasTypedPhone) storage.remove('phone')
  }
  hasTypedPhone = false

  const isRemembered = storage.setAll({ token, uid })
  if (!isRemembered) {
    // What this visit still leaves on the phone must not become the next user's.
    storage.set('formerUid', uid)
    tellShortStay()
  }
  if (threeUserId) storage.set('threeUserId', threeUserId)
  if (!isSameUser) enterShop()
}

function tellShortStay() {
  const text = '手机没能保存登录状态，下次打开时需要重新登录'
  showDialog({ title: '提示', text, cancelText: '', confirmText: '知道了' })
}

/** Forgets who is signed in, and what the next person on this phone could see of them. */
export function signOut() {
  const uid = getUid()
  for (const key of ['uid', 'token', 'phone', ...shownKeys]) storage.remove(key)
  // On a full phone there is room for it only now.
  if (uid) storage.set('formerUid', uid)
  enterShop()
}

/** For a phone that once had room for the `uid` and not for the token: nobody is signed in by halves. */
export function dropHalfSignIn() {
  if (getUid() && !getToken()) signOut()
}

export function rememberPhone(phone: string) {
  storage.set('phone', phone)
  hasTypedPhone = true
}

/** The user whom this tab shows, as a text. */
let shownUid = ''

/** Follows the stored user when another tab has signed somebody in or out. */
export function followOtherTabs() {
  onStoredElsewhere(() => {
    if (String(getUid()) === shownUid) return
    const wasVisitor = !shownUid
    // What the pages save as they close still goes to the shop in the former user's name.
    if (!wasVisitor) closeAll()
    enterShop()
    // A show loads anew, and a visitor may be writing.
    const page = currentPage.value
    if (wasVisitor && page && !holdsWork(page)) tell(page, 'show')
  })
}

/** Closes pages and dialogs. A question goes unanswered: who sees it now isn't the one who was asked. */
function closeAll() {
  overlays.splice(0)
  forgetPages()
}

/** Makes the shop know the stored user, or nobody: at the start and whenever the user changes. */
export function enterShop() {
  shownUid = String(getUid())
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
