/*
 * Tests the mall feed and the pages around it: the update prompt, the choice of a city, the
 * merchant feed and the search pages. Each test opens the app at a route, acts as a user would and
 * then checks the screen, the stored values or the fields that `sent` recorded for a path. Where a
 * test concerns timing or a changed answer, it keeps hold of the reply and alters or releases it
 * while the page is open.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { cityIndex } from '@/components/mall/cityIndex'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { lateReply, mother, openApp } from '../../../../tests/app'
import {
  arrivesAt,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  reachEnd,
  read,
  searchFor,
  standAt,
  tap,
} from '../../../../tests/user'

const mall = '/pages/index/page/index'
const feedPath = '/v2/Goodindex/index'
const savePath = '/index.php/Personal/upUserMsg'
/**
 * A function, so that `expect.poll` counts the cards afresh at each try instead of looking at one
 * old list.
 */
const cards = () => page.getByRole('article').elements()

test('the feed grows page by page', async () => {
  const { sent } = openApp(mall, { stored: mother })
  await read('315人已付款')
  await reachEnd()
  await expect.poll(cards).toHaveLength(20)
  // The exact list also proves that reaching the end asked for one further page and no more. Page
  // numbers travel as text.
  expect(sent(feedPath)).toEqual([
    { uid: '1001', page: '1', search: '' },
    { ...mother, page: '2', search: '' },
  ])
})

test.for([
  [mall, 1],
  ['/pages/index/page/goodsList', 2],
  ['/pages/search/searchList', 0],
] as const)('%s marks %i of three rows as films', async ([target, count]) => {
  // One row each with null, an empty text and a file name; the index serves as id. The pages judge
  // the same rows differently, hence the count in each case.
  const data = [null, '', 'a.mp4'].map((video_address, id) => ({ id, video_address }))
  openApp(target, { stored: mother, replies: { [feedPath]: { code: 200, data } } })
  await expect.poll(cards).toHaveLength(3)
  expect(page.getByRole('img', { name: '视频' }).elements()).toHaveLength(count)
})

test.for([
  ['2.5.6', 1, '', 'stays'],
  ['2.6.0', 0, '', 'stays'],
  ['2.6.0', 1, 9, 'stays'],
  ['2.6.0', 1, '', 'updates'],
  ['2.6.0', 0, 8, 'asks'],
] as const)('release %s, forced %i, over "%s": it %s', async (row) => {
  const [number, goUpdata, versionCode, outcome] = row
  const replies = {
    '/v2/System/update': { code: 200, data: { id: 9, number, goUpdata } },
    // Nothing is downloaded that would arrive in a later test.
    '/index.php/v2/System/update': { code: 500 },
  }
  openApp(mall, { stored: { ...mother, versionCode }, replies })
  if (outcome === 'asks') await tap('立即更新')
  if (outcome !== 'stays') return isOn('/pages/detail/upData')
  // The feed has to be there first: on a page that is still loading, a missing prompt would prove
  // little.
  await read('315人已付款')
  await miss('发现新版本')
  expect(currentPage.value?.route).toBe(mall)
})

test.for([
  ['杭州', 30.27, 120.16],
  ['石家庄', 38.04, 114.51],
] as const)('a phone in %s shows and saves that city', async ([city, ...position]) => {
  const replies = { '/index.php/v2/User/checkUserIsLocation': { code: 200, data: { status: 0 } } }
  const { sent } = openApp(mall, { stored: mother, replies })
  standAt([...position])
  await read(city)
  // Arrays must match in length here, so a second save would fail the test too.
  await expect.poll(() => sent(savePath)).toMatchObject([{ uid: '1001', country: '中国', city }])
})

test('a chosen city shows in the mall', async () => {
  const { sent } = openApp(mall, { stored: mother })
  standAt()
  await tap('杭州市')
  // No position was given to `standAt`, so locating again ends in the failure text and the new
  // city can only come from the pick.
  await tap('重新定位')
  await read('获取地理位置失败')
  await open('北京')
  await read('当前城市：北京')
  goBack()
  await isOn(mall)
  await expect.element(page.getByRole('button', { name: '北京' })).toHaveLength(1)
  expect(sent(savePath)).toMatchObject([{ province: '', addressInfo: '河南省', lat: '1' }])
})

test('a visitor who picks a city is led to the sign-in', async () => {
  openApp('/pages/index/page/city')
  await open('北京')
  await read('请先登录')
  await isOn('/pages/register/register')
})

// Several of these characters have two readings, and the city's own must decide: 重庆 is Chongqing,
// not Zhong, 长沙 is Changsha, not Zhang, and 厦门 is Xiamen, not Sha.
test.for(Object.entries({ 重庆: 'C', 长沙: 'C', 厦门: 'X', 马鞍山: 'M', 三亚: 'S', 大连: 'D' }))(
  '%s stands under %s',
  ([city, letter]) => {
    expect(cityIndex.find(({ names }) => names.includes(city))?.letter).toBe(letter)
  },
)

test('a visitor of the merchant feed is sent to sign in, and can come back', async () => {
  // Kept in a variable because the test changes its `msg` later, and `replies` holds this same
  // object.
  const refusal = { code: 500, msg: '请先登录' }
  const replies = { '/v2/Inoculation/index': refusal }
  const { sent } = openApp('/pages/detail/business?businessId=1', { replies })
  await isOn('/pages/register/register')
  goBack()
  // Coming back asks a second time instead of leaving the page empty.
  await expect.poll(() => sent('/v2/Inoculation/index')).toHaveLength(2)
  refusal.msg = '仍未登录'
  await reachEnd()
  await read('仍未登录')
  await isOn('/pages/detail/business')
})

test('a type is searched with the typed text', async () => {
  openApp('/pages/type/secondType?id=5')
  await expect.poll(cards).toHaveLength(6)
  await page.getByRole('searchbox').fill('积木')
  await chooseTab('玩具')
  await expect.poll(cards).toHaveLength(1)
  await open('积木')
  await arrivesAt('/pages/detail/imgText', { imgTextId: '108' })
})

test('the rows of an earlier text do not replace those of a later one', async () => {
  const late = lateReply()
  const replies = {
    // Only the request without a text is held back. For a typed text, undefined lets the default
    // rows through.
    [feedPath]: ({ search }: { search: string }) => (search ? undefined : late.reply()),
  }
  openApp('/pages/search/search', { replies })
  await page.getByRole('searchbox').fill('睡袋')
  await read('分腿纱布睡袋')
  late.arrive({ code: 200, data: [{ id: 1, goodname: '奶瓶' }] })
  // By the time a further page has come, the late answer has had its turn.
  await reachEnd()
  await miss('奶瓶')
})

test('the search form keeps ten texts, as JSON text', async () => {
  const ten = [...'abcdefghij']
  openApp('/pages/index/page/search', { stored: { searchLocal: JSON.stringify(ten) } })
  await searchFor('')
  await read('未输入搜索关键字')
  await searchFor('c')
  await searchFor('c ')
  // The empty text was refused. 'c' was already kept and did not move, while 'c ' counts as new
  // because it is not trimmed: it goes first and pushes out 'j', the tenth.
  expect(storage.get('searchLocal')).toBe(JSON.stringify(['c ', ...ten.slice(0, 9)]))
  await tap('删除历史搜索')
  await tap('确定')
  await expect.poll(() => storage.get('searchLocal')).toBe('[]')
})

test.for([
  ['商品', '体温计', '/subpages0/goodDetail/goodDetail'],
  ['视频', '辅食', '/pagesA/videoDetail/videoDetail'],
  ['音频', '故事', '/pagesA/audioDetail/audioDetail'],
  ['食谱', '南瓜', '/pages/index/page/babyfood'],
] as const)('the search for %s opens its own kind of page', async ([type, word, route]) => {
  const { sent } = openApp('/pages/index/page/searchCont', { stored: mother })
  await tap('商品')
  // Looked up within the region because the button that opens the choice is itself called 商品, like
  // the first type.
  await page.getByRole('region').getByRole('button', { name: type }).click()
  await searchFor(` ${word} `)
  await miss('历史记录')
  await open(word)
  await isOn(route)
  // The spaces typed around the word reach neither the request nor the history.
  expect(sent('/v2/index/search')).toMatchObject([{ name: word }])
  expect(storage.get('searchHistry')).toEqual([word])
})

test('a word of the history is searched at once, and nothing found is told', async () => {
  openApp('/pages/index/page/searchCont', { stored: { searchHistry: ['恐龙'] } })
  await tap('恐龙')
  await read('没有找到内容')
})
