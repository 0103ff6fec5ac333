import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { feedback } from '@/host/feedback'
import { openComponent } from '../../../../../tests/app'
import { isReady } from '../../../../../tests/user'
import joinGroup from './joinGroup.vue'

const joinData = {
  ...{ show: '1', title: '宝妈福利群', desc: '每天一个育儿小知识' },
  ...{ logo: 'data:,', qrcode: '/local/pictures/qrcode/group.svg' },
}

async function save(qrcode: string) {
  openComponent(joinGroup, { joinData: { ...joinData, qrcode } })
  await page.getByRole('button', { name: '加入' }).click()
  await page.getByRole('button', { name: '保存图片' }).click()
}

test.for(['/local/nowhere/group.svg', ''])('no picture at "%s" saves nothing', async (qrcode) => {
  const saved = vi.spyOn(HTMLAnchorElement.prototype, 'click')
  await save(qrcode)
  await expect.element(page.getByText('图片保存失败')).toBeVisible()
  await expect.poll(() => feedback.loading).toBeUndefined()
  expect(saved).not.toHaveBeenCalled()
})

test("a parent saves the group's code", async () => {
  await save(joinData.qrcode)
  await expect.element(page.getByText('图片保存成功')).toBeVisible()
  await expect.element(page.getByRole('img', { name: '群二维码' })).toBeVisible()
})

test.for([undefined, { ...joinData, show: 0 }])('nothing shows for %o', async (joinData) => {
  openComponent(joinGroup, { joinData })
  await isReady()
  await expect.element(page.getByText('宝妈福利群')).not.toBeInTheDocument()
})
