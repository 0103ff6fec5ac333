/**
 * Holds the sample kindergartens together with what their pages and classes show: open classes,
 * gallery places, news, notices, day plans and menus. Apart from the kindergartens these are plain
 * lists that name no kindergarten, so they can serve whichever one is asked for. Times are kept
 * relative or left out, which keeps the samples from growing old.
 */
export interface Kindergarten {
  id: string
  name: string
  address: string
  /**
   * The list below is written in ascending order of this: 860, 2400, 5300.
   */
  metres: number
  families: number
  price: number
  /** The years in which it was fitted out and opened. */
  years: [built: number, opened: number]
  labels: string[]
  introduction: string
  offer: string
  /** Whose number lets a child join, and the class that the child comes into. */
  teacher: { name: string; phone: string }
  /**
   * The bare name, such as '向日葵班'. In openClasses the same class carries its ages in brackets
   * after the name, so the two strings are never equal and only the beginning matches.
   */
  className: string
}

/**
 * The ids are strings, and an id doesn't have to agree with the position in the list.
 */
export const kindergartens: Kindergarten[] = [
  {
    id: '1',
    name: 'Pomelune西溪园区',
    address: '杭州市西湖区柚子路18号',
    metres: 860,
    families: 620,
    price: 2980,
    years: [2021, 2022],
    labels: ['小班教学', '自有厨房', '户外花园', '每日晨检'],
    introduction:
      '园区紧挨着湿地公园，每间教室都朝南。每班十二个孩子、三位老师，每天有两小时在草地和沙池里度过。',
    offer: '本月报名可免费试读三天，正式入园首月保教费立减500元。',
    teacher: { name: '林老师', phone: '13600136000' },
    className: '向日葵班',
  },
  {
    id: '2',
    name: 'Pomelune运河园区',
    address: '杭州市拱墅区桂花街56号',
    metres: 2400,
    families: 410,
    price: 2680,
    years: [2022, 2023],
    labels: ['绘本阅读', '音乐启蒙', '延时托管', '营养三餐'],
    introduction: '运河边的一幢两层小楼，有三千册绘本和一间音乐教室。下班晚的家长可以七点再来接。',
    offer: '两个家庭一同报名，各赠一个月的延时托管。',
    teacher: { name: '周老师', phone: '13600136001' },
    className: '小海豚班',
  },
  {
    id: '3',
    name: 'Pomelune江南园区',
    address: '杭州市滨江区月亮湾路9号',
    metres: 5300,
    families: 280,
    price: 3280,
    years: [2023, 2024],
    labels: ['六月龄起', '驻园医生', '感统训练', '半日可托'],
    introduction: '专为三岁以下的宝宝而建，地面全部是软木，保健医生全天在园。',
    offer: '预约参观即赠一节亲子早教课。',
    teacher: { name: '陈老师', phone: '13600136002' },
    className: '小豆芽班',
  },
]

/**
 * The age ranges touch: a child of 18 months fits both of the first two, one of 30 months both of
 * the last two.
 */
export const openClasses = [
  { name: '小豆芽班（6-18个月）', type: '乳儿班' },
  { name: '小海豚班（18-30个月）', type: '托小班' },
  { name: '向日葵班（30个月以上）', type: '托大班' },
]

/** The places of a kindergarten, by the group under which its gallery shows them. */
export const places = {
  室内: ['绘本阅读角', '积木建构区', '午睡室', '音乐教室'],
  室外: ['户外草坪', '戏水池'],
}

export const news = [
  '小小画家的手指画展',
  '秋天的森林散步',
  '爸爸来讲故事',
  '第一次打小鼓',
  '亲子运动会',
  '给妈妈的贺卡',
]

/**
 * These hold a number of days instead of a date, so the newest is one day old whenever the program
 * runs. They are written with the latest first.
 */
export const notices = [
  {
    title: '本周五家长开放日',
    content: '周五上午九点到十一点，欢迎一位家长来班里和孩子一起做手工。请穿方便坐在地上的衣服。',
    kind: '活动通知',
    daysAgo: 1,
  },
  {
    title: '请给孩子多备一套衣服',
    content: '最近户外活动后孩子们容易出汗，请在书包里多放一套内衣和一条汗巾，并写上名字。',
    kind: '班级通知',
    daysAgo: 4,
  },
  {
    title: '下月体检安排',
    content: '社区医生将来园测量身高、体重，并检查视力和牙齿。当天照常吃早饭即可。',
    kind: '园区通知',
    daysAgo: 12,
  },
]

/** A school day takes the next of these, so that one week isn't like the last. */
export const dayPlans = [
  ['晨间谈话：我的周末', '绘本《月亮的味道》', '户外：踩影子'],
  ['儿歌《小雨沙沙》', '手指画：一棵大树', '自己穿鞋子'],
  ['认识圆形和方形', '搭一座积木桥', '户外：沙池寻宝'],
  ['给小菜园浇水', '律动：小动物走路', '学习七步洗手法'],
  ['一起做水果沙拉', '故事表演《拔萝卜》', '整理自己的小柜子'],
  ['颜色配对游戏', '撕纸贴画', '户外：滚皮球'],
]

/**
 * Each meal has three alternatives, and each alternative is a list of dishes. Because the three
 * lists are equally long, one index fits them all; a fourth breakfast alone would end that.
 */
export const menus = {
  早餐: [
    ['南瓜小米粥', '水煮蛋'],
    ['牛奶', '玉米发糕'],
    ['山药粥', '青菜小包子'],
  ],
  午餐: [
    ['番茄牛肉饭', '清炒西兰花', '豆腐汤'],
    ['鳕鱼蔬菜饭', '胡萝卜炒蛋', '紫菜汤'],
    ['虾仁面', '土豆炖鸡', '炒菠菜'],
  ],
  午点: [
    ['苹果汁', '燕麦饼'],
    ['香蕉奶昔', '小馒头'],
    ['梨汁', '红薯糕'],
  ],
}
