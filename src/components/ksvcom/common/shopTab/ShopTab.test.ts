/*
 * Puts the course tab and the mall tab through the same three cases, as both are filled by one
 * template operation and differ in `tplId`. Requests for that template are the measure throughout:
 * none for a guest, one for a visit, three after a pull-down.
 */
import { describe, expect, test } from 'vitest'
import { globalData } from '@/app-global'
import { mother, openApp } from '../../../../../tests/app'
import { goBack, isOn, miss, open, pullDown, read } from '../../../../../tests/user'

const template = 'applet_custom_tpl_base'

describe.for([
  {
    route: '/pagesA/courseIndex/courseIndex',
    kind: 'course',
    tplId: '5964',
    row: '亲子手指操',
    detail: '/pagesA/videoDetail/videoDetail',
    search: '/subpages/searchPage/searchPage',
  },
  {
    route: '/pagesA/shoppingMall/shoppingMall',
    kind: 'mall',
    tplId: '5965',
    row: '棉柔纸尿裤',
    detail: '/subpages0/goodDetail/goodDetail',
    search: '/subpages0/searchList/searchList',
  },
])('the $kind tab', ({ route, kind, tplId, row, detail, search }) => {
  test('sends a guest to the sign-in', async () => {
    const { sent } = openApp(route)
    await isOn('/pages/register/quickLogin')
    expect(globalData.backHomeType).toBe(kind)
    expect(sent(template)).toEqual([])
  })

  test('leads to its rows and its search, and stays as it was meanwhile', async () => {
    const { sent } = openApp(route, { stored: mother })
    await open(row)
    await isOn(detail)
    goBack()
    await read('主页')
    await miss('园区')
    await open('搜索')
    await isOn(search)
    // A single request after opening a row, coming back and going on to the search shows that the
    // tab wasn't loaded again.
    expect(sent(template)).toMatchObject([
      { lat: '0', lng: '0', cityId: '0', tplId, settingType: '', uid: mother.uid },
    ])
  })

  test('reloads at the start and at the end of a pull-down', async () => {
    const { sent } = openApp(route, { stored: mother })
    await read(row)
    await pullDown()
    // One request comes from opening the tab and two from the pull-down.
    await expect.poll(() => sent(template)).toHaveLength(3)
  })
})
