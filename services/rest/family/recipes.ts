/*
 * Serves the recipe lists, a single recipe and the user's collection from one fixed book. A list
 * is either the day's menu, chosen by the current baby's age, or the book itself, whole or by
 * page. toEntry and toDetail shape a recipe for the screens, with or without a film.
 */
import type { Recipe as RecipeRow } from '../../../src/components/home/records.ts'
import { picture, type Call } from '../../call.ts'
import { daysBetween, monthsBetween, today } from '../../dates.ts'
import { mediaAddress } from '../../media.ts'
import type { Baby, World } from '../../world.ts'
import { recipes as book, type Recipe } from '../content/recipes.ts'
import { pageOf, Refusal, type Operation, type Operations } from '../operations.ts'
import { knownUser, userById } from '../users.ts'
import { currentBaby } from './family.ts'

const perDay = 6
/** In months. */
const firstSolids = 6

export const recipes: Operations = {
  '/v2/Healthy/articlesCouseAgeList'({ uid, type, page }, world, call) {
    // A missing or unreadable page becomes NaN, fails the comparison and gives the whole book.
    const listed = Number(page) >= 1 ? pageOf(book, Number(page)) : book
    const list = type === '1' ? menuOfTheDay(uid, world) : listed
    return { data: list.map((recipe) => toEntry(recipe, call)) }
  },
}

/** The answer is the bare record. Its path and the next one's also serve the find posts. */
export const recipeDetail: Operation = ({ uid, id }, world, call) => {
  const recipe = book.find((recipe) => recipe.id === id)
  if (!recipe) throw new Refusal('食谱不存在', 205)
  // An unknown user still gets the recipe, marked as not collected.
  const isCollected = userById(uid, world)?.collectedRecipes.has(recipe.id)
  return { ...toDetail(recipe, call), isCollect: isCollected ? 1 : 0 }
}

export const collectRecipe: Operation = (fields, world) => {
  const { collectedRecipes } = knownUser(fields, world)
  const { id = '', type } = fields
  if (!book.some((recipe) => recipe.id === id)) throw new Refusal('食谱不存在', 205)
  if (type === '1') collectedRecipes.add(id)
  else collectedRecipes.delete(id)
  return { code: 200 }
}

/** What the baby is old enough for, another selection each day. Before that, its mother eats. */
function menuOfTheDay(uid: string | undefined, world: World) {
  const baby = currentBaby(uid, world)
  // Without a baby the menu is that for 12 months.
  const age = baby ? ageOf(baby) : 12
  // Below six months only recipes without a month remain, the mother's; from then on, those with a
  // month up to the age.
  const suitable = book.filter(({ month }) => (age < firstSolids ? !month : month && month <= age))
  // The start moves on by one recipe a day. With 10 suitable ones, day 365 starts at 5 and takes 5
  // to 9, then 0.
  const start = daysBetween('2020-01-01', today()) % suitable.length
  return [...suitable.slice(start), ...suitable.slice(0, start)].slice(0, perDay)
}

/**
 * An unborn baby counts as 0 months, which leads to the mother's recipes.
 */
const ageOf = ({ isBorn, birthday }: Baby) => (isBorn ? monthsBetween(birthday, today()).months : 0)

function toEntry({ id, title, film }: Recipe, call: Call): RecipeRow {
  const cover = picture(call, 'recipe', title)
  return {
    id,
    title,
    typeName: film ? 'video' : 'article',
    type: film ? 1 : 2,
    home_photo: cover,
    url: cover,
  }
}

/**
 * Beside a film the steps go into describe; in an article they go into content, and describe holds
 * the label.
 */
function toDetail({ title, age, about, use, food, steps, film }: Recipe, call: Call) {
  const method = `<ol>${steps.map((step) => `<li>${step}</li>`).join('')}</ol>`
  const shared = { title, url: picture(call, 'recipe', title), food }
  const label = `${use} · ${about}`
  return film
    ? {
        ...shared,
        video_address: mediaAddress(film, call),
        age_title: age,
        label,
        describe: method,
      }
    : { ...shared, age_titie: age, describe: label, content: method }
}
