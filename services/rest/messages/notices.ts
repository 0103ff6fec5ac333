/*
 * Tells members what others did about them and passes on the operator's letters. Likes, comments
 * and follows are not stored as notices: they are gathered afresh from the notes and follows on
 * each call. `world` keeps only when a member last opened each kind and which letters they
 * deleted. The index counts what is newer than that time, and opening a list moves it to now.
 */
import type {
  InteractionNotice,
  MessageIndex,
  UserMessage,
} from '../../../src/components/messages/records.ts'
import { picture, type Call } from '../../call.ts'
import { hoursAgo, timeText } from '../../dates.ts'
import type { World } from '../../world.ts'
import { toNoteRow, type Note } from '../mall/notes.ts'
import { fansOf, personOf } from '../mall/people.ts'
import { only, Refusal, type Operation, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

/**
 * One set of letters for all members, with times fixed when the module loads: 5, 58, 111 and 164
 * hours before.
 */
const letters = [
  ['疫苗提醒', '换季时门诊人多，记得提前预约下一针，带好接种本。'],
  ['本周辅食', '南瓜和山药正当季，食谱里新添了三道软烂好消化的。'],
  ['社区约定', '晒娃时请遮住门牌和园服上的名字，一起保护宝宝的隐私。'],
  ['欢迎来到柚子的小家', '一天一点，陪宝宝长大。有任何建议都可以在设置里告诉我们。'],
].map(([title = '', text = ''], position) => ({
  id: position + 1,
  title,
  text,
  at: hoursAgo(5 + position * 53),
}))

export function createInboxes() {
  return {
    /** The operator's letters that somebody has deleted, as "<uid>:<id>". */
    deletedLetters: new Set<string>(),
    /** When somebody last looked at a kind of notice, by "<uid>:<kind>". */
    noticesSeen: new Map<string, number>(),
  }
}

interface Happening {
  by: string
  at: number
  note?: Note
  content?: string
}

/** What others did about a member and their notes. */
const happenings = {
  // A like is a pair of uid and time in the note's map, so one person gives at most one for each
  // note.
  media_like: (uid: string, world: World) =>
    notesBy(uid, world).flatMap((note) => [...note.likes].map(([by, at]) => ({ by, at, note }))),
  // Answers count as well, whichever comment they are tied to.
  comment: (uid: string, world: World) =>
    notesBy(uid, world).flatMap((note) =>
      note.comments.map(({ uid: by, at, content }) => ({ by, at, content, note })),
    ),
  follow: (uid: string, world: World) =>
    fansOf(uid, world).map(({ follower: by, at }) => ({ by, at })),
}

/**
 * A key added to `happenings` becomes a kind, but it still needs its own count and list among the
 * calls.
 */
type Kind = keyof typeof happenings

export const notices: Operations = {
  '/message/index'(fields, world) {
    const { uid } = signedIn(fields, world)
    const countNew = (kind: Kind) => {
      // A member who has never opened this kind sees the last 48 hours as new.
      const seen = world.noticesSeen.get(`${uid}:${kind}`) ?? hoursAgo(48)
      return happeningsOf(kind, uid, world).filter(({ at }) => at > seen).length
    }
    const data: MessageIndex = {
      result: {
        comment: countNew('comment'),
        follow: countNew('follow'),
        media_like: countNew('media_like'),
      },
      notice: lettersTo(uid, world).map(({ id, text, at }) => ({
        id,
        content: text,
        create_time: timeText(at),
      })),
    }
    return { data }
  },
  '/message/mediaNoice': listOf('media_like'),
  '/message/commentNoice': listOf('comment'),
  '/message/followNoice': listOf('follow'),
  '/message/delNotice': deleteLetter('id'),

  '/v2/User/myMessage'(fields, world, call) {
    const data = lettersTo(signedIn(fields, world).uid, world).map(
      ({ id, title, text, at }): UserMessage => ({
        id,
        title,
        message: text,
        image: picture(call, 'icon', title),
        addtime: timeText(at),
      }),
    )
    return { data }
  },
  '/v2/User/delUserMessage': deleteLetter('messageId'),
}

function notesBy(uid: string, world: World) {
  return world.notes.filter(({ author }) => author === uid)
}

function lettersTo(uid: string, { deletedLetters }: World) {
  // Letters are hidden by member and id, so deleting one leaves it for everybody else.
  return letters.filter(({ id }) => !deletedLetters.has(`${uid}:${id}`))
}

function happeningsOf(kind: Kind, uid: string, world: World) {
  const all: Happening[] = happenings[kind](uid, world)
  // What members do to their own notes is no news to them. `filter` yields a new array, so sorting
  // it in place touches no stored list.
  return all.filter(({ by }) => by !== uid).sort((one, other) => other.at - one.at)
}

function listOf(kind: Kind): Operation {
  return (fields, world, call) => {
    const { uid } = signedIn(fields, world)
    // Only this kind is marked as seen; the counts of the other two stay.
    world.noticesSeen.set(`${uid}:${kind}`, Date.now())
    return { data: happeningsOf(kind, uid, world).map((it) => toNotice(it, world, call)) }
  }
}

function toNotice(
  { by, at, note, content }: Happening,
  world: World,
  call: Call,
): InteractionNotice {
  const { uid, ...person } = personOf(by, world, call)
  const known = { ...person, create_time: timeText(at) }
  // Only a follow comes without a note, and its row carries the follower's uid as `followed_user`.
  if (!note) return { ...known, followed_user: uid }
  // The row is made with `by` as the viewer, but the three fields taken from it do not depend on
  // who looks.
  const about = only(toNoteRow(note, by, world, call), 'media_id', 'classify', 'home_photo')
  return { ...known, uid, ...about, content }
}

function deleteLetter(idField: string): Operation {
  return (fields, world) => {
    const { uid } = signedIn(fields, world)
    // Searching only the letters still shown means that deleting one twice is refused. The two
    // calls differ just in the field that carries the id.
    const letter = lettersTo(uid, world).find(({ id }) => String(id) === fields[idField])
    if (!letter) throw new Refusal('消息不存在')
    world.deletedLetters.add(`${uid}:${letter.id}`)
    return { code: 200 }
  }
}
