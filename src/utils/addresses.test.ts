/*
 * Checks how addresses and their queries are read. In the second query the scene replaces the
 * plain fields, and a value ends at a second equals sign. Only complete http addresses and paths
 * on the own site count as web addresses.
 */
import { expect, test } from 'vitest'
import { sceneQuery } from './sceneQuery'
import { escapedValue, webAddress } from './webAddress'

test.for([
  [{ id: '1' }, { id: '1' }],
  [
    { id: '1', title: '故事', scene: 'id=2&mid=7=8&share' },
    { id: '2', mid: '7', share: '' },
  ],
] as Record<string, string>[][])('the query %j counts as %j', ([query, expected]) => {
  expect(sceneQuery(query!)).toEqual(expected)
})

test.for([
  ['https://a.example/x?y=1', 'https://a.example/x?y=1'],
  ['/help.html', `${location.origin}/help.html`],
  ['javascript:alert(1)', undefined],
  ['data:text/html,hi', undefined],
  ['http://', undefined],
  ['', undefined],
])('the web address of "%s" is %s', ([text, expected]) => {
  expect(webAddress(text!)?.href).toBe(expected)
})

test('an escaped value is read once, so that its own escapes stay', () => {
  // escape turns %20 into %2520, so one reading gives %20 back and a second would make it a space.
  const address = 'https://a.example/中?q=a%20b&r=1'
  expect(escapedValue(`title=x&url=${escape(address)}`, 'url')).toBe(address)
})
