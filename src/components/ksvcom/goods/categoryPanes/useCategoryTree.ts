import { reactive, ref } from 'vue'
import { useAnswer } from '@/composables/useAnswer'
import type { Fields } from '@/host/network'
import { callShop } from '@/utils/ksvjs/callShop'
import type { Value } from '@/utils/values'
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
  /** The id of the chosen category; while it is empty, all show. */
  const curGoodFl = ref<Value>('')
  const [goodsFlList, loadTree, status] = useAnswer(
    () =>
      callShop<Category[]>({ map: 'applet_goods_category_list', ...fields }, { refusal: 'silent' }),
    {
      empty: [],
      refusalMeansNone: clearOnRefusal,
      onData([first]) {
        if (chooseFirst) curGoodFl.value = first?.id ?? ''
      },
    },
  )

  function requestGoodFl() {
    curGoodFl.value = ''
    return loadTree()
  }

  return reactive({ goodsFlList, curGoodFl, status, requestGoodFl })
}

export type CategoryTree = ReturnType<typeof useCategoryTree>
