import { config } from '@/config'
import { upload } from './files'

interface CloudUpload {
  region: string
  /** The bucket's domain, with or without its scheme. */
  domain: string
  key: string
  uptoken: string
}

/** A film on a slow line takes much longer than any other call. */
const timeout = 10 * 60_000

/** Hands a local file to the cloud storage and answers what it stored; nothing when that failed. */
export async function uploadToCloud(
  address: string,
  { region, domain, key, uptoken }: CloudUpload,
) {
  const url = config.cloudUploadUrl.replace('{region}', region)
  const form = { files: [{ name: 'file', address }], fields: { token: uptoken, key }, timeout }
  const stored: { key?: string; mimeType?: string } | undefined = await upload(url, form)
    .then(JSON.parse)
    .catch(() => undefined)
  if (!stored?.key) return undefined
  const origin = /^https?:/.test(domain) ? domain : `https://${domain}`
  return { src: `${origin}/${stored.key}`, mimeType: stored.mimeType ?? '' }
}
