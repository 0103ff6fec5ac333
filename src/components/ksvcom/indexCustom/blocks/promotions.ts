import { navigate } from '@/host/navigation'
import { openCourse } from '@/utils/courseKinds'
import { openGoods } from '@/utils/shopPages'
import { isSet, same, type Value } from '@/utils/values'
import type { Offer } from './offers'

/** A row of a group buy, a flash sale or a bargain. */
export interface Promotion extends Offer {
  /** The id and, for a course, the kind of what is sold. */
  gid?: Value
  type?: Value
  /** 1: an article of the mall, which can be bought again. */
  independent?: Value
  hadBuy?: Value
  hadJoin?: Value
  /** The member's order in a group that is forming. */
  tid?: Value
  gcover?: string
  gprice?: Value
  hadTotal?: Value
  minPrice?: Value
  /** The share that is sold: "35%". */
  limitHadSale?: string
}

interface Status {
  text: string
  /** It says how things stand, and invites to nothing. */
  faded?: boolean
}

interface PromotionKind {
  cover: 'cover' | 'gcover'
  price: 'price' | 'gprice' | 'minPrice'
  line: (row: Promotion) => string | undefined
  status: (row: Promotion) => Status | undefined
  open: (row: Promotion) => void
}

const bought: Status = { text: '已购买', faded: true }

const isBought = ({ hadBuy }: Promotion) => same(hadBuy, 1)
const ownsCourse = (row: Promotion) => isBought(row) && !isSet(row.independent)

export type PromotionType = 'group' | 'seckill' | 'bargain'

export const promotionKinds: Record<PromotionType, PromotionKind> = {
  group: {
    cover: 'gcover',
    price: 'gprice',
    line: ({ hadTotal }) => `${hadTotal ?? 0}人已团`,
    status: (row) => (ownsCourse(row) ? bought : joining(row, '开团中', '去开团')),
    open: togroupDetail,
  },
  seckill: {
    cover: 'cover',
    price: 'price',
    line: ({ brief }) => brief,
    status(row) {
      if (ownsCourse(row)) return bought
      if (same(row.hadBuy, 0)) return { text: '马上抢' }
    },
    open: toseckillDetail,
  },
  bargain: {
    cover: 'cover',
    price: 'minPrice',
    line: ({ sold }) => `${sold ?? 0}人已砍`,
    status: (row) => (isBought(row) ? bought : joining(row, '砍价中', '去砍价')),
    open: tobargainDetail,
  },
}

function joining({ hadJoin }: Promotion, joined: string, invitation: string): Status | undefined {
  if (same(hadJoin, 1)) return { text: joined, faded: true }
  if (same(hadJoin, 0)) return { text: invitation }
}

function togroupDetail(row: Promotion) {
  const { id, tid } = row
  if (ownsCourse(row)) openOwnCourse(row)
  else if (!isBought(row) && same(row.hadJoin, 1))
    navigate('/subpages/groupResult/groupResult', { tid })
  else if (id) navigate('/subpages/groupDetail/groupDetail', { id })
}

function toseckillDetail(row: Promotion) {
  const { id, type } = row
  if (!id) return
  if (same(row.independent, 1)) openGoods(id)
  else if (isBought(row)) openCourse(type, id)
  else navigate('/subpages/seckillDetail/seckillDetail', { id })
}

function tobargainDetail(row: Promotion) {
  if (isBought(row)) openOwnCourse(row)
  else if (row.id) navigate('/subpages/bargainDetail/bargainDetail', { id: row.id })
}

function openOwnCourse({ type, gid }: Promotion) {
  if (gid) openCourse(type, gid)
}
