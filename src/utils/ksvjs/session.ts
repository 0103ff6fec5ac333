import { globalData, type ShopMember } from '@/app-global'
import { getUid } from '@/api/auth'
import { withLoading } from '@/host/feedback'
import { miniProgram } from '@/host/miniProgram'
import { relaunch } from '@/host/navigation'
import { isRecord, same, type Value } from '@/utils/values'
import { askShop } from './askShop'
import { errorTip } from './errorTip'
import { keepMember } from './member'
import { rqcfg } from './rqcfg'
import { getTmplIds } from './subscriptions'

const retries = 3

/** Runs a page's loader as soon as the shop knows the member; the last page that waits is served. */
export function whenSession(load: () => unknown) {
  if (globalData.veskSession) return load()
  globalData.veskSessionCallback = (session) => session && load()
}

/**
 * Signs the member in to the shop again. What comes while a sign-in runs waits for it, and all that
 * waits runs in its order once the shop has given a session.
 */
export async function wechatSq(pointer?: () => unknown): Promise<void> {
  if (pointer) globalData.requestQueue.push(pointer)
  if (globalData.isLogining || same(globalData.friendScene, 1154)) return

  const uid = getUid()
  globalData.isLogining = true
  const reply = await withLoading(
    getLogincode().then((code) => (code ? getVesksession(code) : undefined)),
  )
  globalData.isLogining = false

  // Somebody else has signed in meanwhile: the session is not theirs.
  if (uid !== getUid()) return
  if (reply?.ok) startSession(reply.data)
  else if (reply && !reply.lost) return retry()
}

function retry() {
  if (globalData.sessionFailNum >= retries) {
    globalData.loginFail = true
    return
  }
  globalData.sessionFailNum++
  return wechatSq()
}

function startSession(member: ShopMember) {
  const session = member.vesk_session_applet ?? ''
  const identity = `&vesk_session_applet=${encodeURIComponent(session)}`
  globalData.requestUrl = rqcfg.rqurl + identity
  globalData.liverqurl = rqcfg.liverqurl + identity
  globalData.veskSession = session
  globalData.loginFail = false
  keepMember(member)

  globalData.veskSessionCallback?.(session)
  globalData.requestQueue.splice(0).forEach((run) => run())
  setTimeout(getTmplIds, 1000)
}

/** The login code of the phone's sign-in service, or nothing after telling the user why. */
export async function getLogincode(): Promise<string | undefined> {
  if (!miniProgram.login) {
    errorTip('用户code获取失败！')
    return
  }
  try {
    const { code, errMsg = '' } = await miniProgram.login()
    if (code) return code
    errorTip(`获取用户登录态失败！${errMsg}`)
  } catch (error) {
    errorTip(`用户code获取失败！${(error as { errMsg?: string }).errMsg ?? ''}`)
  }
}

/** The code alone tells the shop who asks. */
export function getVesksession(code: string) {
  const data = { map: 'applet_member_info', code, slient: 1 }
  return askShop<ShopMember>(data, { url: rqcfg.rqurl })
}

/** What the shop demands of a member before they may enter. */
export interface AccessRecord {
  applyOpen?: Value
  /** 0 no application yet, 1 in review, 2 approved, 3 refused. */
  applyStatus?: Value
  applyTip?: string
  applyMsg?: string
  authMobile?: Value
  authNickname?: Value
  indexUrl?: string
  appletLogo?: string
  appletName?: string
}

/** Whatever code comes with it, the record counts, and none demands nothing. */
export async function askAccess() {
  const reply = await askShop<AccessRecord>({ map: 'applet_start_page' })
  const lost = reply.lost && !reply.data
  return { ok: !lost, lost, data: isRecord(reply.data) ? reply.data : {} }
}

/** The first of the demands that the member has still to meet. */
export function unmetDemand({ applyOpen, applyStatus, authMobile, authNickname }: AccessRecord) {
  if (same(applyOpen, 1) && !same(applyStatus, 2)) return 'application'
  if (same(authMobile, 1) && !globalData.userMobile) return 'mobile'
  if (same(authNickname, 1) && same(globalData.slient, 1)) return 'nickname'
}

/** Leads to the shop's own login, unless the shop says that it has all it asks of the member. */
export async function isLogin() {
  const { lost, data } = await askAccess()
  if (!lost && !unmetDemand(data)) return
  relaunch('/subpages0/login/login', { url: globalData.loginPath ?? '' })
}
