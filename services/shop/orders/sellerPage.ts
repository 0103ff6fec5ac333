/*
 * Draws a page of forms and carries out the move that one of them posts back. The forms name no
 * action, so the browser posts to the page's own address: the stock form sends `gid`, an order's
 * form sends its `tid` and the `move` of the button pressed. `act` turns these fields into a
 * change of the world, from which the page is then drawn afresh.
 */
import type { Call, Fields } from '../../call.ts'
import { escaped, htmlPage, htmlType } from '../../markup.ts'
import { userById } from '../../rest/users.ts'
import type { World } from '../../world.ts'
import { verifyPassword } from '../data/orders.ts'
import type { Order } from './orderBook.ts'
import { statusNoteOf } from './orders.ts'
import { moves, playSeller, sellOut, type MoveName } from './seller.ts'

const style = `
  body { max-width: 46em; margin: auto; padding: 1em }
  form { padding: 0.8em 0; border-top: 1px solid #e9edf0 }
  p { margin: 0 0 0.3em }
  button, select { min-height: 2.4em; margin-right: 0.5em; font: inherit }`

/** A page of plain forms on which a person plays the seller. */
export function serveSellerPage({ method, fields, base }: Call, world: World) {
  if (method !== 'POST')
    return new Response(sellerPage(world), { headers: { 'content-type': htmlType } })
  if (!act(fields, world)) return new Response('现在不能这样操作，请返回并刷新', { status: 409 })
  // With 303 the browser fetches the page by GET, so reloading it doesn't post the move a second
  // time.
  return new Response(null, { status: 303, headers: { location: `${base}/seller` } })
}

/**
 * A `gid` decides first, and a move beside it is ignored. `Object.hasOwn` keeps out names such as
 * `toString`, which a plain lookup would find on the prototype, and so bears out the cast to
 * `MoveName`.
 */
function act({ move = '', tid = '', gid }: Fields, world: World) {
  if (gid) return sellOut(gid, world)
  return Object.hasOwn(moves, move) && playSeller(move as MoveName, tid, world)
}

function sellerPage(world: World) {
  const options = world.shop.goods
    .filter(({ stock }) => stock)
    .map(({ id, name, stock }) => `<option value="${id}">${name}（${stock}件）</option>`)
  const body = `<h1>商家后台</h1>
<p>门店核销密码：${verifyPassword}</p>
<h2>库存</h2>
<form method="post"><select name="gid" aria-label="商品">${options.join('')}</select><button>售罄</button></form>
<h2>订单</h2>
${world.shop.orders.map((order) => orderForm(order, world)).join('\n')}`
  return htmlPage('商家后台', style, body)
}

function orderForm(order: Order, world: World) {
  const { tid, uid, lines, total, claim } = order
  const goods = lines.map(({ name, num }) => `${name}×${num}`).join('、')
  const asked = claim?.applications.at(-1)
  // An order that no move fits still gets its form, without a button in it.
  const buttons = Object.entries(moves)
    .filter(([, { fits }]) => fits(order))
    .map(([name, { label }]) => `<button name="move" value="${name}">${label}</button>`)
  return `<form method="post">
  <input type="hidden" name="tid" value="${tid}">
  <p><b>${statusNoteOf(order)}</b> ${goods} ￥${total.toFixed(2)}</p>
  <p><small>${tid} ${escaped(userById(uid, world)?.nickname)}</small></p>
  ${asked ? `<p>申请退款￥${asked.money.toFixed(2)}：${escaped(asked.reason)}</p>` : ''}
  ${buttons.join('')}
</form>`
}
