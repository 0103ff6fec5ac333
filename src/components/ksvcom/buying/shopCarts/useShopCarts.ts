/*
 * Keeps a cart grouped by shop, with its ticks, total, editing mode and invalid goods. It loads on
 * each show of the page, once there is a session, and on pull-down. A reload carries the ticks
 * over, then works out the shops' marks and the total again. Those two are stored, not computed,
 * so whatever changes a tick or an entry must refresh them.
 */
import { computed, reactive, ref, shallowRef } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import type { DialogOptions } from '@/host/feedback'
import { onPullDownRefresh, onShow } from '@/host/hooks'
import { callShop } from '@/utils/ksvjs/callShop'
import { whenSession } from '@/utils/ksvjs/session'
import { records, same, type Value } from '@/utils/values'
import { checkAll, checkedOf, deleteEntries, keepTicks, totalOf, type CartItem } from '../cart/cart'

export interface CartShopEntry {
  shop?: { id?: Value; name?: string }
  cart: CartItem[]
  checked?: boolean
}

export type InvalidCartEntry = Pick<CartItem, 'id' | 'cover' | 'name'>

const deleting = { loading: '正在删除' }
const clearingQuestion = {
  text: '确认清空失效宝贝吗？',
  confirmText: '删除',
  cancelText: '我再想想',
  confirmColor: '#1F98FA',
  cancelColor: '#1F98FA',
}

/** The cart, shop by shop: all of it, or what comes from the shop `esid`. */
export function useShopCarts(esid: string) {
  // These callbacks use refs declared further down, so none may run before the setup has passed
  // those lines.
  const [cartList, loadCart, status] = useAnswer(askCart, {
    empty: [],
    // `items` still holds the former list here, which is where the ticks are taken from.
    pick: (shops): CartShopEntry[] =>
      records(shops).map(({ shop, cart }) => ({
        shop,
        cart: keepTicks(records(cart), items.value),
      })),
    refusalMeansNone: true,
    onData(shops) {
      const { shop: former } = edited.value ?? {}
      // The reload brings new objects, so the edited shop is found again by its id. If it is gone,
      // editing ends.
      edited.value = shops.find(({ shop }) => same(shop?.id, former?.id))
      shops.forEach(markShop)
      sumPrice.value = 0
      if (checkedOf(items.value).length) getSumprice()
    },
    onAnswer: (reply) => (invalidGood.value = records(reply.ok ? reply.invalidData : [])),
    retry: requestCartlist,
  })
  const invalidGood = ref<InvalidCartEntry[]>([])
  /** The buyer has been to the checkout since the list came: some of it may be bought. */
  const isOutdated = ref(false)
  /** One shop at a time. */
  const edited = shallowRef<CartShopEntry>()
  const sumPrice = ref<Value>(0)
  const items = computed((): CartItem[] => cartList.value.flatMap(({ cart }) => cart))
  // `every` holds for an empty list, so an empty cart counts as fully checked.
  const checkedAll = computed(() => cartList.value.every(({ checked }) => checked))

  function askCart() {
    return callShop<CartShopEntry[], { invalidData: InvalidCartEntry[] }>(
      { map: 'applet_cart_list', page: 0, includeEs: 1, esid: esid || undefined },
      { refusal: 'silent', mask: isOutdated.value },
    )
  }

  async function requestCartlist() {
    const reply = await loadCart()
    // Without a reply nothing is known, so the list stays marked as outdated.
    if (!reply) return
    // A list from before the checkout may offer goods already bought, so a failed reload empties
    // it instead of keeping it.
    if (!reply.ok && isOutdated.value && cartList.value.length) {
      cartList.value = []
      // It isn't known to be empty.
      status.outcome = 'lost'
    }
    isOutdated.value = false
  }

  function getSumprice() {
    sumPrice.value = totalOf(items.value)
  }

  function cartGoodChecked(entry: CartShopEntry, item: CartItem) {
    item.checked = !item.checked
    markShop(entry)
    getSumprice()
  }

  function markShop(entry: CartShopEntry) {
    entry.checked = entry.cart.every(({ checked }) => checked)
  }

  // Sets the shops and their entries together and sums once at the end.
  function checkShops(entries: CartShopEntry[], checked: boolean) {
    for (const entry of entries) {
      entry.checked = checked
      checkAll(entry.cart, checked)
    }
    getSumprice()
  }

  const isCheckedShopAll = (entry: CartShopEntry) => checkShops([entry], !entry.checked)
  const isCheckedAll = () => checkShops(cartList.value, !checkedAll.value)

  function isEditFun(entry: CartShopEntry) {
    // While one shop is edited, a tap on any shop ends that instead of switching over. Ticks are
    // cleared both ways, so those made for deleting never carry over into buying.
    edited.value = edited.value ? undefined : entry
    checkShops(cartList.value, false)
  }

  async function delCart(doomed: CartItem[], question: DialogOptions) {
    if (await deleteEntries(doomed, question, deleting)) removeCartList(doomed.map(({ id }) => id))
  }

  // Changes only the first shop that holds one of the ids, so one call must stay within a single
  // shop.
  function removeCartList(ids: Value[]) {
    const entry = cartList.value.find(({ cart }) => cart.some(({ id }) => ids.includes(id)))
    if (!entry) return
    entry.cart = entry.cart.filter(({ id }) => !ids.includes(id))
    markShop(entry)
    getSumprice()
    // A shop left without entries is dropped, and editing ends with it.
    if (entry.cart.length) return
    cartList.value = cartList.value.filter((other) => other !== entry)
    edited.value = undefined
  }

  async function clearFailure() {
    if (await deleteEntries(invalidGood.value, clearingQuestion, deleting)) invalidGood.value = []
  }

  onShow(() => whenSession(requestCartlist))
  onPullDownRefresh(requestCartlist)

  return reactive({
    cartList,
    invalidGood,
    status,
    isOutdated,
    edited,
    sumPrice,
    items,
    checkedAll,
    getSumprice,
    cartGoodChecked,
    isCheckedShopAll,
    isCheckedAll,
    isEditFun,
    delCart,
    clearFailure,
  })
}
