/*
 * Stores each file of a request and answers with its address and the main part of its type,
 * 'image' for 'image/png'.
 */
import { storeFile } from '../files.ts'
import { Refusal, type Operations } from './operations.ts'

export const uploads: Operations = {
  '/v2/System/uploadFile'(_fields, world, call) {
    const files = Object.values(call.files)
    if (!files.length) throw new Refusal('请选择文件')
    const data = files.map((file) => ({
      url: storeFile(file, world, call),
      type: file.type.split('/')[0],
    }))
    return { data }
  },
}
