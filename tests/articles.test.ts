/*
 * Exercises the article pages: reading, paying, commenting, liking and rewarding. The helpers
 * split a reward into filling the sheet and pressing its button, so a test can change the replies
 * or tap twice in between. The replies object is read at each request, which lets a test alter an
 * answer while the page is open. Several tests compare what was sent or stored with what is shown,
 * since a payment counted twice could look right on the page.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { errorPage, granted, lateReply, mother, openApp, takenButLost } from './app'
import { cashierAsks } from './checkout'
import { doubleTap } from './finger'
import { arrivesAt, choose, chooseTab, goBack, isOn, miss, open, read, tap, type } from './user'

const detail = '/pagesA/informationDetail/informationDetail'

/**
 * Expects that something has already asked for payment. It pays the given amount, waits for the
 * notice and closes it, so the next step finds a free page.
 */
async function pay(amount: string, notice: string) {
  await cashierAsks(amount)
  await tap('完成付款')
  await read(notice)
  await tap('确定')
}

/**
 * Limited to the dialog, because the button on the article that opens the sheet has the same name.
 */
const rewardButton = page.getByRole('dialog').getByRole('button', { name: '赞赏支持' })

/**
 * Without a way, the one that the sheet has preselected stays.
 */
async function fillReward(amount: string, way?: string) {
  // The sheet of the reward before may still be on its way out.
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  await tap('赞赏支持')
  await type('金额', amount)
  if (way) await choose(way)
}

async function reward(amount: string, way?: string) {
  await fillReward(amount, way)
  await rewardButton.click()
}

test('a parent pays for an article, reads it, comments, answers, likes and rewards', async () => {
  const { sent } = openApp('/pagesA/information/information', { stored: mother })
  await chooseTab('安睡')
  await miss('第一双学步鞋')
  await open('频繁夜醒')
  await arrivesAt(detail, { id: '6' })
  await read('本篇收费')
  // The text behind the payment must be absent at first, or its appearance after paying would
  // prove nothing.
  await miss('第1到3天')
  await tap('支付￥3.9')
  await pay('3.90', '支付成功')
  await read('第1到3天')

  await tap('写评论...')
  await type('评论内容', '今晚就开始记')
  await tap('发送')
  await read('热门评论(3)')
  await open('店主')
  await type('评论内容', '等着看')
  await tap('发送')
  await read('小柚妈妈回复店主Pomelune好物：等着看')
  // An answer to a comment doesn't raise the count: it stays at 3, as after the comment before.
  await read('热门评论(3)')
  const [comment, answer] = sent('applet_information_comment')
  expect(comment).not.toHaveProperty('cid')
  expect(answer).toMatchObject({ aid: '6', cmid: '80000' })

  await tap('点赞 7')
  await read('点赞 8')
  await reward('0.5')
  await pay('0.50', '打赏成功')
  await read('小柚妈妈等3人赞赏过')
}, 30_000)

test('a reading card opens the article that led to it', async () => {
  // The scene is escaped: id%3D7 reads as id=7.
  openApp(`${detail}?scene=id%3D7`, { stored: mother })
  await tap('开通专属会员')
  await read('有效期内')
  await miss('&nbsp;')
  await open('阅读月卡')
  await cashierAsks('9.90')
  await tap('暂不付款')
  await read('支付失败')
  await tap('确定')
  // A payment that was put off must leave the card for sale, so the second try gets a cashier of
  // its own.
  await open('阅读月卡')
  await pay('9.90', '支付成功')
  await isOn(detail)
  await read('之后三周')
}, 20_000)

test('a reward from the balance whose answer is lost is looked up, and paid once', async () => {
  const replies = { applet_information_post_reward: takenButLost }
  const { world } = openApp(`${detail}?id=2`, { stored: mother, replies })
  await read('等1人赞赏过')
  const before = world.shop.members.get('1001')!.money
  await reward('8', '余额')
  await read('打赏成功')
  await read('小柚妈妈等2人赞赏过')
  // The lost answer makes the page look up the result. Exactly 8 less shows that it didn't pay a
  // second time to find out.
  expect(world.shop.members.get('1001')!.money).toBe(before - 8)
})

test('a reward that is refused or not paid keeps its amount, and counts for nothing', async () => {
  const { world } = openApp(`${detail}?id=2`, { stored: mother })
  await reward('9999')
  // 9999 is over the limit of 200. The sheet stays open after the refusal, so the amount can be
  // corrected in place.
  await read('单次赞赏最多200元')
  await expect.element(page.getByRole('radio', { name: '余额' })).toBeDisabled()
  await type('金额', '5')
  await rewardButton.click()
  await tap('模拟失败')
  await read('支付失败')
  await tap('确定')
  await expect.element(page.getByPlaceholder('请输入金额')).toHaveValue('5')
  expect(world.shop.articles[1]!.rewards).toHaveLength(1)
})

test('a double tap likes, comments and rewards once', async () => {
  const { sent } = openApp(`${detail}?id=2`, { stored: mother })
  await doubleTap(page.getByRole('button', { name: '点赞 11' }), () => read('点赞 12'))
  await tap('写评论...')
  await type('评论内容', '记住了')
  await doubleTap(page.getByRole('button', { name: '发送' }))
  await read('热门评论(3)')
  await fillReward('1', '余额')
  await doubleTap(rewardButton)
  await read('小柚妈妈等2人赞赏过')
  // The page could show the right numbers after two requests, so the requests themselves are
  // counted.
  for (const step of ['like', 'comment', 'post_reward'])
    expect(sent(`applet_information_${step}`)).toHaveLength(1)
})

test('no cashier opens for a reward whose sheet was closed by the back key', async () => {
  const late = lateReply()
  const replies = { applet_information_post_reward: late.reply }
  const { sent } = openApp(`${detail}?id=2`, { stored: mother, replies })
  await reward('5')
  await read('加载中')
  goBack()
  // The answer arrives after the sheet has gone. The cashier that opens next must ask for 6.00,
  // the later reward, and not for 5.00.
  late.arrive()
  await miss('加载中')
  await reward('6')
  await cashierAsks('6.00')
  expect(sent('applet_information_post_reward')).toHaveLength(2)
})

test('an earlier reward does not pass for one that never arrived', async () => {
  const replies: Record<string, unknown> = {}
  openApp(`${detail}?id=2`, { stored: mother, replies })
  await read('等1人赞赏过')
  // With the list of rewards silent, the page can't learn that the reward of 1 is now in it. When
  // the list answers again and the reward of 2 gets lost, the page finds a reward it hasn't seen,
  // and must not take that for the new one.
  replies.applet_reward_list = null
  await reward('1', '余额')
  await read('打赏成功')
  await fillReward('2', '余额')
  Object.assign(replies, { applet_reward_list: undefined, applet_information_post_reward: null })
  await rewardButton.click()
  await read('暂未查到支付结果')
})

test('a reward is never paid on delivery', async () => {
  // No way is chosen in this test, so the page has to settle on one that opens a cashier, although
  // type 2 is listed first.
  const types = [2, 8].map((type) => ({ type, typeNote: `方式${type}` }))
  openApp(`${detail}?id=2`, { stored: mother, replies: { applet_pay_cfg: granted(types) } })
  await reward('5')
  await cashierAsks('5.00')
})

test('a paid article that does not come offers to load it, not to pay again', async () => {
  const replies: Record<string, unknown> = {}
  openApp(`${detail}?id=7`, { stored: mother, replies })
  await tap('支付￥1.9')
  // Set only after the price is on screen, so the article fails to load after the payment and not
  // before it.
  replies.applet_applet_information_details = errorPage()
  await pay('1.90', '支付成功')
  await read('重新加载')
  delete replies.applet_applet_information_details
  await tap('重新加载')
  await read('之后三周')
})

test('the list of rewards loads on by a tap', async () => {
  openApp(`${detail}?id=1`, { stored: mother })
  await open('等12人赞赏过')
  await tap('点击加载更多')
  await read('没有更多啦~')
  // all() doesn't wait for anything, so the closing line of the list has to be read first.
  expect(page.getByRole('dialog').getByRole('listitem').all()).toHaveLength(12)
})
