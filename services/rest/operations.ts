import { BadRequest, toTexts, type Call, type Fields } from '../call.ts'
import type { World } from '../world.ts'

export type Operation = (fields: Fields, world: World, call: Call) => unknown
/** The operations of one subject by their path. */
export type Operations = Record<string, Operation>

/** Thrown by an operation, it becomes the answer. */
export class Refusal extends Error {
  code: number

  constructor(msg: string, code = 203) {
    super(msg)
    this.code = code
  }
}

/** Makes a service of its operations. */
export function createService(operations: Operations) {
  const byPath = new Map(
    Object.entries(operations).map(([path, operation]) => [normalize(path), operation]),
  )
  return async (call: Call, world: World) => {
    try {
      const operation = byPath.get(normalize(call.path))
      if (!operation) throw new Refusal('接口不存在', 404)
      return await operation(withRecord(call.fields), world, call)
    } catch (error) {
      if (error instanceof Refusal) return { code: error.code, msg: error.message }
      throw error
    }
  }
}

/** A path is known in any letter case, with and without its leading "/index.php". */
function normalize(path: string) {
  return path
    .toLowerCase()
    .replace(/^\/index\.php(?=\/)/, '')
    .replace(/\/$/, '')
}

/** Some calls send their fields as one record in the field `json`. */
function withRecord({ json, ...fields }: Fields): Fields {
  return json ? { ...fields, ...toTexts(parseRecord(json)) } : fields
}

/** The record's text is URI-encoded by most callers. An encoded one is no JSON, as it begins with "%7B". */
function parseRecord(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return parseEncoded(json)
  }
}

function parseEncoded(json: string): unknown {
  const loneSign = /%(?![\da-f]{2})/gi
  try {
    return JSON.parse(decodeURIComponent(json.replace(loneSign, '%25')))
  } catch {
    throw new BadRequest('数据格式有误')
  }
}
