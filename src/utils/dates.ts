/** The same day some years from now; negative years lie back. */
export function inYears(years: number) {
  const today = new Date()
  return new Date(today.getFullYear() + years, today.getMonth(), today.getDate())
}

/** "2024-03-05", in local time. */
export function toDateText(date: Date) {
  const [month, day] = [date.getMonth() + 1, date.getDate()]
  return [date.getFullYear(), pad(month), pad(day)].join('-')
}

/** Two digits at least. */
export const pad = (part: number) => String(part).padStart(2, '0')
