/*
 * Lists the goods that still have stock as a section for the seller, each with a move that sells
 * it out.
 */
import type { SellerSection } from '../seller/section.ts'
import type { StockedGoods } from './catalogue.ts'

export const stockSection: SellerSection = {
  title: '库存',
  entries: ({ shop }) =>
    shop.goods
      .filter(({ stock }) => stock)
      .map((goods) => ({
        id: goods.id,
        title: `${goods.name}（${goods.stock}件）`,
        moves: { 售罄: () => sellOut(goods) },
      })),
}

/** Others have bought the rest. */
function sellOut(goods: StockedGoods) {
  // The rest must be counted as sold before the loop clears it. Goods and variants are cleared
  // together to keep the total equal to their sum.
  goods.sold += goods.stock
  for (const stocked of [goods, ...goods.variants]) stocked.stock = 0
}
