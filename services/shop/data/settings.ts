/**
 * Keeps the shop's fixed texts and figures, from contact details and commission to message
 * templates. `supportTeam` takes its phone number and position from `shopSettings`, so those are
 * edited in one place.
 */
export const shopSettings = {
  name: 'Pomelune好物',
  mobile: '400-000-0000',
  location: { lat: 30.2741, lng: 120.1551 },
  shareTitle: '给宝宝挑好东西，也给自己省点心',
  /** What a partner earns of a price. */
  commission: 0.1,
}

export const homePath = 'pagesA/shoppingMall/shoppingMall'

/**
 * Spreading the location puts `lat` and `lng` directly on this object. The values are copied at
 * load, so `shopSettings` must be declared first.
 */
export const supportTeam = {
  name: 'Pomelune技术支持',
  watermark: 'Pomelune提供技术支持',
  address: '浙江省杭州市西湖区柚子路8号',
  mobile: shopSettings.mobile,
  ...shopSettings.location,
  slides: ['一个应用，陪伴全家', '商城、课程与社区', '从开店到发货都有人帮'],
  introduction: [
    '我们为母婴门店、月子会所和早教中心搭建自己的小程序与应用。',
    '商品、课程、预约和会员放在一处管理，店员半天就能上手。',
    '留下电话，客服会在一个工作日内联系您。',
  ],
}

export const educations = ['初中及以下', '高中或中专', '大专', '本科', '硕士及以上']

/**
 * Each operation belongs to one template; `applet_submit_form_data`, for one, leads to the result
 * notice.
 */
export const messageTemplates = [
  {
    tplId: 'order-shipped',
    title: '订单发货提醒',
    operations: ['applet_order_confirm', 'applet_buy_member_card'],
  },
  {
    tplId: 'order-refund',
    title: '退款进度提醒',
    operations: ['applet_order_refund', 'applet_order_confirm_accept'],
  },
  { tplId: 'coupon-expiry', title: '优惠券到期提醒', operations: ['applet_coupon_receive'] },
  {
    tplId: 'application-result',
    title: '审核结果通知',
    operations: ['applet_submit_form_data', 'applet_community_apply_enter_new'],
  },
  { tplId: 'lottery-result', title: '开奖结果通知', operations: ['applet_meeting_start_lottery'] },
  {
    tplId: 'appointment-reminder',
    title: '预约到店提醒',
    operations: ['applet_appointment_create_order'],
  },
]
