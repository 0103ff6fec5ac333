/*
 * Covers shops from both sides: a mother who looks for one in the directory, reads its page and
 * searches its goods, and an owner who signs one up, pays the fee and edits it. The sign-up tests
 * share fillIn, uploadLicence and agree, and read the outcome from the simulated world as well as
 * from the screen. Several pass a replies object and change it while the app is open, so that one
 * request fails first and succeeds later. Their main rule is that a fee is paid once, whatever
 * happens to the answers.
 */
import { describe, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { navigate } from '@/host/navigation'
import { createServices } from '../services/index.ts'
import { merchantsSection } from '../services/shop/merchants/signUp.ts'
import { makeMove } from '../services/shop/seller/section.ts'
import {
  errorPage,
  expecting,
  granted,
  journey,
  lateReply,
  mother,
  openApp,
  refused,
  takenButLost,
} from './app'
import { cashierAsks } from './checkout'
import { photo, pickFiles } from './files'
import { answer, openAsMother } from './orders'
import {
  arrivesAt,
  choose,
  chooseTab,
  goBack,
  miss,
  open,
  pick,
  pullDown,
  reachEnd,
  read,
  standAt,
  tap,
  tapAtOnce,
  typeAt,
} from './user'

const directory = '/pagesA/flShoplistTab/flShoplistTab'
const shopPage = '/pagesA/shopDetail/shopDetail'
const signUp = '/pagesA/shopSettled/shopSettled'

test('a mother finds a shop, claims its coupon and reads on to its goods', journey, async () => {
  const { sent } = openAsMother(directory)
  standAt([30.27, 120.15])
  await tap('分类')
  await chooseTab('母婴用品')
  await choose('玩具绘本')
  await read('晚安故事绘本屋')
  await miss('小海豚婴儿游泳馆')
  await open('小木马玩具绘本馆')

  await open('立即领取')
  await read('已领取')
  expect(sent('applet_coupon_receive')).toMatchObject([{ esId: '301' }])
  await tap('评论动态')
  await read('全部评论(')
  goBack()
  await chooseTab('商家详情')
  await read('杭州市西湖区')
  await chooseTab('推荐商品')
  // Several buttons carry this name. Asking for one that isn't pressed leaves out a category that
  // is already chosen.
  await page.getByRole('button', { name: '绘本图书', pressed: false }).last().click()
  await open('触摸布书')
  await arrivesAt('/subpages0/goodDetail/goodDetail', { id: '1136628' })
})

describe('the directory', () => {
  test('drops the second level of a former choice, and sends the order', async () => {
    const { sent } = openAsMother(directory)
    // Without a place given, the requests carry 0 for both lat and lng, as checked below.
    standAt()
    await tap('分类')
    await chooseTab('母婴用品')
    await choose('玩具绘本')
    await tap('分类')
    await chooseTab('亲子服务')
    await tap('智能排序')
    await choose('好评优先')
    await read('泡泡亲子游泳')
    // Each choice may load the list again, so only the latest request shows the final filters.
    const asked = sent('applet_community_shop_list').at(-1)
    expect(asked).toMatchObject({ cate1: '2', sortType: 'score', page: '0', lat: '0', lng: '0' })
    // The second level belonged to 母婴用品. Sent along with category 2, it would ask for a pair that
    // doesn't fit together.
    expect(asked).not.toHaveProperty('cate2')
  })

  test('has no filters for one source, and sends it with every page', async () => {
    const { sent } = openAsMother('/subpages0/flShoplist/flShoplist?sourcetype=4')
    standAt()
    await read('小木马玩具绘本馆')
    await miss('商圈')
    await reachEnd()
    await read('没有更多数据了')
    // The array must match in length too, so exactly two pages were asked for, and both carry the
    // source.
    expect(sent('applet_community_shop_list')).toMatchObject([
      { sourcetype: '4' },
      { sourcetype: '4', page: '1' },
    ])
  })
})

describe("a shop's page", () => {
  // The id can come in several forms. In the third row scene decodes to id=313 and wins over the
  // plain id. In the fourth params holds JSON with the id. In the last params is a lone brace,
  // which is no valid JSON, so the page has to fall back on id=302.
  test.for([
    ['id=999', '店铺不存在'],
    ['id=312', '店铺正在装修，暂停营业'],
    ['id=301&scene=id%3D313', '点击续费'],
    [`params=${encodeURIComponent('{"id":303}')}`, '杭州小海豚婴儿游泳馆有限公司'],
    ['params=%7B&id=302', '新生儿纯棉连体衣'],
  ])('opened with %s shows %s', async ([query, words]) => {
    openAsMother(`${shopPage}?${query}`)
    await read(words!)
  })

  test('is not called missing when no answer came', async () => {
    const replies: Record<string, unknown> = { applet_community_shop_detail: null }
    // The id 0 is falsy in JavaScript, yet it must load a shop like any other, as the goods read
    // after the retry show.
    openAsMother(`${shopPage}?id=0`, replies)
    await read('暂时没有加载出来')
    delete replies.applet_community_shop_detail
    await tap('重新加载')
    await read('孕妇侧睡枕')
    await expect.element(page.getByRole('img', { name: '5星' })).toBeVisible()
  })

  test("doesn't show the former goods under a category that never came", async () => {
    // Starts empty so that the first goods load normally; the failure is added just before the
    // category is changed.
    const replies: Record<string, unknown> = {}
    openAsMother(`${shopPage}?id=301`, replies)
    await read('原木积木60块')
    replies.applet_community_goods_list = errorPage()
    await page.getByRole('button', { name: '绘本图书', pressed: false }).last().click()
    await read('暂时没有加载出来')
    await miss('原木积木60块')
  })

  test('says so when an activity has no page', async () => {
    // The null entry checks that a gap in the list doesn't break the page. The entry with the id
    // buy leads nowhere and gets a message, while the numeric 51 opens the goods list as its flid.
    const detail = {
      shop: { id: 7, name: '小店' },
      newCategory: [null, { id: 'buy', name: '买单' }, { id: 51, name: '玩具' }],
    }
    openAsMother(`${shopPage}?id=7`, { applet_community_shop_detail: granted(detail) })
    await open('立即付款')
    await read('该功能暂未开放')
    await open('立即参与')
    await arrivesAt('/subpages0/goodslist/goodslist', { sid: '7', flid: '51', title: '小店' })
  })

  test('has a list whose search needs a word', async () => {
    const { sent } = openAsMother('/subpages0/goodslist/goodslist?sid=301&issearch=1')
    await tap('搜索')
    await read('请输入商品关键字')
    await typeAt('请输入搜索关键字', '积木')
    await tap('搜索')
    await miss('触摸布书')
    await read('原木积木60块')
    // One request is the first load and the other the search for 积木. The tap with an empty field
    // sent nothing.
    expect(sent('applet_community_goods_list')).toHaveLength(2)
  })
})

describe('signing up', () => {
  // The photo is made ready before the taps that ask for it. The new alternative text is awaited
  // at the end, so that no caller submits before the picture is in place.
  async function uploadLicence() {
    pickFiles(await photo())
    await tap('立即上传')
    await tap('从手机相册选择')
    await expect.element(page.getByAltText('更换营业执照')).toBeVisible()
  }

  // Fills in what a submission needs except the agreement, which callers tick themselves. The
  // plan, the type and the way of payment are left alone too, so a caller that chooses none gets
  // the form's defaults.
  async function fillIn() {
    standAt()
    await typeAt('请输入店铺名称', '柚子小铺')
    await typeAt('请填写负责人', '林小柚')
    await typeAt('请填写联系电话', '13800138000')
    await open('请在地图上准确选择店铺位置')
    await page.getByRole('dialog').getByRole('button', { name: '杭州市' }).click()
    await uploadLicence()
  }

  const agree = () => page.getByRole('checkbox').click()

  test('a shop is refused, approved, edited and then found by others', journey, async () => {
    const services = createServices()
    const { sent, world } = openApp(signUp, { stored: mother, services })
    // Plays the part of the staff who decide on a shop. The listing is looked up at each call,
    // because it doesn't exist before the form has been submitted.
    const decide = (move: string) =>
      makeMove(merchantsSection, String(world.shop.listings[0]!.id), move, world)
    await tap('提交申请')
    await read('请输入商家名称')
    await fillIn()
    await open('店铺类型')
    await pick('亲子服务', '儿童摄影')
    await tap('提交申请')
    await read('请同意入驻协议')
    await agree()
    await tap('提交申请')
    await cashierAsks('120.00')
    await tap('完成付款')
    await answer('确定')
    await read('审核中')

    decide('拒绝')
    // The decision is made behind the page's back, so the page has to load again to learn of it.
    await pullDown()
    await read('失败原因：营业执照不够清晰')
    await tap('修改信息')
    await read('亲子服务-儿童摄影')
    await tap('保存提交')
    await read('请上传营业执照')
    await uploadLicence()
    await tap('保存提交')
    await answer('确定')
    // Index 1 is the submission after the refusal. It still carries type 22, although the type was
    // chosen only in the first one.
    expect(sent('applet_community_apply_enter_new')[1]).toMatchObject({
      status: '3',
      number: '',
      cate2: '22',
    })

    // Leaves for another page so that the approval falls into the absence. Coming back must show
    // it without a pull.
    navigate('/subpages/technicalPage/technicalPage')
    decide('通过')
    goBack()
    await read('有效期至：')
    // The password must stay hidden until its row is opened.
    await miss(world.shop.listings[0]!.password!)
    await open('初始密码')
    await read(world.shop.listings[0]!.password!)
    await tap('修改资料')
    await typeAt('请输入店铺名称', '柚子照相馆')
    await tap('保存提交')
    await answer('确定')
    await read('柚子照相馆')
    // The form went in three times, once new and twice as an edit, but only the first time cost a
    // fee.
    expect(sent('applet_community_apply_pay')).toHaveLength(1)

    // The same services are used again, so the second user sees the shop that the first one signed
    // up.
    openApp(directory, { stored: expecting, services })
    standAt()
    await read('柚子照相馆')
  })

  test(
    'a fee is paid once, also when its answer is lost and the form fails after it',
    journey,
    async () => {
      // At first the payment is taken but its answer is lost, and the form that follows is
      // refused. The two are put right one after the other below.
      const replies: Record<string, unknown> = {
        applet_community_apply_pay: takenButLost,
        applet_community_apply_enter_new: refused('系统繁忙'),
      }
      const { world } = openAsMother(signUp, replies)
      await fillIn()
      await agree()
      await choose('一年')
      await choose('余额支付')
      // Two taps at the same moment must not charge twice.
      await tapAtOnce('提交申请', 2)
      await read('已经付过的费用不会重复扣款')
      await answer('确定')
      await read('可用余额￥68.50')
      delete replies.applet_community_apply_pay
      await tap('提交申请')
      await read('系统繁忙')
      // Loading the page again between the tries must not make it forget the payment.
      await pullDown()
      replies.applet_community_apply_enter_new = takenButLost
      await tap('提交申请')
      await read('审核中')
      // A year costs 200, so 268.50 becomes 68.50. A second charge would show here.
      expect(world.shop.members.get(mother.uid)!.money).toBe(68.5)
      expect(world.shop.listings[0]).toMatchObject({ name: '柚子小铺', months: 12 })
    },
  )

  test(
    'the plan that was paid for is not paid again when the phone loads the form anew',
    journey,
    async () => {
      const replies: Record<string, unknown> = {
        applet_community_apply_enter_new: refused('系统繁忙'),
      }
      const { reload } = openAsMother(signUp, replies)
      await fillIn()
      await agree()
      await choose('一年')
      await tap('提交申请')
      await cashierAsks('200.00')
      await tap('完成付款')
      await read('系统繁忙')
      delete replies.applet_community_apply_enter_new

      // From here on, sent belongs to the reloaded app, so the zero below doesn't count the
      // payment made before. The fields and the plan must have been kept, as only the agreement is
      // given again.
      const { sent, world } = reload()
      await agree()
      await tap('提交申请')
      await read('审核中')
      expect(sent('applet_community_apply_pay')).toHaveLength(0)
      expect(world.shop.listings[0]).toMatchObject({ name: '柚子小铺', months: 12 })
    },
  )

  test('an edit keeps its words and the shop its type when the settings fail', async () => {
    const shop = { id: 9, name: '小店', contact: '林', mobile: '1', address: '黄龙', cate2: 22 }
    const replies: Record<string, unknown> = {
      applet_community_enter_setting: refused(''),
      applet_community_my_shop: granted(shop),
      applet_community_apply_enter_new: granted({ status: 2, msg: '保存成功' }),
    }
    const { sent } = openAsMother(signUp, replies)
    globalData.shopStatus = 2
    await tap('修改资料')
    await typeAt('请输入店铺名称', '柚子小铺')
    // The settings now go from refused to unanswered, and the pull loads them once more while the
    // new name is still unsaved.
    replies.applet_community_enter_setting = null
    await pullDown()
    await tap('保存提交')
    await read('保存成功')
    // The settings that list the types never came, so 22 can only stem from the shop's own record.
    expect(sent('applet_community_apply_enter_new')).toMatchObject([
      { id: '9', name: '柚子小铺', cate2: '22' },
    ])
  })

  test('a fee that is answered after the back key still brings the form in', async () => {
    const late = lateReply()
    const { world, sent } = openAsMother(directory, { applet_community_apply_pay: late.reply })
    standAt()
    await tap('入驻')
    await fillIn()
    await agree()
    await choose('余额支付')
    await tap('提交申请')
    // The payment must be under way before the back key is pressed, or the test would leave a form
    // that has sent nothing.
    await expect.poll(() => sent('applet_community_apply_pay')).toHaveLength(1)
    goBack()
    await arrivesAt(directory)
    late.arrive()
    await expect.poll(() => world.shop.listings[0]).toMatchObject({ name: '柚子小铺', status: 1 })
    // 268.50 less the fee of 120 for the plan chosen by default.
    expect(world.shop.members.get(mother.uid)!.money).toBe(148.5)
  })

  test('a balance that equals the fee cannot pay it', async () => {
    openAsMother(signUp, {
      applet_pay_cfg: granted([{ type: 3, typeNote: '余额支付', balance: '120.00' }]),
    })
    await read('(余额不足)')
    await expect.element(page.getByRole('radio', { name: '余额支付' })).toBeDisabled()
  })
})
