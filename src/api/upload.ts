import { config } from '@/config'
import { showToast, withLoading } from '@/host/feedback'
import { upload } from '@/host/files'
import { chooseImages } from '@/host/pictures'
import { records } from '@/utils/values'
import { bodyOfFailure, tellingLoss } from './reply'
import { toRestReply } from './rest'

type UploadOptions = Omit<Parameters<typeof upload>[1], 'files'> & { name?: string }

interface StoredFile {
  /** The full address. */
  url: string
  /** The kind of medium. */
  type: string
}

interface PictureUpload extends UploadOptions {
  /** For the paths that take an upload of their own. */
  path?: string
  /** Offers the camera beside the album. */
  camera?: boolean
  /** The words of the indicator that shows meanwhile. Without them none does. */
  loading?: string
  /** Hears the picture's local address before it is sent. */
  onChosen?: (picture: string) => void
}

const storePath = '/v2/System/uploadFile'

/**
 * Lets the user pick one picture, uploads it, and says so when that fails. Answers the reply with
 * the stored picture's `url`; nothing when none was picked.
 */
export async function pickAndUpload({
  path = storePath,
  camera,
  loading,
  onChosen,
  ...options
}: PictureUpload = {}) {
  const [picture] =
    (await chooseImages({ count: 1, sources: camera ? ['album', 'camera'] : ['album'] })) ?? []
  if (!picture) return
  onChosen?.(picture)
  const call = tellingLoss(uploadTo<StoredFile[]>(path, picture, options))
  const reply = await (loading ? withLoading(call, loading) : call)
  if (!reply.ok && !reply.lost) showToast(reply.msg || '上传失败，请重试')
  return { ...reply, url: reply.ok ? records(reply.data)[0]?.url : undefined }
}

/** Gives the REST service a local file and answers what it stored; nothing when that failed. */
export async function uploadFile(address: string, options?: UploadOptions) {
  const reply = await uploadTo<StoredFile[]>(storePath, address, options)
  return reply.ok ? records(reply.data)[0] : undefined
}

/** For the paths that take an upload of their own. */
export function uploadTo<Data>(
  path: string,
  address: string,
  { name = 'file', ...options }: UploadOptions = {},
) {
  return sendForm<Data>(path, { files: [{ name, address }], ...options })
}

/** Gives the REST service fields and any number of local files in one request. */
export async function sendForm<Data>(path: string, form: Parameters<typeof upload>[1]) {
  const answer = upload(config.apiUrl + path, form)
  return toRestReply<Data>(await answer.then(JSON.parse).catch(bodyOfFailure))
}
