/*
 * Paints a poster on a canvas in three layers: the sheet, the goods, then the shop. The order
 * matters, because `drawSheet` leaves behind a clip and a stroke colour that the later layers draw
 * with. All positions come from the layout; the pictures must be loaded beforehand, since cropping
 * reads their natural size.
 */
import type { Box, Line, PosterLayout } from './posterLayout'

export interface PosterParts {
  layout: PosterLayout
  cover: HTMLImageElement
  qrcode: HTMLImageElement
  shopLogo: HTMLImageElement
  price: string
}

/** Draws in the layout's px, as finely as the screen can show them. */
export function drawPoster(canvas: HTMLCanvasElement, parts: PosterParts) {
  const { layout } = parts
  const density = window.devicePixelRatio
  // Setting the size also resets the context, so drawing again on the same canvas doesn't add up
  // the scale. A width of 270 at density 2 gives 540 pixels.
  canvas.width = Math.round(layout.width * density)
  canvas.height = Math.round(layout.height * density)
  const context = canvas.getContext('2d')!
  context.scale(density, density)
  drawSheet(context, layout)
  drawGoods(context, parts)
  drawShop(context, parts)
}

function drawSheet(context: CanvasRenderingContext2D, { width, height, radius }: PosterLayout) {
  context.fillStyle = '#ffffff'
  context.fillRect(0, 0, width, height)
  context.beginPath()
  context.roundRect(0, 0, width, height, radius)
  // From here on nothing reaches beyond the rounded corners, and only the inner half of the border
  // shows.
  context.clip()
  context.strokeStyle = '#eeeeee'
  context.stroke()
}

function drawGoods(context: CanvasRenderingContext2D, { layout, cover, price }: PosterParts) {
  drawCropped(context, cover, layout.cover)
  write(context, layout.description, 15, '#333333')
  if (layout.price) write(context, [{ ...layout.price, text: price }], 15, '#ff2020')
}

function drawShop(context: CanvasRenderingContext2D, { layout, qrcode, shopLogo }: PosterParts) {
  const { separator, hint } = layout
  context.beginPath()
  context.moveTo(separator.left, separator.y)
  context.lineTo(separator.right, separator.y)
  // Drawn in the border's grey, which is still set from `drawSheet`.
  context.stroke()

  const { x, y, width, height } = layout.qrcode
  context.drawImage(qrcode, x, y, width, height)
  write(context, [{ ...hint, text: '长按识别小程序码访问' }], 12, '#999999')
  drawCropped(context, shopLogo, layout.logo)
  write(context, layout.shopName, 12, '#999999')
}

function write(context: CanvasRenderingContext2D, lines: Line[], size: number, colour: string) {
  // A canvas doesn't take over the page's font by itself.
  context.font = `${size}px ${getComputedStyle(document.body).fontFamily}`
  context.fillStyle = colour
  for (const { text, x, y } of lines) context.fillText(text, x, y)
}

/** Fills the box with the middle of the picture. */
function drawCropped(context: CanvasRenderingContext2D, picture: HTMLImageElement, box: Box) {
  const { naturalWidth, naturalHeight } = picture
  // The smaller ratio gives the largest cut that still fits the picture. For 800 × 600 in a box of
  // 240 × 240 it is 2.5: a cut of 600 × 600, starting 100 from the left.
  const scale = Math.min(naturalWidth / box.width, naturalHeight / box.height)
  const width = box.width * scale
  const height = box.height * scale
  const left = (naturalWidth - width) / 2
  const top = (naturalHeight - height) / 2
  context.drawImage(picture, left, top, width, height, box.x, box.y, box.width, box.height)
}
