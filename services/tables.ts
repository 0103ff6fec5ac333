/** One table of many. `keyOf` tells which names the service takes for the same; none may come twice. */
export function joinTables<Entry>(
  tables: Record<string, Entry>[],
  keyOf: (name: string) => string,
) {
  const joined = new Map<string, Entry>()
  for (const [name, entry] of tables.flatMap((table) => Object.entries(table))) {
    if (joined.has(keyOf(name))) throw new Error(`There are two operations named ${name}`)
    joined.set(keyOf(name), entry)
  }
  return joined
}
