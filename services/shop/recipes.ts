/*
 * Serves the recipes: the start page, the list by category, one recipe with the things to buy for
 * it, and likes. Reading is open to guests, and a member is looked up only for what depends on
 * one, such as the like mark, the prices and the cart count. Liking needs a member and changes the
 * recipe's own set of uids, from which the rows take their count.
 */
import type {
  Recipe,
  RecipeGoods,
  RecipeMenu,
  RecipeMenuIndex,
} from '../../src/components/ksvcom/recipes/records.ts'
import { picture, type Call } from '../call.ts'
import { mediaAddress, sampleFilm } from '../media.ts'
import type { World } from '../world.ts'
import { courseCover } from './courses/knowledge.ts'
import { recipeCategories, recipeDrafts } from './data/recipes.ts'
import { cartCount } from './goods/cart.ts'
import { coverOf, findGoods, formerPriceOf, priceOf } from './goods/catalogue.ts'
import { findMember } from './identity.ts'
import { coursePrice } from './prices.ts'
import { done, fits, membersOnly, pageOf, refusal, success, type ShopTable } from './protocol.ts'
import type { Member, Shop } from './world.ts'

/**
 * The place in the drafts gives the id and the starting counts. Place 1 becomes id 2 with 55
 * shares and 309 former likes, and shows 310 because one uid has already liked it.
 */
export const createRecipes = () => ({
  recipes: recipeDrafts.map((draft, place) => ({
    ...draft,
    id: place + 1,
    shares: 58 - place * 3,
    formerLikes: 326 - place * 17,
    /** Uids. */
    likedBy: new Set(place === 1 ? ['1001'] : []),
  })),
})

type KeptRecipe = Shop['recipes'][number]

/**
 * Compares texts, so a missing id, or one written as "01", finds nothing.
 */
const findRecipe = (id: string | undefined, shop: Shop) =>
  shop.recipes.find((recipe) => String(recipe.id) === id)

export const recipes: ShopTable = {
  applet_sequence_menu_index: (_, __, call) =>
    success({
      title: '美食菜谱',
      slide: [
        { words: '辅食跟着做|南瓜小米粥，看一遍就会', id: 1 },
        { words: '辅食要补铁|试试牛肉山药泥', id: 4 },
      ].map(({ words, id }) => ({
        img: picture(call, 'advert', words),
        link: `/subpages0/finefoodDetail/finefoodDetail?id=${id}`,
      })),
      category: recipeCategories.map(({ id, title }) => ({ id, title })),
    } satisfies RecipeMenuIndex),

  applet_sequence_menu_list(fields, world, call) {
    // Undefined for a guest, who gets the same rows without a like mark.
    const member = findMember(fields, world)
    // The filter comes before the paging, so that pages count within the chosen category.
    const found = world.shop.recipes.filter(({ category }) => fits(category, fields.category))
    return success(pageOf(found, fields.page).map((recipe) => recipeRow(recipe, member, call)))
  },

  applet_sequence_menu_detail(fields, world, call) {
    const [recipe, member] = [findRecipe(fields.id, world.shop), findMember(fields, world)]
    if (!recipe) return refusal('菜谱不存在')
    // Linked items follow the reader as well as the recipe, as their prices are worked out for
    // this member or for a guest.
    const goods = linkedItems(recipe, member, world, call)
    // Places count from 0, the printed steps from 1.
    const steps = recipe.steps.map((step, place) => `<p>${place + 1}. ${step}</p>`).join('')
    return success({
      ...recipeRow(recipe, member, call),
      brief: recipe.brief,
      content: recipe.brief,
      text: `<p>${recipe.brief}</p><h3>食材</h3><p>${recipe.ingredients}</p><h3>做法</h3>${steps}`,
      video: recipe.isVideo ? mediaAddress(sampleFilm, call) : '',
      goods,
      goodsNum: goods.length,
      cartTotal: member ? cartCount(member, world) : 0,
    } satisfies Recipe)
  },

  applet_sequence_menu_like: membersOnly(({ id }, { account: { uid } }, { shop }) => {
    // An unknown recipe gives undefined here, so one check covers the lookup and the set.
    const likedBy = findRecipe(id, shop)?.likedBy
    if (!likedBy) return refusal('菜谱不存在')
    // `delete` tells whether the uid was in the set. So the same request takes a like back or, if
    // there was none, goes on to add it.
    if (likedBy.delete(uid)) return done('已取消点赞')
    likedBy.add(uid)
    return done('点赞成功')
  }),
}

/**
 * Likes from before are a plain number, those given here are uids. The sum is shown, and a member
 * can add at most one to it.
 */
const recipeRow = (recipe: KeptRecipe, member: Member | undefined, call: Call): RecipeMenu => ({
  id: recipe.id,
  title: recipe.title,
  cover: picture(call, 'recipe', recipe.title),
  type: recipe.isVideo ? 2 : 1,
  shareNum: recipe.shares,
  likeNum: recipe.formerLikes + recipe.likedBy.size,
  isLike: Number(recipe.likedBy.has(member?.account.uid ?? '')),
})

/** An article links a course too. A video doesn't: all that it lists can go into the cart. */
function linkedItems(recipe: KeptRecipe, member: Member | undefined, world: World, call: Call) {
  // The links belong to the category, so its recipes share them. The `!` relies on each recipe
  // having a category from this list.
  const links = recipeCategories.find(({ id }) => id === recipe.category)!
  // An id without goods becomes an empty array and drops out, so the list may be shorter than the
  // links.
  const goods = links.goods
    .flatMap((id) => findGoods(id, world) ?? [])
    .map((goods): RecipeGoods => ({
      id: goods.id,
      knowpayType: 0,
      name: goods.name,
      brief: goods.brief,
      cover: coverOf(goods, call),
      price: priceOf({ goods }, member).toFixed(2),
      oldPrice: formerPriceOf({ goods }).toFixed(2),
      stock: goods.stock,
      hasFormat: Boolean(goods.options),
    }))
  // A category whose course is not in the shop simply shows its goods.
  const course = world.shop.courses.find(({ id }) => id === links.course)
  if (!course || recipe.isVideo) return goods
  const { id, type: knowpayType, name, brief } = course
  const [cover, price] = [courseCover(course, call), coursePrice(course, member).toFixed(2)]
  // The course comes last, with its own type where goods have 0, and with a fixed stock of 1.
  return [...goods, { id, knowpayType, name, brief, cover, price, stock: 1 }]
}
