/*
 * Assembles the sample exams from one shared pool of questions. Two filters pick questions by
 * topic or by id, `drafts` combines them with titles and time limits, and the last step numbers
 * the exams and derives their flags from the titles. A question can therefore appear in several
 * exams, and editing it changes all of these.
 */
import { questions, type Question, type Topic } from './questions.ts'

export interface Exam {
  id: number
  category: number
  title: string
  brief: string
  /**
   * Fractions are allowed: the quick quiz has 1.5, which is the 90 seconds in its title.
   */
  minutes: number
  questions: Question[]
  /** It may be taken once; after that its result shows. */
  isOnce?: boolean
  isClosed?: boolean
}

/**
 * The position is the id, so 全部 gets 0 and the drafts use 1 to 5. Inserting a name in the middle
 * would refile the exams after it.
 */
export const examCategories = ['全部', '孕期', '喂养', '护理', '安全', '综合'].map((name, id) => ({
  id,
  name,
}))

/**
 * Questions keep the order of the pool, whatever the order of the topics, and none appears twice.
 */
const about = (...topics: Topic[]) => questions.filter(({ topic }) => topics.includes(topic))
/**
 * `first` is the remainder, 0 to 2. The three values split the pool without overlap: 1 takes ids
 * 1, 4, 7 and so on.
 */
const everyThird = (first: number) => questions.filter(({ id }) => id % 3 === first)

const drafts: [category: number, title: string, brief: string, minutes: number, Question[]][] = [
  [2, '辅食添加入门', '第一口吃什么，哪些不能吃', 10, about('feeding')],
  [3, '新生儿睡眠与护理', '睡姿、洗澡、脐带，一次理清', 10, about('care')],
  [1, '孕期常识自测', '从叶酸到临产信号', 10, about('pregnancy')],
  [4, '居家安全检查', '这些意外，你知道怎么防吗', 10, about('safety')],
  [5, '90秒育儿快问快答', '一杯水的工夫，测测第一反应', 1.5, everyThird(0).slice(0, 4)],
  [5, '新手爸妈结业考', '只有一次机会，准备好再来', 30, questions],
  [5, '爸爸带娃上岗测验', '独自带娃之前先过这一关', 15, everyThird(1)],
  [3, '祖辈带娃新知识', '和家里的老人一起答', 20, about('care', 'feeding')],
  [1, '待产前的最后复习', '迎接宝宝，心里有底', 20, about('pregnancy', 'care')],
  [4, '户外出行与急救', '出门在外也不慌', 15, about('safety', 'care').slice(2)],
  [2, '奶瓶到餐桌的安全课', '吃得好，也要吃得安全', 20, about('feeding', 'safety')],
  [5, '下月育儿知识赛', '下月1日开放，敬请期待', 15, everyThird(2)],
]

/**
 * Ids follow the order of the drafts, so add new ones at the end. The flags depend on wording: a
 * title that ends in 结业考 may be taken once, and one that starts with 下月 is closed, so renaming an
 * exam can change how it behaves.
 */
export const exams: Exam[] = drafts.map(([category, title, brief, minutes, questions], place) => ({
  id: place + 1,
  category,
  title,
  brief,
  minutes,
  questions,
  isOnce: title.endsWith('结业考'),
  isClosed: title.startsWith('下月'),
}))
