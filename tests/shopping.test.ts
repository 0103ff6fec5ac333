/*
 * Buys goods and collects a favourite through the mall's own screens, checking what they show on
 * the way. Each test carries its state from page to page, the cart into payment and order, the
 * favourite into its list, so a step relies on those before it. The helpers at the end return to a
 * known route before anything else is tapped.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { expecting, journey, mother, openApp } from './app'
import { cashierAsks } from './checkout'
import { choose, chooseTab, goBack, isOn, open, read, tap } from './user'

const mall = '/pagesA/shoppingMall/shoppingMall'

const row = (name: string) => page.getByRole('listitem', { name })
const shopChoice = page.getByRole('dialog', { name: '选择结算商品' })

test(
  "of two shops' goods in the cart, one shop's are bought and the others stay",
  journey,
  async () => {
    openApp(mall, { stored: mother })
    await addToCart('婴儿电子体温计', '两支装')
    await addToCart('学步软底鞋', '13厘米')

    await tap('购物车')
    await row('婴儿电子体温计').getByRole('checkbox').click()
    await row('学步软底鞋').getByRole('checkbox').click()
    await row('学步软底鞋').getByRole('button', { name: '增加数量' }).click()
    // One thermometer at 71.90 and two pairs of shoes at 88.00 make 71.90 + 176.00 = 247.90.
    await read('合计：￥247.90')
    await tap('结算')
    const clothes = shopChoice.getByRole('region', { name: '棉朵朵婴童服饰' })
    // The count is of kinds, not pieces: two pairs are 1 here, while the sum has both, 2 × 88 =
    // 176.
    await expect.element(clothes).toHaveTextContent('共1件，合计：￥176')
    await clothes.getByRole('button', { name: '结算' }).click()

    // The mother's coupon takes 15 off, and the parcel is free.
    await read('合计：￥161.00')
    await expect.element(page.getByRole('radio', { name: '微信支付' })).toBeChecked()
    await tap('提交订单')
    await cashierAsks('161.00')
    await tap('完成付款')
    await tap('确定')
    await read('支付金额：￥161.00')

    await back('/pagesA/mallCart/mallCart')
    // The sheet is still open on return, now with just the other shop's 71.90 to settle.
    await expect.element(clothes).not.toBeInTheDocument()
    await read('共1件，合计：￥71.9')
    await tap('关闭')
    await expect.element(row('学步软底鞋')).not.toBeInTheDocument()
    await expect.element(row('婴儿电子体温计')).toHaveTextContent('两支装')

    await tap('我的')
    await open('全部订单')
    const order = page.getByRole('article').filter({ hasText: '学步软底鞋' }).first()
    await expect.element(order).toHaveTextContent('￥161.00')
  },
)

test('a goods found by category and price is collected, and given up again', journey, async () => {
  openApp(mall, { stored: expecting })
  await tap('分类')
  await chooseTab('玩具绘本')
  await tap('益智玩具')
  // A locator searches anew at each use, so after the second sort this means the new first row.
  const first = page.getByRole('button', { name: '销量：' }).first()
  await open('价格')
  await expect.element(first).toHaveTextContent('洗澡戏水玩具')
  await open('价格')
  await expect.element(first).toHaveTextContent('原木积木60块')
  await first.click()
  await tap('收藏')
  await read('收藏成功')

  await tap('首页')
  await tap('我的')
  await tap('我的收藏')
  await open('原木积木60块')
  await page.getByRole('button', { name: '收藏', pressed: true }).click()
  await read('已取消收藏')
  await back('/subpages0/myCollect/myCollect')
  await read('暂无相关内容哦~')
})

async function addToCart(goods: string, variant: string) {
  await open(goods)
  await tap('加入购物车')
  await choose(variant)
  await tap('确定')
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  // Ends on the mall again, where the next call looks for its goods.
  await back(mall)
}

async function back(route: string) {
  goBack()
  await isOn(route)
  // A page that has been left can be tapped for another moment.
  await expect.poll(() => document.querySelectorAll('.page:not(.covered)')).toHaveLength(1)
}
