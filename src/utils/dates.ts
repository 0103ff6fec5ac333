/** What the date pickers of the profile forms offer: 60 years back to two years ahead of today. */
export function dateBounds(today = new Date()) {
  const inYears = (years: number) =>
    new Date(today.getFullYear() + years, today.getMonth(), today.getDate())
  return { min: inYears(-60), max: inYears(2) }
}

/** "2024-03-05", in local time. */
export function toDateText(date: Date) {
  const [month, day] = [date.getMonth() + 1, date.getDate()]
  return [date.getFullYear(), pad(month), pad(day)].join('-')
}

const pad = (part: number) => String(part).padStart(2, '0')
