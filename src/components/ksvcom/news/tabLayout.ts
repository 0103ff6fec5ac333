/** Whether tabs of these names share the strip's width equally. Otherwise the strip scrolls. */
export function sharesWidth(names: string[]) {
  const hasLongName = names.slice(0, 4).some(({ length }) => length >= 6)
  return hasLongName ? names.length <= 3 && names.join('').length <= 20 : names.length <= 4
}
