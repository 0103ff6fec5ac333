/*
 * Pairs words about topics and activities with drawings in fixed colours; no draw here takes the
 * tones that the Motif type offers. Several titles fit more than one pattern, so for a search that
 * stops at its first match the order of the list is part of the result. The drawings reuse the
 * shared heart and star, which are centred near 0 0 and are scaled before they are moved into
 * place. The marks at the end have no words and are plain strings, listed apart from their ground
 * colours.
 */
import {
  amber,
  blush,
  coral,
  cream,
  ink,
  leaf,
  lilac,
  mint,
  pine,
  pomelo,
  sky,
  white,
  wood,
} from './colours.ts'
import { heart, star, type Motif } from './motif.ts'

/** What courses, recordings, articles and menus speak of. */
export const subjects: Motif[] = [
  {
    words: /睡|梦|晚安|夜|月亮|摇篮|sleep|moon|night/i,
    // 睡前故事 and 摇篮曲 also match the story and the music below, so bedtime wins only while it stands
    // above them. The moon's arc takes the long way round, and the curve back to 108 44 cuts out
    // the crescent.
    draw: () => `
      <circle cx="100" cy="100" r="94" fill="#7f92d2"/><path fill="${pomelo}" d="M108 44a58 58 0 1 0 42 78c-34 11-68-24-42-78z"/>
      <path d="M60 110q7 6 14 0M84 120q7 6 14 0M66 128q6 5 12 3" fill="none" stroke="${ink}" stroke-width="3.6" stroke-linecap="round"/>
      <g fill="${white}"><path transform="translate(140 62) scale(.8)" d="${star}"/><path transform="translate(162 98) scale(.4)" d="${star}"/><path transform="translate(122 92) scale(.35)" d="${star}"/></g>`,
  },
  {
    words: /故事|绘本|阅读|古诗|story|read/i,
    // 绘本 is also a word of the book among the goods, so code that searches both lists gets a
    // picture that depends on which it asks first. The right page has a single line because the
    // star fills the room above it.
    draw: () => `
      <path fill="${coral}" d="M14 58a8 8 0 0 1 8-8h156a8 8 0 0 1 8 8v104a8 8 0 0 1-8 8H22a8 8 0 0 1-8-8z"/><path fill="${white}" d="M100 62c-20-16-46-18-72-14v106c26-4 52-2 72 14 20-16 46-18 72-14V48c-26-4-52-2-72 14z"/>
      <path d="M100 62v104" stroke="#dfe8e8" stroke-width="5"/><path d="M44 78q20-1 38 6M44 100q20-1 38 6M44 122q20-1 38 6M118 128q18-7 38-6" fill="none" stroke="${mint}" stroke-width="6" stroke-linecap="round"/><path fill="${pomelo}" transform="translate(137 88) scale(1.1)" d="${star}"/>`,
  },
  {
    words: /音乐|歌|曲|乐|music|song/i,
    // The lone 乐 takes in 乐器 as well as 音乐. Each note head turns about its own centre, so the
    // numbers in rotate must follow cx and cy when a head is moved.
    draw: () => `
      <path fill="none" stroke="${leaf}" stroke-width="12" stroke-linejoin="round" d="M78 146V50l76-16v96M78 76l76-16"/>
      <g fill="${leaf}"><ellipse cx="60" cy="148" rx="25" ry="19" transform="rotate(-16 60 148)"/><ellipse cx="136" cy="132" rx="25" ry="19" transform="rotate(-16 136 132)"/></g>
      <path fill="${coral}" transform="translate(36 66) scale(.8)" d="${heart}"/>`,
  },
  {
    words: /呼吸|伸展|瑜伽|恢复|运动|动一动|yoga|stretch/i,
    // 孕期瑜伽 fits this entry and the next. The petals are painted from the outer pair to the single
    // middle one, so each layer covers the inner edges of the one before.
    draw: () => `
      <g fill="${blush}"><path d="M100 158C50 166 16 140 10 96c40-4 74 18 90 62zM100 158c50 8 84-18 90-62-40-4-74 18-90 62z"/></g>
      <g fill="${coral}"><path d="M100 158C58 146 38 108 48 62c38 16 56 50 52 96zM100 158c42-12 62-50 52-96-38 16-56 50-52 96z"/></g><path fill="#ffa994" d="M100 160c-32-34-32-84 0-122 32 38 32 88 0 122z"/>
      <path fill="none" stroke="${leaf}" stroke-width="10" stroke-linecap="round" d="M40 172q60 16 120 0"/>`,
  },
  {
    words: /孕|胎|待产(?!前)|产检|筛查|肚子|pregnan/i,
    // The lookahead lets 待产包 match but not 待产前检查, which goes on to the 检查 of the checklist. The
    // stem pregnan serves both pregnant and pregnancy. The sleeve and hand are thick lines, 22 and
    // 15 wide, laid over the dress so that the arm rests on the belly.
    draw: () => `
      <path fill="#5d4638" d="M92 10c24 0 36 16 34 38-2 14 4 22 8 34s-4 26-20 26H76c-16 0-24-12-18-24 4-12 0-20-1-36C56 26 68 10 92 10z"/>
      <path fill="${leaf}" d="M92 88c18 0 30 6 34 18 4 8 8 12 16 16 20 12 28 30 28 48 0 14-4 24-10 34H50c-4-18 2-34 2-52 0-20-8-32-4-44 4-14 18-20 44-20z"/>
      <path fill="#ffdfc8" d="M82 70h20v18a10 10 0 0 1-20 0z"/><path fill="#ffdfc8" d="M92 22c17 0 26 12 26 28s-10 29-26 29-26-13-26-29 9-28 26-28z"/><path fill="#5d4638" d="M64 56c-3-26 8-40 28-40s32 14 29 40c-8-4-16-14-19-22-7 12-22 20-38 22z"/>
      <path fill="none" stroke="${ink}" stroke-width="2.6" stroke-linecap="round" d="M79 56q4 4 9 0M98 56q4 4 9 0M88 66q5 4 10 0"/>
      <path fill="none" stroke="#26a77a" stroke-width="22" stroke-linecap="round" stroke-linejoin="round" d="M62 118c-6 30 0 48 24 60"/><path fill="none" stroke="#ffdfc8" stroke-width="15" stroke-linecap="round" d="M90 180q20 8 36 4"/><path fill="${white}" transform="translate(124 146) scale(.6)" d="${heart}"/>`,
  },
  {
    words: /意见|反馈|投稿|feedback/i,
    // The pencil is drawn upright around x 140 and then turned by 42 degrees about 140 130, a
    // point on its own axis, so it tilts without leaving its place on the page.
    draw: () => `
      <path fill="${white}" d="M40 30h84l36 36v96a14 14 0 0 1-14 14H40a14 14 0 0 1-14-14V44a14 14 0 0 1 14-14z"/><path fill="${mint}" d="M124 30l36 36h-24a12 12 0 0 1-12-12z"/>
      <path stroke="${mint}" stroke-width="8" stroke-linecap="round" d="M50 76h52M50 102h72M50 128h40"/><g transform="rotate(42 140 130)"><path fill="${coral}" d="M128 60h24v84h-24z"/><path fill="${cream}" d="M128 144h24l-12 26z"/><path fill="${ink}" d="M136 160h8l-4 10z"/><rect x="128" y="48" width="24" height="18" rx="6" fill="${blush}"/></g>`,
  },
  {
    words: /沟通|说话|说出|情绪|消息|客服|通知|提醒|talk|chat/i,
    // 产检提醒 matches the pregnancy above as well as this. The green bubble spans 78 to 184, so its
    // middle dot stands at 131 and the others 23 to each side.
    draw: () => `
      <path fill="${sky}" d="M40 34h84a28 28 0 0 1 28 28v24a28 28 0 0 1-28 28H74l-28 24v-24h-6a28 28 0 0 1-28-28V62a28 28 0 0 1 28-28z"/><path fill="${white}" transform="translate(82 74) scale(1.1)" d="${heart}"/>
      <path fill="${leaf}" d="M104 96h54a26 26 0 0 1 26 26v16a26 26 0 0 1-26 26h-2v20l-24-20h-28a26 26 0 0 1-26-26v-16a26 26 0 0 1 26-26z"/><g fill="${white}"><circle cx="108" cy="130" r="7"/><circle cx="131" cy="130" r="7"/><circle cx="154" cy="130" r="7"/></g>`,
  },
  {
    words: /自然|户外|春|森林|天气|nature/i,
    // The crown is painted after the trunk and branch and hides their upper ends. The fruit has to
    // follow the crown to stay visible.
    draw: () => `
      <circle cx="148" cy="54" r="30" fill="${pomelo}"/><path d="M86 176v-60M86 146l24-22" stroke="${wood}" stroke-width="13" stroke-linecap="round"/>
      <path fill="${leaf}" d="M48 132c-30 0-38-34-16-46-8-28 22-48 44-34 20-22 58-6 54 22 26 6 24 46-4 50-10 16-34 18-44 6-8 8-24 8-34 2z"/><g fill="${coral}"><circle cx="60" cy="96" r="8"/><circle cx="96" cy="78" r="8"/><circle cx="106" cy="110" r="8"/></g>`,
  },
  {
    words: /幼儿园|入园|园区|上学|school/i,
    // The pole runs down to 56, below the top of the roof, which is painted later and covers its
    // foot. The door's arc has a radius of 18, half of its width of 36.
    draw: () => `
      <path d="M100 56V18" stroke="${wood}" stroke-width="7" stroke-linecap="round"/><path fill="${coral}" d="M103 16l34 12-34 12z"/>
      <path fill="${cream}" d="M30 92h140v80H30z"/><path fill="${leaf}" d="M92 50q8-6 16 0l74 44q8 12-6 12H24q-14 0-6-12z"/><path fill="${wood}" d="M82 172v-32a18 18 0 0 1 36 0v32z"/><g fill="${sky}"><rect x="44" y="120" width="26" height="26" rx="7"/><rect x="130" y="120" width="26" height="26" rx="7"/></g><circle cx="100" cy="80" r="10" fill="${white}"/>`,
  },
  {
    words: /直播|视频|课程|课|video|course/i,
    // 课 is broad: 音乐课 and 瑜伽课程 match it too, but their own subjects stand above. The outline of
    // the play sign has the colour of its fill and adds 5 on each side, which is what rounds the
    // corners.
    draw: () => `
      <path stroke="${wood}" stroke-width="9" stroke-linecap="round" d="M76 142l-16 32M124 142l16 32"/><rect x="18" y="36" width="164" height="112" rx="22" fill="${leaf}"/><rect x="32" y="50" width="136" height="84" rx="12" fill="${white}"/><path fill="${coral}" stroke="${coral}" stroke-width="10" stroke-linejoin="round" d="M88 74l34 18-34 18z"/>`,
  },
  {
    words: /砍价|优惠|券|免费|coupon/i,
    // The notches run from 84 to 116 and bend inwards because their arcs turn the opposite way to
    // those of the corners. With the same turn they would bulge out of the ticket.
    draw: () => `
      <g transform="rotate(-10 100 100)"><path fill="${coral}" d="M22 54h156a10 10 0 0 1 10 10v20a16 16 0 0 0 0 32v20a10 10 0 0 1-10 10H22a10 10 0 0 1-10-10v-20a16 16 0 0 0 0-32V64a10 10 0 0 1 10-10z"/><path stroke="${white}" stroke-width="5" stroke-dasharray="2 12" stroke-linecap="round" d="M72 64v74"/>
      <path fill="${white}" transform="translate(130 100) scale(1.3)" d="${heart}"/></g>`,
  },
  {
    words: /预约|计划|日历|每周|calendar|plan/i,
    // Days stand 30 apart. The second row stops after 86, since the heart at 130 takes the room of
    // the days that would be at 116 and 146.
    draw: () => `
      <rect x="24" y="36" width="152" height="138" rx="20" fill="${white}"/><path fill="${coral}" d="M44 36h112a20 20 0 0 1 20 20v22H24V56a20 20 0 0 1 20-20z"/><path stroke="${ink}" stroke-width="9" stroke-linecap="round" d="M64 24v24M136 24v24"/>
      <g fill="${mint}"><circle cx="56" cy="104" r="9"/><circle cx="86" cy="104" r="9"/><circle cx="116" cy="104" r="9"/><circle cx="146" cy="104" r="9"/><circle cx="56" cy="140" r="9"/><circle cx="86" cy="140" r="9"/></g><path fill="${leaf}" transform="translate(130 140) scale(.9)" d="${heart}"/>`,
  },
  {
    words: /测验|清单|审核|考|步骤|检查|check|quiz/i,
    draw: () => `
      <rect x="36" y="30" width="128" height="146" rx="18" fill="${leaf}"/><rect x="50" y="50" width="100" height="112" rx="8" fill="${white}"/><rect x="72" y="20" width="56" height="28" rx="10" fill="${pomelo}"/>
      <path fill="none" stroke="${coral}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round" d="M62 80l7 7 11-13M62 108l7 7 11-13M62 136l7 7 11-13"/><path stroke="${mint}" stroke-width="7" stroke-linecap="round" d="M94 82h42M94 110h42M94 138h28"/>`,
  },
  {
    words: /商城|好物|好店|购|订单|挑|shop/i,
    // The handle is painted twice. The bag covers the first one below 66, and the second path
    // draws its ends again from 66 to 84, so the handle seems to be fixed to the front.
    draw: () => `
      <path fill="none" stroke="${pine}" stroke-width="10" stroke-linecap="round" d="M70 84V56a30 30 0 0 1 60 0v28"/><path fill="${leaf}" d="M38 66h124a8 8 0 0 1 8 7l12 92a10 10 0 0 1-10 11H28a10 10 0 0 1-10-11l12-92a8 8 0 0 1 8-7z"/>
      <path fill="none" stroke="${pine}" stroke-width="10" stroke-linecap="round" d="M70 84V66M130 84V66"/><path fill="${white}" transform="translate(100 128) scale(1.4)" d="${heart}"/>`,
  },
  {
    words: /地址|到店|地图|place|map/i,
    // The pin's tip comes down to 100 172, close to the middle of the shadow at 100 170, which
    // makes it seem to stand there.
    draw: () => `
      <ellipse cx="100" cy="170" rx="50" ry="12" fill="${mint}"/><path fill="${coral}" d="M100 16c38 0 62 26 62 60 0 42-40 62-62 96-22-34-62-54-62-96 0-34 24-60 62-60z"/><circle cx="100" cy="76" r="26" fill="${white}"/>`,
  },
  {
    words: /收藏|favou?rite/i,
    // The scale applies to the outline as well: a width of 5 becomes 19.5 and rounds the points.
    // The star itself is 40 wide, so it grows to 156 and still fits the square with its outline.
    // The pattern takes both spellings of favourite.
    draw: () =>
      `<path fill="${pomelo}" stroke="${pomelo}" stroke-width="5" stroke-linejoin="round" transform="translate(100 104) scale(3.9)" d="${star}"/><path d="M62 96q8-10 22-12" fill="none" stroke="${white}" stroke-width="8" stroke-linecap="round" opacity=".8"/>`,
  },
  {
    words: /相册|照片|拍|photo/i,
    // The picture behind turns about its own centre, 84 94, while the one in front turns with all
    // its contents. The hills end at 136 like the sky, so no strip shows between them and the
    // frame.
    draw: () => `
      <rect x="28" y="34" width="112" height="120" rx="14" fill="${blush}" transform="rotate(-9 84 94)"/><g transform="rotate(6 100 100)"><rect x="54" y="40" width="116" height="126" rx="14" fill="${white}"/><path fill="#cfe9f8" d="M66 52h92v84H66z"/><circle cx="136" cy="74" r="11" fill="${pomelo}"/><path fill="${leaf}" d="M66 122q24-36 48-10 18-18 44 6v18H66z"/></g>`,
  },
  {
    words: /宝宝信息|我的宝宝|baby/i,
    // 宝宝信息 also matches 信息 in the next entry and 信 in the one after, so it must stand above both
    // to give the baby's face.
    draw: () => `
      <g fill="#ffdfc8"><circle cx="24" cy="112" r="15"/><circle cx="176" cy="112" r="15"/><path d="M100 34c50 0 78 30 78 74s-30 68-78 68-78-24-78-68 28-74 78-74z"/></g><path d="M100 40c-13-13-10-28 7-28 13 0 14 14 5 17" fill="none" stroke="#5d4638" stroke-width="8" stroke-linecap="round"/>
      <g fill="${ink}"><circle cx="72" cy="112" r="7"/><circle cx="128" cy="112" r="7"/></g><g fill="${coral}" opacity=".45"><circle cx="52" cy="132" r="13"/><circle cx="148" cy="132" r="13"/></g><path d="M86 132q14 13 28 0" fill="none" stroke="${ink}" stroke-width="6.5" stroke-linecap="round"/>`,
  },
  {
    words: /档案|记录|信息|record/i,
    // 信息 contains the lone 信 of the letter below. The front of the folder starts at 86 and is
    // painted after the sheet, which leaves the sheet's upper 30 units in view.
    draw: () => `
      <path fill="${pine}" d="M20 58a14 14 0 0 1 14-14h42l16 18h74a14 14 0 0 1 14 14v20H20z"/><rect x="40" y="56" width="120" height="80" rx="8" fill="${white}"/><path fill="${leaf}" d="M12 86h176l-10 76a14 14 0 0 1-14 12H36a14 14 0 0 1-14-12z"/><path fill="${white}" transform="translate(100 130) scale(1.2)" d="${heart}"/>`,
  },
  {
    words: /贺卡|祝福|信|邀请|card|letter/i,
    // The lone 信 makes this pattern broad, which is why it follows the records. The heart lies
    // over the tip of the flap like a seal and must be painted after it.
    draw: () => `
      <rect x="18" y="48" width="164" height="116" rx="16" fill="${cream}"/><path fill="${blush}" d="M22 54q78-14 156 0l-66 62q-12 10-24 0z"/><path fill="none" stroke="#eed9ac" stroke-width="5" stroke-linecap="round" d="M26 156l46-40M174 156l-46-40"/><path fill="${coral}" transform="translate(100 100) scale(1.1)" d="${heart}"/>`,
  },
  {
    words: /手指|抚触|拥抱|陪|爱|love|hug/i,
    // 抚触 is also a word of the lotion among the goods. The large heart has its own path with
    // softer lobes, and only the small one at the corner uses the shared shape.
    draw: () => `
      <path fill="${coral}" d="M100 168C18 120 24 44 66 42c18 0 30 12 34 26 4-14 16-26 34-26 42 2 48 78-34 126z"/><path d="M50 82q2-16 16-18" fill="none" stroke="${white}" stroke-width="8" stroke-linecap="round" opacity=".7"/><path fill="${blush}" transform="translate(160 38)" d="${heart}"/>`,
  },
]

/** The plain marks of shops, hospitals and teams. */
export const marks = [
  `<path fill="${white}" d="M50 150C34 86 74 46 156 44c4 74-36 114-92 96M50 166q20-60 62-84"/><path fill="none" stroke="${mint}" stroke-width="8" stroke-linecap="round" d="M46 164q20-52 60-76"/>`,
  `<path fill="${white}" transform="translate(100 96) scale(2.3)" d="${heart}"/>`,
  `<path stroke="${white}" stroke-width="34" stroke-linecap="round" d="M100 56v88M56 100h88"/>`,
  `<path fill="${white}" d="M92 42q8-7 16 0l54 48q6 10-6 10v44a12 12 0 0 1-12 12H56a12 12 0 0 1-12-12v-44q-12 0-6-10z"/><path d="M82 120q18 16 36 0" fill="none" stroke="${amber}" stroke-width="8" stroke-linecap="round"/>`,
]

/**
 * The marks are mostly white and need a coloured ground to be seen. Amber works even under the
 * house with the amber smile, because the smile lies within the white wall. There are five grounds
 * and four marks, so one index cannot serve both lists without wrapping.
 */
export const markGrounds = [leaf, coral, sky, lilac, amber]
