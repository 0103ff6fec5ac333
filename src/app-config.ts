/*
 * Gathers the settings of the app's shell: its pages, the first page, the window, the tab bar and
 * the timeouts. Page addresses stand here without the leading slash that they have in `routes`, so
 * code that compares them with an address, as `askAhead` does, has to put it back.
 */
import { routes, type WindowSettings } from './routes'

export const appConfig = {
  appname: 'Pomelune',
  versionName: '2.5.6',
  versionCode: 256,
  pages: routes.map(({ path }) => path.slice(1)),
  entryPagePath: 'pages/index/page/inoculations',
  window: {
    navigationBarTextStyle: 'black',
    navigationBarTitleText: '隐私政策',
    navigationBarBackgroundColor: '#F8F8F8',
    backgroundColor: '#F8F8F8',
  } as WindowSettings,
  tabBar: {
    color: '#646e7a',
    selectedColor: '#0a7d59',
    backgroundColor: '#F8F8F8',
    height: '50px',
    list: [
      tab('孕育', 'pages/index/page/inoculations', 'index2', 'index1'),
      tab('育儿智库', 'pagesA/courseIndex/courseIndex', 'yezk', 'yezk_d'),
      tab('园区', 'pages/index/page/recipe', 'recipe1', 'recipe'),
      tab('好物推荐', 'pagesA/shoppingMall/shoppingMall', 'hwtj', 'hwtj_d'),
      tab('我的', 'pages/index/page/mine', 'mine2', 'mine1'),
    ],
  },
  /** Milliseconds after which a call without an answer has failed. */
  networkTimeout: {
    request: 60_000,
    connectSocket: 60_000,
    uploadFile: 60_000,
    downloadFile: 60_000,
  },
  /** The start screen stays until the first page shows. */
  splashscreen: { alwaysShowBeforeRender: true, autoclose: false },
}

/**
 * Takes bare file names, first the icon of a tab at rest, then that of the selected one: 'mine2'
 * becomes `static/tabbar/mine2.png`.
 */
function tab(text: string, pagePath: string, icon: string, selectedIcon: string) {
  return {
    text,
    pagePath,
    iconPath: `static/tabbar/${icon}.png`,
    selectedIconPath: `static/tabbar/${selectedIcon}.png`,
  }
}
