import { config } from '@/config'
import { uploadToCloud } from '@/host/cloudUpload'
import { showToast } from '@/host/feedback'

export const failedUpload = '上传失败，请重试'
export const tellFailedUpload = () => showToast(failedUpload)

/** Puts a local film into the operator's bucket. Answers nothing when that failed. */
export function storeFilm(address: string, key: string, uptoken: string) {
  const domain = config.cloudBucketDomain
  return uploadToCloud(address, { region: 'ECN', domain, key, uptoken })
}
