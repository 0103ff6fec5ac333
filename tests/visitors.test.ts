/*
 * Opens pages without a stored member and checks what a visitor can do there. A refused request
 * must still offer the sign-in, an application page must say what it is about before it shows its
 * fields, and an action must lead to the sign-in and back. Each test runs one body over a table of
 * routes, with openApp swapping replies by operation name where a row asks for it.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { granted, openApp, refused } from './app'
import { goBack, isOn, miss, open, read } from './user'

const signIn = '/pages/register/quickLogin'
const refusal = refused('请先登录')

// Each row pairs a route with the operation whose reply becomes the refusal; the title prints the
// route alone.
test.for([
  ['/pagesA/distributionCenter/distributionCenter', 'applet_three_center_cfg_new'],
  ['/pagesA/generalForm/generalForm?id=1', 'applet_custom_form'],
  ['/pagesA/shopDetail/shopDetail?id=301', 'applet_community_shop_detail'],
  ['/pagesA/videoDetail/videoDetail?id=2201', 'applet_knowpay_goods_detail'],
  ['/pagesA/informationDetail/informationDetail?id=2', 'applet_applet_information_details'],
  ['/subpages0/goodDetail/goodDetail?id=1136607', 'applet_goods_detail'],
  ['/subpages0/groupGoodDetail/groupGoodDetail?goodid=811', 'applet_mall_group_detail'],
  ['/subpages0/paySuccess/paySuccess?orderid=1', 'applet_community_orderFinish_detail'],
  ['/subpages/answerQuestion/answerQuestion?type=red', 'applet_subject_list'],
  ['/subpages/questionIndex/questionIndex', 'applet_subject_redpacket_cfg'],
  ['/subpages/rewardChange/rewardChange', 'applet_meeting_lottery'],
  ['/subpages/examRank/examRank?id=1', 'applet_exam_test_member_rank'],
  ['/subpages/myStudy/myStudy', 'applet_knowpay_study_history'],
] as const)('%s shows a visitor the way to what members see', async ([target, operation]) => {
  openApp(target, { replies: { [operation]: refusal } })
  // A click fails when its locator matches several elements, hence first().
  await page.getByRole('button', { name: '去登录' }).first().click()
  await isOn(signIn)
})

test.for([
  ['/pagesA/generalForm/generalForm?id=1', ['周末亲子小聚', '每场8组家庭'], '家长姓名'],
  ['/pagesA/shopSettled/shopSettled', ['入驻收费：一年', '￥200元', '入驻协议'], '店铺名称'],
  ['/subpages0/lecturerApply/lecturerApply', ['入驻收费：12个月', '入驻协议'], '标签'],
] as const)('%s tells a visitor what it is about', async ([target, texts, field]) => {
  openApp(target)
  for (const text of texts) await read(text)
  await read('去登录')
  // Checked last, because a missing field proves nothing until the texts above show that the page
  // has been drawn.
  await miss(field)
})

/**
 * The 50 points here give the button its name, 50积分兑换, which the row using this reply taps first.
 */
const course = granted({ id: 2201, isPoint: 1, points: 50 })
const centre = {
  applet_member_center_cfg: granted({ styleType: 1 }),
  applet_community_points_shop: granted({ hadAttendance: 0 }),
}

test.for([
  ['/subpages/examDetail/examDetail?id=1', ['开始答题']],
  ['/subpages/examList/examList', ['辅食添加入门']],
  ['/pagesA/generalForm/generalForm?id=1', ['去登录']],
  ['/pagesA/shopSettled/shopSettled', ['去登录']],
  ['/subpages/releaseDetail/releaseDetail', ['去登录']],
  ['/pagesA/videoDetail/videoDetail?id=2201', ['关注']],
  [
    '/pagesA/videoDetail/videoDetail',
    ['50积分兑换', '确定'],
    { applet_knowpay_goods_detail: course },
  ],
  ['/subpages0/lecturerDetail/lecturerDetail?id=4', ['关注讲师']],
  ['/subpages/payRead/payRead', ['开通']],
  ['/pagesA/wode/wodeMall', ['签到'], centre],
] as const)(
  'at %s, %j leads a visitor to the sign-in and back',
  async ([target, taps, replies]) => {
    openApp(target, { replies })
    for (const name of taps) await open(name)
    await isOn(signIn)
    goBack()
    // The first tap is looked for, not the last: in the exchange row 确定 only follows 50积分兑换, and
    // the latter must be there again after the return.
    await expect.element(page.getByRole('button', { name: taps[0] }).first()).toBeVisible()
  },
)
