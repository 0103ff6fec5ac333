import type { Call } from './call.ts'

export const sampleFilm = 'cooking.mp4'

export const mediaAddress = (name: string, { base }: Call) => `${base}/media/${name}`

/** Sounds and films are files of the app: Vite serves them well, parts of a file included. */
export function serveMedia(path: string): Response {
  const name = path.match(/^\/?([\w-]+\.(?:mp3|mp4))$/)?.[1]
  if (!name) return new Response(null, { status: 404 })
  return new Response(null, { status: 302, headers: { location: `/static/media/${name}` } })
}
