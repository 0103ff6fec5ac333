/*
 * Checks the forum from writing a post to deleting it, above all that a paid post is charged and
 * published once whatever happens to the answers. Tests with two parents hand the same `services`
 * to each `openApp`; tests of failures change `replies` while the page is open. There, null stands
 * for no answer, `takenButLost` for an act whose answer was lost, and undefined leaves the service
 * to answer by itself. The number of requests in `sent` and the state of `world.shop` show what
 * was really paid and published, which the words on the page alone would not prove.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { expecting, granted, lateReply, mother, openApp, refused, takenButLost } from './app'
import { cashierAsks } from './checkout'
import { pickFiles, pictureFile } from './files'
import { doubleTap } from './finger'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  pick,
  reachEnd,
  read,
  searchFor,
  tap,
  type,
  typeAt,
} from './user'

const forum = '/pagesA/forumList/forumList'
const release = '/subpages/releaseDetail/releaseDetail'
const myPosts = '/subpages/myPostList/myPostList'
const detail = '/subpages/postDetail/postDetail'
/**
 * The operation that publishes. The payment for a pin is a separate one and goes out before it, so
 * either can fail alone.
 */
const submit = 'applet_community_submit_post'

const write = (text: string) => typeAt('请输入要发布的内容', text)

/**
 * The files must be set before the taps, because the picker answers at the moment it is opened.
 */
async function addPictures(...files: File[]) {
  pickFiles(...files)
  await tap('添加图片')
  await tap('从相册中选择')
}

async function comment(text: string) {
  await type('评论内容', text)
  await tap('发送')
}

test('one parent publishes a pinned post; another answers, keeps and rewards it; it is deleted', async () => {
  const services = createServices()
  const { sent } = openApp(forum, { stored: expecting, services })
  await tap('发布帖子')
  await tap('立即发布')
  await read('帖子内容或图片必须存在')
  await tap('宝宝睡眠')
  await write('婴儿床放哪里好？')
  await addPictures(pictureFile(), pictureFile())
  await tap('删除第2张图片')
  // The switch turns the pin on, and with it the post costs money: the button then names the sum.
  await page.getByRole('switch').click()
  await open('选择置顶天数')
  await pick('3天')
  await tap('立即发布￥5.00')
  await cashierAsks('5.00')
  await tap('完成付款')
  await read('发布成功')
  await tap('确定')
  await isOn(myPosts)
  await read('婴儿床放哪里好？')
  goBack()
  await expect.element(page.getByRole('article').first()).toHaveTextContent('婴儿床')
  // `topTime` is not the number of days: choosing 3天 sends '2'. One of the two pictures was
  // deleted, so one is left in `images`.
  expect(sent(submit)).toMatchObject([{ category: '3', istop: '1', topTime: '2' }])
  expect(JSON.parse(sent(submit)[0]!.images!)).toHaveLength(1)

  openApp(forum, { stored: mother, services })
  await expect.element(page.getByRole('article').first()).toHaveTextContent(/顶.*婴儿床/)
  await page.getByText('婴儿床放哪里好？').click()
  await tap('收藏')
  await read('已收藏')
  await miss('删除')
  await tap('评论')
  await comment('大床旁边')
  await read('小柚妈妈评论：大床旁边')
  await tap('赞赏支持')
  await type('金额', '2')
  await choose('余额')
  // The page has a button with the same name, so the search is limited to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: '赞赏支持' }).click()
  await read('小柚妈妈等1人赞赏过')
  // The reward has to reach the writer's balance and not just show on the post.
  expect(services.world.shop.members.get(expecting.uid)!.balanceChanges[0]).toMatchObject({
    money: 2,
  })

  openApp(myPosts, { stored: expecting, services })
  await open('大床旁边')
  await comment('谢谢')
  await read('晚晚回复小柚妈妈：谢谢')
  await page.getByText('婴儿床放哪里好？').click()
  await tap('删除')
  await tap('确定')
  await read('删除成功')
  await tap('确定')
  await isOn(myPosts)
  await read('暂无相关内容哦~')
}, 40_000)

test.for([
  ['refused', refused('请稍后再发'), '请稍后再发'],
  ['lost on its way', null, '网络不太顺畅'],
] as const)(
  'a paid post that was %s is neither paid nor published twice, though the phone loads its page anew',
  async ([, reply, words]) => {
    const replies: Record<string, unknown> = { [submit]: reply }
    const { sent, world, reload } = openApp(release, { stored: mother, replies })
    await write('求推荐理发店')
    await page.getByRole('switch').click()
    await choose('余额')
    await tap('立即发布￥2.00')
    await read(words)
    // From here on the service answers the submission itself. The pin has been paid by now, though
    // the post has not been published.
    delete replies[submit]
    // After the reload nothing is typed again: the text, the pin and the knowledge of the payment
    // must all have been kept. The new page has its own `sent`, so the payments of both are added
    // up below.
    const { sent: sentAgain } = reload()
    await tap('立即发布￥2.00')
    await read('发布成功')
    const pay = 'applet_city_post_pay'
    expect([...sent(pay), ...sentAgain(pay)]).toHaveLength(1)
    expect(world.shop.posts.filter(({ content }) => content === '求推荐理发店')).toHaveLength(1)
  },
)

// The second column is the answer for the categories after the reload. With undefined the usual
// list comes and 3 is still in it; with a list that holds just 9, the kept choice no longer
// exists.
test.for([
  ['is still chosen', undefined, '3'],
  ['gives way to the first one if it is gone', granted([{ id: 9, name: '其他' }]), '9'],
] as const)(
  'a post’s category %s when the phone loads its page anew',
  async ([, applet_community_post_category, category]) => {
    const replies: Record<string, unknown> = {}
    const { reload } = openApp(release, { stored: mother, replies })
    await tap('宝宝睡眠')
    await write('一夜醒三次')
    // The parameter's name is also the operation's name, so the shorthand makes the right key. It
    // is set after the choice, because the first load needs the usual list.
    Object.assign(replies, { applet_community_post_category })
    const { sent } = reload()
    await tap('立即发布')
    await read('发布成功')
    expect(sent(submit)).toMatchObject([{ content: '一夜醒三次', category }])
  },
)

// Both posts are a picture without text and look the same. When the second gets no answer, finding
// the first among the posts must not count as proof that it arrived.
test('a photo that never arrived isn’t taken for the one posted before it', async () => {
  const services = createServices()
  const replies: Record<string, unknown> = {}
  async function pinPhoto() {
    await addPictures(pictureFile())
    await expect.element(page.getByRole('button', { name: '查看第1张图片' })).toBeVisible()
    await page.getByRole('switch').click()
    await choose('余额')
    await tap('立即发布￥2.00')
  }
  openApp(release, { stored: mother, services })
  await pinPhoto()
  await read('发布成功')

  const { sent } = openApp(release, { stored: mother, services, replies })
  replies[submit] = null
  await pinPhoto()
  await read('网络不太顺畅')
  delete replies[submit]
  await tap('立即发布￥2.00')
  await read('发布成功')
  // The second app paid once over its two tries. The two posts without text below are the earlier
  // one and this one.
  expect(sent('applet_city_post_pay')).toHaveLength(1)
  expect(services.world.shop.posts.filter(({ content }) => !content)).toHaveLength(2)
})

test('a post waits for nothing but its own answer', async () => {
  // The feed's answer is held back for the whole test, so publishing may not depend on it.
  const { reply } = lateReply()
  openApp(release, { stored: mother, replies: { applet_community_post_list: reply } })
  await write('今天的晚霞')
  await tap('立即发布')
  await read('发布成功')
})

test('a paid post that has become too long is not paid again', async () => {
  // One answer is used per try: silence, then a refusal for length, then undefined from the empty
  // array, which lets the service accept the post. The payment made at the first try must serve
  // all three.
  const answers = [null, new Response(null, { status: 431 })]
  const { sent } = openApp(release, {
    stored: mother,
    replies: { [submit]: () => answers.shift() },
  })
  await write('求推荐理发店')
  await page.getByRole('switch').click()
  await choose('余额')
  for (const words of ['网络不太顺畅', '内容太长，请删减后再试', '发布成功']) {
    await tap('立即发布￥2.00')
    await read(words)
  }
  expect(sent('applet_city_post_pay')).toHaveLength(1)
})

test('a pin whose payment went unanswered is charged once', async () => {
  // `pop` gives the lost answer once and undefined after that, so a second payment would reach the
  // service and be charged.
  const answers = [takenButLost]
  const replies = { applet_city_post_pay: () => answers.pop() }
  const { world } = openApp(release, { stored: mother, replies })
  await write('求推荐理发店')
  await page.getByRole('switch').click()
  await choose('余额')
  await tap('立即发布￥2.00')
  await read('已经付过的费用不会重复扣款')
  await tap('确定')
  await read('可用余额￥266.50')
  await tap('立即发布￥2.00')
  await read('发布成功')
  // The balance was 268.50 and the pin costs 2.00. A second charge would leave 264.50.
  expect(world.shop.members.get(mother.uid)!.money).toBe(266.5)
})

test('a sum that a link names is never taken from the balance', async () => {
  openApp(`${release}?id=3&price=0.01`, { stored: mother })
  await read('立即发布￥0.01')
  // The pattern covers the whole text of the group, so paying online must be the one way offered.
  await expect.element(page.getByRole('radiogroup')).toHaveTextContent(/^在线支付$/)
})

test('a double tap pays and publishes once', async () => {
  const { sent } = openApp(release, { stored: mother })
  await write('求推荐理发店')
  await page.getByRole('switch').click()
  await choose('余额')
  // The two taps come about 250 ms apart, and the second must find the first still at work or
  // already done. The name matches although the button also shows the sum.
  await doubleTap(page.getByRole('button', { name: '立即发布' }))
  await read('发布成功')
  expect([sent('applet_city_post_pay').length, sent(submit).length]).toEqual([1, 1])
})

test('a shop without the plain online way offers its first one for the pin', async () => {
  // Of these four ways, 8 and 3 are offered for a pin, in the order of the list. No way is chosen
  // by hand, so the 8 in the request shows that the first one is preselected.
  const types = [2, 8, 7, 3].map((type) => ({ type, typeNote: `方式${type}` }))
  const { sent } = openApp(release, { stored: mother, replies: { applet_pay_cfg: granted(types) } })
  await write('求推荐理发店')
  await page.getByRole('switch').click()
  await expect.element(page.getByRole('radiogroup')).toHaveTextContent(/^方式8\s*方式3/)
  await tap('立即发布￥2.00')
  await cashierAsks('2.00')
  expect(sent('applet_city_post_pay')).toMatchObject([{ payType: '8' }])
})

test('who leaves while a post is on its way hears that it is published, and stays', async () => {
  const late = lateReply()
  openApp(forum, { stored: mother, replies: { [submit]: late.reply } })
  await tap('发布帖子')
  await write('今天的晚霞')
  await tap('立即发布')
  goBack()
  // The answer arrives after the page was left. The news must appear on the forum, and the parent
  // must not be taken to another page by it.
  late.arrive()
  await read('发布成功')
  await isOn(forum)
})

test('a deleted post leaves every list, also when its page was left before the answer', async () => {
  const late = lateReply()
  openApp(forum, { stored: mother, replies: { applet_community_post_delete: late.reply } })
  await tap('请输入搜索关键词')
  await searchFor('图书馆')
  await open('要预约吗')
  await tap('删除')
  await tap('确定')
  await read('正在删除')
  // The post's page is left while the deletion is pending, so the list of search results has to
  // lose the row although the page that asked is gone.
  goBack()
  late.arrive()
  await tap('确定')
  await isOn('/subpages/searchPost/searchPost')
  await miss('亲子区翻新了')
})

test('a post whose deletion went unanswered leaves the feed', async () => {
  const replies = { applet_community_post_delete: takenButLost }
  openApp(myPosts, { stored: mother, replies })
  await page.getByText('图书馆').click()
  await tap('删除')
  await tap('确定')
  // No answer came, yet the post is gone from the service, and the page has to find that out
  // instead of reporting a failure.
  await read('删除成功')
  await tap('确定')
  await isOn(myPosts)
  await miss('图书馆')
})

test('loading a lost feed again brings the way to publish too', async () => {
  const replies: Record<string, null> = {
    applet_community_post_list: null,
    applet_community_post_category: null,
  }
  openApp(forum, { stored: mother, replies })
  await read('重新加载')
  for (const operation in replies) delete replies[operation]
  // A single tap must load the categories along with the feed, since the button for publishing
  // depends on them.
  await tap('重新加载')
  await tap('发布帖子')
  await isOn(release)
})

test('a post waits for its pictures, a refused one is told, and a long press deletes one', async () => {
  const upload = lateReply()
  const { sent } = openApp(release, {
    stored: mother,
    replies: { applet_img_upload: upload.reply },
  })
  await write('今天的晚霞')
  // The second file has a type that is refused, but this is told only after the upload of the
  // first has arrived.
  await addPictures(pictureFile(), new File(['?'], 'film.heic', { type: 'image/heic' }))
  await read('正在上传')
  // The mask over the page gives way on a slow line.
  ;(page.getByRole('button', { name: '立即发布' }).element() as HTMLElement).click()
  await read('还在上传，请稍等')
  upload.arrive()
  await read('请选择一张图片')
  // Holding the button down for 700 ms makes this a long press, which offers to delete; a short
  // tap would view the picture.
  await page.getByRole('button', { name: '查看第1张图片' }).click({ delay: 700 })
  await tap('删除')
  await expect.element(page.getByRole('button', { name: '查看第1张图片' })).not.toBeInTheDocument()
  // The early tap on the button must not have left a submission that goes out once the upload is
  // done.
  expect(sent(submit)).toEqual([])
})

test('the feed narrows by a category of its panel and unfolds pictures', async () => {
  const { sent } = openApp(forum, { stored: mother })
  await tap('显示其余1张图片')
  await expect.element(page.getByRole('button', { name: '查看第4张图片' })).toBeVisible()
  await tap('全部分类')
  await tap('闲置分享')
  await read('没有更多数据了')
  expect(page.getByRole('article').all()).toHaveLength(1)
  await chooseTab('全部')
  await read('植物园')
  // Going back to 全部 asks again with an empty category and does not reuse the narrowed rows.
  expect(sent('applet_community_post_list').map(({ category }) => category)).toEqual(['', '5', ''])
})

test('a forum without categories has sorts, and no way to publish when they are refused', async () => {
  const { sent } = openApp(forum, { replies: { applet_community_post_category: refused('') } })
  await chooseTab('热门')
  // Opening the page has already asked for the feed once, so the last request is the one to look
  // at, and it may take a moment to go out.
  await expect.poll(() => sent('applet_community_post_list').at(-1)?.sort).toBe('hot')
  await expect.element(page.getByRole('button', { name: '发布帖子' })).not.toBeInTheDocument()
})

test('the feed follows a favourite that is set on the post’s page', async () => {
  openApp(forum, { stored: mother })
  // A locator is looked up anew at each use, so it still finds the row after the visit to the
  // post's page.
  const post = page.getByRole('article').first()
  await post.getByRole('button', { name: '点赞 12' }).click()
  await expect.element(post.getByRole('button', { name: '点赞 13', pressed: true })).toBeVisible()
  await post.getByText('来报个到').click()
  await tap('收藏')
  await read('已收藏')
  goBack()
  // The favourite was set on the other page, and the row in the feed must show the new count of 4
  // without a reload. Taking it back here brings 3.
  await post.getByRole('button', { name: '收藏 4', pressed: true }).click()
  await read('已取消收藏')
  await expect.element(post.getByRole('button', { name: '收藏 3', pressed: false })).toBeVisible()
})

test('a new comment shows once when its page comes, and its writer can delete it', async () => {
  openApp(`${detail}?scene=id%3D1`, { stored: mother })
  await read('评论加载中')
  await tap('评论')
  await comment(' ')
  await read('评论内容不能为空')
  await comment('我们是半岁')
  await read('我们是半岁')
  // The new comment is shown at once, ahead of its turn. Reaching the end loads the page that
  // contains it as well, and there it must take its place after the older ones without standing
  // twice.
  await reachEnd()
  await read('没有更多评论了')
  await read('我们是半岁')
  await expect.element(page.getByRole('article')).toHaveTextContent(/十一个月了.*我们是半岁/)
  await open('我们是半岁')
  await tap('删除')
  await miss('我们是半岁')
})

test('own posts fold after 80 characters, and each tab has its own rows', async () => {
  openApp(myPosts, { stored: mother })
  await tap('查看全文')
  await read('不过很值得。...')
  await chooseTab('我的收藏')
  await open('周末就去')
  // This acts on the tab of favourites; the tab opened next has rows of its own and is empty.
  await tap('删除')
  await miss('周末就去')
  await chooseTab('我的评论')
  await read('暂无相关内容哦~')
})

test('a quotation is liked, commented on and unfolded', async () => {
  const { sent } = openApp('/pagesA/postList/postList', { stored: mother })
  await open('点赞或评论')
  await tap('点赞')
  await read('等13人点赞')
  // The menu has to be closed before the next tap, or it would still lie over the row.
  await miss('取消')
  await open('今天正需要这句话')
  await typeAt('回复 小满妈妈', '我也是')
  await tap('发送')
  await read('小柚妈妈回复小满妈妈：我也是')
  // The comment was written after opening another parent's, so the request carries a `cmid` beside
  // the `id` of the quotation.
  expect(sent('applet_knowpay_quotation_comment')).toMatchObject([{ id: '1', cmid: '81002' }])
  await open('我也是')
  await tap('删除')
  await miss('我也是')
  await tap('查看全文')
  await read('没有多少天。')
  await reachEnd()
  await read('没有更多内容了')
  // The text unfolded before is no longer on the page once the end has been reached.
  await miss('没有多少天。')
})

test('rows that lack their fields break nothing', async () => {
  // One row is null, and the other lacks most fields, has null for its pictures and a null among
  // its comments. The row that has text must still be drawn.
  const bare = granted([null, { id: 9, content: '只有文字', imgList: null, commentList: [null] }])
  const replies = { applet_community_post_list: bare, applet_knowpay_quotation_list: bare }
  for (const route of ['/pagesA/postList/postList', myPosts, forum]) {
    openApp(route, { stored: mother, replies })
    await read('只有文字')
  }
  // The forum comes last in the loop, so this tap is made there and has to open the post by its id
  // alone.
  await page.getByText('只有文字').click()
  await arrivesAt(detail, { id: '9' })
})
