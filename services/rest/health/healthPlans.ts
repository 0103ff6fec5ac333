/*
 * Lists the health plans and builds the HTML page of one of them, both from fixed content that is
 * the same for every user.
 */
import { picture } from '../../call.ts'
import { plans } from '../content/healthPlans.ts'
import { Refusal, type Operations } from '../operations.ts'

export const healthPlans: Operations = {
  '/v2/Baby/healthPlanList'(_fields, _world, call) {
    const data = plans.map(({ id, title, describe }) => {
      return { id, title, describe, home_photo: picture(call, 'banner', title) }
    })
    return { data }
  },
  '/v2/Baby/healthPlanDetail'({ id }, _world, call) {
    // The id arrives as text, hence the conversion. A missing id equals no plan and is refused.
    const plan = plans.find((plan) => String(plan.id) === id)
    if (!plan) throw new Refusal('健康计划不存在')
    const content = [
      `<p><img src="${picture(call, 'banner', plan.title)}" alt=""></p><p>${plan.describe}</p>`,
      ...plan.steps.map(([heading, text]) => `<h4>${heading}</h4><p>${text}</p>`),
    ].join('')
    return { data: { title: plan.title, content } }
  },
}
