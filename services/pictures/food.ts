/*
 * Draws what a recipe picture shows: ingredients, and the dish made of them. drawMeal in
 * pictures.ts tests a recipe's words against both lists. It keeps the matching ingredients in list
 * order and the first matching dish, then gives the first ingredient's juice to that dish as its
 * filling. The order of both lists therefore decides the picture, and a narrow entry has to stand
 * before a wider one that fits the same words. Each draw returns bare shapes for a grid of 200 by
 * 200, without an svg element around them, and later shapes cover earlier ones.
 */
import {
  amber,
  blush,
  carrot,
  coral,
  cream,
  ink,
  leaf,
  pine,
  pomelo,
  sky,
  white,
  wood,
} from './colours.ts'

interface Ingredient {
  /**
   * Tested anywhere in the text, so one character is enough. Leave out the g flag: test() would
   * then remember its position from one picture to the next.
   */
  words: RegExp
  draw: () => string
  /** The colour that it gives to a dish. */
  juice: string
}

/** What is named first here is the more telling one. */
export const ingredients: Ingredient[] = [
  {
    words: /南瓜|pumpkin/i,
    juice: '#fbc45c',
    // The lobes go from the sides inwards, so the middle one lies on top. It starts at y 58 and
    // hides the end of the stem at 60.
    draw: () => `
      <path d="M98 60c-2-16 4-24 16-26" fill="none" stroke="${pine}" stroke-width="10" stroke-linecap="round"/>
      <g fill="${amber}"><ellipse cx="58" cy="110" rx="34" ry="44"/><ellipse cx="142" cy="110" rx="34" ry="44"/></g>
      <g fill="#fbc45c"><ellipse cx="78" cy="110" rx="32" ry="50"/><ellipse cx="122" cy="110" rx="32" ry="50"/></g>
      <ellipse cx="100" cy="110" rx="24" ry="52" fill="${pomelo}"/>`,
  },
  {
    words: /胡萝卜|carrot/i,
    juice: '#ffb782',
    // The coordinates are those of an upright carrot, which the group then tilts. The leaves come
    // first, so that the root covers their lower ends.
    draw: () => `
      <g transform="rotate(24 100 100)">
        <g fill="${leaf}"><ellipse cx="100" cy="34" rx="9" ry="26"/><ellipse cx="82" cy="40" rx="8" ry="22" transform="rotate(-28 82 40)"/><ellipse cx="118" cy="40" rx="8" ry="22" transform="rotate(28 118 40)"/></g>
        <path fill="${carrot}" d="M100 54c22 0 32 12 28 34l-18 84c-3 12-17 12-20 0L72 88c-4-22 6-34 28-34z"/>
        <path fill="none" stroke="#e98440" stroke-width="5" stroke-linecap="round" d="M76 84h18M108 108h12M84 124h12"/>
      </g>`,
  },
  {
    words: /番茄|西红柿|tomato/i,
    juice: '#ffa58c',
    // The leaves are painted after the fruit to lie on top of it.
    draw: () => `
      <path fill="#ff7b66" d="M100 54c44-16 76 14 72 56-4 38-34 58-72 58s-68-20-72-58c-4-42 28-72 72-56z"/>
      <path fill="${leaf}" d="M100 58c-10 12-26 14-40 8 8-8 16-12 26-12-6-6-8-12-8-20 12 2 18 8 22 16 4-8 10-14 22-16 0 8-2 14-8 20 10 0 18 4 26 12-14 6-30 4-40-8z"/>
      <path d="M50 104q0-18 12-26" fill="none" stroke="${white}" stroke-width="8" stroke-linecap="round" opacity=".6"/>`,
  },
  {
    words: /西兰花|花菜|broccoli/i,
    juice: '#c9e8b4',
    // "花菜" also fits the vegetables further down through "菜". As this entry comes first, broccoli
    // stands in front on the left and gives the juice, and the vegetable becomes the second
    // ingredient.
    draw: () => `
      <path fill="#a6dc8e" d="M82 108h36l-4 50c-2 14-26 14-28 0zM62 104l24 22v14L54 112zM138 104l-24 22v14l32-28z"/>
      <path fill="${leaf}" d="M54 118c-26 0-32-32-10-40-4-26 24-38 40-24 12-20 44-14 46 8 24-4 40 20 24 36 2 18-20 26-32 16-12 12-34 12-44 0-6 4-16 6-24 4z"/>
      <g fill="${white}" opacity=".3"><circle cx="72" cy="76" r="7"/><circle cx="104" cy="66" r="6"/><circle cx="128" cy="88" r="7"/><circle cx="92" cy="94" r="5"/></g>`,
  },
  {
    words: /虾|shrimp/i,
    juice: '#ffd9c8',
    // The body is one open line, 42 wide, with no fill: its thickness comes from stroke-width, not
    // from the path.
    draw: () => `
      <path fill="none" stroke="${coral}" stroke-width="42" stroke-linecap="round" d="M70 62c50-14 84 14 76 52-6 28-34 38-58 30"/>
      <path fill="none" stroke="${blush}" stroke-width="7" stroke-linecap="round" d="M104 42l-4 34M138 62l-24 24M164 100l-36 2M142 150l-16-26"/>
      <path fill="${coral}" d="M86 128l-40-4 14 20-14 20 44-2z"/>
      <path fill="none" stroke="${coral}" stroke-width="5" stroke-linecap="round" d="M58 50C40 40 30 44 20 56M56 60c-16-2-26 6-32 20"/><circle cx="70" cy="58" r="6" fill="${ink}"/>`,
  },
  {
    words: /鱼|鳕|fish/i,
    juice: '#fff0da',
    // The tail and fins come before the body, which covers the places where they join it.
    draw: () => `
      <path fill="${sky}" d="M138 100l36-28c8-6 12 0 10 8q-6 20 0 40c2 8-2 14-10 8z"/>
      <path fill="#6db4de" d="M78 66q22-24 44-4l-10 14H82zM88 134h26l-8 18q-14-2-18-18z"/>
      <path fill="${sky}" d="M16 100c18-28 44-40 70-40 32 0 52 18 66 40-14 22-34 40-66 40-26 0-52-12-70-40z"/>
      <path fill="${white}" opacity=".5" d="M22 108c26 14 78 16 118 6-14 16-30 26-54 26-24 0-46-10-64-32z"/>
      <path d="M72 76q16 24 0 48" fill="none" stroke="${white}" stroke-width="5" stroke-linecap="round"/><circle cx="50" cy="94" r="6" fill="${ink}"/>`,
  },
  {
    words: /玉米|corn/i,
    juice: '#ffe08f',
    // "玉米" contains "米" and so fits the grain at the end of the list too. Standing earlier, the
    // corn gives the juice. The husk is painted last, over the foot of the cob.
    draw: () => `
      <g transform="rotate(18 100 100)">
        <path fill="${pomelo}" d="M100 20c26 0 36 36 36 72s-12 66-36 66-36-30-36-66 10-72 36-72z"/>
        <path stroke="${amber}" stroke-width="5" stroke-linecap="round" d="M88 38v104M112 38v104M70 62h60M66 86h68M68 110h64"/>
        <path fill="${leaf}" d="M100 184c-36 0-56-36-52-88 24 14 44 44 52 88z"/><path fill="${pine}" d="M100 184c36 0 56-36 52-88-24 14-44 44-52 88z"/>
      </g>`,
  },
  {
    words: /牛|猪|肉|肝|排骨|meat|beef/i,
    juice: '#f2c3a6',
    // "肉" fits many names. Below the fish, this entry comes second for "鱼肉", and the dish keeps
    // the juice of the fish.
    draw: () => `
      <path fill="#e97f6e" d="M40 70c24-32 92-36 120-4 24 28 12 74-22 82-22 6-32-10-52-4-24 8-52 0-58-26-4-18 2-34 12-48z"/>
      <path fill="${blush}" d="M54 80c20-24 72-26 92-4 16 20 8 50-14 56-18 4-30-10-48-4-18 6-36 0-40-18-2-12 4-22 10-30z"/>
      <circle cx="116" cy="92" r="15" fill="${white}"/><circle cx="116" cy="92" r="7" fill="${cream}"/>`,
  },
  {
    words: /蛋|egg/i,
    juice: '#ffe7a8',
    // "鸡蛋" fits both this entry and the chicken below. The egg has to stay above it to give the
    // juice, "#ffe7a8", and to be drawn first.
    draw: () => `
      <path fill="${white}" d="M40 84c4-32 36-44 62-36 16-16 52-6 54 20 22 14 20 52-6 60-8 26-44 34-62 20-28 8-56-14-46-38-8-8-8-18-2-26z"/>
      <circle cx="100" cy="98" r="30" fill="${pomelo}"/><path d="M84 92q4-12 16-13" fill="none" stroke="${white}" stroke-width="6" stroke-linecap="round"/>`,
  },
  {
    words: /鸡|鸭|chicken/i,
    juice: '#ffe6bd',
    // The bone is a thick line from y 130 to 170, painted first so that the meat, which reaches
    // down to 140, covers its upper end.
    draw: () => `
      <g transform="rotate(40 100 100)">
        <path stroke="${cream}" stroke-width="18" stroke-linecap="round" d="M100 130v40"/><g fill="${cream}"><circle cx="90" cy="176" r="13"/><circle cx="110" cy="176" r="13"/></g>
        <path fill="#e2a063" d="M100 20c36 0 52 28 48 60-4 30-26 60-48 60s-44-30-48-60c-4-32 12-60 48-60z"/>
        <path d="M74 70q0-24 18-28" fill="none" stroke="#f3c08b" stroke-width="9" stroke-linecap="round"/>
      </g>`,
  },
  {
    words: /香蕉|banana/i,
    juice: '#fff0c0',
    // The brown tip is painted last, over the end of the fruit.
    draw: () => `
      <path fill="${pomelo}" d="M44 36l16-8 8 14c0 52 32 86 96 92 8 2 8 10 2 14-60 34-136-8-130-92z"/>
      <path fill="none" stroke="${amber}" stroke-width="6" stroke-linecap="round" d="M52 60c2 56 42 92 98 92"/><path fill="${wood}" d="M44 36l16-8 6 11-20 9z"/>`,
  },
  {
    words: /火龙果|草莓|莓|berry/i,
    juice: '#ffbccb',
    // "火龙果" ends in "果" and so fits the next entry as well. This one has to come first, or the
    // dish would get the juice of the common fruit.
    draw: () => `
      <path fill="#ff7f8f" d="M100 60c34-18 68 2 62 40-6 36-34 68-62 76-28-8-56-40-62-76-6-38 28-58 62-40z"/>
      <path fill="${leaf}" d="M100 66c-16 6-36 2-48-10 16-8 28-8 38-2 0-12 4-20 10-28 6 8 10 16 10 28 10-6 22-6 38 2-12 12-32 16-48 10z"/>
      <g fill="${cream}"><circle cx="72" cy="98" r="4"/><circle cx="100" cy="92" r="4"/><circle cx="128" cy="98" r="4"/><circle cx="84" cy="122" r="4"/><circle cx="116" cy="122" r="4"/><circle cx="100" cy="146" r="4"/></g>`,
  },
  {
    words: /梨|苹果|西梅|桃|果|apple|pear|fruit/i,
    juice: '#f3ecb8',
    // "果" makes this the entry for fruit that has none of its own, so more particular fruit
    // belongs above it.
    draw: () => `
      <path fill="#b9dd7a" d="M100 36c26 0 30 22 34 42 4 18 26 28 26 56 0 26-24 40-60 40s-60-14-60-40c0-28 22-38 26-56 4-20 8-42 34-42z"/>
      <path d="M60 128q-2-18 14-32" fill="none" stroke="${white}" stroke-width="9" stroke-linecap="round" opacity=".7"/>
      <path d="M100 40q0-14 8-22" fill="none" stroke="${wood}" stroke-width="7" stroke-linecap="round"/><path fill="${leaf}" d="M106 32c8-16 22-20 40-14-6 16-20 22-40 14z"/>`,
  },
  {
    words: /土豆|薯|山药|芋|potato/i,
    juice: '#f8e3b4',
    // "薯" and "芋" stand alone here, so longer names that contain them, such as "红薯" and "芋头", fit
    // too.
    draw: () => `
      <path fill="#e3b67c" d="M56 60c30-26 84-24 104 10 18 32 4 78-34 88-36 10-84-2-94-38-6-24 6-46 24-60z"/>
      <g fill="${wood}" opacity=".6"><ellipse cx="78" cy="90" rx="7" ry="4"/><ellipse cx="122" cy="78" rx="7" ry="4"/><ellipse cx="134" cy="120" rx="7" ry="4"/><ellipse cx="90" cy="130" rx="7" ry="4"/></g>`,
  },
  {
    words: /豆腐|tofu/i,
    juice: '#fffaf0',
    // Three faces in three shades, the top one lightest, make the block look solid. "豆腐" also fits
    // the "豆" of the vegetables, so it has to stay above them.
    draw: () => `
      <path fill="${white}" d="M100 48l70 28-70 30-70-30z"/><path fill="#f4ead6" d="M30 76l70 30v60l-70-30z"/><path fill="#e9dcc2" d="M170 76l-70 30v60l70-30z"/>
      <path fill="${leaf}" d="M94 74c0-12 8-18 20-16 0 12-8 18-20 16z"/>`,
  },
  {
    words: /奶|芝士|milk|cheese/i,
    juice: '#fffdf6',
    // The lower blue is half transparent and lies over the white carton; its t repeats the wave of
    // the q before it, mirrored.
    draw: () => `
      <path fill="${sky}" d="M60 66l20-30h40l20 30z"/><path fill="${white}" d="M60 66h80v96a12 12 0 0 1-12 12H72a12 12 0 0 1-12-12z"/><rect x="76" y="24" width="48" height="16" rx="5" fill="#6db4de"/>
      <path fill="${sky}" opacity=".5" d="M60 120q20-16 40 0t40 0v42a12 12 0 0 1-12 12H72a12 12 0 0 1-12-12z"/>`,
  },
  {
    words: /菜|菠|芹|菇|豆|vegetable/i,
    juice: '#d2ecb9',
    // Single characters such as "菜" and "豆" make this entry wide. Moved above "花菜" or "豆腐", it
    // would take the first place from them.
    draw: () => `
      <path fill="#eef7e4" d="M84 112h32l8 48c2 14-50 14-48 0z"/>
      <path fill="${leaf}" d="M92 130C42 136 22 100 40 62c34 0 56 26 52 68zM108 130c50 6 70-30 52-68-34 0-56 26-52 68z"/>
      <path fill="#55cfa2" d="M100 136c-38-26-38-76 0-112 38 36 38 86 0 112z"/><path d="M100 60v80" stroke="#eef7e4" stroke-width="7" stroke-linecap="round"/>`,
  },
  {
    words: /米|麦|粉|面|rice|oat|noodle/i,
    juice: cream,
    // The grains are mirrored pairs on one stalk, each 34 below the last: at y 92, 126 and 160,
    // with a single one on top.
    draw: () => `
      <path d="M100 178V60" stroke="${amber}" stroke-width="7" stroke-linecap="round"/>
      <g fill="${pomelo}"><path d="M100 92c-26-2-36-16-36-36 22 2 36 14 36 36zM100 92c26-2 36-16 36-36-22 2-36 14-36 36zM100 126c-26-2-36-16-36-36 22 2 36 14 36 36zM100 126c26-2 36-16 36-36-22 2-36 14-36 36zM100 160c-26-2-36-16-36-36 22 2 36 14 36 36zM100 160c26-2 36-16 36-36-22 2-36 14-36 36zM100 62c-14-14-14-30 0-46 14 16 14 32 0 46z"/></g>`,
  },
]

interface Dish {
  words: RegExp
  /**
   * The filling is the juice of the first ingredient and the crockery a picked colour. Both go
   * into the markup as they are, so they must be valid SVG colours.
   */
  draw: (filling: string, crockery: string) => string
}

/**
 * The pieces are placed to lie within the filling that bowl draws, which spans x 37 to 163 and y
 * 82 to 112.
 */
const bits = `
  <g fill="${leaf}"><circle cx="76" cy="98" r="4"/><circle cx="118" cy="92" r="4"/><circle cx="104" cy="105" r="3.5"/></g>
  <g fill="${coral}"><circle cx="92" cy="91" r="4"/><circle cx="134" cy="99" r="4"/></g>`

/**
 * Paints from the back to the front: the body, its lighter band, the rim, the filling and then the
 * content. The rim's radius is 72 and the filling's 63, which leaves a white edge of 9 at the
 * sides. The content is not clipped, so it may rise above the rim, as the rice does.
 */
const bowl = (crockery: string, filling: string, content: string) => `
  <path fill="${crockery}" d="M28 96h144c0 44-26 70-54 74H82c-28-4-54-30-54-74z"/>
  <path fill="${white}" opacity=".35" d="M34 122h132q-3 8-7 14H41q-4-6-7-14z"/>
  <ellipse cx="100" cy="96" rx="72" ry="20" fill="${white}"/>
  <ellipse cx="100" cy="97" rx="63" ry="15" fill="${filling}"/>${content}`

/**
 * Each wisp climbs from y 66 to 30 in two bends of 18, above the rim of the bowl, which starts at
 * 76.
 */
const steam = `<path fill="none" stroke="${white}" stroke-width="6" stroke-linecap="round" d="M82 66q-9-9 0-18t0-18M118 66q-9-9 0-18t0-18"/>`

/**
 * Only the first match is drawn. The entry with /./ has to stay last: it fits any character, so
 * those after it would never be reached, and drawMeal falls back on the last entry for empty
 * words.
 */
export const dishes: Dish[] = [
  {
    words: /饼|糕|包|馒头|饺|丸|卷|塔|cake|bread/i,
    // "面包" also fits the noodles through "面", so this entry has to come before them. The layers
    // are 30 high and 24 apart, so each overlaps the one below by 6, and each is 8 narrower.
    draw: (filling, crockery) => `
      <ellipse cx="100" cy="142" rx="88" ry="26" fill="${white}"/><ellipse cx="100" cy="140" rx="66" ry="17" fill="${crockery}" opacity=".5"/>
      <g stroke="#dfa562" stroke-width="5"><rect x="46" y="112" width="108" height="30" rx="15" fill="${filling}"/><rect x="50" y="88" width="100" height="30" rx="15" fill="${filling}"/><rect x="54" y="64" width="92" height="30" rx="15" fill="${filling}"/></g>
      <path fill="${white}" d="M74 68h52c6 14-4 16-8 10-4 16-14 14-16 2-6 12-32 8-28-12z"/><circle cx="100" cy="60" r="10" fill="${coral}"/><path fill="${leaf}" d="M102 52c2-10 10-14 20-12 0 10-8 14-20 12z"/>`,
  },
  {
    words: /杯|汁|奶昔|juice|cup/i,
    // The straw is painted first and shows faintly through the glass, which is partly transparent.
    draw: (filling, crockery) => `
      <path d="M118 84l18-64" stroke="${crockery}" stroke-width="9" stroke-linecap="round"/>
      <path fill="${white}" opacity=".75" d="M46 50h108l-14 112a14 14 0 0 1-14 12H74a14 14 0 0 1-14-12z"/><path fill="${filling}" d="M54 78q23-12 46 0t46 0l-10 80a10 10 0 0 1-10 8H74a10 10 0 0 1-10-8z"/>
      <g fill="${white}" opacity=".6"><circle cx="82" cy="112" r="6"/><circle cx="112" cy="130" r="8"/><circle cx="90" cy="144" r="5"/></g>`,
  },
  {
    words: /饭|rice/i,
    // A white mound rises from the bowl to y 49, with the filling poured over its top and the
    // pieces above that.
    draw: (filling, crockery) =>
      bowl(
        crockery,
        filling,
        `<path fill="${white}" d="M40 97c4-34 30-48 60-48s56 14 60 48c-20 20-100 20-120 0z"/><path fill="${filling}" d="M64 76c4-16 18-24 36-24s32 8 36 24c-14 12-20-2-32 6-12 6-28 6-40-6z"/>${bits}`,
      ),
  },
  {
    words: /面|粉丝|noodle/i,
    // The chopsticks come last, so that they lie over the noodles and the pieces.
    draw: (filling, crockery) =>
      bowl(
        crockery,
        filling,
        `<g fill="none" stroke="${cream}" stroke-width="6" stroke-linecap="round"><path d="M52 98q20-14 44-4t50 0M62 106q20-10 40-2t40-2M60 90q18-8 36-3t42-2"/></g>${bits}
        <path stroke="${wood}" stroke-width="6" stroke-linecap="round" d="M116 90l50-66M128 94l52-60"/>`,
      ),
  },
  {
    words: /./,
    // The bowl for whatever no other entry fits, and the one dish with steam.
    draw: (filling, crockery) => `${steam}${bowl(crockery, filling, bits)}`,
  },
]
