/**
 * Describes each vaccine once, with the months at which its doses are due, and unfolds that into a
 * flat schedule of single doses. The doses are sorted by age, the free ones first within a month,
 * and only then numbered. An id is therefore a position in the sorted schedule: a dose that is
 * added early renumbers those after it, and vaccination records are keyed by these ids.
 */
interface VaccineKind {
  /**
   * Without the number of the dose, which is added in full-width brackets. The health file cuts a
   * dose's name at the first such bracket to get this name back, so it must not contain one
   * itself.
   */
  name: string
  prevents: string
  /**
   * Decides the order within a month, and also which doses the sample baby counts as having
   * received.
   */
  isFree: boolean
  /** The age at each dose. */
  months: number[]
  info: string
}

/**
 * Where month and price are alike, the order here decides, because the sort is stable: both '乙肝疫苗'
 * and '卡介苗' are free and due at birth, and their doses get the ids '1' and '2' in that order.
 */
const kinds: VaccineKind[] = [
  {
    name: '乙肝疫苗',
    prevents: '乙型肝炎',
    isFree: true,
    months: [0, 1, 6],
    info: '第1剂在出生后24小时内接种，越早越好。妈妈是乙肝病毒携带者时，宝宝还要同时注射乙肝免疫球蛋白。',
  },
  {
    name: '卡介苗',
    prevents: '结核性脑膜炎等重症结核病',
    isFree: true,
    months: [0],
    info: '接种后两三周，上臂会出现小红点，可能化脓、结痂，最后留下一个小疤。这是正常反应，保持干爽，不要挤也不要涂药。',
  },
  {
    name: '脊灰疫苗',
    prevents: '脊髓灰质炎（小儿麻痹症）',
    isFree: true,
    months: [2, 3, 4, 48],
    info: '前两剂是注射，后两剂是口服滴剂。服滴剂前后半小时不要喂奶或喝热水。',
  },
  {
    name: '百白破疫苗',
    prevents: '百日咳、白喉、破伤风',
    isFree: true,
    months: [2, 4, 6, 18, 72],
    info: '接种的地方可能红肿、发硬，多数两三天会好。第一天冷敷，宝宝发烧或红肿越来越大时请看医生。',
  },
  {
    name: 'A群流脑疫苗',
    prevents: 'A群脑膜炎球菌引起的流行性脑脊髓膜炎',
    isFree: true,
    months: [6, 9],
    info: '两剂之间至少隔3个月。少数宝宝会低烧一两天，多喝水、多休息就好。',
  },
  {
    name: '麻腮风疫苗',
    prevents: '麻疹、流行性腮腺炎、风疹',
    isFree: true,
    months: [8, 18],
    info: '接种后一到两周，有的宝宝会发烧或出淡淡的疹子，一般不超过两天。最近用过免疫球蛋白的宝宝，请先告诉接种医生。',
  },
  {
    name: '乙脑减毒活疫苗',
    prevents: '流行性乙型脑炎',
    isFree: true,
    months: [8, 24],
    info: '乙脑由蚊子传播，夏天以前完成接种最安心。它可以和麻腮风疫苗同一天接种，打在不同的胳膊上。',
  },
  {
    name: '甲肝减毒活疫苗',
    prevents: '甲型肝炎',
    isFree: true,
    months: [18],
    info: '只需要接种一剂。饭前便后洗手、不喝生水，同样能预防甲肝。',
  },
  {
    name: 'A群C群流脑疫苗',
    prevents: 'A群和C群脑膜炎球菌引起的流行性脑脊髓膜炎',
    isFree: true,
    months: [36, 72],
    info: '上幼儿园前后接种第1剂，上小学前接种第2剂。入园入学时会查验接种证，请收好。',
  },
  {
    name: '五价轮状病毒疫苗',
    prevents: '轮状病毒引起的腹泻',
    isFree: false,
    months: [2, 3, 4],
    info: '口服疫苗。第1剂在6到12周龄服用，第3剂不晚于32周龄，过了时间就不能再补。',
  },
  {
    name: '13价肺炎疫苗',
    prevents: '肺炎球菌引起的肺炎、脑膜炎和中耳炎',
    isFree: false,
    months: [2, 4, 6, 12],
    info: '越早接种，保护得越早。开始得晚，需要的剂数会少一些，由接种医生安排。',
  },
  {
    name: '手足口病疫苗',
    prevents: '肠道病毒71型引起的手足口病',
    isFree: false,
    months: [6, 7],
    info: '它预防容易发展成重症的那一型。其他类型仍可能感染，玩具要常洗，回家先洗手。',
  },
  {
    name: '流感疫苗',
    prevents: '流行性感冒',
    isFree: false,
    months: [6, 7],
    info: '满6个月就可以接种，最好在每年秋天完成。第一年打两剂，隔4周，以后每年一剂。家里的大人也一起接种，更能保护宝宝。',
  },
  {
    name: '水痘疫苗',
    prevents: '水痘',
    isFree: false,
    months: [12, 48],
    info: '第2剂在4岁左右加强。有些城市可以免费接种，请问一问社区医院。',
  },
]

export interface Dose {
  id: string
  /**
   * Numbered only where the vaccine has several doses: '麻腮风疫苗（第1剂）', but plain '甲肝减毒活疫苗'.
   */
  name: string
  /**
   * Zero for a dose at birth, so a test for truth doesn't tell whether a month is set.
   */
  month: number
  prevents: string
  isFree: boolean
  info: string
}

/** Every dose of the schedule by age, the free ones first. */
export const doses: Dose[] = kinds
  .flatMap(({ months, name, ...kind }) =>
    months.map((month, position) => ({
      ...kind,
      month,
      name: months.length > 1 ? `${name}（第${position + 1}剂）` : name,
    })),
  )
  .sort((one, other) => one.month - other.month || Number(other.isFree) - Number(one.isFree))
  .map((dose, position) => ({ id: String(position + 1), ...dose }))
