/*
 * Holds what is said of the store in town, picks the quotation to show, and writes a small web
 * page about the shelves. The tour is built from the goods categories and kept among the shop's
 * files, and callers get just its address.
 */
import { picture, type Call } from '../../call.ts'
import { htmlPage, htmlType } from '../../markup.ts'
import { goodsCategories } from '../data/goods.ts'
import { shopSettings } from '../data/settings.ts'
import { fileAddress } from '../protocol.ts'
import type { Shop } from '../world.ts'

/** The shop's own store in town. */
export const store = {
  name: shopSettings.name,
  address: '杭州市西湖区柚子路8号一层',
  hours: '每天 09:30–20:30',
  brief: '一家由妈妈们开的小店。每样东西都先给自家宝宝用过，才摆上货架。',
}

/** The quotation of the day. */
export function quotation(call: Call, { quotations }: Shop) {
  // There must be at least one quotation, as taking fields from undefined would throw. One without
  // pictures gets its cover from an empty subject.
  const { content, pictures: [subject = ''] = [], likes, remarks } = quotations[0]!
  const cover = picture(call, 'banner', subject)
  return { cover, content, likeNum: likes.length, commentNum: remarks.length }
}

const tourStyle = `
  body { margin: 16px }
  h1 { margin: 0; font-size: 20px }
  img { width: 100%; margin-top: 6px; border-radius: 12px }`

/** The address of a web page that walks along the store's shelves. */
export function storeTour({ files }: Shop, call: Call) {
  const shelves = goodsCategories.map(({ name, subordinate }) => {
    const words = `${name}区|${subordinate.map((shelf) => shelf.name).join(' · ')}`
    // A fixed base stands in place of the call's, so the stored page doesn't depend on who asked
    // for it.
    return `<img alt="${name}" src="${picture({ base: '/local' }, 'advert', words)}">`
  })
  const title = `逛逛${store.name}`
  const body = `<h1>${title}</h1><p>${store.address}，${store.hours}</p>${shelves.join('')}`
  const path = '/pages/tour.html'
  // The path is fixed, so each call replaces the page before it.
  files.set(path, new Blob([htmlPage(title, tourStyle, body)], { type: htmlType }))
  return fileAddress(path, call)
}
