/** Ids, codes, flags and amounts arrive as numbers or as texts: `same` compares them. */
export type Value = string | number

/** Whether two ids, codes or flags are the same, be they numbers or texts. A missing one equals none. */
export function same(value: unknown, other: unknown) {
  return isGiven(value) && String(value) === String(other)
}

/** An amount that came as a number or a text; 0 when it is missing or unreadable. */
export function amount(value: unknown) {
  return Number(value) || 0
}

/** Whether there is anything: services send null and empty texts for what is missing. */
export function isGiven(value: unknown) {
  return value !== undefined && value !== null && value !== ''
}

/** A price to show in two sizes: the whole part and two decimals. Nothing when it is no number. */
export function priceShow(price: unknown) {
  const [numOne, numTwo] = Number.parseFloat(String(price)).toFixed(2).split('.')
  return numTwo === undefined ? undefined : { numOne: numOne!, numTwo }
}

/** The records of a list. Where there are none, services answer anything in its place. */
export function records<Row>(list: Row[] | null | undefined): Row[] {
  return Array.isArray(list) ? list.filter((row) => typeof row === 'object' && row) : []
}

/** The texts of a list, without its gaps. */
export function texts(list: (string | null)[] | null | undefined): string[] {
  return Array.isArray(list) ? list.filter((text): text is string => Boolean(text)) : []
}

/** Whether a record came. Where there is none, services answer a text or an empty list. */
export function isRecord<Data>(data: Data): data is Data & object {
  return typeof data === 'object' && !!data && !Array.isArray(data)
}

/** Whether a switch is on. One that is off may also come as the text "0". */
export function isSet(flag: unknown) {
  return Boolean(flag) && !same(flag, 0)
}
