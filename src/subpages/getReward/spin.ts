const cellCount = 8

/** The light's way to a cell: four rounds and on, ever slower from step 26. The last step rests there. */
export function spinTo(won: number) {
  const arrival = 32 + won + (won < 2 ? cellCount : 0)
  return Array.from({ length: arrival + 1 }, (_, position) => {
    const step = position + 1
    return { wait: 100 + 30 * Math.max(0, step - 26), cell: Math.min(step, arrival) % cellCount }
  })
}

/** The cell that an answer names, if it is one of the board. */
export function cellOf(index: unknown) {
  const cell = /^\d$/.test(String(index)) ? Number(index) : cellCount
  return cell < cellCount ? cell : undefined
}
