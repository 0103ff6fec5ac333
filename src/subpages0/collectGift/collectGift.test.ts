/*
 * Plays both sides of a gift for a screenshot: the member uploads and hands in through the page,
 * while the seller's decision is made directly in the shop's world. The page learns of a decision
 * when it is pulled down.
 */
import { expect, test } from 'vitest'
import { giftsSection } from '../../../services/shop/promotions/gifts.ts'
import { makeMove } from '../../../services/shop/seller/section.ts'
import { mother, openApp, takenButLost } from '../../../tests/app'
import { pickFiles, pictureFile } from '../../../tests/files'
import { arrivesAt, open, pullDown, read, tap } from '../../../tests/user'

const route = '/subpages0/collectGift/collectGift'
const submit = 'applet_collection_prize_submit'

test('a screenshot is rejected, sent again, and earns a coupon', { timeout: 30_000 }, async () => {
  const { world, sent } = openApp(route, { stored: mother })
  await tap('提交审核')
  await read('请上传截图')
  await upload()
  await handIn()

  makeMove(giftsSection, mother.uid, '驳回', world)
  await pullDown()
  await read('审核失败')
  await tap('重新上传')
  await handIn()
  // Nothing new was picked after the rejection, so the second submission equals the first.
  expect(sent(submit)[1]).toEqual(sent(submit)[0])

  makeMove(giftsSection, mother.uid, '通过', world)
  await pullDown()
  await tap('去查看')
  await arrivesAt('/subpages/myCoupon/myCoupon')
  expect(world.shop.heldCoupons.at(-1)).toMatchObject({ uid: mother.uid, coupon: 520 })
})

test('a submission whose answer was lost shows as taken', async () => {
  // The shop takes the submission but the answer is lost; handIn still expects the page to show it
  // as under way.
  openApp(route, { stored: mother, replies: { [submit]: takenButLost } })
  await upload()
  await handIn()
})

/**
 * Returns once the button offers another upload, the sign that the picture is in place.
 */
async function upload() {
  pickFiles(pictureFile())
  await open('请在此上传符合要求的截图')
  await tap('从相册中选择')
  await read('重新上传')
}

async function handIn() {
  await tap('提交审核')
  await tap('确定')
  await read('好礼正在路上')
}
