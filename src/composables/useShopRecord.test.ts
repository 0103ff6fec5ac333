/*
 * Loads three times, with the same failure before and after a good record, and checks the record,
 * the flag and the callback.
 */
import { expect, test, vi } from 'vitest'
import { toReply } from '@/utils/ksvjs/askShop'
import { granted, refused } from '../../tests/app'
import { useShopRecord } from './useShopRecord'

test.for([[undefined], [refused('请先登录')], [granted('')], [granted([])]])(
  'the answer %j brings no record, and takes none away',
  async ([failure]) => {
    const answers = [failure, granted({ id: 1 }), failure]
    const onRecord = vi.fn()
    const [record, load, neverCame] = useShopRecord(
      async () => toReply<object>(answers.shift()),
      onRecord,
    )
    // Nothing has been asked yet, so the flag is raised only by a load that ends without a record.
    expect(neverCame.value).toBe(false)
    await load()
    expect([record.value, neverCame.value]).toEqual([undefined, true])
    await load()
    await load()
    expect([record.value, neverCame.value]).toEqual([{ id: 1 }, false])
    expect(onRecord.mock.calls).toEqual([[{ id: 1 }]])
  },
)
