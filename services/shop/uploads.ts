/*
 * Keeps an uploaded picture in `shop.files` and answers the new path it is stored under.
 */
import { newId } from '../ids.ts'
import { refusal, success, type ShopTable } from './protocol.ts'

export const uploads: ShopTable = {
  applet_img_upload(_, { shop }, { files: { image } }) {
    // The declared type also gives the extension: `image/png` ends in `.png`, while
    // `image/svg+xml` matches nothing and is refused.
    const [, format] = image?.type.match(/^image\/(png|jpeg|gif|webp)$/) ?? []
    if (!image || !format) return refusal('请选择一张图片')
    const path = `/uploads/${newId()}.${format}`
    shop.files.set(path, image)
    return success({ path })
  },
}
