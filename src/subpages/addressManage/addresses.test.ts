/*
 * Drives the address book in a browser against the test shop, in its three uses: on its own, for
 * an order (`type=waitorder`) and for points goods (`type=jfgood`). The tests compare what is
 * shown, what was sent and what the stored order holds, since an address and its post fee have to
 * change together. The later ones go back to the checkout while a change is still unanswered, to
 * see that it reaches the order all the same.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { storedOrder } from '@/utils/ksvjs/order'
import { createServices } from '../../../services/index.ts'
import {
  expecting,
  home,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from '../../../tests/app'
import { cashierAsks, openWithOrder } from '../../../tests/checkout'
import {
  choose,
  goBack,
  isOn,
  miss,
  open,
  pick,
  read,
  tap,
  tapAtOnce,
  typeAt,
} from '../../../tests/user'

const book = '/subpages/addressManage/addressManage'
const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const buys = [{ gid: 1136607, num: 2 }]

const isMarked = (name: string) => expect.element(page.getByRole('radio', { name })).toBeChecked()

test('a tap moves the default, and the book stays', async () => {
  const { world } = openApp(book, { stored: mother })
  await isMarked('林小柚，13800138000')
  await choose('王秀兰')
  await isMarked('王秀兰')
  expect(world.shop.addresses.map(({ isDefault }) => isDefault)).toEqual([false, true])
})

test('an order gets the chosen address only together with its post fee', async () => {
  // `pop()` gives the refusal once and undefined after that, which leaves the second request to
  // the test shop.
  const answers = [refused('该地区暂不配送')]
  const replies = { applet_get_post_fee: () => answers.pop() }
  const { sent } = await openWithOrder(`${book}?type=waitorder`, { buys, replies })
  await choose('王秀兰')
  await read('该地区暂不配送')
  await tap('确定')
  // The refused choice left everything as it was: goods of 72.00 and a fee of 6.00 make 78.00.
  // With the other address the fee is 10.00, hence 82.00 below.
  expect(storedOrder()).toMatchObject({ address: { id: 1 }, total: '78.00' })

  await choose('王秀兰')
  await isOn(home)
  expect(storedOrder()).toMatchObject({ address: { id: 2 }, postTotal: '10.00', total: '82.00' })
  // The second request is the one that was granted; the first was refused.
  expect(sent('applet_get_post_fee')[1]).toMatchObject({
    prov: '四川省',
    city: '成都市',
    goods: '[{"gid":1136607,"num":2,"gfid":0}]',
  })
})

test("moving the order's address to another province changes its fee", async () => {
  const { sent } = await openWithOrder(`${book}?type=waitorder`, { buys })
  await tap('编辑林小柚的地址')
  await tap('收货地区 浙江省-杭州市-西湖区')
  // Only the province is picked, and the city follows to the first one there, while the old post
  // code goes along unchanged.
  await pick('青海省')
  await tap('保存')
  // 72.00 for the goods and the new fee of 18.00.
  await expect.poll(storedOrder).toMatchObject({ postTotal: '18.00', total: '90.00' })
  expect(sent('applet_address_add')).toMatchObject([
    { id: '1', name: '林小柚', pro: '青海省', city: '西宁市', code: '310012' },
  ])
  // The entry that hands an address to the form is emptied after the save, so it does not turn up
  // in a later one.
  await expect.poll(() => storage.get('curEditaddress')).toBe('')
})

test('an address that has moved leaves the order until its fee comes', async () => {
  // A null reply stands for an answer that was lost, here the first fee.
  const answers = [null]
  const replies = { applet_get_post_fee: () => answers.pop() }
  // The order has address 1 in 青海省, while the book has it in 浙江省, so the old fee no longer fits.
  const address = { id: 1, name: '', mobile: '', detail: '', province: '青海省', city: '西宁市' }
  await openWithOrder(`${book}?type=waitorder`, { buys, replies, changes: { address } })
  await read('网络不太顺畅')
  // Without a fee for the new place the order may not keep the old address either.
  expect(storedOrder()?.address).toBe('')
  await choose('林小柚')
  await isOn(home)
  expect(storedOrder()).toMatchObject({ address: { province: '浙江省' }, postTotal: '6.00' })
})

test('a refused post fee leaves the order with an address', async () => {
  const replies = { applet_get_post_fee: refused('暂不支持') }
  const target = `${book}?type=waitorder`
  // Address 2 is in 四川省 in the book, so this difference makes the page ask for a fee, which is
  // refused.
  const place = { name: '', mobile: '', detail: '', province: '青海省', city: '西宁市' }
  await openWithOrder(target, { buys, replies, changes: { address: { ...place, id: 2 } } })
  await read('暂不支持')
  await tap('确定')
  expect(storedOrder()).toMatchObject({ address: { id: 2 }, total: '78.00' })

  // An order that has no address yet is given the default one, even though its fee was refused,
  // and the total stays at 78.00.
  await openWithOrder(target, { buys, replies, changes: { address: '' } })
  await read('暂不支持')
  await tap('确定')
  expect(storedOrder()).toMatchObject({ address: { name: '林小柚' }, total: '78.00' })
})

test('an edit changes nothing that was left alone', async () => {
  const services = createServices()
  const [address] = services.world.shop.addresses
  // Neither value has the usual form of a mobile number or a post code, yet an edit of the street
  // must let both pass untouched.
  const kept = { mobile: '0571-88886666', post: 'SW1A 1AA' }
  Object.assign(address!, kept)
  openApp(book, { stored: mother, services })
  await tap('编辑林小柚的地址')
  await typeAt('街道门牌信息', '新街8号')
  await tap('保存')
  await read('新街8号')
  expect(address).toMatchObject(kept)

  // One digit of such a number can be corrected.
  await tap('编辑林小柚的地址')
  // Typed as a person would do it: the last digit is deleted first, then another one is put in its
  // place.
  for (const number of ['0571-8888666', '0571-88886667']) await typeAt('手机或固定电话', number)
  await tap('保存')
  await read('林小柚，0571-88886667')
})

test('a book without addresses takes the address off the order and the points goods', async () => {
  // This buyer's book is empty, so address 9 can belong to nobody there.
  const changes = { address: { id: 9, name: '', mobile: '', detail: '', province: '', city: '' } }
  await openWithOrder(`${book}?type=waitorder`, { buys, buyer: expecting, changes })
  await expect.poll(() => storedOrder()?.address).toBe('')

  openApp(`${book}?type=jfgood`, { stored: { ...expecting, jfGoodaddress: { id: 9 } } })
  await expect.poll(() => storage.get('jfGoodaddress')).toBe('')
})

// The number is that of requests for a new default: the first address already is the default and
// needs none.
test.for([
  ['林小柚', 0],
  ['王秀兰', 1],
] as const)('the points goods get the address of %s', async ([name, requests]) => {
  const { sent } = openApp(`${book}?type=jfgood`, { stored: mother })
  await choose(name)
  await isOn(home)
  expect(storage.get('jfGoodaddress')).toMatchObject({ name })
  expect(sent('applet_address_default')).toHaveLength(requests)
})

test('a lost list is not an empty one', async () => {
  // The first list is lost, and the one after the reload comes from the test shop.
  const answers = [null]
  openApp(book, { stored: mother, replies: { applet_address_list: () => answers.pop() } })
  await tap('重新加载')
  await isMarked('林小柚')
})

test('the form asks for what is missing, keeps what is refused, and saves once', async () => {
  const { sent } = openApp(book, { stored: expecting })
  await tap('新增收货地址')
  // Each round saves first, reads the tip for the field that is missing and fills it, so the next
  // round meets the next tip.
  for (const [tip, field, text] of [
    ['请输入姓名', '请输入姓名', '晚晚'],
    ['请输入正确的手机号', '手机或固定电话', '13900139000'],
    ['请输入详细地址', '街道门牌信息', '芙蓉路1号'],
  ] as const) {
    await tap('保存')
    await read(tip)
    await typeAt(field, text)
  }
  // The missing region is found by the shop and not by the form, which is why a request with an
  // empty `pro` is counted below.
  await tap('保存')
  await read('请选择收货地区')
  await tap('确定')
  await open('请选择地址')
  await pick()
  // Two taps at once have to make one request, so the list below holds two in all.
  await tapAtOnce('保存', 2)
  await read('保存成功')
  await tap('确定')
  await isMarked('晚晚，13900139000 收货地址：北京市东城区芙蓉路1号')
  // An undefined `id` marks a new address; an edit sends the id it changes.
  expect(sent('applet_address_add').map(({ pro, id }) => [pro, id])).toEqual([
    ['', undefined],
    ['北京市', undefined],
  ])
})

test('an address is deleted after a question, and the next one becomes the default', async () => {
  const { sent } = openApp(book, { stored: mother })
  await tap('编辑林小柚的地址')
  await tap('删除收货地址')
  await tap('取消')
  expect(sent('applet_address_delete')).toEqual([])
  await tap('删除收货地址')
  await tap('确定')
  await read('删除成功')
  await tap('确定')
  // The deleted address was the default, and the mark passes to the one that is left.
  await isMarked('王秀兰')
  await miss('林小柚')
})

/** Changes the order's address, and is back on the checkout before the shop has answered. */
async function changeInHaste(operation: string, change: () => Promise<unknown>) {
  const late = lateReply()
  // The object stays in use after the app has opened, so a reply put in or taken out later counts
  // for the requests that follow.
  const replies: Record<string, unknown> = { [operation]: late.reply }
  const { sent } = await openWithOrder(checkout, { buys, replies })
  await read('林小柚')
  navigate(book, { type: 'waitorder' })
  await tap('编辑林小柚的地址')
  await change()
  // The change has to be on its way before the page is left, or there would be no late answer to
  // test.
  await expect.poll(() => sent(operation)).toHaveLength(1)
  // From here on the address list is lost, so the checkout cannot learn of the change from a fresh
  // list and depends on the change itself.
  replies.applet_address_list = null
  // The first step leads from the form to the book, the second from the book to the checkout.
  goBack()
  await isOn(book)
  goBack()
  await isOn(checkout)
  return { ...late, sent, replies }
}

async function moveStreet() {
  await typeAt('街道门牌信息', '新街8号')
  await tap('保存')
}

test('no order is placed while its address is being changed', async () => {
  const { arrive, sent } = await changeInHaste('applet_address_add', moveStreet)
  await tap('提交订单')
  await read('收货地址正在更新')
  // The tap is answered with a tip alone; the order goes out after the new street has arrived.
  expect(sent('applet_order_confirm')).toEqual([])
  arrive()
  await read('新街8号')
  await tap('提交订单')
  await cashierAsks('73.00')
})

test('an edit that was taken without an answer reaches the checkout too', async () => {
  const { arrive, replies } = await changeInHaste('applet_address_add', moveStreet)
  // The shop has made this change but its answer is lost, so the list must work again for the new
  // street to be found.
  delete replies.applet_address_list
  arrive(takenButLost)
  await read('新街8号')
})

test('an edit that is answered late still reaches the checkout, with its fee', async () => {
  const { arrive } = await changeInHaste('applet_address_add', async () => {
    await tap('收货地区 浙江省-杭州市-西湖区')
    await pick('青海省')
    await typeAt('街道门牌信息', '新街8号')
    await tap('保存')
  })
  arrive()
  await read('新街8号')
  // The goods cost 72.00, and the fee for 青海省 is 18.00.
  expect(storedOrder()).toMatchObject({ postTotal: '18.00', total: '90.00' })
})

test('a deletion that is answered late takes the address off the checkout', async () => {
  const { arrive } = await changeInHaste('applet_address_delete', async () => {
    await tap('删除收货地址')
    await tap('确定')
  })
  arrive()
  await miss('林小柚')
  expect(storedOrder()?.address).toBe('')
})
