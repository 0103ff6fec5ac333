import { isRecord, readJson, toTexts } from './json.ts'

/** What a request says, as texts. */
export type Fields = Record<string, string>

/** A request to a local service, read the same way whatever form it came in. */
export interface Call {
  method: string
  /** What follows the service's name in the address. */
  path: string
  /** Those of the query and the body. */
  fields: Fields
  files: Record<string, File>
  headers: Headers
  /** Where the local services live, for the addresses of pictures and files: "http://host/local". */
  base: string
}

const largestBody = 50 * 1024 * 1024

/** Thrown for a request that can't be read; its message is for the user. */
export class BadRequest extends Error {}

export async function readCall(request: Request, path: string): Promise<Call> {
  const { method, headers } = request
  const { origin, searchParams } = new URL(request.url)
  const { fields, files } = await readBody(request)
  return {
    method,
    path,
    fields: { ...Object.fromEntries(searchParams), ...fields },
    files,
    headers,
    base: `${origin}/local`,
  }
}

type Body = Pick<Call, 'fields' | 'files'>

async function readBody(request: Request): Promise<Body> {
  const type = request.headers.get('content-type') ?? ''
  try {
    const bytes = await collect(request.body)
    if (!bytes.size) return { fields: {}, files: {} }
    const body = new Response(bytes, { headers: { 'content-type': type } })
    return /form/.test(type) ? readForm(await body.formData()) : readRecord(await body.text())
  } catch (error) {
    throw error instanceof BadRequest ? error : new BadRequest('请求格式有误')
  }
}

/** Reads on after the limit, so that the client gets an answer and no broken connection. */
async function collect(body: Request['body']) {
  const chunks: Uint8Array<ArrayBuffer>[] = []
  let size = 0
  const reader = body?.getReader()
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    size += part.value.byteLength
    if (size <= largestBody) chunks.push(part.value)
    else chunks.length = 0
  }
  if (size > largestBody) throw new BadRequest('文件过大，请重新选择')
  return new Blob(chunks)
}

function readForm(form: FormData): Body {
  const entries = [...form]
  return {
    fields: Object.fromEntries(
      entries.filter((entry): entry is [string, string] => !isFile(entry)),
    ),
    files: Object.fromEntries(entries.filter(isFile)),
  }
}

function isFile(entry: [string, FormDataEntryValue]): entry is [string, File] {
  return typeof entry[1] !== 'string'
}

function readRecord(text: string): Body {
  const record = readJson(text)
  if (!isRecord(record)) throw new BadRequest('请求格式有误')
  return { fields: toTexts(record), files: {} }
}

/** The address of a drawn picture; its words choose what it shows. */
export function picture({ base }: Pick<Call, 'base'>, kind: string, words: string) {
  // A name cut to its length can end in half an emoji, which no address can hold.
  const whole = words.replace(/\p{Surrogate}/gu, '')
  return `${base}/pictures/${kind}/${encodeURIComponent(whole)}.svg`
}
