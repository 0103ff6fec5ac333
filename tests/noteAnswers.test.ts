/*
 * Fixes how pages read answers whose code, shape or fields vary. Some calls count as done or
 * filled whatever their code says, while others must treat a refusal as final even when it carries
 * data. Each test opens the app with prepared `replies`, acts as a user would, and then checks the
 * page or the parameters that `sent` recorded for a path. Before changing how a code is judged,
 * look for the path here, since the same code means different things for different calls.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { mother, openApp } from './app'
import { pickFiles, silence } from './files'
import { arrivesAt, isOn, miss, open, reachEnd, read, tap, type, typeAt } from './user'

/**
 * The sheet's button shares its name with the one on the page that opens it, so the search is
 * confined to the dialog.
 */
const inSheet = (name: string) => page.getByRole('dialog').getByRole('button', { name })
const article = '/pages/news/news-eat?article_id=1'
const post = '/pages/index/page/FreturnCard?coursId=7001&course_type=article'

/** The service brings these under whatever code. */
test.for([
  ['/pages/garden/bringList', 'applet_knowpay_index_goods_list', [{ id: 1, name: '小月亮' }]],
  ['/pages/garden/courseList', '/v2/Healthy/recomSeachCourseList', [{ id: 1, title: '小月亮' }]],
  ['/pages/news/headline', '/v2/Healthy/headLine', { line: [{ id: 1, title: '小月亮' }] }],
  ['/pages/type/secondType?id=1', '/v2/Recommend/goodsList', [{ id: 1, goodname: '小月亮' }]],
  ['/pages/index/page/find', '/v2/Finding/typeList', [{ id: 1, name: '小月亮' }]],
  [post, '/v2/Comment/commentList', [{ comment_id: 1, content: '小月亮', replyList: null }]],
  ['/pages/mines/Myfensi', '/v2/Finding/followList', [{ uid: 1, nickname: '小月亮' }]],
  [
    '/pages/mines/mycourses/myfans',
    '/v2/User/myFans',
    { fansData: [{ uid: 1, nickname: '小月亮' }] },
  ],
] as const)('%s shows what comes under another code', async ([target, path, data]) => {
  // Paths that start with a slash carry their code in `code`, the applet calls in `ec`. With 201
  // in that place, a page that insisted on 200 would show nothing.
  const reply = { [path.startsWith('/') ? 'code' : 'ec']: 201, data }
  openApp(target, { stored: mother, replies: { [path]: reply } })
  await read('小月亮')
})

test('an article that wants a sign-in still shows', async () => {
  const data = { id: 1, title: '小月亮', content: '', comment: [] }
  openApp(article, { replies: { '/v2/Healthy/articleDetail': { code: 403, data } } })
  await isOn('/pages/register/register')
  // The sign-in page lies on top by now, so this looks at the text of the whole document and not
  // at what is visible.
  expect(document.body.textContent).toContain('小月亮')
})

/**
 * The pictures are one string joined by commas here, whereas the goods of the day bring an array.
 */
const goodDetail = { id: 9, goodname: '布书', price: '10', image: 'a.png,b.png', describe: '' }
const goods = { goodDetail, shopInfo: {}, goodsList: [], speList: [{ id: 3, specs: '一本装' }] }

// Two of the four answers come under code 1: the variants and the order's details. If the first
// were dropped there would be no "一本装" to choose, and if the second were, nothing to submit.
test('goods whose variants come under another code can be bought, and then paid', async () => {
  const line = { shop_number: 1, goodname: '布书', user_buy_price: '10.00' }
  const { sent } = openApp('/pages/detail/businessDetail?businessId=9', {
    stored: mother,
    replies: {
      '/v2/Recommend/everyDayGoods': { code: 200, data: goods },
      '/v2/Recommend/shopDetail': { code: 1, data: goods },
      '/v2/Orders/addShopsToOrder': { code: 200, data: 'A1' },
      '/v2/Orders/shopOrdersDetail': { code: 1, data: { total_price: '10.00', info: [line] } },
    },
  })
  await tap('立即购买')
  await read('已选:一本装')
  await inSheet('立即购买').click()
  await tap('提交订单')
  await read('确认付款')
  // The variant's id 3 arrives as the text '3', since parameters are recorded as strings.
  expect(sent('/v2/Orders/addShopsToOrder')).toMatchObject([{ model_id: '3' }])
})

test('the goods of the day carry their pictures as the others do', async () => {
  // Here the fields of the goods lie at the top level as well as under `goodDetail`, and the
  // top-level `image` is an array. The order must still carry 'a.png,b.png'.
  const today = { ...goods, ...goodDetail, image: ['a.png', 'b.png'] }
  const { sent } = openApp('/pages/detail/imgTextnext?imgTextId=9', {
    stored: mother,
    replies: { '/v2/Recommend/todayGoodsDetail': { code: 200, data: today } },
  })
  await tap('立即购买')
  await inSheet('立即购买').click()
  await expect
    .poll(() => sent('/v2/Orders/addShopsToOrder'))
    .toMatchObject([{ image: 'a.png,b.png' }])
})

// A code 403 on the order itself must lead to the sign-in page, although the app was opened with a
// stored user.
test('who is no longer signed in is led to the sign-in by a purchase', async () => {
  const refusal = { code: 403, msg: '请先登录' }
  openApp('/pages/detail/imgText?imgTextId=101', {
    stored: mother,
    replies: { '/v2/Orders/addShopsToOrder': refusal },
  })
  await tap('立即购买')
  // The purchase waits until a variant is chosen, as the order names one.
  await read('已选:160ml')
  await inSheet('立即购买').click()
  await isOn('/pages/register/register')
})

/** These calls tell no success by a code. */
test.for([{ status: 'ok' }, { code: 1, msg: 'success' }, {}])(
  'a deed without a code of success is done: %j',
  async (reply) => {
    // The same reply serves five deeds in turn, each in a newly opened app. None of the three
    // replies has code 200, and the last is an empty object, so a check for a code of success
    // would fail at the first deed.
    const replies: Record<string, unknown> = { '/v2/Finding/collection': reply }
    openApp(post, { stored: mother, replies })
    await tap('收藏')
    await read('收藏成功')

    openApp('/pages/news/news-eat?article_id=281', {
      stored: mother,
      replies: { '/v2/Healthy/addCommentForArticle': reply },
    })
    await type('评论内容', '有用')
    await tap('发送')
    await read('评论成功')
    // An emptied field is the second sign of success, as the comment would stay in it after a
    // failure.
    await expect.element(page.getByRole('textbox')).toHaveValue('')

    openApp('/pages/mines/mycomment/comment?couserid=3&order_no=1', {
      stored: mother,
      replies: { '/v2/Course/addCommentToCourse': reply },
    })
    await tap('提交评论')
    await read('已提交')

    openApp('/pages/index/page/city', {
      stored: mother,
      replies: { '/index.php/Personal/upUserMsg': reply },
    })
    await open('北京')
    await read('当前城市：北京')

    openApp('/pages/detail/publish?type=1&files=static/images/baby.png', {
      stored: mother,
      replies: { '/release/release/': reply },
    })
    await typeAt('说说此时的心情', '啪啪啪')
    await typeAt('添加#,发布话题', '拍手')
    await read('快创建属于自己的话题吧~')
    await tap('发布笔记')
    await read('发布成功等待审核')
  },
)

test.for([{ hash: 'x' }, { src: 'https://films.example/a.mp4', mimeType: 'video/mp4' }])(
  'a film is stored whatever the cloud answers: %j',
  async (answer) => {
    const film = new File([silence(1)], 'film.mp4', { type: 'video/mp4' })
    const { sent } = openApp('/pages/detail/uploadFile', {
      stored: mother,
      replies: { '/ECN': answer },
    })
    // The files are laid ready before the tap that asks for them, here and for the cover below.
    pickFiles(film)
    await tap('添加内容')
    await tap('视频')
    // The film's upload has to be recorded before the cover is picked, because the address further
    // down is taken from the first upload in the list.
    await expect.poll(() => sent('/ECN')).toHaveLength(1)
    pickFiles(new File(['x'], 'a.png', { type: 'image/png' }))
    await tap('选择封面')
    await typeAt('填写标题', '手指谣')
    await typeAt('描述内容', '十首')
    await expect.element(page.getByAltText('封面')).toBeInTheDocument()
    // Publishing waits until the cover is shown and the loading notice is gone.
    await expect.element(page.getByText('正在加载中')).not.toBeInTheDocument()
    await tap('发布')
    // With a `src` in the answer, that is the film's address. With just a hash, the address ends
    // in a slash and the key that the page itself sent along with the upload.
    const address = 'src' in answer ? answer.src : `/${sent('/ECN')[0]!.key}`
    await expect
      .poll(() => sent('/v2/Media/releaseMedia'))
      .toMatchObject([
        { video_image_address: expect.stringContaining(address!), course_type: 'video' },
      ])
  },
)

test.for([
  ['/pages/mines/Mylike', '/v2/Finding/ourLikeList', { article_id: 1, type: 1 }],
  ['/pages/mines/Mycollection', '/v2/Finding/ourColloctList', { media_id: 1, type: 2 }],
] as const)('%s shows the first of a post’s pictures', async ([target, path, row]) => {
  const pictures = ['baby', 'boy'].map((name) => `${location.origin}/static/images/${name}.png`)
  // Joining without an argument puts commas between the two addresses, so the row's `url` holds
  // both and the page has to split it to get the first.
  const data = [{ ...row, title: '翻身', url: pictures.join() }]
  openApp(target, { stored: mother, replies: { [path]: { code: 200, data } } })
  await read('翻身')
  expect(document.querySelector('.screen img.picture')).toHaveAttribute('src', pictures[0])
})

test('the recommended articles stay where their type has types of its own', async () => {
  const types = { code: 200, data: [{ id: 31, name: '喂养' }] }
  openApp('/pages/news/news-more?id=1', {
    stored: mother,
    replies: { '/v2/Recommend/articleTwoTypeList': types },
  })
  await read('安全睡眠')
  // Scrolls to the end again on each poll, since every further batch moves the end down, and then
  // gives the text to be searched for the closing words.
  const foot = async () => {
    await reachEnd()
    return document.body.textContent
  }
  await expect.poll(foot).toContain('加载完毕')
  // Checked once more after the last batch, because a list replaced by that of the inner type
  // would have lost its first articles by now.
  expect(document.body.textContent).toContain('安全睡眠')
})

test('a refused search for members says why, and finds nobody', async () => {
  const rows = [{ uid: 1002, nickname: '晚晚' }]
  // The refusal carries a row on purpose: the page must show the message and leave the row out,
  // unlike the lists at the top that show their rows under any code.
  const replies = { '/healthy/search': { code: 500, msg: '搜索太频繁', data: rows } }
  openApp('/pages/detail/searchUser', { stored: mother, replies })
  await page.getByRole('searchbox').fill('晚')
  await read('搜索太频繁')
  await miss('晚晚')
})

test('a default address under a refusal is none', async () => {
  const data = { id: 1, name: '林小柚', mobile: '13800138000' }
  // The address is complete but comes under code 400. The order must ask for one and not take
  // this.
  const replies = { '/v2/User/getDefaultAddress': { code: 400, msg: '', data } }
  openApp('/pages/detail/orderTable?orderId=170820460913507', { stored: mother, replies })
  await read('去添加地址')
  await miss('林小柚')
})

test('results of the unified search show under any code', async () => {
  // The rows lie one level deeper than in the other lists, in `data.data`.
  const data = { data: [{ id: 5, name: '体温计' }] }
  const replies = { '/v2/index/search': { code: 1, msg: 'success', data } }
  // A stored earlier search puts its word on the page, and tapping that word starts the search
  // without any typing.
  openApp('/pages/index/page/searchCont', { stored: { searchHistry: ['体温'] }, replies })
  await tap('体温')
  await open('体温计')
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '5' })
})
