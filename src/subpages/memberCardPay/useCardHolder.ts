/*
 * Hands the page a form and a coin value at once, then fills both from one request made on load. A
 * failed or empty answer leaves the starting values as they are.
 */
import { reactive, ref } from 'vue'
import type { CardHolder } from '@/components/ksvcom/memberCards/cards'
import { onLoad } from '@/host/hooks'
import { askShop } from '@/utils/ksvjs/askShop'
import type { Value } from '@/utils/values'

/** The card's form, filled with what the shop knows. What is typed before that comes stays. */
export function useCardHolder() {
  const now = new Date()
  // getMonth counts from 0, hence the + 1; nothing is padded, so March reads 3 and not 03.
  const today = `${now.getFullYear()}-${now.getMonth() + 1}-${now.getDate()}`
  const blank = { name: '', gender: '', birthday: today, telphone: '' }
  // A copy, so that blank keeps the starting values for the comparison after the request.
  const form = reactive({ ...blank })
  const coin = ref<Value>('')

  onLoad(async () => {
    const { ok, data } = await askShop<CardHolder | undefined>({ map: 'applet_store_member_info' })
    if (!ok || !data) return
    const known = { ...data, gender: data.gender || '1' }
    // A field that still equals its starting value counts as untouched and is overwritten, today's
    // birthday included.
    for (const field of ['name', 'gender', 'birthday', 'telphone'] as const)
      if (form[field] === blank[field]) form[field] = String(known[field] ?? '')
    coin.value = data.coin ?? ''
  })

  return { form, coin }
}
