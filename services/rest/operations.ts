import { BadRequest, type Call, type Fields } from '../call.ts'
import { isRecord, readJson, toTexts } from '../json.ts'
import { joinTables } from '../tables.ts'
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

/** What of a record an operation promises. */
export function only<Row extends object, Field extends keyof Row>(row: Row, ...fields: Field[]) {
  return Object.fromEntries(fields.map((field) => [field, row[field]])) as Pick<Row, Field>
}

/** Pages count from 1. */
export function pageOf<Row>(rows: Row[], page: number, size = 10) {
  return rows.slice((page - 1) * size, page * size)
}

export const joinOperations = (tables: Operations[]) => joinTables(tables, normalize)

/** Makes a service of its joined operations. */
export function createService(byPath: Map<string, Operation>) {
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
  if (!json) return fields
  const record = readJson(json)
  if (!isRecord(record)) throw new BadRequest('数据格式有误')
  return { ...fields, ...toTexts(record) }
}
