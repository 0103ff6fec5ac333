/*
 * Signs people in and maintains their phone, password and WeChat binding in the users held by
 * `world`. A sign-in proves the person by an SMS code, a password or WeChat's id, then finds or
 * creates the user and passes it to openSession. The text-message sign-ins meet in userOfCode,
 * while bindPhone picks one of three flows by the fields that arrive. Where a request can also be
 * refused for other reasons, those checks run before useCode, because an accepted code cannot be
 * used again.
 */
import type { Fields } from '../../call.ts'
import type { User, World } from '../../world.ts'
import { babiesOf, joinFamilies } from '../family/family.ts'
import { Refusal, type Operations } from '../operations.ts'
import { addUser, openSession, signedIn, userById, userByPhone } from '../users.ts'
import { checkNewPassword, hashPassword, isPassword } from './passwords.ts'
import { changePhone, sendCode, useCode } from './smsCodes.ts'

export const accounts: Operations = {
  '/login/getCode': answerCode,
  '/apps/login/getCode': answerCode,

  '/login/loginAuth'(fields, world) {
    return { code: 200, data: openSession(userOfCode(fields, world), world) }
  },
  '/login/login': signInBySms,

  async '/login/appLogin'({ phone, pwd = '' }, world) {
    const user = userByPhone(phone, world)
    // An unknown number and a wrong password get the same refusal. A user without a stored
    // password fails here too, since isPassword answers false for an empty hash.
    if (!user || !(await isPassword(pwd, user.password))) throw new Refusal('账号或密码错误')
    const { uid, token, threeUserId } = openSession(user, world)
    return { code: 200, data: { uid, token, chetuid: threeUserId } }
  },

  '/login/getAppWechatTokens'(fields, world) {
    const user = wechatUser(fields, world)
    // A user with a phone gets a session at once. Without one, no session is opened: status 2
    // hands back the WeChat profile, whose field names are those that bindWechat takes.
    if (user.phone) return { code: 200, data: { status: 1, wx_data: identityOf(user, world) } }
    const { unionid, nickname, avatar } = user
    const profile = { unionid, nickName: nickname, avatarUrl: avatar }
    return { code: 200, data: { status: 2, wx_data: profile } }
  },
  '/login/getAppWechatToken'(fields, world) {
    return { code: 200, data: identityOf(wechatUser(fields, world), world) }
  },
  '/login/newAppReg': bindPhone,

  async '/login/forgetPassword'({ phone, newpass, surepass, code }, world) {
    // The password and the number are checked before the code, so a typing error doesn't cost the
    // user the code.
    checkNewPassword(newpass, surepass)
    const user = userByPhone(phone, world)
    if (!user) throw new Refusal('该手机号尚未注册')
    useCode(phone, code, world)
    user.password = await hashPassword(newpass!)
    return { code: 200 }
  },
  async '/login/setPassword'({ uid, phone, phoneCode, sureCode, code }, world) {
    // The field phoneCode holds the new password and sureCode its repetition; the SMS code is in
    // `code`. The check refuses a missing password, which is why the `!` below holds.
    checkNewPassword(phoneCode, sureCode)
    const user = userById(uid, world)
    if (!user || user.phone !== phone) throw new Refusal('请使用账号绑定的手机号')
    useCode(phone, code, world)
    user.password = await hashPassword(phoneCode!)
    return { msg: '密码设置成功' }
  },
  '/login/checkUserPassword'({ uid }, world) {
    return { is_password: userById(uid, world)?.password ? 1 : 0 }
  },

  '/v2/Inoculation/checkUser'(fields, world) {
    const hasProfile = babiesOf(signedIn(fields, world), world).length > 0
    return { data: { type: hasProfile ? 2 : 1 } }
  },
}

/** No text message arrives here, so the answer carries the code. */
function answerCode({ telephone }: Fields, world: World) {
  return { code: 200, demo_sms: sendCode(telephone, world) }
}

function signInBySms(fields: Fields, world: World) {
  return { code: 200, msg: '登录成功', data: identityOf(userOfCode(fields, world), world) }
}

/** A number that is new gets an account, still without a profile. */
function userOfCode({ telephone, verification }: Fields, world: World) {
  // The code is checked before the lookup, so a failed attempt creates no account.
  const phone = useCode(telephone, verification, world)
  return userByPhone(phone, world) ?? addUser({ phone }, world)
}

/** Most sign-ins don't tell the user's id on the chat service. */
function identityOf(user: User, world: World) {
  const { uid, token } = openSession(user, world)
  return { uid, token }
}

/** WeChat vouches for the person; who comes for the first time gets an account without a phone. */
function wechatUser({ openid, access_token }: Fields, world: World) {
  if (!openid || !access_token) throw new Refusal('微信授权失败，请重试')
  // The same openid has to give the same unionid, as it is the key of the search: "abc" becomes
  // "union-abc" on each visit.
  const unionid = `union-${openid}`
  return (
    world.users.find((user) => user.unionid === unionid) ??
    addUser({ unionid, nickname: '微信用户' }, world)
  )
}

/** The settings page opens the binding too. Without WeChat's id a signed-in user gets a new number. */
function bindPhone(fields: Fields, world: World) {
  // The order matters: a unionid wins over a token, and a request with neither is a plain SMS
  // sign-in.
  if (fields.unionid) return bindWechat(fields, world)
  if (!fields.token) return signInBySms(fields, world)
  const user = signedIn(fields, world)
  changePhone(user, fields, world)
  return { code: 200, msg: '手机号已修改', data: identityOf(user, world) }
}

function bindWechat({ telephone, verification, unionid, ...profile }: Fields, world: World) {
  const newcomer = world.users.find((user) => user.unionid === unionid)
  if (!newcomer) throw new Refusal('微信授权已失效，请重新登录')
  if (newcomer.phone) throw new Refusal('该微信已绑定手机号')
  // The number may be free or belong to a user without WeChat. In the first case the newcomer
  // takes the phone; in the second the older account survives and takes over the WeChat id.
  const owner = userByPhone(telephone, world)
  if (owner?.unionid) throw new Refusal('该手机号已绑定其他微信')
  const phone = useCode(telephone, verification, world)
  if (owner) mergeInto(owner, newcomer, world)
  const user = owner ?? Object.assign(newcomer, { phone })
  // Fills in a name or picture that is empty and leaves an existing one alone.
  user.nickname ||= profile.nickName ?? ''
  user.avatar ||= profile.avatarUrl ?? ''
  return { code: 200, msg: '绑定成功', data: identityOf(user, world) }
}

/** The account that WeChat made stays behind, empty. */
function mergeInto(owner: User, newcomer: User, world: World) {
  // The id must be copied before it is cleared. Clearing it makes the next search by unionid find
  // the owner and not the account left behind.
  owner.unionid = newcomer.unionid
  newcomer.unionid = ''
  joinFamilies(newcomer.family, owner.family, world)
}
