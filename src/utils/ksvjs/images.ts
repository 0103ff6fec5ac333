import { bodyOfFailure } from '@/api/reply'
import { globalData } from '@/app-global'
import { showActionSheet, tellNoAnswer, withLoading } from '@/host/feedback'
import { upload } from '@/host/files'
import { chooseImages, saveToAlbum } from '@/host/pictures'
import { toReply } from './askShop'
import { errorTip, showNotice } from './errorTip'

const sources = ['album', 'camera'] as const

/** Lets the user pick up to `count` pictures. Resolves with nothing when the choice is dismissed. */
export async function chooseImageTap(count = 1) {
  const position = await showActionSheet(['从相册中选择', '拍照'])
  if (position !== undefined) return chooseWxImage(sources[position]!, count)
}

export function chooseWxImage(source: (typeof sources)[number], count = 1) {
  return chooseImages({ count, sources: [source] })
}

/** Gives the shop one picture. Its `path` is what the shop keeps; `domin` before it shows it. */
export async function uploadImage(address: string) {
  const url = `${globalData.requestUrl}&map=applet_img_upload`
  const answer = upload(url, { files: [{ name: 'image', address }] })
  return toReply<{ path: string }>(await answer.then(JSON.parse).catch(bodyOfFailure))
}

/** Lets the user pick one picture for the shop and answers its path, once the shop has taken it. */
export async function pickPicture(choose = () => chooseImageTap()) {
  const [address] = (await choose()) ?? []
  if (!address) return
  const { ok, em, data } = await withLoading(uploadImage(address), '上传中', { mask: true })
  if (ok) return data.path
  if (em) showNotice(em)
  else tellNoAnswer()
}

/** Gives the shop pictures one after another and answers the paths of those that it took. */
export function uploadImages(addresses: string[]) {
  return withLoading(uploadEach(addresses), '正在上传', { mask: true })
}

async function uploadEach(addresses: string[]) {
  const paths: string[] = []
  let complaint = ''
  for (const address of addresses) {
    const { ok, data, em } = await uploadImage(address)
    if (data?.path) paths.push(data.path)
    else complaint = (!ok && em) || complaint || '有图片没有上传成功，请重试'
  }
  errorTip(complaint)
  return paths
}

/** Puts a picture into the phone's album and says how that went. A missing one is a failure. */
export async function savePicture(picture?: string | Promise<string>, duration?: number) {
  try {
    const file = await picture
    if (file) await saveToAlbum(file)
    errorTip(file ? '图片保存成功' : '图片保存失败', duration)
  } catch {
    errorTip('图片保存失败', duration)
  }
}
