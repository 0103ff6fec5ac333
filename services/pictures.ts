/*
 * Turns a path into a complete SVG text. drawPicture splits the path into a kind and words, finds
 * the kind's function in kinds and hands it a picker seeded by both. Motifs are drawn on a grid of
 * 200 by 200; place scales and moves them, and scene, portrait and svg put the ground and the
 * frame around them. The picker moves on with each call, so adding, dropping or reordering a pick
 * changes what the later picks of the same picture give.
 */
import { renderSVG } from 'uqr'
import { escaped } from './markup.ts'
import { coral, ink, leaf, lilac, namedTones, pine, sky, white } from './pictures/colours.ts'
import { dishes, ingredients } from './pictures/food.ts'
import { goods } from './pictures/goods.ts'
import { heart, pomeloMark, star, type Motif } from './pictures/motif.ts'
import { drawBaby, drawPerson, type Picker } from './pictures/people.ts'
import { markGrounds, marks, subjects } from './pictures/subjects.ts'

interface Size {
  width: number
  height: number
}

const square = { width: 400, height: 400 }
const landscape = { width: 600, height: 400 }
/**
 * scene compares its size with this object by identity, so pass the constant itself and not a copy
 * with the same numbers.
 */
const wide = { width: 750, height: 320 }

/** A ground and the softer shapes on it. */
const grounds = [
  ['#dcf4ea', '#c2ead8'],
  ['#fff0c9', '#ffe3a3'],
  ['#ffe6dc', '#ffd0c0'],
  ['#dff1fb', '#c3e4f6'],
  ['#ece8fa', '#dad2f4'],
  ['#f7eddf', '#ecdcc4'],
] as const

/** The colours of things, each with a darker one for its details. */
const tones: [main: string, dark: string][] = [
  [leaf, pine],
  [coral, '#e2705a'],
  [sky, '#5ba7d3'],
  [lilac, '#8f7cc8'],
]

const crockery = [sky, '#ff9f88', '#5fcfa5', lilac, '#f7bd59']

/**
 * The first match wins, so a subject goes before goods that fit the same words.
 */
const things = [...subjects, ...goods]

/**
 * Each entry returns a whole SVG. Where the drawing is an argument of scene or portrait, its picks
 * are taken before the one for the ground.
 */
const kinds: Record<string, (words: string, pick: Picker) => string> = {
  baby: (_, pick) => portrait(drawBaby(pick), pick),
  person: (words, pick) => portrait(drawPerson(words, pick), pick),
  doctor: (words, pick) => portrait(drawPerson(words, pick, true), pick),
  recipe: (words, pick) => scene(landscape, pick, drawMeal(words, pick)),
  goods: (words, pick) => scene(square, pick, centred(square, 1.35, drawGoods(words, pick))),
  course: (words, pick) => scene(landscape, pick, drawSubject(landscape, words, pick)),
  article: (words, pick) => scene(landscape, pick, drawSubject(landscape, words, pick)),
  audio: (words, pick) => scene(square, pick, drawSubject(square, words, pick)),
  banner: (words, pick) => scene(wide, pick, drawBanner(words, pick)),
  advert: drawAdvert,
  tile: drawTile,
  icon: (words, pick) => drawIcon(choose(things, words, pick), pick),
  logo: drawLogo,
  qrcode: drawCode,
}

/**
 * The drawing that stands for one of the operator's photographs: "<kind>/<words>.svg".
 * The words choose what it shows, and always the same colours, so that a list looks varied.
 */
export function drawPicture(path: string): string {
  // Splits before decoding, so an encoded slash stays within the words. "/goods/a/b.svg" gives the
  // kind "goods" and the words "a/b".
  const [, kind = '', encoded = ''] = path.match(/^\/?([^/]*)\/?(.*?)(?:\.svg)?$/s) ?? []
  const words = decode(encoded)
  // hasOwn keeps inherited names such as "constructor" from passing for a kind. An unknown kind
  // gets a scene with nothing in it.
  const draw = Object.hasOwn(kinds, kind) ? kinds[kind] : undefined
  const pick = pickerFor(kind + words)
  return draw ? draw(words, pick) : scene(square, pick, '')
}

/**
 * Takes the first motif whose words match, or else a picked one. Each ?? takes a pick only when it
 * is needed, so a match or a given tone also shifts what the later picks give.
 */
function choose(motifs: Motif[], words: string, pick: Picker, tone?: [string, string]) {
  const motif = motifs.find((motif) => motif.words.test(words)) ?? pick(motifs)
  return motif.draw(...(tone ?? pick(tones)))
}

/** Words that end in a colour's name show the goods in that colour. */
function drawGoods(words: string, pick: Picker) {
  // A text that ends in "雾蓝" is matched without it and drawn in that entry's two colours. Without
  // a colour, namedTones gives undefined and choose picks a tone.
  const colour = Object.keys(namedTones).find((name) => words.endsWith(name)) ?? ''
  return choose(goods, words.replace(colour, ''), pick, namedTones[colour])
}

function drawSubject(size: Size, words: string, pick: Picker) {
  const motif = findSubject(words)
  // Where no motif fits, someone stands on the lower edge. In a height of 400 the scale is 400 /
  // 235, about 1.7, so the figure takes up 340 and starts at 60.
  if (!motif) return atBottom(size, size.height / 235, drawSomeone(words, pick))
  return centred(size, size.height / 290, motif.draw(...pick(tones)))
}

/** A banner has room for someone beside the subject. */
function drawBanner(words: string, pick: Picker) {
  const motif = findSubject(words) ?? pick(subjects)
  // At scale 1.4 the figure is 280 high, so from 40 it reaches the lower edge of the banner at
  // 320.
  const someone = place(drawSomeone(words, pick), 1.4, 240, 40)
  return `${someone}${place(motif.draw(...pick(tones)), 1.1, 540, 40)}`
}

/** A wide picture that speaks for itself: "headline|second line". */
function drawAdvert(words: string, pick: Picker) {
  const [headline = '', line = ''] = words.split('|')
  const subject = place(choose(things, words, pick), 0.95, 596, 65)
  const text = line
    ? write(headline, 52, 56, 152) + write(line, 28, 58, 206)
    : write(headline, 76, 76, 186)
  return scene(wide, pick, subject + text)
}

/** The same as a square. */
function drawTile(words: string, pick: Picker) {
  const [headline = '', line = ''] = words.split('|')
  const subject = place(choose(things, words, pick), 1.1, 260, 160)
  const text = write(headline, 44, 36, 76) + write(line, 28, 38, 122)
  return svg(square, fill(square, pick(grounds)[0]) + subject + text)
}

/**
 * The text comes from the path, so it has to be escaped before it goes into the markup. Sizes
 * above 40 are bold.
 */
function write(text: string, size: number, x: number, y: number) {
  const font = `font-family="sans-serif" font-size="${size}" font-weight="${size > 40 ? 700 : 400}"`
  return `<text x="${x}" y="${y}" ${font} fill="${ink}">${escaped(text)}</text>`
}

const findSubject = (words: string) => things.find((motif) => motif.words.test(words))

const drawSomeone = (words: string, pick: Picker) =>
  /爸|妈|家长|老师/.test(words) ? drawPerson(words, pick) : drawBaby(pick)

/** A dish, and behind it what it is made of. */
function drawMeal(words: string, pick: Picker) {
  // filter keeps the order of the ingredients list, not the order in which the words name them.
  const named = ingredients.filter((ingredient) => ingredient.words.test(words))
  // A single named ingredient stands on both sides, and with none named a picked one does. "南瓜粥"
  // names only the pumpkin, so two pumpkins are drawn and the pumpkin's juice fills the dish.
  const [first = pick(ingredients), second = first] = named
  // The last dish fits any character, but /./ needs at least one, so empty words take the
  // fallback.
  const dish = dishes.find((dish) => dish.words.test(words)) ?? dishes.at(-1)!
  return `
    <ellipse cx="300" cy="316" rx="160" ry="20" fill="${white}" opacity=".6"/>
    <g transform="translate(102 92) scale(.85) rotate(-8 100 100)">${first.draw()}</g>
    <g transform="translate(334 102) scale(.8) rotate(10 100 100)">${second.draw()}</g>
    <g transform="translate(180 112) scale(1.2)">${dish.draw(first.juice, pick(crockery))}</g>`
}

const centred = ({ width, height }: Size, scale: number, drawing: string) =>
  place(drawing, scale, width / 2, height / 2 - 100 * scale)

const atBottom = ({ width, height }: Size, scale: number, drawing: string) =>
  place(drawing, scale, width / 2, height - 200 * scale)

/**
 * Here middle is the centre across and top the upper edge of the scaled drawing. With scale 1.9,
 * middle 200 and top 20 the corner lies at 10 20 and the lower edge at 400.
 */
function place(drawing: string, scale: number, middle: number, top: number) {
  const corner = [middle - 100 * scale, top].map(Math.round).join(' ')
  return `<g transform="translate(${corner}) scale(${scale.toFixed(2)})">${drawing}</g>`
}

function portrait(drawing: string, pick: Picker) {
  const [ground] = pick(grounds)
  return svg(square, `${fill(square, ground)}${atBottom(square, 1.9, drawing)}`)
}

/**
 * SVG paints in order, so the ground comes first, then the scenery, then the drawing. A wide
 * picture always gets the hills, without a pick.
 */
function scene(size: Size, pick: Picker, drawing: string) {
  const [ground, shape] = pick(grounds)
  const scenery = size === wide ? drawHills : pick([drawSun, drawHills, drawWindow])
  return svg(size, `${fill(size, ground)}${scenery(size, shape, pick)}${drawing}`)
}

const fill = ({ width, height }: Size, colour: string) =>
  `<path fill="${colour}" d="M0 0h${width}v${height}H0z"/>`

function drawSun(size: Size, shape: string, pick: Picker) {
  const { width, height } = size
  return `<circle cx="${width / 2}" cy="${height / 2}" r="${height * 0.44}" fill="${shape}"/>${scatter(size, pick)}`
}

/**
 * In the hill line, T mirrors the control point of the Q before it, so the two curves meet without
 * a kink.
 */
function drawHills({ width, height }: Size, shape: string) {
  const [left, right] = [width * 0.12, width * 0.74]
  return `
    <g fill="${white}" opacity=".75">${cloud(left, height * 0.24)}${cloud(right, height * 0.17)}</g>
    <path fill="${shape}" d="M0 ${height * 0.72}Q${width * 0.28} ${height * 0.56} ${width * 0.56} ${height * 0.7}T${width} ${height * 0.66}V${height}H0z"/>`
}

function drawWindow(size: Size, shape: string, pick: Picker) {
  const { width, height } = size
  // The arch rises from half the height: at a height of 400 the radius is 168, so its top lies at
  // 32.
  const radius = height * 0.42
  return `<path fill="${shape}" d="M${width / 2 - radius} ${height}V${height / 2}a${radius} ${radius} 0 0 1 ${radius * 2} 0V${height}z"/>${scatter(size, pick)}`
}

const cloud = (x: number, y: number) =>
  `<path transform="translate(${x} ${y}) scale(.6)" d="M0 40a24 24 0 0 1 4-47 34 34 0 0 1 64-8 28 28 0 0 1 38 26 15 15 0 0 1-6 29z"/>`

function scatter({ width, height }: Size, pick: Picker) {
  // One pick serves all four places. They lie near the sides, which leaves the middle to the
  // drawing.
  const shape = pick([heart, star])
  const places: [x: number, y: number, scale: number][] = [
    [0.1, 0.2, 0.7],
    [0.9, 0.3, 0.9],
    [0.08, 0.74, 0.9],
    [0.92, 0.8, 0.6],
  ]
  const shapes = places.map(
    ([x, y, scale]) =>
      `<path transform="translate(${x * width} ${y * height}) scale(${scale})" d="${shape}"/>`,
  )
  return `<g fill="${white}" opacity=".8">${shapes.join('')}</g>`
}

/**
 * At scale .64 the drawing is 128 wide, which leaves 36 on either side of the 200.
 */
function drawIcon(drawing: string, pick: Picker) {
  const [ground] = pick(grounds)
  return svg(
    { width: 200, height: 200 },
    `<rect width="200" height="200" rx="64" fill="${ground}"/><g transform="translate(36 36) scale(.64)">${drawing}</g>`,
  )
}

function drawLogo(words: string, pick: Picker) {
  // fill(square) paints 400 by 400, which more than covers the view of 200 by 200.
  if (/pomelune/i.test(words))
    return svg({ width: 200, height: 200 }, `${fill(square, '#d3f1e4')}${pomeloMark}`)
  return svg({ width: 200, height: 200 }, `${fill(square, pick(markGrounds))}${pick(marks)}`)
}

function drawCode(text: string, pick: Picker) {
  try {
    return renderSVG(text, { border: 3 })
  } catch {
    // The text is longer than any code.
    return scene(square, pick, '')
  }
}

function svg({ width, height }: Size, content: string) {
  // With "slice" the picture fills a box of another shape and loses what sticks out, rather than
  // leaving empty bars.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">${content}</svg>`
}

function decode(text: string) {
  try {
    // This throws on a lone "%" or a broken sequence; the text is then used as it stands.
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Takes one of several values, always the same ones for the same text. */
function pickerFor(text: string): Picker {
  let state = 2166136261
  // Math.imul keeps the low 32 bits of the product exact, which a plain * would round away for
  // large numbers.
  for (const letter of text) state = Math.imul(state ^ letter.codePointAt(0)!, 16777619)
  return (values) => {
    state = Math.imul(state ^ (state >>> 15), 2246822519) + 0x9e3779b9
    // The >>> gives an unsigned number, so the index is never negative. The list must not be
    // empty: % 0 gives NaN, and the result would be undefined.
    return values[(state >>> 8) % values.length]!
  }
}
