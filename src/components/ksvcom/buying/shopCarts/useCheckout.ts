import { reactive, ref, watch } from 'vue'
import { withBuyerProfile } from '@/behaviors/getuser-behavior'
import { useAction } from '@/composables/useAction'
import { checkedOf, orderEntries, type CartItem } from '../cart/cart'
import type { CartShopEntry } from './useShopCarts'

export interface ShopAccount extends CartShopEntry {
  /** The entries that were checked when the buyer tapped "结算". */
  bought: CartItem[]
}

/** An order holds one shop's goods: with several checked, the buyer first chooses the shop. */
export function useCheckout(cartList: () => CartShopEntry[], onOrdered: () => void) {
  const isShopAccount = ref(false)
  const newAccountList = ref<ShopAccount[]>([])
  const { run: accountOrder } = useAction(async (items: CartItem[]) => {
    const openCheckout = await orderEntries(items)
    if (openCheckout) onOrdered()
    return openCheckout
  }, isShopAccount)

  function settle() {
    const accounts = cartList()
      .map((entry) => ({ ...entry, bought: checkedOf(entry.cart) }))
      .filter(({ bought }) => bought.length)
    if (accounts.length < 2) return accountOrder(accounts[0]?.bought ?? [])
    newAccountList.value = accounts
    isShopAccount.value = true
  }

  // The sheet waits behind the checkout, and must not offer again what was bought there.
  watch(cartList, (shops) => {
    const held = shops.flatMap(({ cart }) => cart.map(({ id }) => id))
    newAccountList.value = newAccountList.value.filter(({ bought }) =>
      bought.every(({ id }) => held.includes(id)),
    )
    if (!newAccountList.value.length) isShopAccount.value = false
  })

  const tjOrderGood = () => withBuyerProfile(settle)
  return reactive({ isShopAccount, newAccountList, tjOrderGood, accountOrder })
}
