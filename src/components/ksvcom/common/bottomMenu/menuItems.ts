interface MenuItem {
  key: string
  label: string
  icon: string
  /** Where the item leads in the menu of the courses ("zsff") and in that of the mall. */
  routes: Record<string, string>
  /** The one menu that has the item. */
  only?: string
}

export const menuItems: MenuItem[] = [
  {
    key: 'home',
    label: '首页',
    icon: 'icon_home',
    routes: { zsff: '/pagesA/courseIndex/courseIndex', mall: '/pagesA/shoppingMall/shoppingMall' },
  },
  {
    key: 'cate',
    label: '分类',
    icon: 'icon_fl',
    routes: { zsff: '/pagesA/videoClassify/videoClassify', mall: '/pagesA/allFlGoods/allFlGoods' },
  },
  {
    key: 'buy',
    label: '已订阅',
    icon: 'icon_jf',
    routes: { zsff: '/pagesA/alreadyBuy/alreadyBuy' },
    only: 'zsff',
  },
  {
    key: 'cart',
    label: '购物车',
    icon: 'icon_cart',
    routes: { mall: '/pagesA/mallCart/mallCart' },
    only: 'mall',
  },
  {
    key: 'mine',
    label: '我的',
    icon: 'icon_my',
    routes: { zsff: '/pagesA/wode/wode', mall: '/pagesA/wode/wodeMall' },
  },
]
