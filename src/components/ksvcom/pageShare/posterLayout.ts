/** Where a drawn poster has its parts, in px. A text stands on its baseline. */
export interface PosterLayout {
  width: number
  height: number
  /** Rounded corners, 0 for none. */
  radius: number
  cover: Box
  description: Line[]
  price?: Spot
  separator: { left: number; right: number; y: number }
  qrcode: Box
  hint: Spot
  logo: Box
  shopName: Line[]
}

interface Spot {
  x: number
  y: number
}

export interface Box extends Spot {
  width: number
  height: number
}

export interface Line extends Spot {
  text: string
}

/** The shop sends null for a text that it lacks. */
export interface PosterTexts {
  shareDesc?: string | null
  shopName?: string | null
}

const margin = 15

/** `type` is the kind of poster; "distri" and "news" differ from all others. */
export function posterLayout(
  type: string,
  windowWidth: number,
  { shareDesc, shopName }: PosterTexts,
): PosterLayout {
  const isNews = type === 'news'
  const isDistributor = type === 'distri'
  const width = windowWidth * (isDistributor ? 0.82 : 0.72)
  const inner = width - 2 * margin
  const coverHeight = isNews ? (inner * 14) / 25 : inner

  const lines = wrap(shareDesc, Math.floor(inner / 15))
  const textEnd = coverHeight + 30 + 19.5 * lines.length
  const priceY = isNews ? textEnd : textEnd + 14
  const separatorY = priceY + 16

  return {
    width,
    height: textEnd + 0.34 * width + 54,
    radius: isDistributor ? 5 : 0,
    cover: { x: margin, y: margin, width: inner, height: coverHeight },
    description: lines.map((text, row) => ({ text, x: margin, y: coverHeight + 40 + 18 * row })),
    price: isNews ? undefined : { x: margin, y: priceY },
    separator: { left: 20, right: width - 30, y: separatorY },
    qrcode: { x: margin, y: separatorY + 10, width: 0.34 * width, height: 0.36 * width },
    hint: { x: 0.36 * width + 23, y: separatorY + 0.1224 * width + 10 },
    logo: {
      x: 0.36 * width + 25,
      y: separatorY + 0.1152 * width + 22,
      width: 0.1 * width,
      height: 0.1 * width,
    },
    shopName: placeShopName(wrap(shopName, 9), width, separatorY),
  }
}

/** A short name stands at the middle of the logo, a longer one beside it in two lines. */
function placeShopName(lines: string[], width: number, separatorY: number) {
  const x = 0.46 * width + 30
  const top = separatorY + 0.1152 * width
  const first = lines.length > 1 ? top + 32 : top + 22 + 0.06 * width
  return lines.map((text, row) => ({ text, x, y: first + 14.4 * row }))
}

/** At most two lines; what is left of the text is dropped. */
function wrap(text: PosterTexts['shareDesc'], length: number) {
  const characters = [...(text ?? '')]
  return [characters.slice(0, length), characters.slice(length, 2 * length)]
    .map((line) => line.join(''))
    .filter(Boolean)
}
