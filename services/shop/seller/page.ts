/*
 * Shows everything that waits for the seller on one HTML page and carries out the move chosen
 * there. The sections come from the other subjects: each lists its open entries, and an entry
 * offers named moves. A button posts the section, the entry and the move, which are looked up
 * again before anything happens. After a move the browser is sent back to the section it came
 * from, where the page is built from the changed state.
 */
import type { Call } from '../../call.ts'
import { escaped, htmlPage, htmlType } from '../../markup.ts'
import { mallOrdersSection } from '../../rest/mall/orderBook.ts'
import { noteReviewSection } from '../../rest/mall/review.ts'
import type { World } from '../../world.ts'
import { partnersSection } from '../affiliates/partners.ts'
import { bargainsSection } from '../bargains/bargainBook.ts'
import { applicantsSection } from '../courses/lecturerEntry.ts'
import { flashSalesSection } from '../flashSales/flashSales.ts'
import { formsSection } from '../forms.ts'
import { stockSection } from '../goods/stock.ts'
import { groupsSection } from '../groups/groupBook.ts'
import { merchantsSection } from '../merchants/signUp.ts'
import { ordersSection } from '../orders/seller.ts'
import { lotterySection } from '../points/lottery.ts'
import { quizPrizesSection } from '../quizzes/quizHome.ts'
import { withdrawalsSection } from '../wallet/withdrawals.ts'
import { giftsSection } from '../promotions/gifts.ts'
import { makeMove, type SellerEntry, type SellerSection } from './section.ts'

/** A subject that needs the seller's word adds its section here. */
const sections: SellerSection[] = [
  ordersSection,
  groupsSection,
  flashSalesSection,
  bargainsSection,
  lotterySection,
  giftsSection,
  partnersSection,
  withdrawalsSection,
  applicantsSection,
  merchantsSection,
  mallOrdersSection,
  noteReviewSection,
  quizPrizesSection,
  formsSection,
  // The longest comes last.
  stockSection,
]

/**
 * Put into the page itself. `pre-line` keeps the line breaks in an entry's texts.
 */
const style = `
  body { max-width: 46em; margin: auto; padding: 1em }
  nav a { margin-right: 1em }
  form { padding: 0.8em 0; border-top: 1px solid #e9edf0 }
  p { margin: 0 0 0.3em; white-space: pre-line; overflow-wrap: anywhere }
  img { display: block; max-width: 100%; height: 10em; margin: 0.5em 0 }
  button { min-height: 2.4em; margin-right: 0.5em; font: inherit }`

/** A page of plain forms on which a person plays the seller, whom no screen of the app plays. */
export function serveSellerPage({ method, fields, base }: Call, world: World) {
  // Every method but POST only shows the page.
  if (method !== 'POST')
    return new Response(sellerPage(world, base), { headers: { 'content-type': htmlType } })
  // The title identifies a section in forms and anchors alike, so titles must differ: of two equal
  // ones only the first would be found.
  const section = sections.find(({ title }) => title === fields.section)
  // The page may be older than the state, for example when an entry was already dealt with in
  // another tab. Such a move gets a 409 with a hint to reload.
  if (!section || !makeMove(section, fields.id ?? '', fields.move ?? '', world))
    return new Response('现在不能这样操作，请返回并刷新', { status: 409 })
  // The titles are Chinese, and a header can't carry such characters, so the title has to be
  // encoded.
  const location = `${base}/seller#${encodeURIComponent(section.title)}`
  // 303 makes the browser fetch the page with GET, so reloading it afterwards doesn't repeat the
  // move.
  return new Response(null, { status: 303, headers: { location } })
}

function sellerPage(world: World, base: string) {
  // Each link points to the `id` of the heading that `sectionPart` writes, so both must use the
  // title in the same way.
  const links = sections.map(({ title }) => `<a href="#${escaped(title)}">${escaped(title)}</a>`)
  const parts = sections.map((section) => sectionPart(section, world, base))
  return htmlPage(
    '商家后台',
    style,
    `<h1>商家后台</h1><nav>${links.join('')}</nav>${parts.join('')}`,
  )
}

function sectionPart({ title, note, entries }: SellerSection, world: World, base: string) {
  // The entries are asked for on every showing. A section without any still appears, with a line
  // that says so.
  const forms = entries(world).map((entry) => entryForm(title, entry, base))
  return `<h2 id="${escaped(title)}">${escaped(title)}</h2>
<p>${escaped(note)}</p>
${forms.join('\n') || '<p class="note">暂时没有要处理的</p>'}`
}

function entryForm(section: string, entry: SellerEntry, base: string) {
  // Notes and pictures are optional. The moves are needed, as their names become the buttons.
  const { id, title, notes = [], pictures = [], moves } = entry
  const images = pictures.map((picture) => {
    // A path that starts with a slash is one of the shop's own files and gets the base and "/shop"
    // in front. Other addresses are used as they are.
    const address = picture.startsWith('/') ? `${base}/shop${picture}` : picture
    return `<img src="${escaped(address)}" alt="上传的图片">`
  })
  // A form sends only the button that was pressed, so several can share the name "move". The value
  // is the key under which the entry keeps the move.
  const buttons = Object.keys(moves).map(
    (move) => `<button name="move" value="${escaped(move)}">${escaped(move)}</button>`,
  )
  // Without an `action` the form posts to the page's own address. The hidden fields tell which
  // entry the move is for, and texts are escaped because they can hold what users typed, such as
  // nicknames.
  return `<form method="post">
  <input type="hidden" name="section" value="${escaped(section)}">
  <input type="hidden" name="id" value="${escaped(String(id))}">
  <p>${escaped(title)}</p>
  ${notes.map((note) => `<p class="note">${escaped(note)}</p>`).join('')}
  ${images.join('')}
  ${buttons.join('')}
</form>`
}
