/*
 * Tests the activity page under its two paths, `subpages` and `pagesA`, which word some states
 * differently and can open different pages for the same goods. Each row of the table gives the
 * goods a state, reads the words at the end of their button and follows the tap to its target.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { granted, mother, openApp, refused } from '../../../../../tests/app'
import { arrivesAt, open, pullDown, read } from '../../../../../tests/user'

const hubIn = (folder: string) => `/${folder}/activityProduct/activityProduct`

test.each([
  ['subpages', 1, { hadJoin: 1 }, '已开团', 'subpages/groupResult', { tid: '7' }],
  ['pagesA', 1, { hadJoin: 1 }, '开团中', 'subpages/groupResult', { tid: '7' }],
  ['pagesA', 1, { hadJoin: 1, hadBuy: 1 }, '已购买', 'pagesA/audioDetail', { id: '2101' }],
  ['subpages', 1, {}, '人已团', 'subpages/groupDetail', { id: '5' }],
  ['subpages', 2, { hadBuy: 1, independent: 1 }, '已抢购', 'pagesA/audioDetail', { id: '5' }],
  ['subpages', 2, { hadBuy: 0, independent: 1 }, '马上抢', 'subpages/seckillDetail', { id: '5' }],
  ['pagesA', 2, { hadBuy: 0, independent: 1 }, '马上抢', 'subpages0/goodDetail', { id: '5' }],
  ['subpages', 3, { hadJoin: 1 }, '已参与', 'subpages/bargainDetail', { id: '5' }],
  ['pagesA', 3, { hadJoin: '1' }, '砍价中', 'subpages/bargainDetail', { id: '5' }],
])(
  '%s, section %i: %o reads "%s" and opens %s',
  async (folder, link, state, words, target, query) => {
    // The three ids differ, so the query shows which was used: 5 for the activity, 2101 for the
    // goods, 7 for the group.
    const goods = [{ id: 5, gid: 2101, tid: 7, type: 2, name: '晚安故事', ...state }]
    const replies = {
      applet_knowpay_activity: granted({
        activity: [
          { link, goods },
          { link: 9, goods },
        ],
      }),
    }
    openApp(hubIn(folder), { stored: mother, replies })
    // Section 9 holds the same goods and must not show, or two buttons would match.
    await expect
      .element(page.getByRole('button', { name: '晚安故事' }))
      .toHaveTextContent(new RegExp(`${words}$`))
    await open('晚安故事')
    await arrivesAt(`/${target}/${target.split('/')[1]}`, query)
  },
)

test('a refused reload keeps the rows', async () => {
  const replies: Record<string, unknown> = {}
  openApp(hubIn('subpages'), { stored: mother, replies })
  await read('育儿夜话')
  // Set only after the first load, so just the reload is refused.
  replies.applet_knowpay_activity = refused('系统繁忙')
  await pullDown()
  await read('育儿夜话')
  expect(currentPage.value?.window.navigationBarTitleText).toBe('活动')
})
