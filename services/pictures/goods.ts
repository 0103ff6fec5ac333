/*
 * Holds drawings of things for sale as pairs of a pattern and a function that returns SVG shapes
 * without an outer svg element. A name that matches a pattern gets its picture from draw, called
 * with a main and a dark tone, though several entries ignore one or both. Patterns overlap, and
 * many narrow words stand above the broad ones they contain, so a search that stops at its first
 * match depends on the order of the list. Within a drawing, later shapes cover earlier ones, and
 * the entries share no changing state.
 */
import { amber, blush, coral, cream, ink, mint, pomelo, sky, white, wood } from './colours.ts'
import { heart, pomeloMark, star, type Motif } from './motif.ts'

/**
 * The patterns carry no g flag, so test keeps no position between calls and the same entries can
 * serve every lookup. A new entry belongs above any broader one that its names also match: 睡袋 fits
 * the sleeping bag and also the lone 袋 near the end. Latin words match in either case and inside
 * longer words, as napp does in Nappies.
 */
export const goods: Motif[] = [
  { words: /柚|水果|pomelo/i, draw: () => pomeloMark },
  {
    words: /体温|发热|发烧|thermometer|fever/i,
    // The thermometer is laid out upright and the group then turns it 40 degrees about 100 100,
    // the middle of the square, so its parts can be moved along plain axes.
    draw: (_, dark) => `
      <g transform="rotate(40 100 100)">
        <rect x="76" y="12" width="48" height="130" rx="24" fill="${white}"/><rect x="92" y="120" width="16" height="56" rx="8" fill="#c9d6dc"/>
        <rect x="86" y="34" width="28" height="50" rx="8" fill="${mint}"/><path d="M94 46h12M94 58h12M94 70h6" stroke="${dark}" stroke-width="5" stroke-linecap="round"/><circle cx="100" cy="104" r="9" fill="${coral}"/>
      </g>`,
  },
  {
    words: /戏水|洗澡|浴盆|duck|bath/i,
    // The six waves are 31, 31, 30, 31, 31 and 30 wide, 184 together, which is the width the lower
    // curve runs back. The water comes last to cover the belly, which reaches down to 166.
    draw: () => `
      <path fill="${pomelo}" d="M30 104c16 10 36 8 48 0-20-16-18-62 22-62 36 0 46 36 30 58 18 2 34-4 42-16 10 44-14 82-66 82-50 0-74-24-76-62z"/>
      <path fill="${amber}" d="M84 124c20-8 44-4 52 8-10 18-44 18-52-8z"/><path fill="${coral}" d="M68 74c-16-4-26 0-32 8 10 8 22 8 34 4z"/><circle cx="94" cy="68" r="6" fill="${ink}"/>
      <path fill="${sky}" d="M8 158q15-12 31 0t31 0 30 0 31 0 31 0 30 0v20q-92 20-184 0z"/>`,
  },
  {
    words: /乳垫|nursing pad/i,
    // 哺乳垫 also matches the mat and the milk bottle, so this entry has to stay above both. The
    // shared heart is drawn around 0 0 and needs the translate to reach the pad.
    draw: (main) => `
      <circle cx="128" cy="80" r="54" fill="${main}"/><circle cx="80" cy="116" r="62" fill="${white}"/>
      <circle cx="80" cy="116" r="48" fill="none" stroke="${main}" stroke-width="4" stroke-dasharray="2 10" stroke-linecap="round"/><path fill="${blush}" transform="translate(80 118)" d="${heart}"/>`,
  },
  {
    words: /湿巾|纸巾|巾|wipe/i,
    // The tissue ends at 74, below the top of the box at 70, and is painted before it, so the wipe
    // seems to come out of the lid.
    draw: (main, dark) => `
      <path fill="${white}" d="M64 74c4-30 20-20 28-42 16 10 40 4 36 42z"/><rect x="22" y="70" width="156" height="96" rx="22" fill="${dark}"/><rect x="54" y="62" width="92" height="26" rx="13" fill="${main}"/>
      <path fill="${white}" transform="translate(100 128)" d="${heart}"/>`,
  },
  {
    words: /纸尿裤|尿|napp|diaper/i,
    // 纸尿裤 also contains the 裤 of the trousers further down. The mint waistband repeats the top
    // curve of the white shape, so both paths must change together.
    draw: (main) => `
      <path fill="${white}" d="M22 62q78 14 156 0c6 0 8 4 8 9l-4 32c-32 2-50 22-54 50-2 12-54 12-56 0-4-28-22-48-54-50l-4-32c0-5 2-9 8-9z"/>
      <path fill="${mint}" d="M22 62q78 14 156 0c6 0 8 4 8 9l-2 15q-84 14-168 0l-2-15c0-5 2-9 8-9z"/>
      <g fill="${main}"><rect x="20" y="66" width="24" height="20" rx="7"/><rect x="156" y="66" width="24" height="20" rx="7"/></g><path fill="${blush}" transform="translate(100 114)" d="${heart}"/>`,
  },
  {
    words: /推车|出行|pram|stroller/i,
    // The crossed legs start inside the body and end inside the wheels. Painting the body and then
    // the wheels after them hides both ends.
    draw: (main) => `
      <path d="M146 92l26-34h14" fill="none" stroke="${ink}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/><path d="M62 134l64 26M126 134l-64 26" stroke="${ink}" stroke-width="7" stroke-linecap="round"/>
      <path fill="${main}" d="M20 92h132c0 30-20 48-46 48H66c-26 0-46-18-46-48z"/><path fill="${mint}" d="M88 92V28c-38 0-66 28-66 64z"/><path d="M88 92L44 46" stroke="${main}" stroke-width="5"/>
      <g fill="${white}" stroke="${ink}" stroke-width="8"><circle cx="58" cy="164" r="14"/><circle cx="130" cy="164" r="14"/></g>`,
  },
  {
    words: /背带|carrier/i,
    // The straps begin at 82, a little below the upper edge of the panel, which is painted over
    // them so that no gap shows.
    draw: (main, dark) => `
      <path fill="none" stroke="${dark}" stroke-width="16" stroke-linecap="round" d="M66 82C56 40 70 22 84 22M134 82c10-42-4-60-18-60"/>
      <path fill="${main}" d="M56 74q44 18 88 0l10 76a18 18 0 0 1-18 20H64a18 18 0 0 1-18-20z"/><path fill="${dark}" d="M18 134h164a8 8 0 0 1 8 8v10a8 8 0 0 1-8 8H18a8 8 0 0 1-8-8v-10a8 8 0 0 1 8-8z"/>
      <rect x="74" y="96" width="52" height="30" rx="10" fill="${mint}"/><rect x="84" y="138" width="32" height="18" rx="6" fill="${cream}"/>`,
  },
  {
    words: /碗|勺|餐具|辅食|喂养|冷冻|spoon|bowl/i,
    // The rim is an ellipse around 84 with a radius of 60, so it spans 24 to 144, exactly the
    // width of the bowl's upper edge. A wider bowl needs a new centre and radius too.
    draw: (main) => `
      <path fill="${main}" d="M24 90h120c0 44-24 72-60 72s-60-28-60-72z"/><ellipse cx="84" cy="90" rx="60" ry="16" fill="${white}"/><ellipse cx="84" cy="91" rx="50" ry="11" fill="${mint}"/>
      <g fill="${ink}"><circle cx="68" cy="122" r="4"/><circle cx="100" cy="122" r="4"/></g><path d="M76 134q8 7 16 0" fill="none" stroke="${ink}" stroke-width="4" stroke-linecap="round"/>
      <path d="M164 76v86" stroke="${coral}" stroke-width="11" stroke-linecap="round"/><ellipse cx="164" cy="56" rx="17" ry="24" fill="${coral}"/><ellipse cx="164" cy="54" rx="9" ry="14" fill="${blush}"/>`,
  },
  {
    words: /水杯|吸管|学饮|cup/i,
    // 吸管奶瓶 matches this entry as well as the bottle below. The two handles mirror each other
    // around 100, and their ends lie under the body painted after them.
    draw: (main, dark) => `
      <path d="M116 60c0-30 4-36 26-38" fill="none" stroke="${white}" stroke-width="11" stroke-linecap="round"/>
      <path fill="none" stroke="${dark}" stroke-width="12" d="M56 92c-36-4-36 52 4 52M144 92c36-4 36 52-4 52"/>
      <path fill="${mint}" d="M48 74h104l-8 88a16 16 0 0 1-16 14H72a16 16 0 0 1-16-14z"/><rect x="42" y="54" width="116" height="26" rx="12" fill="${main}"/><path fill="${white}" transform="translate(100 126)" d="${star}"/>`,
  },
  {
    words: /睡袋|sleeping bag/i,
    // The collar's lower edge starts at 32 and dips by half of its control value of 40, to 52. The
    // zip therefore begins at 56, just below it.
    draw: (main, dark) => `
      <path fill="${main}" d="M70 22h60c6 30 34 60 34 104 0 34-22 52-64 52s-64-18-64-52c0-44 28-74 34-104z"/><path fill="${white}" d="M74 22q26 34 52 0l4 10q-30 40-60 0z"/><path stroke="${dark}" stroke-width="6" stroke-dasharray="2 11" stroke-linecap="round" d="M100 56v112"/>
      <g fill="${white}" opacity=".85"><path transform="translate(70 120)" d="${star}"/><path transform="translate(130 96) scale(.7)" d="${star}"/><path transform="translate(132 146) scale(.6)" d="${star}"/></g>`,
  },
  {
    words: /垫|毯|mat|blanket/i,
    // The roll is 34 high from 44, so its round end has its centre at 61 and a radius of 17. The
    // cream circle uses these same numbers to cover that end exactly.
    draw: (main, dark) => `
      <path fill="${cream}" d="M48 60h118l22 96a10 10 0 0 1-10 12H22a10 10 0 0 1-10-12z"/><path fill="${main}" d="M48 60h59v54H36zM107 114h71l12 54h-83z"/><path fill="${dark}" d="M40 44h120a17 17 0 0 1 0 34H40a17 17 0 0 1 0-34z"/><circle cx="160" cy="61" r="17" fill="${cream}"/><circle cx="160" cy="61" r="7" fill="${dark}"/>
      <path fill="${white}" transform="translate(78 82) scale(.7)" d="${heart}"/><path fill="${white}" transform="translate(146 142)" d="${star}"/>`,
  },
  {
    words: /枕|床|被|pillow/i,
    // 床垫 holds both 床 and 垫, and the mat above comes before this entry. The dashes are 1 long with
    // round caps, which makes them look like dots of stitching.
    draw: (main) => `
      <path fill="${main}" d="M30 60c40-14 100-14 140 0 10 4 6 18 10 40s0 38-10 42c-40 14-100 14-140 0-10-4-14-20-10-42s0-36 10-40z"/>
      <path fill="none" stroke="${white}" stroke-width="5" stroke-dasharray="1 13" stroke-linecap="round" d="M40 74c36-11 84-11 120 0 4 20 4 34 0 54-36 11-84 11-120 0-4-20-4-34 0-54z"/>
      <path fill="${pomelo}" d="M104 76a28 28 0 1 0 22 38c-18 6-34-16-22-38z"/><path fill="${white}" transform="translate(134 86) scale(.6)" d="${star}"/>`,
  },
  {
    words: /奶瓶|奶粉|哺乳|母乳|奶|bottle|milk/i,
    // The lone 奶 is broad and takes in names that the longer words miss. The milk shares the
    // bottle's walls and lower corners, and the three measuring lines all end at the right wall,
    // 142.
    draw: (main) => `
      <path fill="${coral}" d="M86 42c0-10 6-10 6-18 0-10 16-10 16 0 0 8 6 8 6 18z"/><rect x="66" y="40" width="68" height="24" rx="9" fill="${main}"/>
      <path fill="${white}" d="M70 64h60c10 14 12 22 12 34v64a16 16 0 0 1-16 16H74a16 16 0 0 1-16-16V98c0-12 2-20 12-34z"/><path fill="${cream}" d="M58 104h84v58a16 16 0 0 1-16 16H74a16 16 0 0 1-16-16z"/>
      <path d="M116 118h26M124 134h18M116 150h26" stroke="${mint}" stroke-width="5" stroke-linecap="round"/>`,
  },
  {
    words: /洗发|沐浴|抚触|护肤|洗护|油|霜|清洁|lotion|soap/i,
    // 沐浴 does not reach the duck above, which asks for 洗澡 or 浴盆. The leaf on the label keeps its
    // own green whatever tones are given.
    draw: (main, dark) => `
      <path fill="none" stroke="${dark}" stroke-width="10" stroke-linecap="round" stroke-linejoin="round" d="M86 56V34h-34v10"/><rect x="66" y="52" width="40" height="18" rx="6" fill="${dark}"/>
      <rect x="42" y="68" width="88" height="108" rx="22" fill="${main}"/><rect x="56" y="96" width="60" height="52" rx="12" fill="${white}"/><path fill="#2dc08c" d="M74 136c-4-22 8-32 28-30 0 20-10 32-28 30z"/>
      <g fill="${white}" opacity=".85"><circle cx="154" cy="76" r="15"/><circle cx="170" cy="110" r="9"/><circle cx="146" cy="110" r="6"/></g>`,
  },
  {
    words: /袜|sock/i,
    // The pale toe repeats the curve of the front sock from 130 138 to 102 180. If one is reshaped
    // without the other, the patch leaves the edge of the sock.
    draw: (main, dark) => `
      <path fill="${dark}" d="M100 26h46v72l34 30c20 20 2 46-24 38l-42-18a24 24 0 0 1-14-22z"/><path fill="${main}" d="M40 34h52v72l38 32c22 22 2 52-28 42l-48-20a26 26 0 0 1-14-24z"/><path fill="${white}" d="M36 26h60a6 6 0 0 1 6 6v14a6 6 0 0 1-6 6H36a6 6 0 0 1-6-6V32a6 6 0 0 1 6-6z"/><path fill="${white}" opacity=".7" d="M130 138c22 22 2 52-28 42-4-22 6-38 28-42z"/>`,
  },
  {
    words: /鞋|学步|shoe/i,
    // 学步袜 matches here too, but the sock stands above. The sole is painted over the lower edge of
    // the shoe, so the two colours meet in a straight line.
    draw: (main) => `
      <path fill="${main}" d="M22 70c14 10 34 10 48 0 12 22 30 32 62 36 28 4 40 18 40 38H22c-8-24-8-50 0-74z"/><path fill="${white}" d="M14 142h160a10 10 0 0 1 0 20H24a10 10 0 0 1-10-10z"/>
      <path d="M78 92l18-14M94 102l16-16" stroke="${white}" stroke-width="7" stroke-linecap="round"/><path fill="${white}" transform="translate(44 114) scale(.8)" d="${star}"/>`,
  },

  {
    words: /托腹|裤|trousers/i,
    // The bare 裤 is why this stands below the diaper. The dark waist reaches 74 at its sides and
    // covers the top of the legs, which part at 100 102.
    draw: (main, dark) => `
      <path fill="${main}" d="M46 50h108l14 118a8 8 0 0 1-8 8h-36l-24-74-24 74H40a8 8 0 0 1-8-8z"/><path fill="${dark}" d="M44 28q56 24 112 0l4 46q-60 30-120 0z"/><path fill="${white}" transform="translate(100 64) scale(.7)" d="${heart}"/>`,
  },
  {
    words: /衣|服|外出|cloth|romper/i,
    // 防护服 matches both this entry and the first aid box below, so moving either one can change its
    // picture.
    draw: (main) => `
      <path fill="${main}" d="M66 34q34 22 68 0l46 26c4 3 5 7 3 11l-14 26c-3 5-8 6-13 3l-12-7v66c0 12-10 17-22 15q-8-16-22-16t-22 16c-12 2-22-3-22-15V93l-12 7c-5 3-10 2-13-3L17 71c-2-4-1-8 3-11z"/>
      <path d="M66 34q34 40 68 0" fill="none" stroke="${white}" stroke-width="8" stroke-linecap="round"/><g fill="${white}"><circle cx="100" cy="86" r="5"/><circle cx="100" cy="108" r="5"/><circle cx="100" cy="130" r="5"/></g>`,
  },
  {
    words: /颜料|画|美术|paint/i,
    // 图画书 contains 画 as well as 书, and this entry precedes the book. Both tones are ignored,
    // because the palette shows four fixed paints.
    draw: () => `
      <path fill="#e9c08f" d="M98 34c46 0 82 26 82 62 0 24-18 34-38 32-16-2-24 6-18 18 6 14-4 22-22 22-46 0-82-28-82-68 0-38 34-66 78-66z"/>
      <circle cx="62" cy="86" r="14" fill="${coral}"/><circle cx="96" cy="62" r="14" fill="${pomelo}"/><circle cx="134" cy="76" r="14" fill="${sky}"/><circle cx="64" cy="124" r="14" fill="#5fcfa5"/>`,
  },
  {
    words: /打击乐|节奏|鼓|drum/i,
    // The cord takes five steps of 28 from 30 to 170, the full width of the drum. The skin follows
    // it and hides its upper start.
    draw: (main) => `
      <path fill="${main}" d="M30 86h140v58c0 20-30 32-70 32s-70-12-70-32z"/><path fill="none" stroke="${cream}" stroke-width="6" stroke-linejoin="round" d="M30 100l28 62 28-54 28 56 28-56 28 42"/><ellipse cx="100" cy="86" rx="70" ry="24" fill="${cream}"/>
      <path stroke="${wood}" stroke-width="8" stroke-linecap="round" d="M76 80L34 30M124 80l42-50"/><circle cx="78" cy="82" r="10" fill="${pomelo}"/><circle cx="122" cy="82" r="10" fill="${pomelo}"/>`,
  },
  {
    words: /绘本|布书|图书|书|手账|视觉卡|book/i,
    // The whole book, face included, sits in one group turned by 8 degrees, so a new detail must
    // go inside the group to keep the tilt.
    draw: (main, dark) => `
      <g transform="rotate(-8 100 100)"><rect x="36" y="30" width="120" height="140" rx="14" fill="${dark}"/><path fill="${white}" d="M52 38h98v124H52z"/><path fill="${main}" d="M46 30h86a14 14 0 0 1 14 14v108a14 14 0 0 1-14 14H46z"/>
      <circle cx="98" cy="92" r="30" fill="${pomelo}"/><g fill="${ink}"><circle cx="88" cy="90" r="3.5"/><circle cx="108" cy="90" r="3.5"/></g><path d="M91 100q7 6 14 0" fill="none" stroke="${ink}" stroke-width="3.5" stroke-linecap="round"/><path fill="${mint}" d="M98 64c0-12 8-18 20-16 0 12-8 18-20 16zM68 138h60v8H68z"/></g>`,
  },
  {
    words: /护理箱|急救|防护|安全|健康|疫苗|医|first aid/i,
    // Both bars of the cross are 36 long and meet at 100 112, the centre of the white disc. Moving
    // the disc means moving both bars.
    draw: (main, dark) => `
      <path fill="none" stroke="${dark}" stroke-width="12" d="M72 62V46a12 12 0 0 1 12-12h32a12 12 0 0 1 12 12v16"/><rect x="20" y="58" width="160" height="112" rx="22" fill="${main}"/><path fill="${dark}" opacity=".35" d="M20 100h160v10H20z"/>
      <circle cx="100" cy="112" r="36" fill="${white}"/><path stroke="${coral}" stroke-width="13" stroke-linecap="round" d="M100 94v36M82 112h36"/>`,
  },
  {
    words: /积木|益智|早教|玩具|游戏|block|toy|game/i,
    // The blocks are 72 by 68 with gaps of 8: the lower pair ends at 96 and starts again at 104,
    // and the upper one ends at 96 above them.
    draw: () => `
      <rect x="24" y="104" width="72" height="68" rx="12" fill="${sky}"/><rect x="104" y="104" width="72" height="68" rx="12" fill="${coral}"/><rect x="64" y="28" width="72" height="68" rx="12" fill="${pomelo}"/>
      <g fill="${white}" opacity=".9"><circle cx="60" cy="138" r="17"/><path transform="translate(140 140) scale(.9)" d="${heart}"/><path transform="translate(100 62) scale(1.1)" d="${star}"/></g>`,
  },
  {
    words: /包|袋|bag/i,
    // 包 and 袋 occur in many longer names, such as 急救包, which the first aid box also matches. That
    // is why this entry stands near the end.
    draw: (main, dark) => `
      <path fill="none" stroke="${dark}" stroke-width="10" d="M66 76V56a34 34 0 0 1 68 0v20"/><path fill="${main}" d="M36 70h128l12 90a14 14 0 0 1-14 16H38a14 14 0 0 1-14-16z"/><path fill="${white}" opacity=".3" d="M32 100h136l2 16H30z"/><path fill="${white}" transform="translate(100 142)" d="${heart}"/>`,
  },
  {
    words: /礼|赠|gift/i,
    // 玩具礼盒 matches the toys above as well, so the more exact subject comes before the wrapping.
    // The ribbon runs over box and lid, and the bow is painted last.
    draw: (main, dark) => `
      <rect x="34" y="88" width="132" height="86" rx="12" fill="${main}"/><rect x="24" y="62" width="152" height="34" rx="10" fill="${dark}"/><path fill="${pomelo}" d="M88 62h24v112H88z"/><path fill="none" stroke="${pomelo}" stroke-width="12" stroke-linejoin="round" d="M100 60C60 58 52 24 76 24c16 0 24 18 24 36 0-18 8-36 24-36 24 0 16 34-24 36z"/>`,
  },
]
