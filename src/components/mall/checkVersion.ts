/*
 * Asks for the latest release and leads to the update page when it differs from the running one,
 * either directly or after the user agrees.
 */
import { rest, unlessRefused } from '@/api/rest'
import { showDialog } from '@/host/feedback'
import { runningVersion } from '@/host/installer'
import { currentPage, navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { same, type Value } from '@/utils/values'

interface Release {
  id?: Value
  number?: string
  /** 1: the user isn't asked. */
  goUpdata?: Value
}

/** Leads to a newer release. An optional one is offered only where one was installed before. */
export async function checkVersion() {
  // The page is remembered because the user may move on during the request; the answer is then
  // dropped, so no dialog appears over another page.
  const page = currentPage.value
  const { ok, data: release } = await unlessRefused(rest<Release | null>('/v2/System/update'))
  if (!ok || !release?.number || page !== currentPage.value) return
  const installed = storage.get('versionCode')
  // The running version is compared by number, the stored one by id.
  if (release.number === runningVersion() || same(installed, release.id)) return
  if (same(release.goUpdata, 1) || (installed && (await wantsUpdate(release))))
    navigate('/pages/detail/upData')
}

function wantsUpdate({ number }: Release) {
  return showDialog({
    title: `发现新版本${number}`,
    text: '去下载最新版本',
    cancelText: '暂不更新',
    confirmText: '立即更新',
  })
}
