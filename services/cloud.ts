import type { Call } from './call.ts'
import { storeFile } from './files.ts'
import { newToken } from './ids.ts'
import type { World } from './world.ts'

/** A token that lets its holder store one file. */
export function issueUploadToken({ uploadTokens }: World) {
  const token = newToken()
  uploadTokens.add(token)
  return token
}

/**
 * The cloud storage. Its bucket is the services' own store of files, and no key is given twice. It tells
 * nothing of what it stored.
 */
export function answerCloud(call: Call, world: World) {
  const { token = '', key = '' } = call.fields
  const { file } = call.files
  if (!world.uploadTokens.delete(token)) return new Response(null, { status: 401 })
  if (!file || !/^[\w.-]+$/.test(key) || world.files.has(key))
    return new Response(null, { status: 400 })
  storeFile(file, world, call, key)
  return {}
}
