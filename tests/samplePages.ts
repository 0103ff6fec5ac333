/*
 * Maps a route to the query and stored values it is opened with, and to words that must then be on
 * the page. The test of all routes looks each path up here, appends the query, lays the stored
 * values over its default ones, and looks for the words once the page is ready and its answers
 * have arrived. A route without an entry is opened bare, and no words are looked for. Ids and
 * words have to agree with the records behind the pages, so a change to such a record can call for
 * a change here.
 */
import { expecting } from './app'

/** What a page needs to draw a record of the local services. Pages that need nothing aren't listed. */
export interface SamplePage {
  /**
   * Written without the question mark, which the test puts between route and query: id=1 for
   * gardenDetail opens /pages/index/page/gardenDetail?id=1. Left out or empty, the route is opened
   * as it stands. Pairs are joined with &, so a value that holds one itself has to be encoded
   * first; plain Chinese words are passed as they are, while moreCourse encodes its JSON to keep
   * braces and quotes inside one value. Parameter names differ from page to page even for the same
   * record: 170820460913507 is orderId for orderTable but order_no for OrderBy, so a copied entry
   * needs the name its own page uses.
   */
  query?: string
  /** What the page before it would have stored. */
  stored?: Record<string, unknown>
  /** Words of that record. */
  shows: string
}

/**
 * Builds an order with a single line, for the two pages that find it stored under submitOrder.
 * Amounts are strings with two decimals, and they agree with each other: one piece at 36.00 makes
 * a goodsTotal of 36.00, and with no postage added the total is 36.00 too. Whoever changes the
 * price or num has to change both totals by hand, as nothing is computed here. Only the name
 * varies, and it is also the text that the page must show. The bargain order form has postage and
 * an original price, so it spells out its own order: 19.90 + 6.00 = 25.90.
 */
const orderOf = (name: string) => ({
  tid: '1',
  total: '36.00',
  goodsTotal: '36.00',
  goodsData: [{ id: 1, name, price: '36.00', num: 1 }],
})

/**
 * A key has to equal the route's path letter for letter, odd spellings and capitals included,
 * because the test finds the entry by that string. A key that matches no route raises no error:
 * the page is then opened bare and its words go unchecked. Stored values win over the test's
 * defaults of the same name, which is how pregnantTips gets the expecting record instead. Some
 * words are put together by the page, such as 浙江省-杭州市-西湖区 from three stored fields, or 消费满25元可用
 * from the limit 25. Ids recur: 1136607 serves three pages, so its record can't be changed for one
 * of them alone.
 */
export const samplePages: Record<string, SamplePage> = {
  // Family, campus, doctors
  '/pages/register/passwordreset': { query: 'phone=13900139000', shows: '13900139000' },
  '/pages/index/page/pregnantTips': { query: 'tip=1', stored: expecting, shows: '【' },
  '/pages/index/page/vaccinesDetails': { query: 'id=1', shows: '预防乙型肝炎' },
  '/pages/index/page/babyfood': { query: 'coursId=3&course_type=article', shows: '三文鱼土豆泥' },
  '/pages/babyinfo/babyinfo': { query: 'id=2&type=2', shows: '您的预产期' },
  '/pages/babyinfo/setbabyinfo': { query: 'id=1', shows: '宝宝昵称' },
  '/pages/index/page/gardenDetail': { query: 'id=1', shows: '西溪园区' },
  '/pages/index/page/gardenEnv': { query: 'id=1', shows: '绘本阅读角' },
  '/pages/index/page/recruitStu': { query: 'storeId=1', shows: '园区紧挨着湿地公园' },
  '/pages/garden/gardenList': { query: 'store_name_id=1', shows: '积木建构区' },
  '/pages/garden/gardenActive': { query: 'store_name_id=1', shows: '亲子运动会' },
  '/pages/garden/weekPlan': { query: 'id=1&classId=1', shows: '周一' },
  '/pages/garden/notificationList': { query: 'id=1', shows: '家长开放日' },
  '/pages/garden/Babyrecipe': { query: 'id=1', shows: '午餐' },
  '/pages/garden/gardenAlbum': { query: 'class_id=1&order_id=1', shows: '班级日常' },
  '/pages/garden/gardenallalbums': { query: 'class_id=1&order_id=1', shows: '户外时光' },
  '/pages/garden/gardenallalbumDel': {
    query: 'id=4&type_name=班级日常&class_id=1&order_id=1',
    shows: '班级日常',
  },
  '/pages/album/allalbumDel': { query: 'id=2&type_name=周末去哪儿', shows: '周末去哪儿' },
  '/pages/detail/doctorList': { query: 'doctorId=21', shows: '程砚舟' },
  '/pages/detail/doctorDetailpages': { query: 'detailId=2', shows: '程砚舟' },
  '/pages/mines/healthplan/healthplan': { query: 'id=1', shows: '含铁米粉' },
  '/pages/mines/nextAddRecord': { query: 'Reason=夜里咳嗽', shows: '夜里咳嗽' },
  // Courses, goods, orders
  '/pagesA/zlDetail/zlDetail': { query: 'id=2001', shows: '每四周一篇' },
  '/pagesA/audioDetail/audioDetail': { query: 'id=2101', shows: '小月亮找枕头' },
  '/pagesA/videoDetail/videoDetail': { query: 'id=2201', shows: '托稳头和脖子' },
  '/subpages/articleDetail/articleDetail': { query: 'id=200101', shows: '先预约一次检查' },
  '/subpages/audioPlayDetail/audioPlayDetail': { query: 'id=210101', shows: '小月亮找枕头' },
  '/subpages/videoPlayDetail/videoPlayDetail': { query: 'id=220101', shows: '第1节：洗之前准备好' },
  '/pagesA/webviewPage/webviewPage': { query: 'id=6001', shows: '迎接新生儿' },
  '/subpages0/goodDetail/goodDetail': { query: 'id=1136607', shows: '辅食' },
  '/subpages0/goodDetailtwo/goodDetailtwo': { query: 'id=1136607', shows: '分享赚' },
  '/subpages0/evaluateList/evaluateList': { query: 'goodid=1136606', shows: '全部评价(10)' },
  '/subpages0/orderDetail/orderDetail': {
    query: 'orderid=100000000000002',
    shows: '100000000000002',
  },
  '/subpages0/paySuccess/paySuccess': { query: 'orderid=100000000000002', shows: '￥152.00' },
  '/subpages0/evaluate/evaluate': { query: 'orderid=100000000000010', shows: '触摸布书' },
  '/subpages/feedbackRecord/feedbackRecord': {
    query: 'orderid=100000000000009',
    shows: '尺寸和小床不合适',
  },
  '/subpages0/moreCourse/moreCourse': {
    query: `requestparams=${encodeURIComponent('{"map":"applet_knowpay_index_goods_list","knowType":2}')}`,
    shows: '小月亮晚安故事',
  },
  '/subpages/editAddress/editAddress': {
    stored: { curEditaddress: { id: 1, province: '浙江省', city: '杭州市', area: '西湖区' } },
    shows: '浙江省-杭州市-西湖区',
  },
  '/subpages0/waitBuyerPay/waitBuyerPay': {
    stored: { submitOrder: orderOf('辅食冷冻盒') },
    shows: '辅食冷冻盒',
  },
  '/pagesA/submitOrder/submitOrder': {
    stored: { submitOrder: orderOf('宝宝睡眠课') },
    shows: '宝宝睡眠课',
  },
  // Articles, columns, the community
  '/pages/mines/course': { query: 'coursId=1', shows: '营养师带你' },
  '/pages/mines/mycomment/comment': {
    query: 'couserid=3&order_no=130582017475838',
    shows: '课程编号 3',
  },
  '/pages/garden/courseDtl': { query: 'id=1', shows: '辅食入门' },
  '/pages/garden/parentingDtl': { query: 'id=1&index=1', shows: '小熊的晚安故事' },
  '/pages/garden/helathList': { query: 'id=1', shows: '七步洗手' },
  '/pages/garden/healthyDtl': { query: 'id=1', shows: '七步洗手' },
  '/pages/garden/educationDtl': { query: 'id=1', shows: '唱到句尾停一停' },
  '/pages/news/medicalheadline': { query: 'article_id=501', shows: '谁该接种' },
  '/pages/news/news-more': { query: 'id=3', shows: '喂养' },
  '/pages/news/news-eat': { query: 'article_id=281', shows: '先看信号' },
  '/pages/index/page/FreturnCard': {
    query: 'coursId=7001&course_type=article',
    shows: '自己走了五步',
  },
  '/pages/index/page/FvideoCard': {
    query: 'coursId=7007&course_type=video',
    shows: '西兰花鸡蛋软饼',
  },
  '/pages/detail/publish': { query: 'type=1&files=static/images/baby.png', shows: '添加商品' },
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
  '/subpages/rewardChange/rewardChange': { query: 'pointsCost=1', shows: '每30积分' },
  '/subpages/rewardRecords/rewardRecords': { query: 'id=41', shows: '奖品：手口湿巾' },
  // Cards, affiliates, lecturers
  '/subpages/memberCardPay/memberCardPay': {
    query: 'id=11&price=0.01',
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
  '/pagesA/shopDetail/shopDetail': { query: 'id=301', shows: '原木积木60块' },
  '/subpages0/goodslist/goodslist': { query: 'sid=301', shows: '触摸布书' },
  '/subpages0/commentList/commentList': { query: 'esId=301&shopComm=true', shows: '掌柜回复：' },
  '/subpages0/liverPrediction/liverPrediction': { query: 'roomId=31', shows: '硅胶辅食冷冻格' },
  '/subpages/Generalreservationdetail/Generalreservationdetail': {
    query: 'id=7101',
    shows: '等57人预约',
  },
  '/subpages0/yuyueAvatarlist/yuyueAvatarlist': { query: 'gid=7101', shows: '小满妈妈' },
  '/subpages/Generalreservationdetailfillorder/Generalreservationdetailfillorder': {
    query: 'id=7102&num=1',
    shows: '宝宝理发',
  },
  '/subpages/GeneralreservationOrderDetail/GeneralreservationOrderDetail': {
    query: 'tid=100000000007002',
    shows: '服务名称：婴儿游泳加抚触',
  },
  // Quizzes, exams, recipes
  '/subpages/answerQuestion/answerQuestion': { query: 'type=red', shows: '开始答题' },
  '/subpages/questionRules/questionRules': {
    stored: { questionRule: '<p>每局三道题</p>' },
    shows: '每局三道题',
  },
  '/subpages/scoreChange/scoreChange': { query: 'pointsCost=1', shows: '每20积分' },
  '/subpages/examDetail/examDetail': { query: 'id=1', shows: '辅食添加入门' },
  '/subpages/examAnswer/examAnswer': { query: 'id=1', shows: '题目：1/6' },
  '/subpages/examResult/examResult': { query: 'rid=1', shows: '50/60' },
  '/subpages/examRank/examRank': { query: 'id=1&title=辅食添加入门', shows: '豆豆爸爸' },
  '/subpages/examRetrospect/examRetrospect': { query: 'rid=1', shows: '答对5道' },
  '/pagesA/generalForm/generalForm': { query: 'id=1', shows: '周末亲子小聚' },
  '/subpages0/finefoodDetail/finefoodDetail': { query: 'id=2', shows: '胡萝卜半根' },
}
