/*
 * Checks the home tab as a mother, an expecting mother and a visitor see it, and where its entries
 * lead. One group of requests goes out at each show because it concerns the family; the strips
 * load once and are asked for again only if they failed or, for the recipes, if the child changed.
 * The later tests hold answers back with `lateReply` or withhold them with null, to make sure that
 * nothing of a former child or user stays or returns. `answersArrive` comes before checks that
 * something is absent, since these would also pass too early.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { signIn } from '@/api/identity'
import myHeadSerch from '@/components/myHeadSerch.vue'
import { back, currentPage, navigate, switchTab } from '@/host/navigation'
import { storage } from '@/host/storage'
import { toDateText } from '@/utils/dates'
import type { World } from '../../../../services/world.ts'
import { expecting, home, lateReply, mother, openApp, openComponent } from '../../../../tests/app'
import { answersArrive, goBack, miss, read, tap } from '../../../../tests/user'

const section = (heading: string) => page.getByRole('region', { name: heading })
/**
 * A heading narrows the search to one section, which is needed for words that stand in several,
 * such as 查看更多.
 */
const button = (name: string, heading?: string) =>
  (heading ? section(heading) : page).getByRole('button', { name })

test('a mother sees her baby, and her doctor and profile are kept', async () => {
  openApp(home, { stored: mother })
  await expect
    .element(page.getByRole('article').first())
    .toHaveTextContent(/^小柚子 已经: .+身高70.5cm体重8.6kg早教小课堂:.+/)
  await expect.element(page.getByText('苏禾')).toBeVisible()
  // The id is stored once the doctor's answer is in, hence the poll.
  await expect.poll(() => storage.get('threedorId')).toBe('doctor-1')
  await expect.poll(() => storage.get('userInfo')).toMatchObject({ nickname: '小柚妈妈' })
  await section('今日提醒').getByRole('button').first().click()
  expect(currentPage.value?.route).toBe('/pages/index/page/babyVaccines')
})

test('an expecting mother sees her week and the tips that concern her', async () => {
  const tip = { id: 1, title: '多喝水', disc: '每天八杯' }
  const data = { prenatale: tip, addZzMom: { title: '孕妈群' } }
  openApp(home, { stored: expecting, replies: { '/v2/baby/prenatale_all': { code: 200, data } } })
  await expect.element(page.getByText(/^预产期 .*还有109天$/)).toBeVisible()
  // The text of the section is its heading, the group and the tip run together, so the pattern
  // also fixes their order and shows that nothing stands between them.
  await expect
    .element(section('今日提醒'))
    .toHaveTextContent('今日提醒孕妈群和同城孕妈交流多喝水每天八杯')
})

// The two services say nothing in different ways, one with an empty list and the other with an
// empty object.
test.for([
  [mother, '/v2/baby/babayDay', []],
  [expecting, '/v2/baby/prenatale_all', {}],
] as const)('no heading stands over nothing: %o', async ([stored, path, data]) => {
  openApp(home, { stored, replies: { [path]: { code: 200, data } } })
  await expect.element(section('今日食谱')).toBeVisible()
  // The heading is missing at the start in any case. Only after the answers are in does its
  // absence prove something.
  await answersArrive()
  await expect.element(section('今日提醒')).not.toBeInTheDocument()
})

test('a visitor sees what could stand here', async () => {
  openApp(home)
  await expect.element(page.getByText(/^不少地方有给宝宝剃满月头的风俗/)).toBeVisible()
  await expect
    .element(page.getByRole('article').first())
    .toHaveTextContent('暂无 已经: 暂无身高未填写体重未填写早教小课堂:')
  await expect.element(section('今日食谱')).toBeVisible()
  await expect.element(section('今日提醒')).not.toBeInTheDocument()
})

test('strips load once, what concerns the family on every show', async () => {
  const { requests } = openApp(home, { stored: mother })
  const { uid, token } = mother
  // Takes the requests out of the list, so the next call sees only newer ones. Calls that carry a
  // `map` are named by it instead of their path. `applet_member_info` is left out of the
  // comparison.
  const asked = () =>
    requests
      .splice(0)
      .map(({ path, fields: { map, ...fields } }) => [map ?? path, fields])
      .filter(([name]) => name !== 'applet_member_info')
  const shop = { suid: 'pomelune', appid: 'pomelune-app', uid }
  const onShow = [
    ['/v2/baby/babayTx', { id: uid }],
    ['/v2/baby/babayDay', { id: uid }],
    ['/v2/baby/prenatale_all', { id: uid }],
    ['/index.php/doctorsDetail', { uid, token }],
    ['/v2/User/userPersonalCenter', { uid, token }],
  ]
  // Five requests of each show, four strips and `applet_member_info`, which `asked` drops again,
  // make ten.
  await expect.poll(() => requests).toHaveLength(10)
  expect(asked()).toEqual([
    ...onShow,
    ['applet_knowpay_index_goods_list', shop],
    ['applet_knowpay_recommend_goods', shop],
    ['applet_knowpay_goods_list', { ...shop, knowType: '3', type: '2' }],
    ['/v2/Healthy/articlesCouseAgeList', { uid, token, type: '1' }],
  ])

  await read('功能食谱')
  // Nothing on the tab may be inert any more before it is left. A strip still without an answer
  // would be asked for again and spoil the count of five below.
  await expect.poll(() => document.querySelector('.home [inert]')).toBeNull()
  navigate('/pages/register/xieyi')
  switchTab(home)
  await expect.poll(() => requests).toHaveLength(5)
  // The second show repeats the family's requests in the same order, and no strip is among them.
  expect(asked()).toEqual(onShow)
})

test('a section without an answer leaves the others alone', async () => {
  const replies = { '/v2/baby/babayTx': null, applet_knowpay_recommend_goods: null }
  openApp(home, { stored: mother, replies })
  // One button for each of the two failed sections, and none for the rest.
  await expect.poll(() => button('重新加载').elements()).toHaveLength(2)
  // These are the words that a visitor's card shows. A member whose answer failed must not be
  // taken for somebody without a baby.
  await miss('已经: 暂无')
  await expect.element(page.getByText('苏禾')).toBeVisible()
  await expect.element(section('好物推荐')).toHaveTextContent('暂时没有加载出来')
  // `nth` counts from 0: the section has a fifth button but no sixth.
  await expect.element(section('优选课程').getByRole('button').nth(4)).toBeVisible()
  await expect.element(section('优选课程').getByRole('button').nth(5)).not.toBeInTheDocument()
})

// An answer can succeed and still name no doctor, as with id 0 and no name, and then the card says
// so. A refusal shows the service's own message instead.
test.for([
  [{ code: 200, data: { name: '林医生' } }, '林医生'],
  [{ code: 200, data: { id: 0, name: null } }, '还没有私人医生'],
  [{ code: 203, msg: '系统繁忙' }, '系统繁忙'],
] as const)('with %o the doctor card reads "%s"', async ([reply, words]) => {
  openApp(home, { stored: mother, replies: { '/index.php/doctorsDetail': reply } })
  await expect.element(section('我的私人医生')).toHaveTextContent(words)
  await miss('苏禾')
})

test('the doctor can be asked before the service has told who it is', async () => {
  openApp(home, { stored: mother })
  // Requests made from here on never settle, so the tap has to work without the doctor's id, which
  // is passed on as an empty text.
  vi.mocked(fetch).mockReturnValue(new Promise(() => {}))
  await button('立即咨询').click()
  expect(currentPage.value).toMatchObject({
    route: '/pages/index/page/doctorTalk',
    query: { doctor_id: '' },
  })
})

/** One entry of each list, so that there is something to tap. */
const entries = {
  '/v2/baby/babayTx': { code: 200, data: { mum_status: '2' } },
  '/v2/baby/prenatale_all': {
    code: 200,
    data: { yday: { title: '今天' }, yweek: { title: '这周' }, prenatale: { title: '产检' } },
  },
  '/v2/Healthy/articlesCouseAgeList': {
    code: 200,
    data: [
      { id: 7, title: '南瓜粥', typeName: 'article' },
      { id: 8, title: '蒸蛋羹', typeName: 'course' },
    ],
  },
  applet_knowpay_recommend_goods: { ec: 200, data: [{ id: 3, name: '布书' }] },
  applet_knowpay_index_goods_list: {
    ec: 200,
    data: [
      { id: 4, name: '小夜曲' },
      { id: 5, name: '摇篮曲' },
    ],
  },
  applet_knowpay_goods_list: { ec: 200, data: [{ id: 6, name: '抚触操' }] },
  '/index.php/doctorsDetail': { code: 200, data: { id: 9, name: '林医生' } },
}

/**
 * The expected queries are text, as they come from an address. The index '1' belongs to 摇篮曲, the
 * second of two songs, and the `typeName` course turns into the `course_type` video.
 */
const forMembers = [
  ['编辑', '/pages/babyinfo/myBaby', {}],
  ['立即咨询', '/pages/index/page/doctorTalk', { doctor_id: '9' }],
  ['南瓜粥', '/pages/index/page/babyfood', { coursId: '7', course_type: 'article' }],
  ['蒸蛋羹', '/pages/index/page/babyfood', { coursId: '8', course_type: 'video' }],
  ['布书', '/subpages0/goodDetail/goodDetail', { id: '3' }],
  ['摇篮曲', '/pagesA/audioDetail/audioDetail', { id: '5', index: '1' }],
  ['抚触操', '/pagesA/videoDetail/videoDetail', { id: '6' }],
] as const

test.for(forMembers)('a member taps "%s" and gets to %s', async ([name, route, query]) => {
  openApp(home, { stored: mother, replies: entries })
  await button(name).click()
  expect(currentPage.value).toMatchObject({ route, query })
})

// The same entries as for members, so each of them is known to lead somewhere once the user is
// signed in.
test.for(forMembers)('a visitor taps "%s" and is asked to sign in', async ([name]) => {
  openApp(home, { replies: entries })
  await button(name).click()
  expect(currentPage.value?.route).toBe('/pages/register/quickLogin')
})

// Rows without a query fall back to an empty object, which `toMatchObject` accepts whatever the
// real query holds.
test.for([
  ['林医生', '/pages/detail/doctorDetailpages'],
  ['今天', '/pages/index/page/pregnantTips', { tip: '1' }],
  ['这周', '/pages/index/page/pregnantTips', { tip: '2' }],
  ['产检', '/pages/index/page/pregnantTips', { tip: '3' }],
  ['功能食谱', '/pages/index/page/foodlist'],
] as const)('anybody taps "%s" and gets to %s', async ([name, route, query = {}]) => {
  openApp(home, { replies: entries })
  await button(name).click()
  expect(currentPage.value).toMatchObject({ route, query })
})

test.for([
  ['今日食谱', '/pages/index/page/foodlist'],
  ['好物推荐', '/pagesA/shoppingMall/shoppingMall'],
  ['育儿宝典', '/pages/garden/bringList'],
  ['优选课程', '/pagesA/productList/productList'],
] as const)('there is more of "%s" at %s', async ([heading, route]) => {
  openApp(home)
  // The heading is needed here, because the same words stand in each of these sections.
  await button('查看更多', heading).click()
  expect(currentPage.value?.route).toBe(route)
})

test('the search field opens the search, and tells what is typed once the typing pauses', async () => {
  const onHanderSearch = vi.fn()
  openComponent(myHeadSerch, { onHanderSearch })
  const field = page.getByPlaceholder('请输入搜索内容')
  await field.fill(' 辅食')
  // The second text replaces the first before the pause is over, so only one call follows, with
  // the spaces around it cut off.
  await field.fill(' 辅食机 ')
  await expect.poll(() => onHanderSearch).toHaveBeenCalled()
  expect(onHanderSearch.mock.calls).toEqual([['辅食机']])
  await userEvent.click(field)
  expect(currentPage.value?.route).toBe('/pages/index/page/searchCont')
})

test('a strip that got no answer is asked for again when the tab shows', async () => {
  const replies: Record<string, unknown> = { applet_knowpay_recommend_goods: null }
  const { sent } = openApp(home, { stored: mother, replies })
  await read('小柚子')
  // From now on the strip gets its ordinary answer, but it has to ask for it, which happens when
  // the tab shows again.
  replies.applet_knowpay_recommend_goods = undefined
  navigate('/pages/register/xieyi')
  back()
  await expect.element(button('睡前故事绘本礼盒', '好物推荐')).toBeVisible()
  // The neighbouring strip had its answer and is not loaded a second time.
  expect(sent('applet_knowpay_index_goods_list')).toHaveLength(1)
})

const recipes = '/v2/Healthy/articlesCouseAgeList'

test('another child brings recipes of its own, also when it is chosen late', async () => {
  const { reply, arrive } = lateReply()
  openApp(home, { stored: mother, replies: { '/index.php/v2/Baby/setDefaultBaby': reply } })
  await read('三文鱼土豆泥')
  await tap('编辑')
  await page.getByRole('article').filter({ hasText: '怀孕中' }).getByRole('radio').click()
  goBack()
  // The choice has not been confirmed yet, so the recipes are still those of the former child.
  await read('三文鱼土豆泥')
  // Called without a value, it lets the ordinary answer through. The tab is already showing by
  // then and must change its recipes without another show.
  arrive()
  await read('妈妈的鲫鱼豆腐汤')
  await miss('三文鱼土豆泥')
})

/** The father has chosen the pregnancy on his phone. */
function showNextChild({ babies }: World) {
  // Makes the unborn child the current one and takes the mark from the born one in the same pass.
  for (const baby of babies) baby.isCurrent = !baby.isBorn
  // The change happened at the service, so the tab learns of it only when it is left and shown
  // again.
  navigate('/pages/register/xieyi')
  back()
}

test('recipes that come late for the former child are not shown', async () => {
  const { reply, arrive } = lateReply()
  const replies: Record<string, unknown> = { [recipes]: reply }
  const { world } = openApp(home, { stored: mother, replies })
  await read('小柚子')
  // The first request is still waiting for its held answer, while the next one, for the other
  // child, is answered at once.
  delete replies[recipes]
  showNextChild(world)
  await read('妈妈的鲫鱼豆腐汤')
  arrive({ code: 200, data: [{ id: 7, title: '三文鱼土豆泥' }] })
  // Gives the late answer time to do harm. Without this wait the old recipe would be missing
  // simply because nothing had been handled yet.
  await answersArrive()
  await miss('三文鱼土豆泥')
})

test('recipes that never come leave no room to those of the former child', async () => {
  const replies: Record<string, unknown> = {}
  const { world } = openApp(home, { stored: mother, replies })
  await read('三文鱼土豆泥')
  // The first recipes are on the screen when the service falls silent. They belong to the former
  // child, so the failure has to replace them and not leave them standing.
  replies[recipes] = null
  showNextChild(world)
  await read('暂时没有加载出来')
  await miss('三文鱼土豆泥')
})

test('another user finds no food of the former one’s child, whoever theirs is', async () => {
  const replies: Record<string, unknown> = {}
  openApp(home, { stored: mother, replies })
  await read('三文鱼土豆泥')
  // The new user's child stays unknown, so a change of child cannot be what clears the recipes;
  // the change of user has to do it.
  replies['/v2/baby/babayTx'] = null
  signIn(expecting)
  await read('妈妈的鲫鱼豆腐汤')
  await miss('三文鱼土豆泥')
})

test("the baby's card stays quiet while its answer is on the way", async () => {
  const { reply, arrive } = lateReply()
  openApp(home, { stored: mother, replies: { '/v2/baby/babayTx': reply } })
  // Another section is there already, so the tab is drawn and the card is merely waiting. Its
  // words for missing values must not be seen meanwhile.
  await read('我的私人医生')
  await expect.element(page.getByText('未填写').first()).not.toBeVisible()
  arrive()
  await read('小柚子')
})

test('the mother of a newborn gets recipes for herself', async () => {
  const { world } = openApp(home, { stored: mother })
  // Set before the first wait, so that the service reports a baby born today. At that age the
  // recipes are the mother's own, not baby food.
  world.babies.find(({ name }) => name === '小柚子')!.birthday = toDateText(new Date())
  await read('妈妈的鲫鱼豆腐汤')
  await miss('米粉')
})
