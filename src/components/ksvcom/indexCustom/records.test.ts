/*
 * Runs block records through `normalise` and a style through `css`, comparing plain values without
 * mounting a component. Together they follow a configured size on both of its steps, first into
 * rpx, then into units for an element.
 */
import { expect, test } from 'vitest'
import { normalise } from './records'
import { css } from './styles'

const items = (count: number) => Array.from({ length: count }, () => ({}))

// With `navNumber` '4' a page holds 2 * 4 = 8 icons, so 11 items split into 8 and 3. Kinds without
// an entry for a field, such as `goodlist`, keep its sizes.
test.for([
  [
    { type: 'title', style: { marginTop: 10, fontSize: '14', color: '#333', top: 0, left: -4 } },
    { style: { marginTop: '20rpx', fontSize: '28rpx', color: '#333', top: 0, left: -4 } },
  ],
  [
    { type: 'fenlei', style: { width: 90 }, iconRadius: 7, navNumber: '4', flitems: items(11) },
    { style: { width: '90%' }, iconRadius: '14rpx', flPageitems: [items(8), items(3)] },
  ],
  [
    { type: 'search', style: { width: '80' }, searchArea: { height: 50 } },
    { style: { width: '80%' }, searchArea: { height: '100rpx' } },
  ],
  [{ type: 'notice', noticeTxt: items(5) }, { noticeTxtPage: [items(2), items(2), items(1)] }],
  [{ type: 'notice' }, { noticeTxtPage: [] }],
  [
    { type: 'window', imageStyle: { padding: 2, height: 9 } },
    { imageStyle: { padding: '4rpx', height: 9 } },
  ],
  [{ type: 'group', titleStyle: { fontSize: 14 } }, { titleStyle: { fontSize: '28rpx' } }],
  [{ type: 'goodlist', titleStyle: { fontSize: 14 } }, { titleStyle: { fontSize: 14 } }],
  [{ type: 'pictxt', titleStyle: 2 }, { titleStyle: 2 }],
] as const)('%j is drawn with %j', ([block, drawn]) => {
  // `toMatchObject` ignores extra fields such as `type`, but array lengths must agree.
  expect(normalise(block)).toMatchObject(drawn)
})

test('a style gets units that a browser knows', () => {
  // Zero is falsy as a number, so it gets no px.
  expect(css({ height: '75rpx', fontSize: 14, top: 0, color: '#333' })).toEqual({
    height: '10cqw',
    fontSize: '14px',
    top: '0',
    color: '#333',
  })
})
