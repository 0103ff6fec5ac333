/*
 * One page lists collected, browsed or other goods, depending on the type in its address; the
 * tests check the flags that go out with the request and the words shown for an empty, refused or
 * lost first page.
 */
import { expect, test } from 'vitest'
import { expecting, mother, openApp, refused } from '../../../tests/app'
import { miss, read } from '../../../tests/user'

const route = '/subpages0/collectBrowse/collectBrowse'

// An undefined flag means that the field is absent from the request.
test.for([
  ['collect', ['1', undefined], '原木积木60块'],
  ['browse', [undefined, '1'], '硅胶辅食冷冻格'],
  ['other', [undefined, undefined], '睡前故事绘本礼盒'],
] as const)('the type "%s" sends the flags %j', async ([kind, flags, name]) => {
  const { sent } = openApp(`${route}?type=${kind}`, { stored: mother })
  await read(name)
  expect(sent('applet_goods_list').map(({ collect, browse }) => [collect, browse])).toEqual([flags])
})

test.for([
  [undefined, '暂未收藏商品哦~'],
  [refused('店铺休息中'), '店铺休息中'],
  [null, '暂时没有加载出来'],
] as const)('a first page answered with %j reads %s', async ([reply, text]) => {
  openApp(`${route}?type=browse`, { stored: expecting, replies: { applet_goods_list: reply } })
  await read(text)
  // A refused or lost page must not claim that there are no goods.
  if (reply !== undefined) await miss('暂未收藏商品哦~')
})
