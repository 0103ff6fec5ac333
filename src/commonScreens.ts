/**
 * The screens that most visits see after the home tab, in the order in which they are fetched while
 * the phone is idle. The build packs what they share with other screens by these steps.
 */
export const commonScreens = {
  tabs: [
    '/pagesA/shoppingMall/shoppingMall',
    '/pagesA/courseIndex/courseIndex',
    '/pages/index/page/mine',
    '/pages/index/page/recipe',
  ],
  details: [
    '/subpages0/goodDetail/goodDetail',
    '/pagesA/audioDetail/audioDetail',
    '/pagesA/videoDetail/videoDetail',
    '/pagesA/zlDetail/zlDetail',
    '/pagesA/wode/wodeMall',
    '/subpages0/myorder/myorder',
  ],
}
