import { amount, same } from '@/utils/values'
import type { CouponRow } from './coupon'

export function limitText({ limit }: Partial<CouponRow>) {
  if (amount(limit) > 0) return `消费满${limit}元可用`
  return Number.parseFloat(String(limit)) === 0 ? '无使用限制' : ''
}

export const scopeText = ({ type }: CouponRow) => (same(type, 1) ? '全店商品通用' : '指定商品可用')
