import { ref } from 'vue'
import { config } from '@/config'
import { openAddress, restartApp, systemInfo } from '@/host/device'
import { showDialog, showToast } from '@/host/feedback'
import { download, type Download } from '@/host/files'
import { onShow, onUnload } from '@/host/hooks'
import { installPackage, isHotUpdate, runningVersion, savePackage } from '@/host/installer'
import { storage } from '@/host/storage'
import { same, type Value } from '@/utils/values'

export interface ReleaseInfo {
  id?: Value
  number?: string
  info?: string
  /** In kilobytes. */
  packgeSize?: Value
  type?: string
  androidLink?: string
  iosLink?: string
}

/** Brings a release onto the phone, for as long as the page is open. */
export function useAppUpdate() {
  /** In percent, while a package is on its way; a download that failed leaves it standing. */
  const progress = ref<number>()
  let packgePath = storage.get<{ packgePath?: string }>('updated').packgePath ?? ''
  let release: ReleaseInfo = {}
  let task: Download | undefined
  let isWithSystemInstaller = false

  onShow(async () => {
    if (!isWithSystemInstaller) return
    isWithSystemInstaller = false
    const text = '您已下载更新包，但是还没有完成安装，请问是否要继续安装更新包呢？'
    if (await showDialog({ title: '更新尚未完成', text })) install()
    else showToast('更新被取消')
  })

  onUnload(() => {
    if (!task) return
    task.abort()
    task = undefined
    showToast('更新被取消')
  })

  /** A full package replaces the app before it can note anything: the next check finds it running. */
  function isInstalled({ id, number }: ReleaseInfo) {
    const cameAsFullPackage = packgePath && !isHotUpdate(packgePath)
    if (cameAsFullPackage && number === runningVersion()) storage.set('versionCode', id)
    return same(id, storage.get('versionCode'))
  }

  function update(latest: ReleaseInfo) {
    release = latest
    const isAndroid = systemInfo().platform === 'android'
    const link = isAndroid ? release.androidLink : release.iosLink
    if (!link || link === '#') showToast(isAndroid ? '未找到下载地址' : '未找到ios商店地址')
    else if (!isTrusted(link)) showToast('未找到下载地址')
    else if (isAndroid || isHotUpdate(link)) fetchPackage(link)
    else openAddress(link)
  }

  async function fetchPackage(link: string) {
    progress.value = 0
    task = download(link, { onProgress: (percent) => (progress.value = percent) })
    const path = await task.finished
      .then(({ status, address }) => (status === 200 ? savePackage(address, link) : undefined))
      .catch(() => undefined)
    if (!path || !task) return
    packgePath = path
    task = progress.value = undefined
    install()
  }

  async function install() {
    const succeeded = await installPackage(packgePath)
    if (!succeeded) return showToast('更新失败，请稍后再试')
    storage.set('updated', { completed: true, packgePath })
    isWithSystemInstaller = !isHotUpdate(packgePath)
    if (isWithSystemInstaller) return
    await showDialog({ title: '提示', text: '应用将重启以完成更新', cancelText: '' })
    storage.set('versionCode', release.id)
    restartApp()
  }
  return { progress, isInstalled, update }
}

/** A package is code: it travels at least as safely as the answer that named it. */
function isTrusted(link: string) {
  return (/^https:/i.test(config.apiUrl) ? /^https:\/\//i : /^https?:\/\//i).test(link)
}
