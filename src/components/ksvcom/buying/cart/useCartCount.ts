import { reactive, ref } from 'vue'
import type { Fields } from '@/host/network'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { amount, type Value } from '@/utils/values'
import type { CartItem } from './cart'

interface CartCountOptions {
  items: () => CartItem[]
  /** What the cart adds to a count from a row's buttons, and to one from the dialog. */
  rowFields: Fields
  dialogFields?: Fields
  onCounted?: () => void
}

/** Changes the counts of a cart's entries, by their buttons or in `CountDialog`. */
export function useCartCount({ items, rowFields, dialogFields, onCounted }: CartCountOptions) {
  const isShowNummodal = ref(false)
  const curEditnum = ref<CartItem>()
  const curNum = ref<Value>('')
  let isloading = false

  function changeNum(item: CartItem, num: Value) {
    const isInStock = amount(num) >= 1 && amount(num) <= amount(item.stock)
    if (isInStock && !isloading) requestCartnum(item, num, rowFields)
  }

  function showChangenum(item: CartItem) {
    curEditnum.value = item
    curNum.value = item.num
    isShowNummodal.value = true
  }

  function confirmEditNum() {
    if (amount(curNum.value) > 0) requestCartnum(curEditnum.value!, curNum.value, dialogFields)
    else errorTip('请输入正确的商品数量')
  }

  async function requestCartnum({ id, gid, gfid }: CartItem, num: Value, fields?: Fields) {
    isloading = true
    const request = { map: 'applet_add_cart', gid, gfid, num, ...fields }
    const { ok } = await shopSubmit(request, { refusal: 'dialog' })
    isloading = false
    if (!ok) return
    // The list may have been loaded anew meanwhile.
    const item = items().find((item) => item.id === id)
    if (item) item.num = num
    isShowNummodal.value = false
    onCounted?.()
  }

  return reactive({ isShowNummodal, curEditnum, curNum, changeNum, showChangenum, confirmEditNum })
}
