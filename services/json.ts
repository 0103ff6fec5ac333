import type { Fields } from './call.ts'

/** What a text says in JSON, which most callers URI-encode once more. Undefined where it is none. */
export function readJson(text = ''): unknown {
  const loneSign = /%(?![\da-f]{2})/gi
  try {
    return JSON.parse(
      text.startsWith('%') ? decodeURIComponent(text.replace(loneSign, '%25')) : text,
    )
  } catch {
    return undefined
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

/** The members of a record as a form would carry them: lists and records in it become JSON texts. */
export function toTexts(record: Record<string, unknown>): Fields {
  return Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? ''),
    ]),
  )
}

export const readRecords = (text?: string) => readList(text, isRecord).map(toTexts)

export const readTexts = (text?: string) => readList(text, (entry) => typeof entry === 'string')

/** Empty for anything but a list whose entries all fit. */
function readList<Entry>(text: string | undefined, fits: (entry: unknown) => entry is Entry) {
  const list = readJson(text)
  return Array.isArray(list) && list.every(fits) ? list : []
}
