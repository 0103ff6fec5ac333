/*
 * Checks the cart's selection, total, editing and checkout. The tests tick rows by name through
 * `box`, press the buttons, and compare the total shown or the requests sent. Replies given to
 * `openCart` replace the test shop's own for that operation.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { storage } from '@/host/storage'
import { granted, mother, openApp, refused } from '../../../tests/app'
import { isOn, miss, open, reachEnd, read, tap } from '../../../tests/user'

const openCart = (replies = {}) => openApp('/subpages0/mycart/mycart', { stored: mother, replies })

const box = (name: string) => page.getByRole('checkbox', { name })
/**
 * A locator is looked up anew at each use, so it can be shared by tests and survives redrawing.
 * `last` is needed because several buttons may match 删除.
 */
const deleteChecked = page.getByRole('button', { name: '删除' }).last()

// Ten checked rows of 2 × 1.10 make 22.00. Had the three of the second page been checked too, the
// total would be 28.60.
test('a further page comes unchecked, and the checks before it still count', async () => {
  const rows = Array.from({ length: 13 }, (_, id) => ({ id, name: '袜子', price: '1.1', num: 2 }))
  openCart({
    applet_cart_list: ({ page }: { page: string }) =>
      granted(page === '0' ? rows.slice(0, 10) : rows.slice(10)),
  })
  await box('全选').click()
  await reachEnd()
  await read('没有更多数据了')
  await expect.element(box('全选')).not.toBeChecked()
  await read('合计：￥22.00')
})

test('the checked rows of all shops go into one order', async () => {
  const { sent } = openCart({ applet_order_create: refused('请分开下单') })
  await read('合计：￥0.00')
  await tap('结算')
  await read('请选择要结算的商品')
  await box('全部商品').click()
  await tap('结算')
  await read('请分开下单')
  expect(storage.get('delCart')).toBe('3,2,1')
  expect(JSON.parse(decodeURI(sent('applet_order_create')[0]!.buys!))).toHaveLength(3)
})

// The first deletion leaves rows behind, so editing goes on but with nothing checked. The second
// empties the cart, which ends editing, and sends both remaining ids in one request.
test('editing outlasts a partial deletion, after which nothing is checked to delete', async () => {
  const { sent } = openCart()
  await box('触摸布书').click()
  await tap('编辑')
  await page.getByRole('button', { name: '增加数量' }).first().click()
  await read('×3')
  await deleteChecked.click()
  await tap('确定')
  await expect.element(box('触摸布书')).not.toBeInTheDocument()
  await expect.element(deleteChecked).toBeDisabled()

  await box('全选').click()
  await deleteChecked.click()
  await tap('确定')
  await miss('完成')
  expect(sent('applet_add_cart')).toMatchObject([{ num: '3', independent: '1' }])
  expect(sent('applet_cart_delete')).toMatchObject([{ ids: '1', independent: '1' }, { ids: '3,2' }])
  await tap('去逛逛')
  await isOn('/subpages0/allgoodsPage/allgoodsPage')
})

// The buttons are pressed in the order given, since the later ones appear only after the earlier.
// All goods are checked first because 结算 and 删除 need a selection.
test.for([
  ['applet_order_create', ['结算']],
  ['applet_add_cart', ['编辑', '增加数量']],
  ['applet_cart_delete', ['编辑', '删除', '确定']],
] as const)('%s says so when it gets no answer', async ([map, buttons]) => {
  openCart({ [map]: null })
  await box('全部商品').click()
  for (const name of buttons) await open(name)
  await read('网络不太顺畅')
})
