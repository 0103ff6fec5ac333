/*
 * Describes how a promotions hub labels, prices and opens its sections, looked up by the section's
 * `link`. `sectionKinds` spreads the shared entry of `promotionKinds` and then sets what differs
 * here, so the later keys win over the spread ones. The variant picks the status wordings and is
 * handed on to the flash sale's `open`, which lets both routes share one table.
 */
import { promotionKinds, type Promotion } from '@/components/ksvcom/indexCustom/blocks/promotions'
import { navigate } from '@/host/navigation'
import { openCourse } from '@/utils/courseKinds'
import { openGoods } from '@/utils/shopPages'
import { amount, same, type Value } from '@/utils/values'
import type { RowStatus } from '../promotion'

export interface ActivityRow extends Promotion {
  isNew?: Value
  oriPrice?: Value
  limitSold?: Value
}

export interface KnowpayActivityReply {
  template?: { title?: string }
  slide?: { img: string; url?: string }[]
  /** `link` is the kind of promotion. */
  activity?: { link?: Value; title?: string; goods?: ActivityRow[] }[]
}

/** The hub has two routes: one under the blocks of configured pages, one for a configured link. */
export type HubVariant = 'blocks' | 'link'

interface SectionKind {
  cover: 'cover' | 'gcover'
  price: 'price' | 'gprice' | 'minPrice'
  listPrice: (row: ActivityRow) => Value | undefined
  line: (row: ActivityRow) => string | undefined
  /** It shows the share that is sold in place of the brief. */
  hasBar?: boolean
  status: (row: ActivityRow) => RowStatus | undefined
  open: (row: ActivityRow) => void
}

const bought: RowStatus = { text: '已购买', tone: 'grey' }

const wordings: Record<HubVariant, Record<'inGroup' | 'snatched' | 'inBargain', RowStatus>> = {
  blocks: {
    inGroup: { text: '已开团', tone: 'grey' },
    snatched: { text: '已抢购', tone: 'grey' },
    inBargain: { text: '已参与' },
  },
  link: {
    inGroup: { text: '开团中', tone: 'red' },
    snatched: bought,
    inBargain: { text: '砍价中', tone: 'red' },
  },
}

/** By the `link` of a section. */
export function sectionKinds(variant: HubVariant): Record<Value, SectionKind | undefined> {
  const { inGroup, snatched, inBargain } = wordings[variant]
  return {
    1: {
      ...promotionKinds.group,
      // A group row is compared with its plain `price`, not with `oriPrice` as the other two kinds
      // are.
      listPrice: ({ price }) => price,
      status: joining(inGroup, '去开团'),
    },
    2: {
      ...promotionKinds.seckill,
      listPrice,
      hasBar: true,
      line: ({ limitSold }) => `已抢${limitSold ?? 0}件`,
      status({ hadBuy }) {
        if (same(hadBuy, 1)) return snatched
        if (same(hadBuy, 0)) return { text: '马上抢' }
      },
      open: (row) => toseckillDetail(row, variant),
    },
    3: { ...promotionKinds.bargain, listPrice, status: joining(inBargain, '去砍价') },
  }
}

/**
 * An original price of zero gives undefined, so no list price is shown as 0.
 */
const listPrice = ({ oriPrice }: ActivityRow) => (amount(oriPrice) > 0 ? oriPrice : undefined)

/**
 * Buying is checked before joining: a row with `hadBuy` 1 and `hadJoin` 1 reads 已购买. With neither
 * flag at a known value the status stays undefined.
 */
function joining(joined: RowStatus, invitation: string): SectionKind['status'] {
  return ({ hadBuy, hadJoin }) => {
    if (same(hadBuy, 1)) return bought
    if (same(hadJoin, 1)) return joined
    if (same(hadJoin, 0)) return { text: invitation }
  }
}

/**
 * A bought row opens its course in both variants. An unbought one with `independent` 1 opens the
 * goods page under 'link', but the flash sale page under 'blocks'.
 */
function toseckillDetail({ id = '', type, hadBuy, independent }: ActivityRow, variant: HubVariant) {
  if (same(hadBuy, 1)) openCourse(type, id)
  else if (variant === 'link' && same(independent, 1)) openGoods(id)
  else navigate('/subpages/seckillDetail/seckillDetail', { id })
}
