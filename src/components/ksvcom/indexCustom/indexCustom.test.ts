/*
 * Opens the app on a page built from a list of blocks, and checks how the blocks load, what they
 * say, where their taps lead and how they turn to further rows. A test passes the replies it cares
 * about; `draw` waits until the page stands, after which `words` reads its text and `opened` the
 * page that a tap has put on the stack. `sent` gives the requests made under a name, with their
 * values as strings.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { miniProgram } from '@/host/miniProgram'
import { currentPage, navigate, stack } from '@/host/navigation'
import { storage } from '@/host/storage'
import { granted, home, lateReply, mother, openApp, refused } from '../../../../tests/app'
import { isOn, miss, open, pullDown, read, tap } from '../../../../tests/user'

const hosted = '/pagesA/webviewPage/webviewPage'
/**
 * Stands last on the page, so its title on the screen shows that the blocks before it are drawn.
 * It does not show that their own sources have answered.
 */
const marker = { type: 'title', titleTxt: '页面末尾' }
const courseList = 'applet_knowpay_index_goods_list'

const pageOf = (...blocks: object[]) => granted({ templateData: [...blocks, marker] })

/**
 * Does not wait for the blocks, so it also serves tests whose page is refused, late or lost.
 */
function openPage(replies: Record<string, unknown>) {
  return openApp(`${hosted}?id=7`, { stored: mother, replies })
}

/**
 * `replies` is spread last, so a test can add answers for a block's own source or replace that of
 * the page itself.
 */
async function draw(block: object, replies = {}) {
  const app = openPage({ applet_custom_tpl_base: pageOf(block), ...replies })
  await read(marker.titleTxt)
  return app
}

/** What the page's blocks say, without the spaces between. */
const words = () =>
  document.querySelector('.blocks')!.textContent.replace(marker.titleTxt, '').replace(/\s/g, '')

/** The address of the page that a tap has opened, if any. */
const opened = () => stack[1] && decodeURIComponent(`${stack[1].route}?${stack[1].rawQuery}`)

describe('loading', () => {
  // Three lists load side by side: the first is answered, the second refused, the third lost and
  // asked for again. All carry a sample row, which must not show in any of these cases.
  test('a block is filled from its own source, and never shows its samples', async () => {
    const list = (api: string) => ({
      type: 'goodlist',
      goodsData: [{ id: 1, name: `样品${api}` }],
      requestDataCfg: { api, params: 'kind1=2&goodsNum=1', dataType: 'goodsData' },
    })
    // The first answer, null, brings up the button to reload; the second has a null among its
    // rows, which must not keep the real row off the screen.
    const answers = [null, granted([null, { name: '后到的' }])]
    const { sent } = openPage({
      applet_custom_tpl_base: pageOf(list('applet_goods_list'), list('closed'), list('lost')),
      closed: refused('已关闭'),
      // Takes one answer per request, so the reload gets the second.
      lost: () => answers.shift(),
    })
    await read('辅食碗勺套装')
    await read('暂时没有加载出来')
    await miss('样品')
    await tap('重新加载')
    await read('后到的')
    // The `params` string arrives as separate fields. The array must match in length too, so
    // reloading the lost list may not ask for this one again.
    expect(sent('applet_goods_list')).toMatchObject([{ kind1: '2', goodsNum: '1', uid: '1001' }])
  })

  // The answer is a single object instead of rows, and its `addr` must still reach the block.
  test('a source may answer a record', async () => {
    const requestDataCfg = { api: 'applet_place', dataType: 'address' }
    await draw(
      { type: 'address', addressStyle: 1, requestDataCfg },
      { applet_place: granted({ latitude: '30.2', longitude: '120.1', addr: '湖滨路 8 号' }) },
    )
    await read('湖滨路 8 号')
  })

  // The first block's rows are held back while a pull replaces the page with a block of the same
  // kind at the same place. When they arrive at last, they must not land in the new block.
  test('rows that come after a reload stay out of the block that took their place', async () => {
    const late = lateReply()
    const requestDataCfg = { api: 'late', dataType: 'goodsData' }
    const replies = {
      applet_custom_tpl_base: pageOf({ type: 'goodlist', requestDataCfg }),
      late: late.reply,
    }
    openPage(replies)
    await read(marker.titleTxt)
    // The replies are changed in the object that the app was opened with, so the pull gets the new
    // page.
    replies.applet_custom_tpl_base = pageOf({ type: 'goodlist', goodsData: [{ name: '新的' }] })
    // Kept and awaited further down, so that the old rows arrive before the test waits for the
    // pull to end.
    const pulled = pullDown()
    await read('新的')
    late.arrive(granted([{ name: '旧的' }]))
    // Collects the text at each change, so that old rows which show for a moment and vanish also
    // fail the test. Reading only the end state would miss them.
    const seen = new Set<string>()
    const observer = new MutationObserver(() => seen.add(words()))
    observer.observe(document.body, { subtree: true, characterData: true, childList: true })
    await pulled
    observer.disconnect()
    // The present text is added because the observer sees changes alone, and there may have been
    // none.
    expect([...seen, words()].join()).not.toContain('旧的')
  })

  test('a refusal shows its words until a load succeeds', async () => {
    const replies = { applet_custom_tpl_base: refused('页面已下线') as object }
    openPage(replies)
    await read('页面已下线')
    replies.applet_custom_tpl_base = pageOf()
    await pullDown()
    await read(marker.titleTxt)
  })

  // No answer at all and a granted answer without `templateData` are treated alike: both offer the
  // reload.
  test.for([null, granted({})])('a page that came as %j can be asked for again', async (reply) => {
    const replies = { applet_custom_tpl_base: reply as object | null }
    openPage(replies)
    await read('暂时没有加载出来')
    replies.applet_custom_tpl_base = pageOf()
    await tap('重新加载')
    await read(marker.titleTxt)
  })

  test('a late title goes to the page that asked', async () => {
    const late = lateReply()
    const { sent } = openPage({ applet_custom_tpl_base: late.reply })
    // The request must be out before the next page opens, or the title would not be late.
    await expect.poll(() => sent('applet_custom_tpl_base')).toHaveLength(1)
    navigate('/pagesA/sharepage/sharepage')
    late.arrive(granted({ headerTitle: '专题', templateData: [] }))
    // Both pages are on the stack: the lower one takes the late title, the upper one keeps its
    // own.
    await expect
      .poll(() => stack.map(({ window }) => window.navigationBarTitleText))
      .toEqual(['专题', '宣传海报'])
  })

  // Room 1 is old but has status 103, and room 2 has 101 but was updated 200 seconds ago. Only
  // room 3, with 101 and an age of 900 seconds, is asked about.
  test('only live rooms with an old status are asked about', async () => {
    const getLiveStatus = vi.fn(async () => ({ liveStatus: 105 }))
    Object.assign(miniProgram, { getLiveStatus })
    // `miniProgram` is shared by the tests, so the method is taken away again even when this one
    // fails.
    onTestFinished(() => void delete miniProgram.getLiveStatus)
    // `age` is in seconds, as is `update_time`, hence the division of the clock's milliseconds.
    const room = (room_id: number, live_status: number, age: number) => ({
      room_id,
      live_status,
      update_time: Date.now() / 1000 - age,
    })
    const { sent } = await draw(
      { type: 'live', requestDataCfg: { api: 'rooms', dataType: 'liveList' } },
      { rooms: granted([room(1, 103, 900), room(2, 101, 200), room(3, 101, 900)]) },
    )
    await read('暂停中')
    expect(getLiveStatus.mock.calls).toEqual([['3']])
    // The status that the host gave is also reported to the shop, for that room alone.
    expect(sent('applet_appletlive_update_status')).toMatchObject([{ room_id: '3', status: '105' }])
  })
})

describe('what a block says', () => {
  // `row` is spread last and overrides the defaults: an audio course of 8 sections, 3 of them
  // heard, with 50 listeners.
  const course = (row: object, goodStyle = 1) => ({
    type: 'courselist',
    goodStyle,
    isShowtype: true,
    isShowsection: 1,
    isShowsold: '1',
    isShowmore: '0',
    goodsData: [{ name: '课', type: 2, totalNum: 8, hadReadNum: 3, readNum: 50, ...row }],
  })
  // The three prices differ so that the text tells which field was read: 9 is `price`, 7 the
  // group's `gprice` and 1 the bargain's `minPrice`.
  const offer = (type: string, row: object, goodStyle = 2) => ({
    type,
    goodStyle,
    isShowmore: true,
    goodsData: [{ name: '货', brief: '简介', price: 9, gprice: 7, minPrice: 1, ...row }],
  })
  const pictures = (picStyle: number, titleStyle: number) => ({
    type: 'recommendList',
    picStyle,
    titleStyle,
    isShowbrief: true,
    picData: [{ title: '题', brief: '简介' }],
  })

  // The expected text runs together because `words` drops the spaces: "课免费8节50音频" is the name, the
  // word for a price of "0.00", 8 sections, 50 listeners and the kind. Once bought, the same
  // course shows its progress, 3/8, instead. A bought group offer reads as bought when
  // `independent` is '0', but with 1 it can be bought again and shows its joining state. An empty
  // string means that the block draws nothing, as for the unknown kind "marquee".
  test.for([
    [course({ price: '0.00', hadBuy: 0 }), '课免费8节50音频'],
    [course({ price: 19, label: ['新'] }, 2), '课新￥198节50人已观看音频'],
    [course({ price: '0.00', hadBuy: '1' }), '课已订阅已听3/8期音频'],
    [course({ hadBuy: 1, type: 3 }), '课已订阅3/8期视频'],
    [course({ price: 19, isPoint: 1, points: 80 }), '课80积分8节50音频'],
    [course({ price: 19 }, 5), '课'],
    [{ type: 'courselist', title: '好课', goodsData: [] }, ''],
    [{ type: 'expertlist', title: '讲师', isShowmore: true }, '讲师更多'],
    [offer('goodlist', { isVipPrice: 1 }), '货简介￥9会员价查看全部商品'],
    [{ ...offer('goodlist', { sold: 4 }, 4), isShowsold: 1 }, '货￥9销量：4查看更多'],
    [offer('group', { hadTotal: 6, hadJoin: 0 }), '货6人已团￥7去开团查看全部活动'],
    [offer('group', { hadBuy: 1, independent: '0' }, 4), '货￥7已购买'],
    [offer('group', { hadBuy: 1, independent: 1, hadJoin: 1 }, 4), '货￥7开团中'],
    [offer('seckill', { hadBuy: 0, limitHadSale: '35%' }), '货简介35%￥9马上抢查看全部活动'],
    [offer('seckill', { hadBuy: 1, independent: 1 }, 4), '货￥9'],
    [offer('bargain', { sold: 2, hadJoin: 1 }), '货2人已砍￥1砍价中查看全部活动'],
    [
      { type: 'coupon', couponData: [{ value: 5, name: '券', limit: '0' }] },
      '5元券无使用限制立即领取',
    ],
    [
      { type: 'coupon', couponData: [{ value: 5, name: '券', limit: 50, hadReceive: 1 }] },
      '5元券满50元可用已领取',
    ],
    [pictures(1, 1), '题'],
    [pictures(1, 2), '题简介'],
    [pictures(2, 3), '简介'],
    [{ type: 'recommendList', isShowmore: true, picData: [] }, ''],
    [{ type: 'statistics', memberShow: true, memberNum: 12, shopNum: 3 }, '会员:12'],
    [{ type: 'quotationList', quotationData: [{ content: '一' }, { content: '二' }] }, '一'],
    [{ type: 'fenlei', styleType: 9, flitems: [{ name: '图标' }] }, ''],
    [{ type: 'marquee', titleTxt: '未知' }, ''],
  ] as const)('%j: "%s"', async ([block, text]) => {
    await draw(block)
    expect(words()).toBe(text)
  })

  test("a price's size and weight are for the amount, not for the words in its place", async () => {
    const priceStyle = { color: 'rgb(1, 2, 3)', fontSize: 30 }
    const goodsData = [{ price: 19 }, { price: 0 }]
    await draw({ type: 'courselist', priceBold: true, priceStyle, goodsData })
    const look = (text: string) => getComputedStyle(page.getByText(text).element())
    expect(look('19')).toMatchObject({ color: priceStyle.color, fontWeight: '600' })
    // The word for a free course takes the colour but stays at 14px, although the style asks for
    // 30.
    expect(look('免费')).toMatchObject({ color: priceStyle.color, fontSize: '14px' })
  })

  test('each line of a notice is tall enough for a finger', async () => {
    // The null between the two lines must not stop the second from being drawn.
    await draw({ type: 'notice', noticeTxt: [{ text: '第一条' }, null, { text: '第二条' }] })
    for (const name of ['第一条', '第二条'])
      expect(page.getByRole('button', { name }).element().clientHeight).toBeGreaterThanOrEqual(44)
  })

  test('a film starts from its cover and pauses under another page', async () => {
    await draw({ type: 'video', videolink: '/static/media/cooking.mp4' })
    const film = document.querySelector('video')!
    await tap('播放视频')
    expect(film).toMatchObject({ paused: false, controls: true })
    navigate('/pagesA/sharepage/sharepage')
    // Read without waiting, so the film has to be paused by the time `navigate` returns.
    expect(film.paused).toBe(true)
  })

  test.for(['slide', 'video', 'quotationList', 'statistics', 'coupon', 'goodlist', 'bargain'])(
    'an empty "%s" leaves not even its margins',
    async (type) => {
      await draw({ type, style: { marginTop: 40 } })
      // The one child left is the marker, so the block has no element that could hold its 40 of
      // margin.
      expect(document.querySelector('.blocks')!.children).toHaveLength(1)
    },
  )

  test.for([
    [1, 2],
    [3, 3],
    [4, 3],
    [5, 4],
  ])('a window of style %i has %i pictures', async ([windowStyle, count]) => {
    // All four links are given each time, so the number of pictures depends on the style alone.
    await draw({ type: 'window', windowStyle, link1: {}, link2: {}, link3: {}, link4: {} })
    expect(page.getByRole('button', { name: '查看专区' }).elements()).toHaveLength(count!)
  })
})

describe('where a tap leads', () => {
  const button = (type: unknown, url = '/pagesA/appletList/appletList?a=1') => ({
    type: 'button',
    btntxt: '点我',
    link: { type, url },
  })
  // The ids differ so that the address shows which one was used: 5 is the row's `id`, 6 the `gid`
  // of what is sold, 7 the `tid` of the member's group.
  const row = (type: string, fields: object) => ({
    type,
    goodsData: [{ name: '点我', id: 5, gid: 6, tid: 7, type: 2, ...fields }],
  })

  // `undefined` means that no second page was opened. A bought group course opens by its `gid`, so
  // the address ends in 6; with `independent` 1 the tap leads back to the offer, id 5, even though
  // the member has joined. Link types come as numbers and as strings, and both must work.
  test.for([
    [button('1'), '/pagesA/appletList/appletList?a=1'],
    [button(103), '/pagesA/sharepage/sharepage?'],
    [button('1', ''), undefined],
    [button('106'), undefined],
    [button(101), undefined],
    [{ type: 'search', placeHolder: '点我' }, '/subpages/searchPage/searchPage?title=搜索'],
    [{ type: 'notice', titleTxt: '点我' }, '/pagesA/informationPage/informationPage?'],
    [
      { type: 'notice', noticeTxt: [{ text: '点我', link: 4 }] },
      '/pagesA/informationDetail/informationDetail?id=4',
    ],
    [{ type: 'notice', noticeTxt: [{ text: '点我', link: '' }] }, undefined],
    [{ type: 'quotationList', quotationData: [{ content: '点我' }] }, '/pagesA/postList/postList?'],
    [
      { type: 'expertlist', expertlist: [{ id: 3, name: '点我' }] },
      '/subpages0/lecturerDetail/lecturerDetail?id=3',
    ],
    [row('courselist', { type: 1 }), '/pagesA/zlDetail/zlDetail?id=5'],
    [row('courselist', { type: 4 }), undefined],
    [row('goodlist', {}), '/subpages0/goodDetail/goodDetail?id=5'],
    [row('goodlist', { id: '' }), undefined],
    [row('group', { hadBuy: 1, independent: 0 }), '/pagesA/audioDetail/audioDetail?id=6'],
    [
      row('group', { hadBuy: 1, independent: 1, hadJoin: 1 }),
      '/subpages/groupDetail/groupDetail?id=5',
    ],
    [row('group', { hadBuy: 0, hadJoin: 1 }), '/subpages/groupResult/groupResult?tid=7'],
    [row('group', { hadJoin: 0 }), '/subpages/groupDetail/groupDetail?id=5'],
    [row('seckill', { hadBuy: 1, independent: 1 }), '/subpages0/goodDetail/goodDetail?id=5'],
    [row('seckill', { hadBuy: 1 }), '/pagesA/audioDetail/audioDetail?id=5'],
    [row('seckill', { hadBuy: 0 }), '/subpages/seckillDetail/seckillDetail?id=5'],
    [row('bargain', { hadBuy: 1 }), '/pagesA/audioDetail/audioDetail?id=6'],
    [row('bargain', { hadBuy: 0 }), '/subpages/bargainDetail/bargainDetail?id=5'],
  ] as const)('%j opens %s', async ([block, target]) => {
    await draw(block)
    await open('点我')
    expect(opened()).toBe(target)
  })

  // The address travels through storage and not in the query, so the test looks for it there.
  test('a web address is stored for the common view', async () => {
    await draw(button('3', '/static/icon.svg'))
    await tap('点我')
    await isOn('/pagesA/commonView/commonView')
    expect(storage.get('webviewUrl')).toEqual({ vrurl: '/static/icon.svg' })
  })

  test('a link to a tab switches to it', async () => {
    await draw(button('1', '/pagesA/courseIndex/courseIndex'))
    await tap('点我')
    await isOn('/pagesA/courseIndex/courseIndex')
    // A tab takes the place of the page instead of lying on top of it.
    expect(stack).toHaveLength(1)
  })

  test('the link home starts the app anew', async () => {
    await draw(button('index'))
    await tap('点我')
    expect(stack.map(({ route }) => route)).toEqual([home])
  })

  test('the daily points come once', async () => {
    await draw(button(105))
    await tap('点我')
    await read('签到成功')
    await tap('点我')
    await read('今天已经签到过啦')
  })

  // Without a number the button falls back to a general label, and the tap says that there is none
  // to call.
  test.for([
    ['0571-123', '0571-123', '拨打电话 0571-123'],
    ['', '拨打电话', '暂未获取到电话'],
  ] as const)('an address with the number "%s"', async ([mobile, name, text]) => {
    await draw({ type: 'address', addressStyle: 2, mobile })
    await tap(name)
    await read(text)
  })

  // The label still invites after a successful claim, so a second tap sends a second request, and
  // the shop's answer tells the member that the coupon is theirs already.
  test('a coupon is claimed, and its label waits for the next load', async () => {
    const { sent } = await draw({ type: 'coupon', couponData: [{ id: 502, name: '券', value: 1 }] })
    await open('立即领取')
    await read('领取成功')
    await open('立即领取')
    await read('已经领取过')
    expect(sent('applet_coupon_receive')).toMatchObject([{ cid: '502' }, { cid: '502' }])
  })
})

describe('a block of a longer list', () => {
  // The "&" in the title would cut the query short if it were not encoded on the way to the full
  // list.
  const shown = { title: '吃&睡', isShowchange: true, isShowmore: true, totalPage: '3' }
  const courses = {
    ...shown,
    type: 'courselist',
    goodsNum: 2,
    goodsShop: 0,
    knowType: 2,
    goodsData: [{ name: '开头' }],
  }
  const experts = {
    ...shown,
    type: 'expertlist',
    requestDataCfg: { api: 'applet_knowpay_expert_list', params: 'num=1', dataType: 'expertlist' },
  }

  test('turns its pages round, and stays as it is when refused', async () => {
    let isOpen = true
    const { sent } = await draw(courses, {
      [courseList]: ({ page }: { page: string }) =>
        isOpen ? granted([{ name: `第${page}页` }]) : refused('稍后再试'),
    })
    // The block comes without a page number, which counts as 0; with 3 pages the taps give 1, 2
    // and 0 again.
    for (const number of [1, 2, 0]) {
      await tap('换一换')
      await read(`第${number}页`)
    }
    isOpen = false
    await tap('换一换')
    await read('稍后再试')
    await read('第0页')
    // The fourth request, the refused one, asked for the page after 0, with the block's own
    // filters beside it.
    expect(sent(courseList)[3]).toMatchObject({ page: '1', goodsNum: '2', knowType: '2' })
  })

  test('turns to further lecturers', async () => {
    // The template brings no lecturers, so the first name comes from the block's source and the
    // second from the turned page.
    await draw(experts)
    await read('沈若禾')
    await tap('换一换')
    await read('周以宁')
    await miss('沈若禾')
  })

  // Courses hand on JSON, with 10 rows in place of the block's 2 and without the fields that are
  // undefined. Lecturers hand on a query string made of the source's name and its `params`.
  test.for([
    [courses, `{"map":"${courseList}","goodsNum":10,"goodsShop":0,"knowType":2}`],
    [experts, 'map=applet_knowpay_expert_list&num=1'],
  ] as const)('hands its title and request to the full list', async ([block, requestparams]) => {
    await draw(block)
    await tap('更多')
    expect(currentPage.value?.query).toEqual({ title: '吃&睡', requestparams })
  })
})
