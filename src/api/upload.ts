import { config } from '@/config'
import { upload } from '@/host/files'
import type { RestReply } from './rest'

type UploadOptions = Omit<Parameters<typeof upload>[1], 'files'> & { name?: string }

interface StoredFile {
  /** The full address. */
  url: string
  /** The kind of medium. */
  type: string
}

/** Gives the REST service a local file and answers what it stored; nothing when that failed. */
export async function uploadFile(address: string, options?: UploadOptions) {
  const reply = await uploadTo<StoredFile[]>('/v2/System/uploadFile', address, options)
  return reply?.data?.[0]
}

/** For the paths that take an upload of their own. */
export async function uploadTo<Data>(
  path: string,
  address: string,
  { name = 'file', ...options }: UploadOptions = {},
): Promise<RestReply<Data> | undefined> {
  const answer = upload(config.apiUrl + path, { files: [{ name, address }], ...options })
  const reply = await answer.then(JSON.parse).catch(() => undefined)
  return reply && { ...reply, code: Number(reply.code) }
}
