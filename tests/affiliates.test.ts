/*
 * Drives the affiliate pages through the whole app: applying, inviting, earning commission,
 * posters and the profile. A test opens a route with openApp, acts by the texts on screen, and
 * then checks the page, the requests sent or the shop's world. Where two people take part, one
 * createServices() result goes to each openApp call, so that what the friend does is there when
 * the mother's page opens. Other tests replace single answers by their name to stage a refusal, a
 * lost answer or an unusual shape.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { signIn } from '@/api/identity'
import { globalData } from '@/app-global'
import { createServices } from '../services/index.ts'
import { partnersSection } from '../services/shop/affiliates/partners.ts'
import { makeMove } from '../services/shop/seller/section.ts'
import { expecting, granted, home, journey, mother, openApp, refused, takenButLost } from './app'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  isOn,
  miss,
  open,
  proveNumber,
  pullDown,
  reachEnd,
  read,
  searchFor,
  tap,
  typeAt,
} from './user'

const centre = '/pagesA/distributionCenter/distributionCenter'
/**
 * The scene is the inviter's member number. The test of the visitor expects that same '80001' as
 * the inviter in the end.
 */
const invitation = '/pagesA/distributionTip/distributionTip?scene=80001'

// Undefined leaves the answer to the shop, while takenButLost stages an application whose answer
// goes missing. Both runs must end in the same state, waiting for approval.
test.for([undefined, takenButLost])(
  'a member applies, and is approved (%s)',
  journey,
  async (reply) => {
    const replies = { applet_three_apply_distribution_new: reply }
    const { world } = openApp(centre, { stored: expecting, replies })
    await tap('我要成为分销商')
    await read('请输入您的姓名')
    await typeAt('请填写真实姓名', '苏晚')
    await typeAt('请填写微信号', 'wanwan')
    await tap('我要成为分销商')
    await read('您的申请正在审核中，请耐心等待！')
    expect(globalData).toMatchObject({ isdistrib: 0, isapply: 1 })
    // The approval happens in the shop's world, behind the back of the open page. Without the pull
    // down that follows, the centre would have no reason to ask again.
    makeMove(partnersSection, world.shop.members.get('1002')!.mid, '通过', world)
    await pullDown()
    await read('可提现(元)')
    await expect.element(page.getByRole('button', { name: '一级会员' })).toBeDisabled()
  },
)

test(
  'a friend scans the code and buys a course, which earns the mother a tenth',
  journey,
  async () => {
    const services = createServices()
    openApp(centre, { stored: mother, services })
    await tap('推广二维码')
    await read('您是柚子推荐官')
    const code = page.getByAltText('推广二维码').element().getAttribute('src')!
    // The address of the picture holds the target page between its first # and the closing .svg.
    // The friend therefore opens what the code really says, not a route written into the test. If
    // the pattern doesn't match, the destructuring throws and the test ends here.
    const [, scanned] = decodeURIComponent(code).match(/#(.*)\.svg$/)!

    openApp(scanned!, { stored: expecting, services })
    await read('恭喜您成为小柚妈妈的下级分销商~')
    // The greeting has to go, and the index page has to come, without a tap.
    await expect.element(page.getByText('恭喜您')).not.toBeInTheDocument()
    await isOn('/pagesA/index/index')
    openApp('/pagesA/courseIndex/courseIndex', { stored: expecting, services })
    await open('十分钟产后伸展')
    await tap('立即订阅')
    await read('结算：￥19.90')
    await tap('确认订阅')
    await tap('完成付款')
    await read('确定')

    openApp(centre, { stored: mother, services })
    await read('87.99')
    await open('一级会员 13人')
    await searchFor('晚晚')
    await read('没有更多数据了')
    await tap('查看详情')
    // The text of the cells runs together: the title, then 19.90 paid, then 1.99 earned, which is
    // a tenth of 19.90 rounded to the cent.
    await expect.element(page.getByRole('row').last()).toHaveTextContent('十分钟产后伸展19.901.99')
    openApp('/pagesA/shareIncome/shareIncome', { stored: mother, services })
    await chooseTab('已返现')
    await read('收入：￥1.99')
  },
)

test('who scans a goods poster and signs in to buy earns the mother a tenth', journey, async () => {
  const services = createServices()
  // Hands the first address to the buyer before any page opens. Her order then has somewhere to
  // go, and the checkout adds 6 for the post.
  services.world.shop.addresses[0]!.uid = expecting.uid
  // The scene is a query of its own, so its = and & must be escaped. Unescaped, mid=80001 would
  // become a parameter of the page and the scene would end after the goods.
  const scene = encodeURIComponent('id=1136607&mid=80001')
  openApp(`/subpages0/goodDetail/goodDetail?scene=${scene}`, { services })
  await tap('立即购买')
  await tap('下一步')
  await proveNumber('13900139000')
  await tap('登录')
  // Signing in ends at home and not at the goods, so she finds them again by another way. The
  // commission at the end shows that the inviter from the poster outlasted the sign-in.
  await isOn(home)

  await tap('好物推荐')
  await open('婴儿电子体温计')
  await tap('立即购买')
  await choose('两支装')
  await tap('下一步')
  await read('合计：￥77.90')
  await choose('微信支付')
  await tap('提交订单')
  await tap('完成付款')
  await tap('确定')
  await read('支付金额：￥77.90')

  openApp('/pagesA/shareIncome/shareIncome', { stored: mother, services })
  // The tenth is taken from the goods alone: 77.90 less 6 for the post is 71.90, which gives 7.19.
  // With the post included it would be 7.79.
  await read('收入：￥7.19')
})

test('a visitor who scans the code is bound after signing in', async () => {
  const { world } = openApp(invitation)
  await tap('登录并接受邀请')
  await isOn('/pages/register/quickLogin')
  signIn(expecting)
  // Nothing on the page is awaited after the sign-in, so the world is polled until the binding has
  // arrived there.
  await expect.poll(() => world.shop.members.get('1002')?.inviter).toBe('80001')
})

test('a binding that didn’t take effect is not congratulated', async () => {
  // The request itself is granted; only the inner status 0 says that the binding failed. The page
  // has to look at that status and show the tip.
  const replies = { applet_three_set_level_new: granted({ status: 0, tip: '邀请已过期' }) }
  openApp(invitation, { stored: expecting, replies })
  await read('邀请已过期')
  await miss('恭喜')
})

test('a binding without an answer is told at the second try', async () => {
  // The first call takes the lost answer out of the list. From the second on, shift() gives
  // undefined and the shop answers for itself.
  const answers = [takenButLost]
  const replies = { applet_three_set_level_new: () => answers.shift() }
  openApp(invitation, { stored: expecting, replies })
  await tap('重新加载')
  await read('恭喜您成为小柚妈妈')
})

test('income that is awaited never stands under the tab of what has come', async () => {
  // Only the tab of status 2 gets no answer. The income of 12.80 loaded before it must then give
  // way to the notice, as rows left standing would pass for money received.
  const applet_three_order_list_new = ({ status }: { status: string }) =>
    status === '2' ? null : undefined
  openApp('/pagesA/shareIncome/shareIncome', {
    stored: mother,
    replies: { applet_three_order_list_new },
  })
  await read('收入：￥12.80')
  await chooseTab('已返现')
  await read('暂时没有加载出来')
  await miss('订单号')
})

test('the poster is drawn anew, and that one is saved', journey, async () => {
  openApp(centre, { stored: mother })
  await tap('推广二维码')
  await tap('查看下载海报')
  await expect.element(page.getByAltText('宣传海报')).toBeVisible()
  // Kept for comparison, because the new poster has the same alternative text and differs only in
  // its src.
  const first = page.getByAltText('宣传海报').element().getAttribute('src')
  await tap('销毁重建海报')
  await read('销毁重建成功')
  await expect.element(page.getByAltText('宣传海报')).not.toHaveAttribute('src', first)
  // Replaces the click on a link, so the browser starts no download, and counts it at the same
  // time.
  const saving = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  await tap('下载海报')
  await read('图片保存成功')
  expect(saving).toHaveBeenCalledOnce()
})

test('a goods leads to its poster, which names the commission', async () => {
  openApp('/subpages0/goodDetailtwo/goodDetailtwo?id=1136607', { stored: mother })
  await tap('分享赚')
  await read('最高赚3.60元')
  await expect.element(page.getByRole('button', { name: '保存图片' })).toBeEnabled()
})

test('an edit of the profile counts only once it is saved', journey, async () => {
  const { sent } = openApp(centre, { stored: mother })
  await tap('我的资料')
  await tap('确认修改')
  // Confirming an untouched form is answered by a notice. The request list further down has one
  // entry, so nothing was sent here.
  await read('您尚未修改任何内容~')
  await open('昵称')
  await typeAt('请输入新昵称', '柚子')
  await tap('确定')
  await open('性别')
  await choose('男')
  await tap('取消')
  // The new nickname stands in the form only; the shared member data keeps the old one until the
  // shop has saved it.
  expect(globalData.memberInfo?.nickname).toBe('小柚妈妈')
  await tap('确认修改')
  await read('修改成功')
  // The cancelled choice of 男 must leave no trace, so the one request carries the new name with
  // the old sex.
  expect(sent('applet_three_save_profile_new')).toMatchObject([{ nickname: '柚子', sex: '女' }])
  goBack()
  await read('柚子(会员号:80001)')
})

test('the centre shows what the shop switches on, and recovers from a refusal', async () => {
  // Three levels are given while the config says level 2, so 甲 and 乙 may show but 丙 may not. The
  // switches come both as strings and as numbers, and the list of notices starts with a null that
  // the page must pass over.
  const down_level = ['甲', '乙', '丙'].map((name, level) => ({ name, level, count: 1 }))
  const config = {
    ...{ myuserShow: '1', myuserName: '团队', myrankShow: 0, myrankName: '排行' },
    ...{ level: 2, down_level, mynoticeShow: 1, noticeList: [null, { title: '新政策', link: 3 }] },
  }
  const answers = [refused('分销已关闭'), granted(config)]
  openApp(centre, {
    stored: mother,
    replies: { applet_three_center_cfg_new: () => answers.shift() },
  })
  await read('分销已关闭~')
  await pullDown()
  await read('乙')
  await miss('丙')
  await miss('排行')
  await tap('新政策')
  await arrivesAt('/pagesA/informationDetail/informationDetail', { id: '3' })
})

test('a list of the team has a second page', async () => {
  openApp('/subpages0/myMember/myMember?level=1', { stored: mother })
  await read('年年妈妈')
  await reachEnd()
  await read('豆豆妈妈(ID81002)')
  await read('没有更多数据了')
})

// The link must act within the page, so the route is checked again after the commission is shown.
test('“查看佣金” opens the commission, not the goods', async () => {
  const route = '/subpages/singleFenxiaoOrder/singleFenxiaoOrder'
  openApp(route, { stored: mother })
  await open('查看佣金')
  await read('最高返现￥12.80')
  await isOn(route)
})

// The first two rows are two shapes of one answer: a bare array, and an object whose list contains
// a null. The last two keep a refusal, which means there is no referrer, apart from an answer that
// never came.
test.for([
  [granted([{ index: 1, nickname: '苏苏' }]), '1级推荐人'],
  [granted({ member: {}, list: [null, { index: 2 }] }), '2级推荐人'],
  [refused('没有推荐人'), '推荐人为系统，没有更多上级推荐人~'],
  [null, '暂时没有加载出来'],
] as const)('the referrers %j read as %s', async ([reply, text]) => {
  const replies = { applet_three_my_refer_new: reply }
  openApp('/subpages0/myReference/myReference', { stored: mother, replies })
  await read(text)
})
