import type { Call } from './call.ts'
import { newId } from './ids.ts'
import type { World } from './world.ts'

/** Keeps an uploaded file and gives the address that serves it. */
export function storeFile(file: File, world: World, { base }: Call) {
  const id = newId()
  world.files.set(id, file)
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
