/** The route of a page whose file is named as its folder, with a query. */
function page(folder: string, query: Record<string, string | number> = {}) {
  // Values are percent-encoded, so Chinese titles and signs such as "&" can't break the query.
  // Names are written as they are and must be plain.
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  // The last part of the folder is repeated as the file name: 'subpages/shareCoupon' with id 501
  // gives "/subpages/shareCoupon/shareCoupon?id=501". Without a query the "?" is left out as well.
  return `/${folder}/${folder.split('/').at(-1)}${pairs.length ? `?${pairs.join('&')}` : ''}`
}

/**
 * Keyed by course type. A further type needs its page here before `places.course` can accept it.
 */
const coursePages = { 1: 'zlDetail', 2: 'audioDetail', 3: 'videoDetail' }

/** The pages of the app that the shop's own pages link to. */
export const places = {
  home: page('pagesA/index'),
  catalogue: page('pagesA/productList', { name: '全部课程' }),
  catalogueTab: page('pagesA/productListTab', { name: '课程目录' }),
  courseCategories: page('pagesA/courseCate'),
  bought: page('pagesA/alreadyBuyTab'),
  study: page('subpages/myStudy'),
  redeemCode: page('subpages/fillInviteCode'),
  profile: page('subpages/editProfile'),
  applets: page('pagesA/appletList'),
  allGoods: page('pagesA/allgoods', { title: '全部商品' }),
  goodsCategories: page('subpages0/allFlGoodsPage'),
  collected: page('subpages0/collectBrowse', { type: 'collect', title: '我的收藏' }),
  browsed: page('subpages0/collectBrowse', { type: 'browse', title: '浏览记录' }),
  orders: page('subpages0/myorder'),
  /** Of what was bought from a note, in the app's own mall. */
  noteOrders: '/pages/mines/allItem',
  myCoupons: page('subpages/myCoupon'),
  couponCentre: page('subpages0/receiveCouponCenter'),
  couponGift: page('subpages/shareCoupon', { id: 501 }),
  flashSales: page('subpages0/seckillPageShow'),
  groups: page('subpages0/groupIndexPage'),
  bargains: page('subpages/bargainIndexPage'),
  courseOffers: page('pagesA/activityProduct', { type: 'group' }),
  collectGift: page('subpages0/collectGift'),
  greeting: '/subpages0/yearGreeting/shopGreeting/shopGreeting',
  memberCards: page('pagesA/buyMenberCard'),
  pointsMall: page('subpages/signin'),
  steps: page('pagesA/stepIndex'),
  lottery: page('subpages/getReward'),
  affiliates: page('pagesA/distributionCenter'),
  becomePartner: page('pagesA/becomePartners'),
  lecturers: page('subpages0/lecturerList'),
  news: page('pagesA/informationPage'),
  merchants: page('pagesA/flShoplistTab'),
  forum: page('pagesA/forumList'),
  quiz: page('pagesA/questionIndex'),
  exams: page('pagesA/examList'),
  votes: page('pagesA/voteIndex'),
  signUpForm: page('pagesA/generalForm', { id: 1 }),
  reservations: page('pagesA/Generalreservation'),
  recipes: page('pagesA/finefoodTab'),
  // From here on the places depend on what they show, so they are functions. The name is free to
  // differ for one type: the home sends 精选专栏 and the course page 图文专栏, both with type 1.
  coursesOf: (type: 1 | 2 | 3, name: string) => page('pagesA/productList', { type, name }),
  // Only the id reaches the query, so the type must be the course's own; with a wrong one the id
  // would go to another type's page.
  course: (type: 1 | 2 | 3, id: number) => page(`pagesA/${coursePages[type]}`, { id }),
  // The title is the same for each category, and the id alone tells them apart.
  department: (id: number) => page('pagesA/wnGoodsList', { id, title: '好物分类' }),
  goods: (id: number) => page('subpages0/goodDetail', { id }),
  lecturer: (id: number) => page('subpages0/lecturerDetail', { id }),
  // Takes one of `hostedIds`: '6002' gives "/pagesA/webviewPage/webviewPage?id=6002".
  hosted: (id: string) => page('pagesA/webviewPage', { id }),
}

/** The ids of the pages that the hosted page shows. */
export const hostedIds = {
  newborn: '6001',
  sleep: '6002',
  about: '6003',
  circle: '6004',
  readingRoom: '6005',
  perks: '6006',
}
