import { createAddresses } from './addresses.ts'
import type { Report } from './members.ts'
import { createNotes } from './notes.ts'
import { createOrders } from './orderBook.ts'
import { createFollows } from './people.ts'

/** What the community and the app's own mall remember. */
export function createMall() {
  const { notes } = createNotes()
  return {
    notes,
    ...createFollows(),
    mall: {
      /** Notes, comments and addresses draw their ids from here. */
      lastId: 50_000,
      addresses: createAddresses(),
      orders: createOrders(notes),
      /** How often each member's home was opened. */
      views: new Map<string, number>(),
      reports: [] as Report[],
    },
  }
}
