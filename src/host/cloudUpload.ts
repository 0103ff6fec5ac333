import { config } from '@/config'
import { readBlob, upload } from './files'
import { parse } from './network'

interface CloudUpload {
  region: string
  /** The bucket's domain, with or without its scheme. */
  domain: string
  key: string
  uptoken: string
}

/** A film on a slow line takes much longer than any other call. */
const timeout = 10 * 60_000

/** Hands a local file to the cloud storage and answers where it is; nothing when that failed. */
export async function uploadToCloud(
  address: string,
  { region, domain, key, uptoken }: CloudUpload,
) {
  const url = config.cloudUploadUrl.replace('{region}', region)
  const form = { files: [{ name: 'file', address }], fields: { token: uptoken, key }, timeout }
  const answer = await upload(url, form).catch(() => undefined)
  if (answer === undefined) return undefined
  // What the storage tells of a file is up to its operator.
  const stored = parse<{ src?: string; mimeType?: string } | null>(answer)
  const origin = /^https?:/.test(domain) ? domain : `https://${domain}`
  return { src: stored?.src || `${origin}/${key}`, mimeType: stored?.mimeType || (await ownType()) }

  async function ownType() {
    const file = await readBlob(address).catch(() => undefined)
    return file?.type ?? ''
  }
}
