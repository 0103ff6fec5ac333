import { navigate, relaunch } from '@/host/navigation'
import { storage } from '@/host/storage'

/** Whether somebody is signed in; if not, the sign-in page opens. */
export function isLogin() {
  if (getToken()) return true
  openQuickLogin()
  return false
}

/** The stored token; without one the sign-in page opens alone. */
export function token(backPage: string, backType: number) {
  const stored = getToken()
  if (stored) return stored
  relaunch('/pages/register/register', { backtype: backType, backpage: backPage })
  return false
}

/** Where a visitor is led: the sign-in by a code. */
export const openQuickLogin = () => navigate('/pages/register/quickLogin')

/** Where the REST service's "not signed in" leads. */
export const openSignIn = () => navigate('/pages/register/register')

export const getToken = () => storage.get('token')
export const setToken = (token: string) => storage.set('token', token)
export const getUid = () => storage.get('uid')
export const setUid = (uid: string) => storage.set('uid', uid)
export const getUserInfo = () => storage.get('userInfo')
