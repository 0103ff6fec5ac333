/*
 * Checks which requests the services turn away with status 403, and which hosts isOwnHost takes
 * for the app's own. The first table runs whole requests through createServices, the second calls
 * the function directly.
 */
import { expect, test } from 'vitest'
import { createServices } from './index.ts'
import { isOwnHost } from './origins.ts'

const own = 'http://phone.test'
/**
 * A sandboxed frame sends the text "null" as its origin, so isWelcome compares it as a string and
 * not as a missing header.
 */
const frame = { origin: 'null', 'sec-fetch-site': 'cross-site' }

test.for<[string, Record<string, string>, boolean]>([
  ['/seller', {}, true],
  ['/seller', { origin: own, referer: `${own}/`, 'sec-fetch-site': 'same-origin' }, true],
  ['/seller', { origin: 'http://other.test' }, false],
  ['/seller', { origin: `${own}:81` }, false],
  ['/seller', frame, false],
  ['/shop/applet.php?map=applet_member_info', { referer: 'http://other.test/' }, false],
  ['/shop/applet.php?map=applet_member_info', { 'sec-fetch-site': 'same-site' }, false],
  ['/doctor/index.php/room', frame, true],
  ['/doctor/index.php/room', { origin: 'http://other.test' }, false],
  ['/doctor/index.php/doctorList', frame, false],
  ['/pictures/goods/a.svg', { 'sec-fetch-site': 'cross-site' }, true],
])('%s with %j is answered: %s', async ([path, headers, isAnswered]) => {
  // A page may not set these headers on a request of its own.
  const request = Object.defineProperty(new Request(`${own}/local${path}`), 'headers', {
    value: new Headers(headers),
  })
  // Only 403 means turned away here; a 404 would count as answered too.
  expect((await createServices().fetch(request)).status !== 403).toBe(isAnswered)
})

// The leading dot of an allowed name decides two rows: a host has to end with the dot as well, so
// one that merely ends in the same letters stays out.
test.for<[string, true | string[], boolean]>([
  ['localhost:5173', [], true],
  ['127.0.0.1:5173', [], true],
  ['[::1]:5173', [], true],
  ['rebound.test:5173', [], false],
  ['rebound.test:5173', true, true],
  ['phone.pomelune.test', ['.pomelune.test'], true],
  ['evilpomelune.test', ['.pomelune.test'], false],
  ['', [], false],
])('the chat answers the host "%s" when %j are allowed: %s', ([host, allowed, isAnswered]) => {
  expect(isOwnHost(host, allowed)).toBe(isAnswered)
})
