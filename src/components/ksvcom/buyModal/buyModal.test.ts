/*
 * Mounts the purchase dialog with faked cart replies and checks what it sends to the cart: the
 * variant and number chosen, or a single piece at once where there is nothing to choose.
 */
import { expect, test, vi } from 'vitest'
import { granted, openComponent } from '../../../../tests/app'
import { choose, read, tap, type } from '../../../../tests/user'
import BuyModal from './buyModal.vue'

const replies = { applet_add_cart: granted({ msg: '已加入', cartNum: 9 }) }
const group = (name: string, ...values: string[]) => ({
  name,
  value: values.map((name) => ({ name })),
})

test('a goods with options is added only as a combination that exists', async () => {
  const curGoodinfo = {
    ...{ id: 1, esid: 301, name: '睡袋', stock: 99, hasFormat: true },
    formatList: [group('颜色', '米白'), group('尺码', '大号', '小号')],
    formatValue: { 米白小号: { id: 12, price: 30, stock: 8 } },
  }
  const onUpdateCartnum = vi.fn()
  const { sent } = openComponent(BuyModal, { curGoodinfo, onUpdateCartnum }, { replies })
  await choose('米白')
  await choose('大号')
  await tap('确定')
  await read('请选择商品规格！')
  await choose('小号')
  await type('购买数量', '50')
  await tap('增加数量')
  await read('超出库存数量')
  await tap('确定')
  await read('已加入')
  // The typed 50 is cut to 8, the stock of the chosen variant, not the 99 of the whole goods.
  expect(sent('applet_add_cart')).toMatchObject([{ esid: '301', gid: '1', gfid: '12', num: '8' }])
  expect(onUpdateCartnum).toHaveBeenCalledWith({ detail: 9 })
})

test('a goods without options is added at once', async () => {
  // No button is tapped: opening the dialog is enough to send the request, with an empty variant
  // id.
  const { sent } = openComponent(BuyModal, { curGoodinfo: { id: 1, stock: 2 } }, { replies })
  await read('已加入')
  expect(sent('applet_add_cart')).toMatchObject([{ gfid: '', num: '1' }])
})
