/*
 * Takes a member from application to approved lecturer and through later edits and renewals. For a
 * plan with a price the order is submit_pay, then apply, which uses the paid fee up, then approval
 * or refusal in the seller's section. Everything works on the same Applicant object in
 * shop.applicants, kept by mid, whose status decides which calls are accepted. A refused applicant
 * may apply again with the months already paid for.
 */
import type { LecturerSettings } from '../../../src/components/ksvcom/lecturers/records.ts'
import type { Fields } from '../../call.ts'
import { addMonths, today } from '../../dates.ts'
import { newToken } from '../../ids.ts'
import { topics } from '../data/courses.ts'
import { chargeFee, spendCharge } from '../members/charges.ts'
import {
  done,
  membersOnly,
  refusal,
  success,
  wholeNumber,
  type ShopReply,
  type ShopTable,
} from '../protocol.ts'
import type { SellerSection } from '../seller/section.ts'
import type { Member, Shop } from '../world.ts'
import {
  approved,
  categoryOf,
  inReview,
  ownRecord,
  readApplication,
  readProfile,
  refused,
  type Applicant,
} from './lecturerApplicants.ts'

/**
 * The first applicant gets 101, the next 102, since the size of the map is added. This id is also
 * the key in shop.followers, so it must not meet an expert's id.
 */
const firstId = 101
const plans = [
  { id: 1, month: 1, price: 0 },
  { id: 2, month: 6, price: 60 },
  { id: 3, month: 12, price: 100 },
]
/**
 * The same text is used when a fee is charged and when it is spent, so an entry fee is looked up
 * apart from a renewal fee.
 */
const subjects = { expert: '讲师入驻费', renew: '讲师续费' }

const agreement = `<p>1. 讲师提交的姓名、电话和证件须真实有效，证件照片只用于审核。</p>
  <p>2. 课程须为原创，不得含有诊断、处方或夸大效果的内容。</p>
  <p>3. 入驻时长从审核通过之日算起；未通过的申请可以修改后再次提交，不再收费。</p>`

export const lecturerEntry: ShopTable = {
  applet_knowpay_expert_cfg: () =>
    success({
      categoryList: topics,
      priceList: plans,
      expertApplyRule: agreement,
    } satisfies LecturerSettings),

  applet_knowpay_expert_center: membersOnly((_, { mid }, { shop }, call) => {
    const applicant = shop.applicants.get(mid)
    return success(applicant ? ownRecord(applicant, call) : { handleStatus: 0 })
  }),

  /** It takes no fee for what would be refused afterwards. */
  applet_knowpay_submit_pay: membersOnly((fields, member, world, call) => {
    const isRenewal = fields.type === 'renew'
    const known = world.shop.applicants.get(member.mid)
    if (isRenewal && known?.status !== approved) return refusal('您还不是讲师')
    // This holds for a refused applicant too, who sends the form again without a new fee.
    if (!isRenewal && known) return refusal('您已经提交过申请了')
    // For a renewal the form is the stored record, an object, so the string check below can only
    // stop a new application.
    const form = isRenewal ? known : readApplication(fields, world.shop)
    if (typeof form === 'string') return refusal(form)
    const plan = findPlan(fields)
    if (!plan) return refusal('请选择入驻时长')

    const subject = subjects[isRenewal ? 'renew' : 'expert']
    const fee = { subject, amount: plan.price, payType: wholeNumber(fields.payType) }
    return chargeFee(fee, member, world, call)
  }),

  applet_knowpay_expert_apply: membersOnly((fields, member, { shop }) => {
    const known = shop.applicants.get(member.mid)
    if (known && known.status !== refused) return refusal('您已经提交过申请了')
    const form = readApplication(fields, shop)
    if (typeof form === 'string') return refusal(form)
    // The fee is used up last, after the form has passed, so a faulty form does not cost the
    // member the payment. A known applicant keeps the earlier months and skips this.
    const months = known?.months ?? paidMonths(fields, subjects.expert, member, shop)
    if (typeof months === 'string') return refusal(months)

    // A second application keeps its id. For a new one the size is read before the record is
    // added, which is why the first gets 101 + 0.
    const id = known?.id ?? firstId + shop.applicants.size
    const blank = { brief: '', endsOn: '', password: '' }
    // This replaces the old record and puts it back in review, with the approval's fields empty
    // again.
    shop.applicants.set(member.mid, { ...form, ...blank, id, months, status: inReview })
    return done('申请已提交，请等待审核')
  }),

  applet_knowpay_expert_edit: lecturersOnly((lecturer, fields, shop) => {
    const profile = readProfile(fields, shop)
    if (typeof profile === 'string') return refusal(profile)
    // Changes the stored object in place and touches only the fields readProfile returns; status,
    // id, months and end date stay.
    Object.assign(lecturer, profile)
    return done('保存成功')
  }),

  applet_knowpay_expert_edit_brief: lecturersOnly((lecturer, { brief = '' }) => {
    lecturer.brief = brief
    return done('保存成功')
  }),

  applet_knowpay_expert_renew: lecturersOnly((lecturer, fields, shop, member) => {
    const months = paidMonths(fields, subjects.renew, member, shop)
    if (typeof months === 'string') return refusal(months)
    // Time left is kept: with two months to go, a six-month plan ends eight months from now. After
    // the end date it counts from today. The dates are compared as strings, so their format has to
    // sort in time order.
    lecturer.endsOn = addMonths(lecturer.endsOn > today() ? lecturer.endsOn : today(), months)
    return done('续费成功')
  }),
}

export const applicantsSection: SellerSection = {
  title: '讲师入驻',
  // Lists only applications in review, so one leaves the list when either move changes its status.
  entries: ({ shop }) =>
    [...shop.applicants.values()]
      .filter(({ status }) => status === inReview)
      .map((applicant) => ({
        id: applicant.id,
        title: `${applicant.name} ${applicant.mobile}`,
        notes: [`${categoryOf(applicant)}，入驻${applicant.months}个月`],
        moves: { 通过: () => approve(applicant, shop), 拒绝: () => (applicant.status = refused) },
      })),
}

/**
 * priceId arrives as text, so the plan's number is turned into a string for the comparison. A
 * missing one finds nothing.
 */
const findPlan = ({ priceId }: Fields) => plans.find(({ id }) => String(id) === priceId)

/**
 * Wraps an operation so that it runs only for a member whose application is approved, and hands it
 * the stored record to change.
 */
function lecturersOnly(
  operation: (lecturer: Applicant, fields: Fields, shop: Shop, member: Member) => ShopReply,
) {
  return membersOnly((fields, member, { shop }) => {
    const lecturer = shop.applicants.get(member.mid)
    if (lecturer?.status !== approved) return refusal('您还不是讲师')
    return operation(lecturer, fields, shop, member)
  })
}

/**
 * The paid months start to run today, not on the day of payment. The empty set of followers is
 * needed because lecturerRow reads the size of that set for each lecturer it shows.
 */
function approve(applicant: Applicant, shop: Shop) {
  applicant.status = approved
  applicant.endsOn = addMonths(today(), applicant.months)
  applicant.password = newToken().slice(0, 8)
  shop.followers.set(applicant.id, new Set())
}

/** Uses the fee up. A text says why there is none. */
function paidMonths(fields: Fields, subject: string, member: Member, shop: Shop) {
  const plan = findPlan(fields)
  if (!plan) return '请选择入驻时长'
  const fee = { number: fields.number, subject, amount: plan.price }
  // A free plan returns before spendCharge is called: plan 1 gives 1 month with no payment, while
  // plan 2 gives 6 only if a charge of 60 for this subject can be spent.
  return !plan.price || spendCharge(fee, member, shop) ? plan.month : '入驻费用尚未支付'
}
