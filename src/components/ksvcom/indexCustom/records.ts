import { splitArrData } from '@/utils/util'
import { amount, records, type Value } from '@/utils/values'
import { scaled, toRpx, type Style } from './styles'

/** Where a block's rows come from, and which of its fields takes them. */
export interface RequestDataCfg {
  api: string
  params?: string
  dataType: string
}

/** One block of a configured page. Its component in `blocks/` names the fields of its kind. */
export interface Block {
  type: string
  style?: Style
  requestDataCfg?: RequestDataCfg
  [field: string]: unknown
}

export interface CustomTplInfo {
  headerTitle?: string
  pagebgColor?: string
  templateData?: Block[]
}

const all = undefined
const rowStyles = { titleStyle: all, priceStyle: all }
const pictureStyles = { titleCss: all, imageStyle: all }

/** By kind: the styles beside `style` that hold sizes, and which of their values are sizes. */
const subStyles: Record<string, Record<string, string[] | typeof all>> = {
  search: { searchArea: all },
  image: { imageStyle: all },
  button: { buttonStyle: all },
  space: { spaceStyle: all },
  courselist: rowStyles,
  group: rowStyles,
  seckill: rowStyles,
  bargain: rowStyles,
  pictxt: pictureStyles,
  recommendList: pictureStyles,
  coupon: { limitStyle: ['fontSize'], valueStyle: ['fontSize'] },
  window: { imageStyle: ['borderRadius', 'padding'] },
  quotationList: { fontStyle: ['fontSize'] },
}

/** By kind: the fields that are worked out before the block is drawn. */
const preparations: Record<string, (block: Block) => Partial<Block>> = {
  slide: ({ borderRadius }) => ({ borderRadius: toRpx(borderRadius as Value) }),
  video: ({ videolink }) => ({ videosrc: videolink }),
  search: ({ style }) => ({ style: withWidthInPercent(style) }),
  notice: ({ noticeTxt }) => ({ noticeTxtPage: pagesOf(noticeTxt, 2) }),
  fenlei: ({ style, iconRadius, flitems, navNumber }) => ({
    style: withWidthInPercent(style),
    iconRadius: toRpx(iconRadius as Value),
    flPageitems: pagesOf(flitems, 2 * iconsPerRow(navNumber)),
  }),
}

/** A block as it is drawn. */
export function normalise(configured: Block): Block {
  const block = { ...configured, ...preparations[configured.type]?.(configured) }
  for (const [field, sizes] of Object.entries({ style: all, ...subStyles[block.type] })) {
    if (block[field]) block[field] = scaled(block[field] as Style, sizes)
  }
  return block
}

export const iconsPerRow = (navNumber: unknown) => amount(navNumber) || 4

const pagesOf = (items: unknown, size: number) => splitArrData(records(items as object[]), size)

function withWidthInPercent(style?: Style) {
  return amount(style?.width) ? { ...style, width: `${style!.width}%` } : style
}
