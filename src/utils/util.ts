/** Cuts a list into pieces of a size; the last one may be shorter. */
export function splitArrData<Item>(list: Item[] = [], size: number) {
  if (!(size >= 1)) return []
  return Array.from({ length: Math.ceil(list.length / size) }, (_, piece) =>
    list.slice(piece * size, (piece + 1) * size),
  )
}

/** For sorting records by a numeric field, the smallest first. */
export function sortArr<Name extends string>(name: Name) {
  return (one: Record<Name, number>, other: Record<Name, number>) => one[name] - other[name]
}

/** "2024-03-05 08:07:09", in local time. */
export function formatTime(date: Date) {
  const local = new Date(date.getTime() - date.getTimezoneOffset() * 60_000)
  return local.toISOString().slice(0, 19).replace('T', ' ')
}

export function deepClone<Value>(value: Value): Value {
  return structuredClone(value)
}
