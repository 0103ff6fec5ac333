/*
 * Works through the shopping cart in a browser: checking, counting, editing, deleting and going to
 * the checkout. The simulated shop holds two merchants, one with nappies and a tray, the other
 * with a book, and the expected sums follow from these. Tests change `replies` to make a request
 * fail, or `world` to change what the shop itself holds, and both take effect at the next request.
 * Several return from the checkout, where the cart has to load again without offering what was
 * bought.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { granted, lateReply, mother, openApp, refused } from '../../../tests/app'
import { goBack, isOn, miss, pullDown, read, tap, tapAtOnce, type } from '../../../tests/user'

const checkout = '/subpages0/waitBuyerPay/waitBuyerPay'
const [own, toys] = ['Pomelune自营', '小木马玩具绘本馆']
const [nappies, tray, book] = ['棉柔纸尿裤', '硅胶辅食冷冻格', '触摸布书']
const tip = '您需要分开结算每个店铺的商品哦~'

const openCart = (replies = {}, target = '/pagesA/mallCart/mallCart') =>
  openApp(target, { stored: mother, replies })

const box = (name: string) => page.getByRole('checkbox', { name })
/**
 * Rows share their button names, so a button is looked up within the row that carries the goods'
 * name.
 */
const inRow = (row: string, name: string) =>
  page.getByRole('listitem', { name: row }).getByRole('button', { name })
const inShop = (shop: string, name: string) =>
  page.getByRole('region', { name: shop }).getByRole('button', { name })
/**
 * The exact match tells the untouched cart's 0 from the 0.00 that is left after deleting.
 */
const total = (sum: string) =>
  expect.element(page.getByText(`合计：￥${sum}`, { exact: true })).toBeVisible()

test('checks add up, and one shop goes straight to the checkout', async () => {
  const { sent } = openCart()
  await total('0')
  await read(tip)
  await tap('结算')
  await read('请选择要结算的商品')
  expect(storage.get('delCart')).toBe('')

  // Checking a shop checks its entries: two nappies at 89.10 and a tray at 36 make 214.20, and the
  // book at 58 brings 272.20. Without book and tray, 178.20 remains.
  await box(own).click()
  await box(book).click()
  await expect.element(box('全选')).toBeChecked()
  await total('272.20')
  await box(toys).click()
  await box(tray).click()
  await expect.element(box(own)).not.toBeChecked()
  await total('178.20')
  await box(tray).click()
  // Two taps in quick succession must create one order, which the list of a single request below
  // confirms.
  await tapAtOnce('结算', 2)
  await isOn(checkout)
  expect(currentPage.value?.query).toEqual({ ordersource: 'cartorder' })
  // The ids of the cart entries are stored so that they can be told from the goods' ids in the
  // order.
  expect(storage.get('delCart')).toBe('3,2')
  expect(sent('applet_order_create').map(({ buys }) => decodeURI(buys!))).toEqual([
    '[{"gid":1136615,"gfid":113661502,"num":2},{"gid":1136607,"gfid":0,"num":1}]',
  ])
})

test('of two shops one is chosen, and what was bought is not offered again', async () => {
  const { world } = openCart()
  const sheet = page.getByRole('dialog', { name: '选择结算商品' })
  async function buyFrom(shop: string, cartIds: string) {
    await sheet.getByRole('region', { name: shop }).getByRole('button').click()
    await isOn(checkout)
    expect(storage.get('delCart')).toBe(cartIds)
    // Plays the part of the completed purchase. It must happen before going back, since the cart
    // is loaded again on return.
    world.shop.cartEntries = world.shop.cartEntries.filter(({ id }) => !cartIds.includes(`${id}`))
    goBack()
  }
  await box('全选').click()
  await tap('结算')
  // 共2件 counts entries and not pieces, as the nappies alone are two.
  await read('共2件，合计：￥214.2')
  await buyFrom(toys, '1')
  await miss(toys)
  await buyFrom(own, '3,2')
  await read('购物车快饿瘪啦T.T')
  await expect.element(sheet).not.toBeInTheDocument()
})

test('a busy shop does not make the cart an empty one after the checkout', async () => {
  const replies: Record<string, unknown> = {}
  openCart(replies)
  await box(tray).click()
  await tap('结算')
  await isOn(checkout)
  // Set while the checkout is open, so that the refusal meets the reload on return and not the
  // first load.
  replies.applet_cart_list = refused('系统繁忙')
  goBack()
  const again = page.getByRole('button', { name: '重新加载' })
  await expect.element(again).toBeVisible()
  delete replies.applet_cart_list
  await again.click()
  await expect.element(box(tray)).toBeVisible()
})

test('counts change one request at a time, by the buttons and in the dialog', async () => {
  const late = lateReply()
  const replies: Record<string, unknown> = { applet_add_cart: late.reply }
  const { sent } = openCart(replies)
  await box(nappies).click()
  // The tray already stands at one, so this tap sends nothing. The next one is held back by
  // `late`, and the tray's increase is dropped while that request is under way.
  await inRow(tray, '减少数量').click()
  await inRow(nappies, '增加数量').click()
  await inRow(tray, '增加数量').click()
  late.arrive()
  await total('267.30')

  await inRow(nappies, '修改数量').click()
  await type('购买数量', '')
  await tap('确定')
  await read('请输入正确的商品数量')
  // Text that goes over the limit is brought down to what may be bought: 6 times 89.10 makes
  // 534.60.
  await type('购买数量', '1a2')
  await read('超出购买限制')
  await tap('确定')
  await total('534.60')
  // `toEqual` passes over undefined fields, so neither request may carry `add`, and the one from
  // the dialog has no `esid` either.
  const counts = sent('applet_add_cart').map(({ num, esid, add }) => ({ num, esid, add }))
  expect(counts).toEqual([{ num: '3', esid: '' }, { num: '6' }])

  replies.applet_add_cart = refused('商品已下架')
  await inRow(nappies, '减少数量').click()
  await read('商品已下架')
  // After a refusal the count stays at what the shop last accepted.
  await expect.element(page.getByLabelText('修改数量').first()).toHaveTextContent('6')
})

test('one shop is edited at a time, until its last entry is deleted', async () => {
  const { sent } = openCart()
  await box('全选').click()
  await inShop(own, '编辑').click()
  // Editing one shop locks the other and takes its checks away, so a deletion cannot reach goods
  // that are out of the edited shop.
  await expect.element(box(book)).toBeDisabled()
  await expect.element(box(book)).not.toBeChecked()
  const deleteChecked = page.getByRole('button', { name: '删除' }).last()
  await expect.element(deleteChecked).toBeDisabled()

  await inRow(tray, '删除').click()
  await read('确定要删除这个商品吗？')
  await tap('确定')
  await expect.element(box(tray)).not.toBeInTheDocument()
  await box(own).click()
  await deleteChecked.click()
  await read('确定要删除选中的商品吗？')
  await tap('确定')
  await miss(own)
  await total('0.00')
  await expect.element(box(book)).toBeEnabled()
  expect(sent('applet_cart_delete').map(({ ids }) => ids)).toEqual(['2', '3'])
  // Both deletions are shown without loading the cart again.
  expect(sent('applet_cart_list')).toHaveLength(1)
})

test('goods that can no longer be bought are cleared on request', async () => {
  const replies: Record<string, unknown> = { applet_cart_delete: refused('请稍后再试') }
  const { world } = openCart(replies)
  // Set before the test first waits, so that the cart's first answer already reports the book as
  // withdrawn.
  world.shop.goods.find(({ name }) => name === book)!.isWithdrawn = true
  await read('失效宝贝1件')
  await tap('清空失效宝贝')
  await tap('删除')
  await read('请稍后再试')
  // The offer to clear must outlast the refusal, or the second attempt would find nothing to tap.
  delete replies.applet_cart_delete
  await tap('清空失效宝贝')
  await tap('删除')
  await miss(book)
  await read(nappies)
})

test("opened for one shop, it keeps to that shop's entries", async () => {
  const replies: Record<string, unknown> = {}
  const { sent } = openCart(replies, '/subpages0/mallCart/mallCart?id=301')
  await inRow(book, '增加数量').click()
  await expect.element(inRow(book, '修改数量')).toHaveTextContent('2')
  await miss(nappies)
  await miss(tip)
  expect(sent('applet_cart_list')).toMatchObject([{ page: '0', includeEs: '1', esid: '301' }])
  expect(sent('applet_add_cart')).toMatchObject([{ esid: '301' }])

  // A lost answer to a pull keeps the rows that are there, whereas a refused one empties the cart
  // without showing its reason.
  replies.applet_cart_list = null
  await pullDown()
  await read(book)
  replies.applet_cart_list = refused('出错了')
  await pullDown()
  await read('去逛逛')
  await miss('出错了')
})

test('a cart that never came is not called empty', async () => {
  openCart({ applet_cart_list: null })
  await read('暂时没有加载出来')
  await miss('购物车快饿瘪啦')
})

test('a member without a profile gives it on the way to the checkout', async () => {
  openCart({ applet_member_info: granted({ slient: '1' }) })
  // The profile arrives on its own request, and the checkout must not be tapped before it is
  // known.
  await expect.poll(() => globalData.slient).toBe('1')
  await box(tray).click()
  await tap('结算')
  await type('昵称', '小柚妈妈')
  await tap('保存')
  await isOn(checkout)
})

test('back from the checkout, a cart that cannot be loaded offers nothing again', async () => {
  const replies: Record<string, unknown> = {}
  const { world } = openCart(replies)
  const sheet = page.getByRole('dialog', { name: '选择结算商品' })
  await box('全选').click()
  await tap('结算')
  await sheet.getByRole('region', { name: toys }).getByRole('button').click()
  await isOn(checkout)
  world.shop.cartEntries = world.shop.cartEntries.filter(({ id }) => id !== 1)
  replies.applet_cart_list = null
  goBack()
  await read('暂时没有加载出来')
  // The sheet was open when the member left. With no fresh cart to compare, it has to close, or
  // the bought book could be ordered twice.
  await expect.element(sheet).not.toBeInTheDocument()
  await miss(toys)

  delete replies.applet_cart_list
  await tap('重新加载')
  await read(nappies)
})

test('gaps among the shops and their entries are skipped', async () => {
  // A null stands at each level: among the shops, among one shop's entries and among the invalid
  // goods.
  const cart = [null, { id: 1, name: book, price: 5, num: 1 }]
  openCart({ applet_cart_list: { ...granted([null, { cart }]), invalidData: [null] } })
  await box(book).click()
  await total('5.00')
})
