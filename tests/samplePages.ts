/** What a page needs to draw a record of the local services. Pages that need nothing aren't listed. */
export interface SamplePage {
  query?: string
  /** What the page before it would have stored. */
  stored?: Record<string, unknown>
  /** Words of that record. */
  shows: string
}

export const samplePages: Record<string, SamplePage> = {
  // Family, campus, doctors
  // Courses, goods, orders
  // Articles, columns, the community
  // The app's own mall
  '/pages/detail/imgText': { query: 'imgTextId=101', shows: '宽口径防胀气奶瓶' },
  '/pages/detail/imgTextnext': { query: 'imgTextId=105', shows: '轻薄透气纸尿裤' },
  '/pages/detail/shopDetail': { query: 'shop_id=101', shows: '已售：315' },
  '/pages/detail/business': { query: 'businessId=2', shows: '吸盘辅食碗' },
  '/pages/detail/businessDetail': { query: 'businessId=102', shows: '吸盘辅食碗' },
  '/pages/detail/video': { query: 'videoId=201', shows: '第一口南瓜泥' },
  '/pages/detail/comment': { query: 'videoId=201', shows: '皱眉头那一下' },
  '/pages/detail/orderTable': { query: 'orderId=170820460913507', shows: '加厚手口湿巾' },
  '/pages/detail/OrderBy': { query: 'order_no=170820460913507', shows: '加厚手口湿巾' },
  '/pages/detail/aliStep': { query: 'orderNo=YZ820460882334', shows: '已发货 柚子速运' },
  '/pages/mines/add_Adderss': { query: 'type=1&addressId=1', shows: '完成编辑' },
  '/pages/index/page/city': { query: 'city=杭州', shows: '当前城市：杭州' },
  '/pages/detail/memberText': { query: 'memberId=2', shows: '创作者认证服务协议' },
  '/pages/detail/alone': { query: 'videoId=3001', shows: '小满母婴馆' },
  '/pages/detail/fans': { query: 'perId=1001&type=1', shows: '豆豆妈妈' },
  '/pages/type/secondType': { query: 'id=5', shows: '榉木积木' },
  // Groups, flash sales, greetings
  '/subpages/groupDetail/groupDetail': { query: 'id=801', shows: '婴幼儿急救常识' },
  '/subpages/joinGroup/joinGroup': { query: 'tid=100000000000003', shows: '已有2人参与' },
  '/subpages/groupResult/groupResult': { query: 'tid=100000000000003', shows: '婴儿抚触油' },
  '/subpages0/groupGoodDetail/groupGoodDetail': { query: 'goodid=811', shows: '新生儿纯棉连体衣' },
  '/subpages0/groupGoodsList/groupGoodsList': { query: 'menuid=1', shows: '待产包实用款' },
  '/subpages/seckillDetail/seckillDetail': { query: 'id=2204', shows: '十分钟产后伸展' },
  '/subpages0/seckillGoodList/seckillGoodList': { query: 'category=1', shows: '孕妇托腹裤' },
  '/subpages/useCoupon/useCoupon': {
    stored: { couponInfo: { couponDetail: { value: 8, limit: 25, type: 1 } } },
    shows: '消费满25元可用',
  },
  // Bargains, points
  '/subpages/bargainGoodDetail/bargainGoodDetail': { query: 'id=913', shows: '12人共砍掉了' },
  '/subpages/bargainDetail/bargainDetail': { query: 'id=902', shows: '133人已砍' },
  '/subpages/bargainRecords/bargainRecords': { query: 'id=913', shows: '朵朵妈妈' },
  '/subpages/bargainOrderDetail/bargainOrderDetail': {
    query: 'id=100000000000904',
    shows: '触摸布书',
  },
  '/subpages/bargainOrderForm/bargainOrderForm': {
    stored: {
      submitOrder: {
        tid: '1',
        total: '25.90',
        postTotal: '6.00',
        oriFee: '58.00',
        goodsData: [{ id: 1136628, type: 1, name: '触摸布书', price: '19.90', num: 1 }],
      },
    },
    shows: '原价￥58.00',
  },
  '/subpages/signRule/signRule': {
    stored: { signRule: '<p>每天签到一次</p>' },
    shows: '每天签到一次',
  },
  '/subpages/jfGoodDetail/jfGoodDetail': { query: 'id=3003', shows: '硅胶辅食软勺' },
  '/subpages/dhOrderDetail/dhOrderDetail': { query: 'id=100000000000909', shows: '手口湿巾便携装' },
  '/subpages/rewardChange/rewardChange': {
    query: 'actid=41&totalPoints=328&pointsCost=30',
    shows: '每30积分',
  },
  '/subpages/rewardRecords/rewardRecords': { query: 'id=41', shows: '奖品：手口湿巾' },
  // Cards, affiliates, lecturers
  '/subpages/memberCardPay/memberCardPay': {
    query: 'id=11&cardName=青柚月卡&price=15&type=2',
    shows: '青柚月卡',
  },
  '/pagesA/distributionTip/distributionTip': { query: 'scene=81000', shows: '您已经有邀请人了' },
  '/subpages0/myMember/myMember': { query: 'title=二级会员&level=2', shows: '芽芽妈妈' },
  '/subpages/memberConsumeDetail/memberConsumeDetail': {
    query: 'mid=81002',
    shows: '睡前故事绘本礼盒',
  },
  '/subpages0/extendCode/extendCode': {
    stored: {
      extendInfo: { level: { level: '柚子推荐官' }, qrcode: '/local/pictures/qrcode/80001.svg' },
    },
    shows: '您是柚子推荐官',
  },
  '/subpages0/distribPoster/distribPoster': { query: 'id=1136607', shows: '3.60' },
  '/subpages0/lecturerDetail/lecturerDetail': { query: 'id=4', shows: '绘本讲述人' },
  '/subpages0/lecturerIntroduce/lecturerIntroduce': {
    query: 'title=陈慢慢',
    stored: { lecturerIntroduce: '<p>相信每个孩子都爱听故事</p>' },
    shows: '相信每个孩子都爱听故事',
  },
  // News, the forum
  '/pagesA/informationDetail/informationDetail': { query: 'id=2', shows: '三个信号' },
  '/subpages0/informationDetailtwo/informationDetailtwo': { query: 'id=5', shows: '来店里坐坐' },
  '/subpages/postDetail/postDetail': { query: 'id=3', shows: '记录一下小柚子' },
  '/pagesA/searchPage/searchPage': { query: 'type=1', shows: '热门搜索' },
  '/subpages/searchPost/searchPost': { query: 'type=2', shows: '待产包' },
  // Merchants, live rooms, reservations
  // Quizzes, exams, recipes
}
