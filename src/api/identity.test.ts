/*
 * Checks what signing in and out leaves in storage, in the shared shop state and in the calls to
 * the shop. Each test opens the app with a given stored state, changes the user and compares. Two
 * of them make the browser's `setItem` throw, as a full phone does; there `localStorage` shows
 * what outlasts the visit, while `stored` shows what the app itself still reads.
 */
import { expect, test, vi } from 'vitest'
import { globalData } from '@/app-global'
import { storage } from '@/host/storage'
import { askShop } from '@/utils/ksvjs/askShop'
import { expecting, home, mother, openApp } from '../../tests/app'
import { dropHalfSignIn, rememberPhone, signIn, signOut } from './identity'

const kept = {
  ...{ ...mother, threeUserId: 'chat-1001', phone: '13800138000' },
  ...{ addId: '7', record: ['hello'], searchHistory: ['涨奶'], cid: 'phone-1' },
}

const stored = (...keys: string[]) => keys.map((key) => storage.get(key))

test('the shop knows at every call who is signed in', async () => {
  const { sent } = openApp(home, { stored: mother })
  // The member's data comes after `enterShop` has returned, so each state is awaited before the
  // user changes again.
  await expect.poll(() => globalData.userInfo.nickname).toBe('小柚妈妈')
  signOut()
  await expect.poll(() => globalData.userInfo.nickname).toBe('用户昵称')
  signIn(expecting)
  await askShop({ map: 'applet_knowpay_index' })
  // One member request for each change: the start as 1001, the sign-out without a uid, the sign-in
  // as 1002.
  expect(sent('applet_member_info').map(({ uid }) => uid)).toEqual(['1001', undefined, '1002'])
  expect(sent('applet_knowpay_index')).toMatchObject([{ uid: '1002' }])
})

test('signing out hides what pages show, and leaves the rest for the person to return to', () => {
  openApp(home, { stored: kept })
  signOut()
  expect(stored('uid', 'token', 'phone', 'searchHistory', 'addId')).toEqual(['', '', '', '', ''])
  // The uid is a number here and the text "1001" in storage. Both count as the same user, so
  // `signIn` removes nothing that was kept.
  signIn({ uid: 1001, token: 'token-new' })
  expect(stored('token', 'threeUserId', 'record')).toEqual(['token-new', 'chat-1001', ['hello']])
})

test.for([true, false])(
  'another user finds nothing of the former one (signed out before: %s)',
  (signsOut) => {
    openApp(home, { stored: kept })
    globalData.veskSession = 'session-1001'
    // After a sign-out `signIn` knows the former user from `formerUid`, otherwise from the `uid`
    // still stored. Both ways must end in the same removal.
    if (signsOut) signOut()
    signIn(expecting)
    expect(stored('phone', 'threeUserId', 'addId', 'record')).toEqual(['', '', '', ''])
    expect(globalData.veskSession).not.toBe('session-1001')
    expect(stored('uid', 'cid')).toEqual(['1002', storage.get('cid')])
  },
)

test('a full phone remembers whose records it keeps', () => {
  openApp(home, { stored: kept })
  const write = Storage.prototype.setItem
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, ...entry) {
    // Writing works only once the token is gone, so `signOut` has to remove its keys before it
    // stores `formerUid`.
    if (localStorage.getItem('token')) throw new DOMException('', 'QuotaExceededError')
    write.apply(this, entry)
  })
  signOut()
  expect(localStorage.getItem('formerUid')).toBe('"1001"')
})

test('a phone that is too full for the token keeps no half of a sign-in', () => {
  openApp(home)
  const write = Storage.prototype.setItem
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, ...entry) {
    if (entry[0] === 'token') throw new DOMException('', 'QuotaExceededError')
    write.apply(this, entry)
  })
  signIn(mother)
  const remembered = ['uid', 'token', 'formerUid'].map((key) => localStorage.getItem(key))
  // The uid would have fitted, but it must not stay without its token. `formerUid` is written
  // after that, so that the next sign-in can tell whose records these are.
  expect(remembered).toEqual([null, null, '"1001"'])
  expect(stored('uid', 'token')).toEqual([mother.uid, mother.token])
})

test('a stored uid without a token is nobody', () => {
  openApp(home, { stored: { ...kept, token: '' } })
  dropHalfSignIn()
  expect(stored('uid', 'phone')).toEqual(['', ''])
  expect(globalData.requestUrl).not.toContain('&uid=')
})

test('a phone number that another user has typed to sign in stays', () => {
  openApp(home, { stored: kept })
  // Marks the number as typed since the last sign-in; without that mark the change of user would
  // remove it.
  rememberPhone('13900139000')
  signIn(expecting)
  expect(stored('phone')).toEqual(['13900139000'])
})

test('signing in again as the same user keeps the session that a re-login brought', () => {
  openApp(home, { stored: mother })
  // `enterShop` builds this address anew and would drop the session, so `signIn` may call it only
  // when the user changes.
  globalData.requestUrl += '&vesk_session_applet=s1'
  signIn(mother)
  expect(globalData.requestUrl).toContain('vesk_session_applet=s1')
})
