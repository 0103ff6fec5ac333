import { fetchFile } from '@/host/files'
import type { Value } from '@/utils/values'
import type { PosterTexts } from './posterLayout'

/** What the shop sends for a poster. */
export interface PosterData extends PosterTexts {
  cover?: string
  qrcode?: string
  shopLogo?: string
  price?: Value
  /** What a distributor can earn. */
  profit?: Value
}

const noLogo =
  '店主太忙了，还没来及上传LOGO。\n您可以偷偷告诉店主：\n小程序后台右上角-> 店铺设置 -> 上传店铺logo'

/** Fetches the pictures one after another. The first that can't be had ends it with its reason. */
export async function fetchPictures(data: PosterData) {
  return {
    cover: await fetchPicture(data.cover, '封面不存在', '封面下载失败'),
    qrcode: await fetchPicture(data.qrcode, '小程序码不存在', '小程序码下载失败'),
    shopLogo: await fetchPicture(data.shopLogo, noLogo, '店铺logo下载失败'),
  }
}

async function fetchPicture(address: string | undefined, missing: string, failed: string) {
  if (!address) throw new Error(missing)
  const file = await fetchFile(address)
  if (!file) throw new Error(failed)
  const picture = new Image()
  picture.src = file
  await picture.decode().catch(() => Promise.reject(new Error(failed)))
  return picture
}
