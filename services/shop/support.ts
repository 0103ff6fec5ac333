/*
 * Answers with the support team's details for the watermark and the support page, and takes
 * requests for a consultation. The details are constants with picture addresses made for the call,
 * while a request is appended to `shop.consultations`.
 */
import { picture } from '../call.ts'
import { supportTeam } from './data/settings.ts'
import { done, refusal, success, type ShopTable } from './protocol.ts'

export const support: ShopTable = {
  applet_water_mark(_, __, call) {
    return success({
      openWatermark: 1,
      watermark: supportTeam.watermark,
      watermarkImg: picture(call, 'logo', supportTeam.name),
      supportOpen: 1,
      supportMobile: supportTeam.mobile,
    })
  },

  applet_applet_support(_, __, call) {
    const { name, address, mobile, lng, lat, slides, introduction } = supportTeam
    return success({
      headTitle: '技术支持',
      slide: slides.map((words) => picture(call, 'banner', words)),
      name,
      address,
      mobile,
      lng,
      lat,
      content: introduction.map((text) => `<p>${text}</p>`).join(''),
    })
  },

  // Guests may send this too, as it is not wrapped in `membersOnly`. Name and mobile are required;
  // the profession may stay empty.
  applet_agent_consultation_submit({ name, mobile, profession = '' }, { shop }) {
    if (!name) return refusal('请输入您的真实姓名')
    if (!mobile) return refusal('请输入您的手机号')
    shop.consultations.push({ name, mobile, profession })
    return done('提交成功，客服会尽快联系您')
  },
}
