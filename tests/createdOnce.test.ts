/*
 * Checks that something a member creates exists once even when the answer to its request is lost,
 * and that the app asks before it risks a second one. A test opens a page with scripted `replies`
 * keyed by operation: `null` makes the request fail, `undefined` leaves the usual answer, and
 * `takenButLost` lets the service store the thing but loses its answer. It then acts through the
 * visible controls and counts with `sent` how often the operation went out. Several tests change
 * `replies` in place between steps, so the order of those changes and the taps matters.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { withQuery } from '@/host/page'
import { keepFiles } from '@/host/pickedFiles'
import { createServices } from '../services/index.ts'
import { questions } from '../services/shop/data/questions.ts'
import { granted, home, lateReply, mother, openApp, takenButLost } from './app'
import { pictureFile } from './files'
import { testLostTaps } from './lostTaps'
import { rate, tids } from './orders'
import { answersArrive, choose, chooseTab, isOn, miss, open, read, tap, type, typeAt } from './user'

/**
 * Asked when an equal request is still in doubt: `再等等` sends nothing and keeps the form, `仍要提交`
 * sends it after all.
 */
const question = '仍要再提交一次吗'
const field = () => page.getByRole('textbox', { name: '评论内容' })

async function send(text: string) {
  await type('评论内容', text)
  await tap('发送')
}

/**
 * `map` is the operation that adds a comment and `list` the one that shows it. `write` has to
 * bring up the input both on a fresh page and after a comment was sent, because the test calls it
 * twice.
 */
const article = {
  target: '/pagesA/informationDetail/informationDetail?id=2',
  map: 'applet_information_comment',
  list: 'applet_comment_list',
  write: () => open('写评论'),
}
const course = {
  target: '/pagesA/audioDetail/audioDetail?id=2101',
  map: 'applet_knowpay_comment',
  list: 'applet_knowpay_comment_list',
  async write() {
    await chooseTab('评论')
    await tap('发布评论')
  },
}
const post = {
  target: '/subpages/postDetail/postDetail?id=1',
  map: 'applet_community_post_comment',
  list: 'applet_community_post_comment_list',
  write: () => tap('评论'),
}
const ownPost = {
  target: '/subpages/myPostList/myPostList',
  map: 'applet_community_post_comment',
  list: 'applet_community_post_list',
  // The anchor leaves out names that merely contain the word, such as `写评论`, and `first()` picks
  // one post of the list.
  write: () => page.getByRole('button', { name: /^评论/ }).first().click(),
}
const quotation = {
  target: '/pagesA/postList/postList',
  map: 'applet_knowpay_quotation_comment',
  list: 'applet_knowpay_quotation_list',
  async write() {
    await page.getByRole('button', { name: '点赞或评论' }).first().click()
    await tap('评论')
  },
}

test.for([
  ['an article', article],
  ['a course', course],
  ['a post', post],
  ['an own post', ownPost],
  ['a quotation', quotation],
] as const)('a comment under %s whose answer is lost is there once', async ([, place]) => {
  // Just the operation that adds the comment loses its answer. The lists go on answering, so the
  // page can find the comment there.
  const { sent } = openApp(place.target, {
    stored: mother,
    replies: { [place.map]: takenButLost },
  })
  await place.write()
  await send('同样的一句话')
  await expect.element(page.getByText('同样的一句话')).toHaveLength(1)
  // Checked after the comment is visible: finding it settles the doubt, so the member hears
  // nothing of the lost answer.
  await miss('网络不太顺畅')
  expect(sent(place.map)).toHaveLength(1)

  // The same words on purpose are another comment.
  await place.write()
  // An empty field shows that the first comment counts as delivered. Words left in it would be
  // those of a comment still in doubt.
  await expect.element(field()).toHaveValue('')
  await send('同样的一句话')
  // The answer to this second comment is lost too, so the older twin must not be taken for it: the
  // count has to go from 1 to 2.
  await expect.element(page.getByText('同样的一句话')).toHaveLength(2)
  await miss(question)
})

test('a comment that could not be looked for stays, and is asked about before it is sent again', async () => {
  let isOffline = false
  const { sent } = openApp(post.target, {
    stored: mother,
    replies: {
      // The connection drops at the moment the comment is sent. The list loads normally before
      // that and fails afterwards, so the page cannot find out whether the comment arrived.
      [post.map]: () => {
        isOffline = true
        return null
      },
      [post.list]: () => (isOffline ? null : undefined),
    },
  })
  await post.write()
  await send('没发出去')
  await read('网络不太顺畅')
  // Being online again is not enough to send: the first try is still unsettled, so the same words
  // lead to the question.
  isOffline = false
  await tap('发送')
  await read(question)
  await tap('再等等')
  await expect.element(field()).toHaveValue('没发出去')
  expect(sent(post.map)).toHaveLength(1)
  // Other words make another comment, which goes out without a question and brings the count to 2.
  await send('换一句')
  await expect.poll(() => sent(post.map)).toHaveLength(2)
})

// Each row holds a name, the page, the operation that creates something, the steps that send it
// and the words that tell of success.
testLostTaps([
  [
    'a post',
    '/subpages/releaseDetail/releaseDetail',
    'applet_community_submit_post',
    async () => {
      await typeAt('请输入要发布的内容', '今天打卡')
      await tap('立即发布')
    },
    '发布成功',
  ],
  [
    'a post on top',
    '/subpages/releaseDetail/releaseDetail',
    'applet_community_submit_post',
    async () => {
      await typeAt('请输入要发布的内容', '求推荐理发店')
      await page.getByRole('switch').click()
      await choose('余额')
      await tap('立即发布￥2.00')
    },
    '发布成功',
  ],
  [
    'a review',
    `/subpages0/evaluate/evaluate?orderid=${tids.finished}`,
    'applet_order_comment_save',
    async () => {
      // The order has two articles, and each gets its own stars and text before the two ratings
      // that belong to the order as a whole.
      for (const place of [0, 1]) {
        await rate('评分', 5, place)
        await page.getByRole('article').nth(place).getByRole('textbox').fill('宝宝爱看')
      }
      await rate('发货速度', 5)
      await rate('服务态度', 5)
      await tap('发表评论')
    },
    '评价已提交',
  ],
  [
    'an exam',
    '/subpages/examAnswer/examAnswer?id=1',
    'applet_exam_finish_test',
    async () => {
      // No option is chosen first, so this also covers handing in an exam without answers.
      await tap('答题卡')
      await tap('提交')
      await tap('确定')
    },
    '答案已提交',
  ],
  [
    'a vote',
    '/pagesA/voteIndex/voteIndex',
    'applet_vote_submit',
    () => open('宝宝睡眠'),
    '316人参与 · 已投票',
  ],
  [
    'points for a chance',
    '/subpages/scoreChange/scoreChange',
    'applet_subject_get_chance',
    () => tap('立即兑换'),
    '可用积分:30',
  ],
])

/** What no list shows: a second equal try asks first. */
const unseen: [what: string, target: string, operation: string, act: () => Promise<unknown>][] = [
  [
    'goods for the cart',
    '/subpages0/goodDetail/goodDetail?id=1136607',
    'applet_add_cart',
    async () => {
      // The steps run twice. On the second run the dialog is still open from the failed try, so
      // the button behind it must not be tapped again. `elements()` looks at once and does not
      // wait.
      if (!page.getByRole('dialog').elements().length) await tap('加入购物车')
      await tap('确定')
    },
  ],
  [
    'a gift code',
    '/subpages/fillInviteCode/fillInviteCode',
    'applet_knowpay_recharge_code',
    async () => {
      await typeAt('输入您的兑换码', 'POMELO')
      await tap('提 交')
    },
  ],
  [
    'a consultation request',
    '/subpages/technicalPage/technicalPage',
    'applet_agent_consultation_submit',
    async () => {
      await typeAt('请输入您的真实姓名', '小柚')
      await typeAt('请输入您的手机号', '13800138000')
      await tap('提 交')
    },
  ],
]

test.for(unseen)('%s isn’t sent twice unasked', async ([, target, operation, act]) => {
  const { sent } = openApp(target, { stored: mother, replies: { [operation]: takenButLost } })
  await act()
  await read('网络不太顺畅')
  // Same steps and same values, so this is an equal try. The question has to come up before a
  // second request leaves, which the count of 1 confirms.
  await act()
  await read(question)
  await tap('再等等')
  expect(sent(operation)).toHaveLength(1)
})

test.for([
  [
    'a post',
    '/subpages/releaseDetail/releaseDetail',
    'applet_community_submit_post',
    'applet_community_post_list',
    () => typeAt('请输入要发布的内容', '今天打卡'),
    '立即发布',
    () => read('发布成功'),
  ],
  [
    'an address',
    '/pages/mines/add_Adderss',
    '/v2/User/addUserAddress',
    '/v2/User/userAddressList',
    async () => {
      await typeAt('收货人', '小柚')
      await typeAt('手机号码', '13800138000')
      await typeAt('详细地址:如道路', '柚子路1号')
    },
    '提交',
    () => isOn(home),
  ],
] as const)(
  'the phone loads %s anew while it is in doubt: it is sent once',
  async ([, target, operation, list, fill, button, isDone]) => {
    // Starts empty so that the page loads normally, and is filled and emptied later. The reload
    // uses the same object.
    const replies: Record<string, unknown> = {}
    const { sent, reload } = openApp(target, { stored: mother, replies })
    await fill()
    // The page's own first requests have to be answered before the list is made to fail, or the
    // page would lack what it needs to be filled in.
    await answersArrive()
    replies[operation] = takenButLost
    // With the list failing as well, the lookup after the lost answer finds nothing out and the
    // doubt outlasts the reload.
    replies[list] = null
    await tap(button)
    await read('网络不太顺畅')
    expect(sent(operation)).toHaveLength(1)

    // This `sent` counts from the reload on, so the request made before it is not in it.
    const { sent: sentAgain } = reload()
    await answersArrive()
    for (const name of [operation, list]) delete replies[name]
    // Nothing is filled in again: the form has its words back. The list answers now and holds the
    // thing already, so the tap ends in success with no request to create it.
    await tap(button)
    await isDone()
    expect(sentAgain(operation)).toEqual([])
  },
)

test('a note that was on its way when the phone loaded it anew isn’t sent twice unasked', async () => {
  const files = URL.createObjectURL(pictureFile())
  await keepFiles([files])
  const path = '/release/release/'
  // Nobody keeps `arrive`, so this request stays unanswered until the reload cuts it off.
  const replies: Record<string, unknown> = { [path]: lateReply().reply }
  const { sent, reload } = openApp(withQuery('/pages/detail/publish', { type: 1, files }), {
    stored: mother,
    replies,
  })
  await typeAt('添加#,发布话题', '拍手')
  await read('快创建属于自己的话题吧~')
  await typeAt('说说此时的心情.............', '啪啪啪')
  await tap('发布笔记')
  // The request has to be out before the reload, or there would be nothing in doubt.
  await expect.poll(() => sent(path)).toHaveLength(1)

  // Its picture has another address now.
  URL.revokeObjectURL(files)
  delete replies[path]
  const { sent: sentAgain } = reload()
  await answersArrive()
  await tap('发布笔记')
  await read(question)
  await tap('再等等')
  expect(sentAgain(path)).toEqual([])
  // Declining does not settle the doubt: the next tap asks again, and this time the member agrees.
  await tap('发布笔记')
  await tap('仍要提交')
  await read('发布成功')
})

// Restored words alone are no reason to ask. The question is for a request that went out and whose
// fate is unknown.
test('words that came back after a reload, and were never sent, go out unasked', async () => {
  const { reload } = openApp('/pages/mines/Suggestions', { stored: mother })
  await typeAt('请输入你要反馈的信息哦', '字太小了')
  reload()
  await tap('确认提交')
  await read('提交成功')
  await miss(question)
})

test.for([
  [
    'a twin without a name',
    '/pages/babyinfo/setbabyinfo',
    '/index.php/v2/Baby/addBabyInfo',
    () => tap('保存'),
  ],
  [
    'an album',
    '/pages/album/setalbum',
    '/v2/Photo/addPhotoType',
    async () => {
      await typeAt('相册名', '宝宝')
      await tap('确定')
    },
  ],
] as const)(
  '%s that never arrived isn’t taken for an older one',
  async ([, target, path, save]) => {
    // Both openings share these services, so the second one meets the record that the first one
    // stored.
    const services = createServices()
    openApp(target, { stored: mother, services })
    await save()
    await read('成功')
    // Now the request never reaches the service. An equal record from before is there, yet the
    // page has to report the failure and not success.
    openApp(target, { stored: mother, services, replies: { [path]: null } })
    await answersArrive()
    await save()
    await read('网络不太顺畅')
  },
)

test('an application that never arrived isn’t taken for the one refused before it', async () => {
  const map = 'applet_member_mobile_apply'
  // The start page goes on reporting the refused application after the new one is sent. That old
  // state must not pass for proof that the new one arrived.
  const standing = granted({ applyOpen: 1, applyStatus: 3, applyMsg: '号码有误' })
  const { sent } = openApp('/subpages0/login/login', {
    stored: mother,
    replies: { applet_start_page: standing, [map]: null },
  })
  await tap('重新提交')
  await typeAt('请输入姓名', '小柚')
  await typeAt('请输入手机号', '13800138000')
  await tap('提 交')
  await tap('确定')
  await read('网络不太顺畅')
  await expect.element(page.getByPlaceholder('请输入姓名')).toHaveValue('小柚')
  expect(sent(map)).toHaveLength(1)
})

test('a revive card whose answer was lost has saved the game', async () => {
  const { world } = openApp('/subpages/answerQuestion/answerQuestion?type=red&from=sub', {
    stored: mother,
    replies: { applet_subject_fetch_use_card: takenButLost },
  })
  await tap('开始答题')
  await read('1/3')
  // The question is looked up by its heading, so the test does not depend on the order in which
  // questions come. Its second option is one that uses up a card.
  const asked = page.getByRole('heading', { level: 2 }).element().textContent
  await tap(questions.find(({ text }) => text === asked)!.options[1]!)
  await read('已为你自动使用复活卡')
  await read('2/3')
  // Read from the service's own data, because reaching `2/3` on the page would not show what was
  // stored.
  expect(world.shop.quizPlayers.get(mother.uid)!.cards).toBe(1)
})

test('questions that never came are paid for with another chance only when the player says so', async () => {
  const { world } = openApp('/subpages/questionIndex/questionIndex', {
    stored: mother,
    replies: { applet_subject_list: takenButLost },
  })
  await open('开始答题')
  await tap('重新加载')
  await read('会用掉一次答题机会')
  await tap('返回看看')
  // Declining leads back and costs nothing more: the page and the service's data both say 2.
  await isOn('/subpages/questionIndex/questionIndex')
  await read('剩余2次')
  expect(world.shop.quizPlayers.get(mother.uid)!.chances.red).toBe(2)
})
