import { picture } from '../call.ts'
import { shopSettings, supportTeam } from './data/settings.ts'
import { success, type ShopTable } from './protocol.ts'

const homePath = 'pagesA/shoppingMall/shoppingMall'

export const settings: ShopTable = {
  /** Every member may enter: the shop asks for no application, number or profile. */
  applet_start_page(_, __, call) {
    return success({
      applyOpen: 0,
      applyStatus: 2,
      applyTip: '',
      applyMsg: '',
      authMobile: 0,
      authNickname: 0,
      indexUrl: `/${homePath}`,
      appletLogo: picture(call, 'logo', shopSettings.name),
      appletName: shopSettings.name,
    })
  },

  applet_index_page: () => success({ path: homePath }),

  applet_city_index(_, __, call) {
    const { name, mobile, location, shareTitle } = shopSettings
    return success({
      status: 0,
      msg: '',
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
