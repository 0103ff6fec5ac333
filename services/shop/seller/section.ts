import type { World } from '../../world.ts'

/** A part of the seller's page. All its words are plain text. */
export interface SellerSection {
  title: string
  note?: string
  entries: (world: World) => SellerEntry[]
}

export interface SellerEntry {
  id: string | number
  title: string
  notes?: string[]
  /** What was uploaded: addresses, or paths of the shop's files. */
  pictures?: string[]
  /** What the seller can do with it just now, by the words on the button. */
  moves: Record<string, () => unknown>
}

/** Presses a button. Answers whether the entry has it. */
export function makeMove({ entries }: SellerSection, id: string, move: string, world: World) {
  const { moves = {} } = entries(world).find((entry) => String(entry.id) === id) ?? {}
  if (!Object.hasOwn(moves, move)) return false
  moves[move]!()
  return true
}
