import type { Call } from '../call.ts'
import { dayLength, inDays, today } from '../dates.ts'
import { newId } from '../ids.ts'
import type { User, World } from '../world.ts'
import { doctorById, doctors, hospital, photoOf, type Doctor } from './doctors.ts'

export interface Consultation {
  /** Whoever knows it can open the consultation's page. */
  number: string
  uid: string
  doctor: Doctor
  time: number
  /** A single question, asked without a private doctor. */
  isQuick?: boolean
  ratings?: { quality: number; attitude: number; text: string }[]
}

export interface Message {
  uid: string
  doctor: Doctor
  time: number
  fromParent: boolean
  type: string
  content: string
  cover?: string
}

const timeAgo = (days: number) => Date.now() - days * dayLength

/** The mother is a member with a private doctor, and once asked another doctor a question. */
export function createCare() {
  const [own, other] = [doctorById('1')!, doctorById('2')!]
  const until = inDays(128)
  const talk = (doctor: Doctor, days: number, ...texts: string[]): Message[] =>
    texts.map((content, turn) => ({
      uid: '1001',
      doctor,
      time: timeAgo(days),
      fromParent: turn % 2 === 0,
      type: 'text',
      content,
    }))
  return {
    /** The last day of each member, by the user's id. */
    memberships: new Map([['1001', until]]),
    /** The last day on which a user may consult a doctor. */
    periods: [{ uid: '1001', doctor: own, until }],
    consultations: [
      { number: newId(), uid: '1001', doctor: other, time: timeAgo(47), isQuick: true },
      { number: newId(), uid: '1001', doctor: own, time: timeAgo(6) },
    ] as Consultation[],
    messages: [
      ...talk(
        other,
        47,
        '程医生，宝宝早上咳了几声，精神挺好的。',
        '先留意呼吸和吃奶的情况。如果咳嗽加重、发热或者精神变差，请及时来门诊。',
      ),
      ...talk(
        own,
        6,
        '苏医生，小柚子这两天不太爱吃辅食，要紧吗？',
        '精神和奶量都和平时一样的话，可以先观察，不用勉强。把每顿吃了什么记下来，我们一起看看。',
      ),
    ],
  }
}

export function periodOf(user: User | undefined, doctor: Doctor | undefined, { care }: World) {
  return care.periods.find((period) => period.uid === user?.uid && period.doctor === doctor)
}

export function holds(user: User | undefined, doctor: Doctor | undefined, world: World) {
  return (periodOf(user, doctor, world)?.until ?? '') >= today()
}

/** The membership's last day; nothing once it has passed. */
export function memberUntil({ uid }: User, { care }: World) {
  const until = care.memberships.get(uid) ?? ''
  return until >= today() ? until : undefined
}

export function toCard(doctor: Doctor, call: Call) {
  const { id, name, position, begood, label } = doctor
  return { id, head_photo: photoOf(doctor, call), name, position, hospital, begood, label }
}

/** All doctors, each marked when the user holds their service. */
export function cardsFor(user: User | undefined, world: World, call: Call) {
  return doctors.map((doctor) => ({
    ...toCard(doctor, call),
    is_buy: Number(holds(user, doctor, world)),
  }))
}
