import { BadRequest, type Call } from './call.ts'
import { newId } from './ids.ts'
import type { World } from './world.ts'

const mediaType = /^(image|audio|video)\/[\w.+-]+/
/** Phones give no type to a format that they don't know. No browser runs a file of this one. */
const unknownType = 'application/octet-stream'

/**
 * Keeps an uploaded picture, sound or film and gives the address that serves it.
 * A script or a page would come back from the app's own origin, with the app's rights.
 */
export function storeFile(file: File, world: World, { base }: Call, id = newId()) {
  const given = file.type || unknownType
  const type = given === unknownType ? given : given.match(mediaType)?.[0]
  if (!type) throw new BadRequest('只能上传图片、音频或视频')
  world.files.set(id, new File([file], file.name, { type }))
  return `${base}/files/${id}`
}

export function serveFile({ path, headers }: Call, { files }: World) {
  const file = files.get(path.slice(1))
  if (!file) return new Response(null, { status: 404 })
  return partOf(file, headers.get('range')) ?? new Response(file)
}

/** Players ask for parts of a sound or film, and can only seek where they get them. */
function partOf(file: File, range: string | null) {
  const [, start, end] = range?.match(/^bytes=(\d+)-(\d*)$/) ?? []
  if (!start || Number(start) >= file.size) return undefined
  const last = Math.min(end ? Number(end) : Infinity, file.size - 1)
  return new Response(file.slice(Number(start), last + 1, file.type), {
    status: 206,
    headers: { 'content-range': `bytes ${start}-${last}/${file.size}` },
  })
}
