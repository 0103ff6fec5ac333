import type { GoodsRatioRow } from '@/components/ksvcom/affiliates/records'
import { amount, same } from '@/utils/values'

const earners = ['购买人返现', '上一级佣金', '上二级佣金', '上三级佣金']

/** What the buyer and each level that is paid get of a goods. */
export function commissionLines(row: GoodsRatioRow) {
  const ratios = [row.ratio0, row.ratio1, row.ratio2, row.ratio3]
  return ratios.slice(0, amount(row.threeLevel) + 1).map((given, level) => {
    const ratio = given ?? 0
    if (!same(row.ratioType, 2)) return [`${earners[level]}:`, `返现￥${ratio}`]
    const most = ((amount(row.price) * amount(ratio)) / 100).toFixed(2)
    return [`${earners[level]}${ratio}%:`, `最高返现￥${most}`]
  })
}
