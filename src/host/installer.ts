import { appConfig } from '@/app-config'
import { showDialog } from './feedback'
import { currentPage } from './navigation'
import { tell } from './page'

// A browser installs nothing: here a package is kept in memory and its installation is acted.

const packages = new Map<string, Blob>()

export const runningVersion = () => appConfig.versionName

/** A hot update changes the running app; any other package is the system's to install. */
export const isHotUpdate = (address: string) => address.includes('.wgt')

/** Keeps a file that was downloaded from `source`. The path that it answers still tells its kind. */
export async function savePackage(address: string, source: string) {
  const path = `packages/${Date.now()}${isHotUpdate(source) ? '.wgt' : '.apk'}`
  packages.set(path, await (await fetch(address)).blob())
  URL.revokeObjectURL(address)
  return path
}

/**
 * Installs a package by force, whatever its version. Answers whether a hot update is in place, or
 * whether the system's installer has taken a full package over.
 */
export async function installPackage(path: string) {
  if (!packages.get(path)?.size) return false
  if (!isHotUpdate(path)) visitSystemInstaller()
  return true
}

/** It is another app: the page is hidden until the user returns. */
async function visitSystemInstaller() {
  tell(currentPage.value, 'hide')
  const text = '模拟安装，不会真的更新应用'
  await showDialog({ title: '系统安装程序', text, confirmText: '返回应用', cancelText: '' })
  tell(currentPage.value, 'show')
}
