import { showToast } from './feedback'
import { chooseFiles, readBlob, saveFile } from './files'
import { loadAndAsk } from './parts'

type Source = 'album' | 'camera'

const longestSide = 1280

/** Lets the user pick pictures; resolves with nothing when the choice is dismissed. */
export async function chooseImages({
  count = 9,
  sources = ['album', 'camera'] as Source[],
  compressed = true,
} = {}): Promise<string[] | undefined> {
  const files = await chooseFiles({ accept: 'image/*', count, fromCamera: isCamera(sources) })
  const pictures = files && (compressed ? await Promise.all(files.map(compress)) : files)
  return pictures?.map((picture) => URL.createObjectURL(picture))
}

/** Lets the user pick or film a video. `maxDuration` is in seconds. */
export async function chooseVideo({
  maxDuration = Infinity,
  sources = ['album', 'camera'] as Source[],
} = {}): Promise<string | undefined> {
  const files = await chooseFiles({ accept: 'video/*', fromCamera: isCamera(sources) })
  if (!files) return
  const address = URL.createObjectURL(files[0]!)
  if ((await durationOf(address)) <= maxDuration) return address
  showToast(`视频不能超过${maxDuration}秒`)
}

/** Lets the user pick one picture or video. */
export async function chooseMedium() {
  const [file] = (await chooseFiles({ accept: 'image/*,video/*' })) ?? []
  if (!file) return
  const type = file.type.startsWith('video/') ? 'video' : 'image'
  return { type, address: URL.createObjectURL(type === 'image' ? await compress(file) : file) }
}

/** Both sources need no hint: the phone then offers the album and the camera by itself. */
function isCamera(sources: Source[]) {
  return !sources.includes('album')
}

/** A smaller JPEG, upright. A picture that the browser can't read stays as it is. */
async function compress(file: File): Promise<Blob> {
  const bitmap = await createImageBitmap(file).catch(() => undefined)
  if (!bitmap) return file
  const scale = Math.min(1, longestSide / Math.max(bitmap.width, bitmap.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(bitmap.width * scale)
  canvas.height = Math.round(bitmap.height * scale)
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.imageSmoothingQuality = 'high'
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  return toBlob(canvas, 'image/jpeg')
}

/** In seconds; 0 when the browser can't tell. */
function durationOf(address: string) {
  return new Promise<number>((resolve) => {
    const video = document.createElement('video')
    video.addEventListener('loadedmetadata', () =>
      resolve(Number.isFinite(video.duration) ? video.duration : 0),
    )
    video.addEventListener('error', () => resolve(0))
    video.preload = 'metadata'
    video.src = address
  })
}

/** Shows pictures on the whole screen, first the one at `start`. */
export function previewImages(addresses: string[], start = 0) {
  if (addresses.length) loadAndAsk(() => import('./PicturePreview.vue'), { addresses, start })
}

/** Rejects when the picture can't be fetched or saved. */
export async function saveToAlbum(address: string) {
  const picture = await readBlob(address)
  const isDrawing = picture.type.startsWith('image/svg')
  const name = `Pomelune-${new Date().toISOString().slice(0, 10)}`
  saveFile(isDrawing ? await toPng(picture) : picture, name)
}

/** No album shows an SVG. Twice its size keeps its text and codes sharp. */
async function toPng(drawing: Blob) {
  const image = new Image()
  image.src = URL.createObjectURL(drawing)
  await image.decode().finally(() => URL.revokeObjectURL(image.src))
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: image.width * 2, height: image.height * 2 })
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height)
  return toBlob(canvas, 'image/png')
}

/** Keeps a part of a canvas, measured in the canvas's own pixels, as a picture with a local address. */
export async function exportCanvas(
  canvas: HTMLCanvasElement,
  { x = 0, y = 0, width = canvas.width, height = canvas.height, type = 'image/jpeg' } = {},
): Promise<string> {
  const part = document.createElement('canvas')
  Object.assign(part, { width, height })
  part.getContext('2d')!.drawImage(canvas, x, y, width, height, 0, 0, width, height)
  return URL.createObjectURL(await toBlob(part, type))
}

function toBlob(canvas: HTMLCanvasElement, type: string) {
  return new Promise<Blob>((resolve, reject) =>
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The canvas is empty'))),
      type,
      0.85,
    ),
  )
}
