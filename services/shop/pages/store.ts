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

export const quotation = (call: Call) => ({
  cover: picture(call, 'banner', '妈妈的陪伴'),
  content: '孩子不需要完美的父母，只需要一个愿意蹲下来听他说话的人。',
  likeNum: 326,
  commentNum: 48,
})

const tourStyle = `
  body { margin: 16px }
  h1 { margin: 0; font-size: 20px }
  img { width: 100%; margin-top: 6px; border-radius: 12px }`

/** The address of a web page that walks along the store's shelves. */
export function storeTour({ files }: Shop, call: Call) {
  const shelves = goodsCategories.map(({ name, subordinate }) => {
    const words = `${name}区|${subordinate.map((shelf) => shelf.name).join(' · ')}`
    return `<img alt="${name}" src="${picture({ base: '/local' }, 'advert', words)}">`
  })
  const title = `逛逛${store.name}`
  const body = `<h1>${title}</h1><p>${store.address}，${store.hours}</p>${shelves.join('')}`
  const path = '/pages/tour.html'
  files.set(path, new Blob([htmlPage(title, tourStyle, body)], { type: htmlType }))
  return fileAddress(path, call)
}
