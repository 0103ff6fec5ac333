/*
 * Checks on three pages that a QR picture set on the operator object is the one drawn. The last
 * page shows it only after a button is tapped.
 */
import { expect, onTestFinished, test } from 'vitest'
import { mother, openApp } from '../tests/app'
import { tap } from '../tests/user'
import { operator } from './operator'

test.for([
  ['/pages/index/page/interflow', undefined],
  ['/pages/index/page/recruitStu?storeId=1', undefined],
  ['/pages/news/inviteMoney', '二维码邀请'],
])("%s shows the operator's own QR code", async ([target, button]) => {
  // The object is shared by the whole module graph, so its values are copied and put back even
  // when a case fails.
  const samples = { ...operator }
  onTestFinished(() => void Object.assign(operator, samples))
  operator.qrPicture = operator.groupQrPicture = 'static/icon.svg#own'
  openApp(target!, { stored: mother })
  if (button) await tap(button)
  await expect.poll(() => document.querySelector('img[src="static/icon.svg#own"]')).toBeVisible()
})
