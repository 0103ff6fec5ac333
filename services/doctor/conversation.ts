import type { World } from '../world.ts'
import type { Message } from './care.ts'

export type Partners = Pick<Message, 'uid' | 'doctor'>
export type Said = Pick<Message, 'type' | 'content' | 'cover'>

/** No doctor sits behind the local service: these lines answer, and none of them gives advice. */
const answers: [words: RegExp, answer: string][] = [
  [/谢谢|好的|明白/, '不客气，有变化随时告诉我。'],
  [/烧|热|体温/, '现在体温多少，持续多久了？如果精神不好或者呼吸急促，请马上去医院。'],
  [/奶|吃|辅食/, '最近几天每顿大概吃多少？精神和大小便有没有变化？'],
  [/睡|夜醒/, '一般几点入睡，夜里醒几次？白天的小睡也说一说。'],
]

export function messagesOf({ uid, doctor }: Partners, { care }: World) {
  return care.messages.filter((message) => message.uid === uid && message.doctor === doctor)
}

/** Keeps what the parent says and what the doctor answers, and gives both. */
export function say({ uid, doctor }: Partners, said: Said, { care }: World): Message[] {
  const shared = { uid, doctor, time: Date.now() }
  const exchange = [
    { ...shared, fromParent: true, ...said },
    { ...shared, fromParent: false, type: 'text', content: answerTo(said) },
  ]
  care.messages.push(...exchange)
  return exchange
}

function answerTo({ type, content }: Said) {
  if (type !== 'text') return '看到了。这是什么时候拍的？'
  const [, answer] = answers.find(([words]) => words.test(content)) ?? []
  return answer ?? '收到。是从什么时候开始的？请再说得具体一些。'
}
