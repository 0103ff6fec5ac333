import { watch } from 'vue'
import { userChanges } from '@/api/identity'
import type { RestReply } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import type { Recipe } from './records'
import { loadMissing, toStrip } from './strips'

/** The day's recipes. The service chooses them for the child that shows above them. */
export function useRecipes(ask: () => Promise<RestReply<Recipe[]>>) {
  const recipes = toStrip(useAnswer(ask, { empty: [], refusalMeansNone: true }))
  /** Unknown until the service has told about the user's child. */
  let eater: string | undefined
  watch(userChanges, () => (eater = undefined), { flush: 'sync' })

  /** Goes with each question about the child. */
  function loadRecipes() {
    if (eater === undefined) recipes.load()
    else loadMissing(recipes)
  }

  /** Goes with each answer about the child, and takes what tells it from another one. */
  function followChild(...traits: unknown[]) {
    const child = JSON.stringify(traits)
    if (eater !== undefined && eater !== child) recipes.load({ clear: true })
    eater = child
  }
  return { recipes, loadRecipes, followChild }
}
