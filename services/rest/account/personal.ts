/*
 * Serves the personal centre and lets users change their own details. The centre opens for
 * visitors as well, whereas the other handlers go through signedIn first. Changes are written
 * straight into the user object that `world` holds.
 */
import { picture } from '../../call.ts'
import { storeFile } from '../../files.ts'
import { Refusal, type Operations } from '../operations.ts'
import { portrait, provenUser, signedIn } from '../users.ts'
import { changePhone } from './smsCodes.ts'

/** The entries of the personal centre. The app knows the page that belongs to each id. */
const entries = [
  { id: 25, name: '宝宝信息' },
  { id: 3, name: '健康档案' },
  { id: 30, name: '家庭相册' },
  { id: 13, name: '我的消息' },
  { id: 28, name: '商城中心' },
  { id: 29, name: '课程中心' },
  { id: 26, name: '我的收藏' },
  { id: 27, name: '收货地址' },
  { id: 12, name: '意见反馈' },
]

export const personal: Operations = {
  /** A visitor sees the entries too; they lead to the sign-in. */
  '/v2/User/userPersonalCenter'(fields, world, call) {
    // Without a user the answer keeps its shape, with an empty picture and nickname.
    const user = provenUser(fields, world)
    const subclass = entries.map((entry) => ({
      ...entry,
      icon: picture(call, 'icon', entry.name),
    }))
    return {
      data: {
        head_pic: user ? portrait(user, call) : '',
        nickname: user?.nickname ?? '',
        is_partner: 0,
        columns: [{ subclass: [] }, { subclass }],
      },
    }
  },
  '/personal/myInfo'(fields, world, call) {
    const user = signedIn(fields, world)
    const { nickname, phone } = user
    return { code: 200, data: { photo: portrait(user, call), nickname, telephone: phone } }
  },
  '/personal/updateInfo'(fields, world, call) {
    const user = signedIn(fields, world)
    // One request saves one thing: the first uploaded file wins over a nickname, and a nickname
    // over an age.
    const [file] = Object.values(call.files)
    // The assignment is also the value sent, so the app receives the stored address of its
    // picture.
    if (file) return { data: (user.avatar = storeFile(file, world, call)) }
    // An age that is zero, negative or not a number falls through to the refusal; "abc" becomes
    // NaN, which is not above 0.
    if (fields.nickname) user.nickname = fields.nickname
    else if (Number(fields.age) > 0) user.age = Number(fields.age)
    else throw new Refusal('没有要保存的内容')
    return {}
  },
  '/personal/updatePhone'(fields, world) {
    changePhone(signedIn(fields, world), fields, world)
    return { code: 200 }
  },
}
