import { config } from '@/config'
import { uploadToCloud } from '@/host/cloudUpload'
import { showToast } from '@/host/feedback'

export const tellFailedUpload = () => showToast('上传失败，请重试')

/** Puts a local film into the operator's bucket, and says so when that fails. */
export async function storeFilm(address: string, key: string, uptoken: string) {
  const stored = await uploadToCloud(address, {
    region: 'ECN',
    domain: config.cloudBucketDomain,
    key,
    uptoken,
  })
  if (!stored) tellFailedUpload()
  return stored
}
