/*
 * Answers where the applet starts, what the shop is called and how it is set up, and which
 * advertisement slots are open. The answers are built from constants, except for the merchant
 * state, which depends on the member found for the request, and the picture addresses, which are
 * made for the call.
 */
import { picture } from '../call.ts'
import { homePath, shopSettings, supportTeam } from './data/settings.ts'
import { findMember } from './identity.ts'
import { merchantState } from './merchants/listings.ts'
import { success, type ShopTable } from './protocol.ts'

export const settings: ShopTable = {
  applet_index_page: () => success({ path: homePath }),

  applet_city_index(fields, world, call) {
    const { name, mobile, location, shareTitle } = shopSettings
    // The merchant state is spread first, so a key written out below, such as `name` or `mobile`,
    // wins over one of the same name in it.
    return success({
      ...merchantState(findMember(fields, world), world.shop),
      name,
      logo: picture(call, 'logo', name),
      mobile,
      location,
      watermark: supportTeam.watermark,
      supportOpen: 1,
      customerService: 1,
      shareOpen: 1,
      shareUrl: picture(call, 'banner', shareTitle),
      shareCover: picture(call, 'banner', shareTitle),
      shareTitle,
      template: {
        title: name,
        postType: 1,
        mustMobile: 0,
        mustAddress: 0,
        submitPrompt: '',
        entry: 0,
        redPacket: 0,
        settledAgreement: '',
        regbagMin: 0,
        singleMin: 0,
        serviceRate: 0,
      },
    })
  },

  applet_city_advertisement_cfg: () =>
    success({
      informationListAdOpen: 0,
      informationListAdId: '',
      informationDetailAdOpen: 0,
      informationDetailAdId: '',
      subjectIndexAdOpen: 0,
      subjectIndexAdId: '',
      prizeIndexAdOpen: 0,
      prizeIndexAdId: '',
      postListAdOpen: 0,
      postListAdId: '',
    }),
}
