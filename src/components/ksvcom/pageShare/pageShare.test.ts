/*
 * Tests the share component in the browser, mostly inside a small host page whose button calls one
 * of the component's exposed methods. The tests replace the shop's replies by the name of the
 * request's `map`, then look at what the user sees: the card sent to a friend, a poster or the
 * reason for its absence, and the save button. The distributor's poster is opened without a host
 * page, as it needs no call to appear.
 */
import { defineComponent, h, useTemplateRef } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { onShareAppMessage } from '@/host/hooks'
import { overlays } from '@/host/overlays'
import { granted, openComponent } from '../../../../tests/app'
import pageShare from './pageShare.vue'

// The list of overlays is shared by all tests here, so it is emptied in place; otherwise a sheet
// left open would be found by the next test.
afterEach(() => void overlays.splice(0))

type Share = InstanceType<typeof pageShare>

/**
 * Its `map` is also the key under which tests replace the reply and count the requests.
 */
const requestData = { map: 'applet_goods_details_poster', gid: '2101', type: 'good' }
const poster = page.getByRole('img', { name: '海报' })

/** Opens a page with the share component and a button that uses it. */
async function openHost(
  use: (share: Share) => unknown,
  props: Record<string, unknown> = {},
  { replies, shared }: { replies?: Record<string, unknown>; shared?: { title: string } } = {},
) {
  const host = defineComponent(() => {
    // Registered only on demand, so one host stands for pages with and without a share hook.
    if (shared) onShareAppMessage(() => shared)
    const share = useTemplateRef<Share>('share')
    return () => [
      h('button', { onClick: () => use(share.value!) }, '邀请好友'),
      h(pageShare, { ref: 'share', requestData, ...props }),
    ]
  })
  const app = openComponent(host, {}, { replies })
  await page.getByRole('button', { name: '邀请好友' }).click()
  return app
}

test('a friend gets the page as its share hook describes it', async () => {
  await openHost((share) => share.showSharemodal(), {}, { shared: { title: '帮我砍一刀' } })
  await page.getByRole('button', { name: '发送给朋友' }).click()
  await expect.element(page.getByRole('heading', { name: '帮我砍一刀' })).toBeVisible()
})

test('a page without a share hook sends the app itself', async () => {
  await openHost((share) => share.showSharemodal())
  await page.getByRole('button', { name: '发送给朋友' }).click()
  await expect.element(page.getByRole('heading', { name: 'Pomelune' })).toBeVisible()
  await expect.element(page.getByText('取消分享')).not.toBeVisible()
})

test('a poster is drawn once and can be saved', async () => {
  const { sent } = await openHost((share) => share.showPoster(), { posterType: 'canvas' })
  // 0.72 of a window 375 px wide.
  await expect.element(poster).toHaveStyle({ width: '270px' })
  await page.getByRole('button', { name: '关闭' }).click()
  // The same request again: `draw` returns early because it still holds the parts, so the count
  // below stays at one.
  await page.getByRole('button', { name: '邀请好友' }).click()
  await expect.element(poster).toBeVisible()
  expect(sent(requestData.map)).toHaveLength(1)
  await page.getByRole('button', { name: '保存图片' }).click()
  await expect.element(page.getByText('图片保存成功')).toBeVisible()
})

// The pictures are fetched in the order cover, code, logo, and each case fails at another point:
// no cover at all, a cover that can't be loaded, and no logo after the other two.
test.for([
  [{}, '封面不存在~'],
  [{ cover: '/local/nowhere/a.png' }, '封面下载失败~'],
  [
    { cover: '/local/pictures/goods/a.svg', qrcode: '/local/pictures/qrcode/a.svg' },
    /店主太忙了，还没来及上传LOGO。\s您可以偷偷告诉店主：\s小程序后台右上角-> 店铺设置 -> 上传店铺logo~/,
  ],
] as const)('a poster from %o stays undrawn and says why', async ([data, tips]) => {
  const replies = { [requestData.map]: { ec: 200, em: '', data } }
  await openHost((share) => share.showPoster(), { posterType: 'canvas' }, { replies })
  await expect.element(page.getByText(tips)).toBeVisible()
  await expect.element(page.getByRole('button', { name: '保存图片' })).toBeDisabled()
})

test("a distributor's poster lies on the page, under what it can earn", async () => {
  // The first request gets null and thus the reload button. After that `shift` gives undefined,
  // which leaves the reply to the test shop.
  const answers = [null]
  const replies = { [requestData.map]: () => answers.shift() }
  openComponent(pageShare, { requestData, posterType: 'distri' }, { replies })
  await page.getByRole('button', { name: '重新加载' }).click()
  // 0.82 of 375 px, the wider share that "distri" gets.
  await expect.element(poster).toHaveStyle({ width: '307.5px' })
  await expect.element(page.getByText('成功邀请1位好友下单，最高赚')).toBeVisible()
})

test.for([
  ['', false],
  ['live', true],
] as const)(
  'the shop\'s poster with the type "%s" can be saved: %s',
  async ([posterType, panel]) => {
    // The preview drops a picture that doesn't load, as none of the test's own shop would.
    const shareImg = '/local/pictures/goods/a.svg'
    const replies = { [requestData.map]: granted({ shareImg }) }
    await openHost((share) => share.showPoster(), { posterType }, { replies })
    const picture = page.getByRole('dialog').getByRole('img').first()
    await expect.element(picture).toHaveAttribute('src', shareImg)
    // Counted at once, without waiting; the picture checked above shows that the poster is already
    // there.
    expect(page.getByRole('button', { name: '保存图片' }).elements()).toHaveLength(panel ? 1 : 0)
  },
)

test('the title editor tells every change', async () => {
  // Together with `shareTitle` this is what `v-model:shareTitle` would pass.
  const onUpdate = vi.fn()
  await openHost((share) => share.showSharemodal(), {
    shareTitle: '一起',
    'onUpdate:shareTitle': onUpdate,
  })
  const field = page.getByPlaceholder('请输入分享标题')
  await expect.element(field).toHaveValue('一起')
  await field.fill('一起学')
  expect(onUpdate).toHaveBeenLastCalledWith('一起学')
})
