import { computed, reactive, ref, watch } from 'vue'
import { records } from '@/utils/values'
import {
  presetPicks,
  variantOf,
  type OptionModel,
  type OptionValue,
  type Picks,
  type Variant,
} from './options'

/**
 * The buyer's choice among a goods' options. It starts anew with each new model or, where the same goods
 * is loaded again, with each new `subject`.
 */
export function useOptionChoice(model: () => OptionModel, subject: () => unknown = model) {
  const groups = computed(() =>
    records(model().formatList).map(({ name, value }) => ({ name, value: records(value) })),
  )
  const picks = ref<Picks>([])
  const chooseGuige = ref<Variant>({})
  /** The value last chosen in the first group, whose picture stands for the goods. */
  const curImgformat = ref<OptionValue>()

  function reset() {
    picks.value = presetPicks(model())
    chooseGuige.value = { stock: model().stock }
  }

  function chooseGuigeFun(group: number, position: number) {
    if (group === 0) curImgformat.value = groups.value[0]?.value[position]
    picks.value[group] = position
    chooseGuige.value = variantOf(model(), picks.value)
  }

  /** The price and the stock may be others than before. */
  function refresh() {
    const isChosen = !!chooseGuige.value.id
    chooseGuige.value = isChosen ? variantOf(model(), picks.value) : { stock: model().stock }
  }

  watch(model, refresh)
  watch(subject, reset, { immediate: true })
  return reactive({ groups, picks, chooseGuige, curImgformat, chooseGuigeFun })
}

export type OptionChoice = ReturnType<typeof useOptionChoice>
