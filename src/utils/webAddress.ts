/** An http or https address, whole or from the site's root. Anything else is none. */
export function webAddress(text: string) {
  if (!/^(https?:\/)?\//i.test(text)) return
  try {
    return new URL(text, location.origin)
  } catch {
    return
  }
}

/** A query's value in the old escape form (%XX, %uXXXX), read from the query as it was written. */
export function escapedValue(rawQuery: string, name: string) {
  const pair = rawQuery.split('&').find((pair) => pair.startsWith(`${name}=`))
  return unescape(pair?.slice(name.length + 1) ?? '')
}
