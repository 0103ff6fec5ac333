import { appConfig } from '@/app-config'
import { followLink } from './device'
import { showToast } from './feedback'
import { bodyText, Unsent } from './network'
import { trackUpload } from './uploads'

interface Choice {
  /** As in the `accept` of a file field: "image/*". */
  accept: string
  count?: number
  fromCamera?: boolean
}

interface Upload {
  files: { name: string; address: string }[]
  /** An undefined field is left out; an empty text is sent. */
  fields?: Record<string, string | number | undefined>
  headers?: Record<string, string>
  /** In milliseconds. */
  timeout?: number
}

export interface Download {
  finished: Promise<{ status: number; address: string }>
  abort: () => void
}

let dismissLastChoice = () => {}

/** Lets the user pick files; resolves with nothing when the choice is dismissed. */
export function chooseFiles({ accept, count = 1, fromCamera = false }: Choice) {
  // Some browsers don't tell that a choice was dismissed: the next one ends it.
  dismissLastChoice()
  return new Promise<File[] | undefined>((resolve) => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple: count > 1, hidden: true })
    if (fromCamera) input.capture = 'environment'
    const finish = () => {
      input.remove()
      // A browser's own chooser knows no limit.
      if (input.files && input.files.length > count)
        showToast(`一次最多选择${count}张，多出的没有添加`, { duration: 3000 })
      resolve(input.files?.length ? [...input.files].slice(0, count) : undefined)
    }
    dismissLastChoice = finish
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
    document.body.append(input)
    input.click()
  })
}

/** Lets the user pick a sound file and answers its local address. */
export async function chooseAudio() {
  const files = await chooseFiles({ accept: 'audio/*' })
  return files && URL.createObjectURL(files[0]!)
}

/** Sends local files as one form and resolves with the text of the answer; rejects as `send` does. */
export function upload(url: string, form: Upload) {
  return trackUpload(sendFiles(url, form))
}

async function sendFiles(url: string, { files, fields = {}, headers, timeout }: Upload) {
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined) body.append(name, String(value))
  }
  for (const { name, address } of files) {
    const blob = await readBlob(address)
    body.append(name, blob, `${name.replace(/\W/g, '')}.${extensionOf(blob)}`)
  }
  const signal = AbortSignal.timeout(timeout ?? appConfig.networkTimeout.uploadFile)
  return bodyText(await fetch(url, { method: 'POST', body, headers, signal }))
}

/** Fetches a file to a local address. `onProgress` hears whole percents. */
export function download(
  url: string,
  { onProgress = () => {} }: { onProgress?: (percent: number) => void } = {},
): Download {
  const controller = new AbortController()
  const finished = receive(url, controller, onProgress)
  finished.catch(() => {})
  return { finished, abort: () => controller.abort() }
}

/** Fetches a file and answers its local address; nothing when the file can't be had. */
export async function fetchFile(url: string) {
  const file = await download(url).finished.catch(() => undefined)
  if (file?.status === 200) return file.address
}

async function receive(
  url: string,
  controller: AbortController,
  onProgress: (percent: number) => void,
) {
  const waiting = setTimeout(() => controller.abort(), appConfig.networkTimeout.downloadFile)
  const response = await fetch(url, { signal: controller.signal }).finally(() =>
    clearTimeout(waiting),
  )
  const total = Number(response.headers.get('content-length'))
  let received = 0
  const counter = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(chunk, stream) {
      received += chunk.length
      if (total) onProgress(Math.min(100, Math.floor((received / total) * 100)))
      stream.enqueue(chunk)
    },
  })
  const { headers } = response
  const blob = await new Response(response.body?.pipeThrough(counter), { headers }).blob()
  return { status: response.status, address: URL.createObjectURL(blob) }
}

/** Keeps a file on the phone under a name, which gets the ending that fits the file. */
export function saveFile(blob: Blob, name: string) {
  const href = URL.createObjectURL(blob)
  followLink({ href, download: `${name}.${extensionOf(blob)}` })
}

export async function readBlob(address: string) {
  const response = await fetch(address).catch(() => undefined)
  if (!response?.ok) throw new Unsent('文件已失效，请重新选择')
  return response.blob()
}

function extensionOf({ type }: Blob) {
  const kind = type.match(/\/([\w-]+)/)?.[1] ?? 'bin'
  const usual: Record<string, string> = { jpeg: 'jpg', mpeg: 'mp3', quicktime: 'mov' }
  return usual[kind] ?? kind
}
