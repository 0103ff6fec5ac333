/*
 * Checks on three kinds of goods page that an order answered after its sheet was closed doesn't
 * open the checkout. The order's reply is held back, the buyer goes back, and only then is the
 * reply let through.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { storage } from '@/host/storage'
import { lateReply, mother, openApp } from '../../../../../tests/app'
import { answersArrive, goBack, open } from '../../../../../tests/user'

test.for([
  ['/subpages0/goodDetail/goodDetail?id=1136607', '立即购买', '下一步'],
  ['/subpages/bargainGoodDetail/bargainGoodDetail?id=913', '立即购买', '确定'],
  ['/subpages0/groupGoodDetail/groupGoodDetail?goodid=811', '单独购买', '确定'],
] as const)(
  '%s: who closes the sheet before its order has come isn’t led on',
  async ([target, buy, order]) => {
    const late = lateReply()
    const replies = { applet_order_create: late.reply }
    const { sent } = openApp(target, { stored: mother, replies })
    await open(buy)
    const sheet = page.getByRole('dialog')
    await expect.element(sheet.getByRole('button', { name: order })).toBeVisible()
    // Takes the first value of each option group, since an incomplete choice would stop the order
    // before its request.
    for (const options of sheet.getByRole('radiogroup').all())
      await options.getByRole('radio').first().click()
    await sheet.getByRole('button', { name: order }).click()
    await expect.poll(() => sent('applet_order_create')).toHaveLength(1)
    goBack()
    late.arrive()
    // The stored order proves that the late answer was handled. Without this wait, the page could
    // still be the same simply because nothing had happened yet.
    await expect.poll(() => storage.get('submitOrder')).toBeTruthy()
    await answersArrive()
    expect(target).toContain(currentPage.value!.route)
  },
)
