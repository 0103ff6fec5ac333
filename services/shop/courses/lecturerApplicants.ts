/*
 * Holds the record of a member who applies to teach, and the functions that check the form and
 * show the record to its owner. readProfile checks the fields that can be edited later, and
 * readApplication adds the two card pictures to them. Both return either the checked values or a
 * text that says what is wrong, so callers test for a string before using the result.
 */
import type { MyLecturerInfo } from '../../../src/components/ksvcom/lecturers/records.ts'
import type { Call, Fields } from '../../call.ts'
import { topics } from '../data/courses.ts'
import { fileAddress, isCallable, wholeNumber } from '../protocol.ts'
import type { Shop } from '../world.ts'

/** A member who has applied to teach. Pictures are paths among the shop's files. */
export interface Applicant {
  id: number
  /**
   * One of inReview, approved or refused below; a member without a record is reported as 0
   * elsewhere.
   */
  status: number
  name: string
  mobile: string
  label: string[]
  topic: number
  avatar: string
  cardFront: string
  cardBack: string
  brief: string
  /** What was paid for. It starts to run with the approval. */
  months: number
  /**
   * Empty until the approval sets it; a renewal moves it on.
   */
  endsOn: string
  password: string
}

export const [inReview, approved, refused] = [1, 2, 3]

export const admittedLecturers = (shop: Shop) =>
  [...shop.applicants.values()].filter(({ status }) => status === approved)

export const categoryOf = ({ topic }: Applicant) => topics.find(({ id }) => id === topic)?.name

export function readProfile(fields: Fields, shop: Shop) {
  const { name = '', mobile = '', label = '', cate, avatar = '' } = fields
  const topic = wholeNumber(cate)
  if (!name.trim()) return '请输入您的姓名'
  if (!isCallable(mobile)) return '请输入正确的联系电话'
  if (!topics.some(({ id }) => id === topic)) return '请选择所属类别'
  // The path has to be a key of the shop's files already, so the upload comes before the form is
  // sent.
  if (!shop.files.has(avatar)) return '请上传头像'
  // Labels are split at any run of white space, and the filter drops the empty pieces that leading
  // or trailing spaces leave. An empty field gives an empty list.
  return { name: name.trim(), mobile, topic, avatar, label: label.split(/\s+/).filter(Boolean) }
}

export function readApplication(fields: Fields, shop: Shop) {
  const { cardFront = '', cardBack = '' } = fields
  const profile = readProfile(fields, shop)
  // The first fault found in the profile is passed on as it is, before the cards are looked at.
  if (typeof profile === 'string') return profile
  if (!shop.files.has(cardFront) || !shop.files.has(cardBack)) return '请上传身份证正反面图片'
  return { ...profile, cardFront, cardBack }
}

/**
 * Each picture is sent twice: as an address to display, and under the Temp name as the plain path,
 * which is the form that readProfile and readApplication accept back.
 */
export function ownRecord(applicant: Applicant, call: Call): MyLecturerInfo {
  const { id, status, name, mobile, label, avatar, cardFront, cardBack, brief } = applicant
  return {
    id,
    handleStatus: status,
    handleRemark: status === refused ? '身份证照片不够清晰，请重新上传' : '',
    name,
    mobile,
    label,
    brief,
    categoryId: applicant.topic,
    category: categoryOf(applicant),
    avatar: fileAddress(avatar, call),
    avatarTemp: avatar,
    cardFront: fileAddress(cardFront, call),
    cardFrontTemp: cardFront,
    cardBack: fileAddress(cardBack, call),
    cardBackTemp: cardBack,
    expireTime: applicant.endsOn,
    hadBuyNum: 0,
    hadBuyMoney: '0.00',
    balance: '0.00',
    account: mobile,
    password: applicant.password,
    joinDistrib: 1,
    joinDiscount: 1,
    loginUrl: `${call.base}/seller`,
  }
}
