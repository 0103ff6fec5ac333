import { reactive, ref } from 'vue'
import type { Fields } from '@/host/network'
import { callShop } from '@/utils/ksvjs/callShop'
import { records, type Value } from '@/utils/values'
import type { Category } from './category'

interface TreeOptions {
  /** What tells the goods' tree from that of the courses. */
  fields?: Fields
  /** Without it the page starts with the entries of all categories. */
  chooseFirst?: boolean
  clearOnRefusal?: boolean
}

/** The shop's categories and the choice among them. `CategoryPanes` shows both. */
export function useCategoryTree({ fields, chooseFirst, clearOnRefusal }: TreeOptions = {}) {
  const goodsFlList = ref<Category[]>([])
  /** The id of the chosen category; while it is empty, all show. */
  const curGoodFl = ref<Value>('')
  const state = ref<'waiting' | 'answered' | 'lost'>('waiting')

  async function requestGoodFl() {
    curGoodFl.value = ''
    const { ok, ec, data } = await callShop<Category[]>(
      { map: 'applet_goods_category_list', ...fields },
      { refusal: 'silent' },
    )
    state.value = ec ? 'answered' : 'lost'
    if (ok) goodsFlList.value = records(data)
    else if (ec && clearOnRefusal) goodsFlList.value = []
    if (ok && chooseFirst) curGoodFl.value = goodsFlList.value[0]?.id ?? ''
  }

  return reactive({ goodsFlList, curGoodFl, state, requestGoodFl })
}

export type CategoryTree = ReturnType<typeof useCategoryTree>
