/** What authors write of a course; the shop numbers its lessons. */
export interface CourseDraft {
  /** A course that comes with an article of the mall has the id of that article. */
  id: number
  name: string
  brief: string
  topic: number
  expert: number
  label: string[]
  /** In yuan; 0 is free. */
  price: number
  /** What everybody pays in today's flash sale. */
  flashPrice?: number
  /** A course that has these is exchanged for them. */
  points?: number
  sold: number
  readNum: number
  isNew?: boolean
  /** Issues to come, those out included. */
  planned?: number
  /** The sound or film that its lessons play. */
  media?: string
  /** Text by title, in order. */
  lessons: Record<string, string>
}

export const topics = [
  { id: 1, name: '孕期安心' },
  { id: 2, name: '新生儿护理' },
  { id: 3, name: '喂养与辅食' },
  { id: 4, name: '睡眠' },
  { id: 5, name: '早教游戏' },
  { id: 6, name: '亲子沟通' },
  { id: 7, name: '健康与安全' },
]

export const experts = [
  {
    id: 1,
    name: '沈若禾',
    brief: '儿科护士，陪新手爸妈走过头一百天',
    label: ['新生儿', '睡眠', '居家护理'],
  },
  { id: 2, name: '周以宁', brief: '助产士，主持孕妇课堂十二年', label: ['孕期', '分娩准备'] },
  { id: 3, name: '林知夏', brief: '注册营养师，两个孩子的妈妈', label: ['辅食', '营养'] },
  {
    id: 4,
    name: '陈慢慢',
    brief: '绘本讲述人，相信每个孩子都爱听故事',
    label: ['绘本', '睡前故事'],
  },
  { id: 5, name: '许南星', brief: '早期教育老师，擅长用家里的东西做游戏', label: ['早教', '手工'] },
  { id: 6, name: '顾望舒', brief: '家庭教育指导师，讲话从不说“应该”', label: ['情绪', '沟通'] },
]
