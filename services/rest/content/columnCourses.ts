/**
 * Holds the texts of courses, lessons and audio albums as plain data. The lists are tied together
 * by numbers: a course names its column, and a column its category, so a course with column 31
 * belongs to 辅食喂养 and through category 3 to 婴儿养育. The types ask for no more than a number, so the
 * compiler won't notice one that leads nowhere. Courses and lessons have no id of their own;
 * position and title are what tells them apart.
 */
export interface CourseText {
  /**
   * The id of an entry in `columns`, not of a category.
   */
  column: number
  title: string
  about: string
  /** What is paid and the list price; a free course has none. */
  prices?: [paid: number, listed: number]
  /** The sound of an audio course. */
  sound?: string
  /**
   * Left out when there are none, so a reader has to allow for undefined.
   */
  comments?: string[]
}

/** The app opens the category with the id 3 first. */
export const categories = [
  { id: 3, column: '婴儿养育' },
  { id: 4, column: '孕产课堂' },
  { id: 5, column: '亲子成长' },
]

/**
 * An id starts with the digit of its category, as 41 and 42 do for 4, but the link is the field
 * `category`. Keep both in step when adding a column.
 */
export const columns = [
  { id: 31, category: 3, column: '辅食喂养' },
  { id: 32, category: 3, column: '宝宝睡眠' },
  { id: 33, category: 3, column: '健康护理' },
  { id: 41, category: 4, column: '孕期准备' },
  { id: 42, category: 4, column: '产后恢复' },
  { id: 51, category: 5, column: '早教游戏' },
  { id: 52, category: 5, column: '亲子沟通' },
]

/**
 * The optional fields combine freely: 温和告别频繁夜醒 has a price pair and a sound, 亲子绘本怎么读 a sound and
 * no price. In [19.9, 39] the user pays 19.9 and 39 is the list price. The columns are mixed, so
 * entries of one column must be picked by number and not by a range of positions.
 */
export const courses: CourseText[] = [
  {
    column: 31,
    title: '辅食入门：从第一勺到一日三餐',
    about: '营养师带你按月龄安排辅食，食材、性状和分量一次讲清。',
    prices: [29.9, 59],
    comments: ['每个月龄都有示范，照着做就行。', '终于知道“稠一点”到底是多稠了。'],
  },
  {
    column: 32,
    title: '读懂宝宝的睡眠信号',
    about: '认识清醒时长和犯困的样子，排出适合自家宝宝的作息。',
    comments: ['原来揉耳朵也是困了。', '讲得很温和，不制造焦虑。'],
  },
  {
    column: 32,
    title: '温和告别频繁夜醒',
    about: '不用放任哭泣，用两周时间一步步减少夜里的哄睡。',
    prices: [19.9, 39],
    sound: 'lesson.mp3',
    comments: ['喂奶的时候听正合适，第十天睡了个整觉。'],
  },
  {
    column: 33,
    title: '给新生儿洗澡，手把手教你',
    about: '水温、抱法和清洗顺序，一个人也能从容洗完。',
    comments: ['爸爸看了两遍，现在洗澡归他了。'],
  },
  {
    column: 41,
    title: '孕晚期的待产准备',
    about: '分清真假宫缩，知道什么时候该去医院。',
    prices: [15.9, 29],
  },
  {
    column: 42,
    title: '产后四周温和伸展',
    about: '每天十分钟，放松抱娃抱酸的肩颈和腰背。',
    prices: [39, 79],
  },
  { column: 51, title: '用积木玩出专注力', about: '从推倒到搭高，不同月龄的十二种玩法。' },
  {
    column: 52,
    title: '接住孩子的情绪',
    about: '孩子大哭大闹时，先说什么，再做什么。',
    prices: [25, 49],
    sound: 'lesson.mp3',
  },
  { column: 31, title: '母乳喂养的姿势与含接', about: '四种常用抱法，让妈妈不疼、宝宝吃饱。' },
  {
    column: 33,
    title: '家庭急救必修课',
    about: '噎住、烫伤、坠床，最初几分钟该怎么做。',
    prices: [49, 99],
  },
  {
    column: 41,
    title: '给肚子里的宝宝听的摇篮曲',
    about: '舒缓的旋律，陪你和宝宝一起放松。',
    sound: 'lullaby.mp3',
  },
  {
    column: 51,
    title: '亲子绘本怎么读',
    about: '不用表演，也能把一本书读得有滋有味。',
    sound: 'story.mp3',
  },
  {
    column: 31,
    title: '周末一小时，冷冻一周辅食',
    about: '批量制作、分装和加热的完整流程。',
    prices: [9.9, 19],
  },
  { column: 33, title: '睡前抚触十分钟', about: '从小脸到脚丫，跟着做一遍就会。' },
]

/**
 * The meaning of `group` depends on the list: 1 is 语言 in subjectLessons but stands for children in
 * healthItems.
 */
export interface LessonText {
  group: number
  title: string
  about: string
}

/**
 * The order is part of the data. 科学 is at index 3 and so is group 4; inserting a subject before it
 * would move its lessons to another subject. New subjects belong at the end.
 */
export const subjects = ['语言', '数学', '美术', '科学', '音乐', '运动']

/** `group` is a subject's position, counted from 1. */
export const subjectLessons: LessonText[] = [
  { group: 1, title: '儿歌里的语言启蒙', about: '唱到句尾停一停，等孩子接上最后一个字。' },
  { group: 2, title: '找一找家里的形状', about: '盘子是圆的，窗户是方的，看谁找到的多。' },
  { group: 3, title: '手指画：我的春天', about: '用可水洗的颜料，把指印变成花朵和毛毛虫。' },
  { group: 4, title: '会唱歌的玻璃杯', about: '杯里的水有多有少，轻轻敲一敲，声音有什么不同？' },
  { group: 5, title: '跟着节奏动起来', about: '鼓点快就小步跑，鼓点慢就大步走。' },
  { group: 4, title: '影子从哪里来', about: '关上灯，打开手电筒，让影子变大又变小。' },
  { group: 1, title: '看图讲故事', about: '图上有谁，在做什么，后来呢？请孩子讲给你听。' },
  { group: 2, title: '用积木比高矮', about: '搭两座小塔，数一数哪座多了几块。' },
  { group: 6, title: '客厅里的小小运动会', about: '沿着胶带走直线，再跳过一条“小河”。' },
  { group: 3, title: '把自然贴成一幅画', about: '捡几片落叶，拼成小鱼和小伞。' },
]

/** Group 1 is for children, group 2 for their mothers. */
export const healthItems: LessonText[] = [
  { group: 1, title: '七步洗手，清洁小手', about: '内、外、夹、弓、大、立、腕，搓够20秒。' },
  { group: 1, title: '怎样给孩子量体温', about: '擦干腋下，夹紧体温计，听到提示音再取出。' },
  { group: 1, title: '自己用勺子吃饭', about: '少盛一点，允许弄脏，吃饱了就不再劝。' },
  { group: 1, title: '按时睡觉长得高', about: '每天同一时间上床，睡前一小时不看屏幕。' },
  { group: 1, title: '打疫苗，我不怕', about: '如实告诉孩子会疼一下，打完留观30分钟。' },
  { group: 1, title: '户外活动怎么穿', about: '多穿几层薄的，摸摸后颈，温热不出汗就正好。' },
  { group: 2, title: '孕期怎么安排运动', about: '医生同意后，每天散步半小时，以能正常说话为度。' },
  { group: 2, title: '哺乳期的一日饮食', about: '食物多样，渴了就喝水，不必顿顿喝浓汤。' },
]

/**
 * A track is a pair of title and sound file, and `as const` keeps it a pair in the types where it
 * would otherwise widen to a list of strings. lullaby.mp3 serves two tracks, so a file name can't
 * identify a track.
 */
export const audioAlbums = [
  {
    title: '晚安，小宝贝',
    desc: '关灯以后听的小故事和摇篮曲，声音轻，节奏慢，适合放进每天的睡前程序。',
    tracks: [
      ['月亮摇篮曲', 'lullaby.mp3'],
      ['小熊的晚安故事', 'story.mp3'],
      ['写给妈妈的睡前呼吸', 'lesson.mp3'],
      ['森林里的小雨', 'lullaby.mp3'],
    ] as const,
  },
]
