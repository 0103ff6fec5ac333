import { ref } from 'vue'
import type { ShopReply } from '@/utils/ksvjs/askShop'
import { isRecord } from '@/utils/values'

/**
 * The one record that a page shows, the function that loads it, and whether it never came: that is
 * the case for `NoAnswer`. A record that has come stays through whatever fails later.
 */
export function useShopRecord<Data extends object>(
  ask: () => Promise<ShopReply<Data>>,
  onRecord?: (record: Data) => void,
) {
  const record = ref<Data>()
  const neverCame = ref(false)

  async function load() {
    const reply = await ask()
    if (reply.ok && isRecord(reply.data)) {
      record.value = reply.data
      onRecord?.(reply.data)
    }
    neverCame.value = !record.value
    return reply
  }

  return [record, load, neverCame] as const
}
