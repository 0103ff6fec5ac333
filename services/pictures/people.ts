/*
 * Builds portraits of adults and babies as SVG shapes in layers, from the hair behind the
 * shoulders to the glasses in front. The words given for an adult settle age and sex where they
 * can, and the picker passed in decides the rest, so this code holds no randomness of its own.
 * Adults and babies share the skins, clothes, shoulders and face. A picker that depends on its
 * earlier calls gives other portraits if picks are added, removed or reordered.
 */
import { amber, blush, coral, ink, leaf, lilac, mint, pomelo, sky, white } from './colours.ts'

/** Takes one of several values. */
export type Picker = <Value>(values: readonly Value[]) => Value

const skins = ['#ffdfc8', '#ffd6ba', '#fbcba8'] as const
const hairs = ['#4b3d3d', '#5d4638', '#39353f'] as const
/**
 * Adults and babies both draw from this list, so a change here alters the clothes of both and the
 * colour of a baby's hood.
 */
const clothes = [leaf, coral, sky, pomelo, lilac, '#5fcfa5'] as const

/**
 * Takes the height of the eyes and places the rest from it: at 98 the cheeks lie at 111 and the
 * mouth starts at 114.
 */
const face = (y: number) => `
  <g fill="${ink}"><circle cx="84" cy="${y}" r="4.2"/><circle cx="116" cy="${y}" r="4.2"/></g>
  <g fill="${coral}" opacity=".45"><circle cx="72" cy="${y + 13}" r="8"/><circle cx="128" cy="${y + 13}" r="8"/></g>
  <path d="M91 ${y + 16}q9 8 18 0" fill="none" stroke="${ink}" stroke-width="3.6" stroke-linecap="round"/>`

const head = (skin: string) =>
  `<g fill="${skin}"><circle cx="58" cy="98" r="9"/><circle cx="142" cy="98" r="9"/><path d="M100 48c28 0 42 19 42 46s-16 47-42 47-42-20-42-47 14-46 42-46z"/></g>`

/**
 * The lower edge lies at 204, outside the square of 200, so the body is cut off by the frame and
 * leaves no gap.
 */
const shoulders = (top: string) => `<path fill="${top}" d="M22 204c0-34 32-52 78-52s78 18 78 52z"/>`

/**
 * Starts at 128 although the chin ends at 141. The head is painted later and hides the overlap.
 */
const neck = (skin: string) => `
  <path fill="${skin}" d="M84 128h32v24a16 16 0 0 1-32 0z"/>
  <path fill="${coral}" opacity=".22" d="M84 136q16 10 32 0v8q-16 10-32 0z"/>`

/**
 * Each style is a pair that fits together: back goes under the body and head, front over the
 * forehead. They must be picked as one.
 */
const womensHair = [
  {
    back: 'M100 34c38 0 56 26 56 62v44c0 14-8 20-20 20H64c-12 0-20-6-20-20V96c0-36 18-62 56-62z',
    front: 'M52 98c-2-42 18-62 48-62s50 20 48 62c-14-6-24-18-30-32-12 18-40 30-66 32z',
  },
  {
    back: 'M100 8a22 22 0 0 1 14 39c22 5 32 23 32 49H54c0-26 10-44 32-49a22 22 0 0 1 14-39z',
    front: 'M54 96c0-38 18-56 46-56s46 18 46 56c-6-16-18-28-46-28S60 80 54 96z',
  },
  {
    back: 'M100 36c36 0 54 22 54 58 0 18-2 32-10 40H56c-8-8-10-22-10-40 0-36 18-58 54-58z',
    front: 'M54 92c0-34 18-54 46-54s46 20 46 54c-20 0-34-8-42-22-10 14-28 22-50 22z',
  },
] as const

const mensHair = [
  'M55 92c-8-36 12-56 45-56s53 20 45 56c-4-10-8-18-12-22-22 4-44 2-60-6-8 6-14 16-18 28z',
  'M55 92c-6-30 6-52 38-54 30-8 60 12 52 54-4-8-6-14-14-20-20 0-40-4-52 0-12 2-20 10-24 20z',
] as const

/**
 * Fixed around 97 to suit eyes at 98, so the glasses do not follow if the face is moved.
 */
const glasses = `<g fill="none" stroke="${ink}" stroke-width="3"><circle cx="83" cy="97" r="12.5"/><circle cx="117" cy="97" r="12.5"/><path d="M95.5 95q4.5-3 9 0"/></g>`

const coat = `
  <path fill="${white}" d="M20 204c0-34 32-52 80-52s80 18 80 52z"/>
  <path fill="${mint}" d="M80 153l20 32 20-32-20-4z"/>
  <path fill="none" stroke="#d9e7e6" stroke-width="4" stroke-linejoin="round" d="M80 152l-10 16 30 36 30-36-10-16"/>
  <path fill="none" stroke="${leaf}" stroke-width="5" stroke-linecap="round" d="M66 156c-6 20 0 30 10 32"/>
  <circle cx="80" cy="189" r="6" fill="${leaf}"/>`

/**
 * The bounds around man keep woman from matching. This test also wins over isWoman, so 爸爸妈妈 gives
 * a man.
 */
const isMan = /爸|父|先生|男|爷|公公|外公|叔|舅|哥|弟|dad|father|\bman\b/i
const isWoman = /妈|母|女|奶奶|外婆|阿姨|姐|妹|mum|mom|mother|woman/i
const isOld = /爷|奶奶|外公|外婆|公公|婆婆|grand/i

/**
 * Words that name neither sex leave it to the picker, with one true among three values. Old people
 * skip two picks, as their hair is grey and they have glasses in any case. The doctor's coat
 * replaces the picked clothes, and one value in two gives glasses instead of one in four.
 */
export function drawPerson(words: string, pick: Picker, isDoctor = false) {
  const skin = pick(skins)
  const hair = isOld.test(words) ? '#b9bdc4' : pick(hairs)
  const man = isMan.test(words) || (!isWoman.test(words) && pick([true, false, false]))
  // Picked for men too, though only women use it.
  const style = pick(womensHair)
  const top = isDoctor ? coat : shoulders(pick(clothes))
  const hasGlasses =
    isOld.test(words) || pick(isDoctor ? [true, false] : [true, false, false, false])
  return `
    ${man ? '' : `<path fill="${hair}" d="${style.back}"/>`}
    ${top}${neck(skin)}${head(skin)}
    <path fill="${hair}" d="${man ? pick(mensHair) : style.front}"/>
    ${face(98)}${hasGlasses ? glasses : ''}`
}

/**
 * Each is a function so that pick can return it before the colour is filled in; the fruit hood
 * ignores that colour.
 */
const hoods = [
  (colour: string) =>
    `<g fill="${colour}"><circle cx="52" cy="48" r="18"/><circle cx="148" cy="48" r="18"/><ellipse cx="100" cy="92" rx="66" ry="62"/></g><g fill="${white}" opacity=".6"><circle cx="52" cy="48" r="9"/><circle cx="148" cy="48" r="9"/></g>`,
  () =>
    `<ellipse cx="100" cy="92" rx="66" ry="62" fill="${pomelo}"/><path d="M100 32c0-14 8-22 26-22 0 16-10 24-26 22z" fill="${leaf}"/>`,
] as const

const tufts = [
  `<path d="M100 52c-8-8-6-20 6-20 8 0 10 10 3 12" fill="none" stroke="#5d4638" stroke-width="5" stroke-linecap="round"/>`,
  `<path d="M62 70c6-18 20-26 38-26s32 8 38 26c-10-8-20-10-28-10-4 6-16 8-22 2-10 0-18 2-26 8z" fill="#5d4638"/>`,
  `<path d="M100 50c-8-14-28-12-26 0s18 8 26 0c8 8 24 12 26 0s-18-14-26 0z" fill="${coral}"/><circle cx="100" cy="50" r="6" fill="${amber}"/>`,
] as const

/**
 * Makes four picks whichever way it goes, the last being a hood or a tuft. A hood leaves out the
 * ears and spans 34 to 166 behind a face from 46 to 154, which leaves a rim of 12 on each side.
 */
export function drawBaby(pick: Picker) {
  const skin = pick(skins)
  const colour = pick(clothes)
  const hooded = pick([true, false])
  return `
    ${shoulders(colour)}
    <path fill="${white}" opacity=".85" d="M66 156q34-14 68 0c0 22-14 34-34 34s-34-12-34-34z"/>
    <path fill="${blush}" d="M100 178c-14-8-10-18-4-17 2 0 4 2 4 4 0-2 2-4 4-4 6-1 10 9-4 17z"/>
    ${hooded ? pick(hoods)(colour) : ''}
    <g fill="${skin}">${hooded ? '' : '<circle cx="46" cy="104" r="10"/><circle cx="154" cy="104" r="10"/>'}
    <path d="M100 50c34 0 54 20 54 50s-22 50-54 50-54-20-54-50 20-50 54-50z"/></g>
    ${hooded ? '' : pick(tufts)}${face(106)}`
}
