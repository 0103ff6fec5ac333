import { amount, same, type Value } from '@/utils/values'

export type Direction = 1 | -1

/** The count after a tap or a typed digit, and what the buyer is told about it. */
export interface Counted {
  num: Value
  message?: string
}

export interface CountRule {
  /** From here on "+" looks disabled. */
  stock: number
  /** Nothing when the tap has no effect. */
  step: (num: number, direction: Direction) => Counted | undefined
  type: (digits: string) => Counted
}

/** On a goods page. A limit of 0 is none; a typed count is left to the shop to hold against it. */
export function goodsRule(stock: number, limit = 0): CountRule {
  return {
    stock,
    step(num, direction) {
      if (direction < 0) return { num: Math.max(1, num - 1) }
      if (stock <= 0) return { num: 0, message: '商品库存不足' }
      if (num >= stock) return { num: stock }
      return limit && num >= limit ? { num, message: '超出限购数量' } : { num: num + 1 }
    },
    type: (digits) => ({ num: Number(digits) > stock ? stock : digits }),
  }
}

/** On the page of a group buy, which knows no limit and keeps its count when nothing is left. */
export function groupRule(stock: number): CountRule {
  const rule = goodsRule(stock)
  const step: CountRule['step'] = (num, direction) => {
    const counted = rule.step(num, direction)
    return counted?.message ? { ...counted, num } : counted
  }
  return { ...rule, step }
}

/** In the carts, where a limit takes the place of the stock. */
export function cartRule(item: { stock?: Value; isLimit?: Value; limitNum?: Value }): CountRule {
  const stock = amount(item.stock)
  const capped = same(item.isLimit, 1)
    ? { num: amount(item.limitNum), message: '超出购买限制' }
    : { num: stock, message: '购买数量超出库存' }
  return {
    stock,
    step(num, direction) {
      if (direction > 0) return num < capped.num ? { num: num + 1 } : capped
      return num > 1 ? { num: num - 1 } : undefined
    },
    type: (digits) => (Number(digits) > capped.num ? capped : { num: digits }),
  }
}
