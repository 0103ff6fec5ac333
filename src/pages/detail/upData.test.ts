/*
 * Checks how the update page chooses between a hot update, a full package and the store, and what
 * it records along the way. `openUpdate` sets the release and the phone, and `restart` catches the
 * moment at which the app reloads itself. `updated` and `versionCode` in the storage are the
 * traces that matter, since a failed or cancelled update must not leave a version behind.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { config } from '@/config'
import { storage } from '@/host/storage'
import { lateReply, openApp } from '../../../tests/app'
import { goBack, isOn, miss, read, tap } from '../../../tests/user'

const route = '/pages/detail/upData'
const latest = '/index.php/v2/System/update'
const hotUpdate = '/packages/pomelune-2.5.7.wgt'

/**
 * Fields in `release` replace the defaults, even with undefined, which is how a release without an
 * id is made. Without a release the service's own answer stands. The phone decides whether
 * `androidLink` or `iosLink` is used.
 */
function openUpdate(release?: object, { stored = {}, replies = {}, phone = 'iPhone' } = {}) {
  const data = { id: 9, number: '2.6.0', packgeSize: 1536, ...release }
  const app = openApp(route, {
    stored,
    replies: { ...(release && { [latest]: { code: 200, data } }), ...replies },
  })
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${phone})`)
  return app
}

/** Holds back the page's leaving, and answers the release that was recorded by then. */
function restart() {
  const { navigation } = window as unknown as { navigation: EventTarget }
  return new Promise((resolve) => {
    const hold = (event: Event) => {
      // Cancelling the navigation keeps the test's own page alive, as a real reload would end the
      // run.
      event.preventDefault()
      resolve(storage.get('versionCode'))
    }
    navigation.addEventListener('navigate', hold, { once: true })
  })
}

test('a hot update is fetched, installed and recorded before the restart', async () => {
  openUpdate()
  await read('应用将重启以完成更新')
  await read('Pomelune 2.5.7 | 正式版')
  await read('1.50MB')
  expect(storage.get('updated')).toEqual({
    completed: true,
    packgePath: expect.stringMatching(/\.wgt$/),
  })
  // The package is installed, but its version is not written until the user confirms.
  expect(storage.get('versionCode')).toBe('')
  // The listener must be in place before the tap, because the tap starts the navigation.
  const restarted = restart()
  await tap('确定')
  expect(await restarted).toBe(257)
})

test('a hot update that the installer rejects is not recorded', async () => {
  openUpdate({ iosLink: 'http://files.test/empty.wgt' })
  // The simulated service is kept for all other requests. The package alone is replaced, by an
  // empty body that cannot be installed.
  const services = vi.mocked(fetch).getMockImplementation()!
  vi.mocked(fetch).mockImplementation(async (input, init) =>
    String(input).endsWith('.wgt') ? new Response('') : services(input, init),
  )
  await read('更新失败')
  expect(['updated', 'versionCode'].map(storage.get)).toEqual(['', ''])
})

// In the first row the stored text '9' equals the release's numeric id 9, so the two count as the
// same release.
test.for([
  [{ versionCode: '9' }, '2.6.0'],
  [{ updated: { packgePath: 'packages/1.apk' } }, '2.5.6'],
] as const)('an installed release is left alone: %j', async ([stored, number]) => {
  openUpdate({ number, type: 'beta' }, { stored })
  await read('当前是最新版了')
  await read(`Pomelune ${number} | 公测版`)
  await miss('更新大小')
})

// A bare # and a data address are no downloads, even when the latter ends in .wgt.
test.for([
  ['Android 14', { androidLink: '#' }, '未找到下载地址'],
  ['Android 14', { androidLink: 'data:,code.wgt' }, '未找到下载地址'],
  ['iPhone', { iosLink: '' }, '未找到ios商店地址'],
  ['iPhone', { id: undefined }, '未找到发行版本'],
] as const)('%s with %j: %s', async ([phone, release, words]) => {
  openUpdate(release, { phone })
  await read(words)
  await miss('下载进度')
})

test('a service behind TLS names no package without it', async () => {
  const { apiUrl } = config
  config.apiUrl = 'https://service.test/local/rest'
  // `config` is shared by the tests, so the address is put back even if this one fails.
  onTestFinished(() => void Object.assign(config, { apiUrl }))
  openUpdate({ iosLink: `${apiUrl}${hotUpdate}` })
  await read('未找到下载地址')
})

test('the store page opens outside the app', async () => {
  openUpdate({ iosLink: 'https://store.test/pomelune' })
  // The click does nothing here, so the browser stays on the page. The recorded contexts are the
  // links, and `String` turns a link into its address.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(() => {})
  await expect.poll(() => click.mock.contexts.map(String)).toEqual(['https://store.test/pomelune'])
  await miss('下载进度')
})

test('a full package that was left unfinished is offered again', async () => {
  const androidLink = `${config.apiUrl}/full.apk`
  openUpdate({ androidLink }, { phone: 'Android 14', replies: { '/full.apk': 'package' } })
  await tap('返回应用')
  await read('更新尚未完成')
  // Confirming keeps the update going, so the same question can come up again. Cancelling is what
  // ends it.
  await tap('确定')
  await tap('返回应用')
  await tap('取消')
  await read('更新被取消')
  expect(storage.get('versionCode')).toBe('')
})

test('leaving cancels the download', async () => {
  // This reply never arrives, which holds the download at 0% until the page is left.
  openUpdate(undefined, { replies: { [hotUpdate]: lateReply().reply } })
  await read('下载进度:0%')
  const [, request] = vi.mocked(fetch).mock.calls.find(([url]) => String(url).endsWith('.wgt'))!
  goBack()
  await isOn('/pages/index/page/inoculations')
  await read('更新被取消')
  // The signal was handed to `fetch` with the request, so its state shows that the transfer itself
  // was stopped and not just its display.
  expect(request?.signal?.aborted).toBe(true)
})
