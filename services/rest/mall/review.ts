/*
 * Lists the notes under review for the seller, who publishes or rejects each one. A move sets the
 * status on the shared note, so the note is gone from the next listing.
 */
import type { SellerSection } from '../../shop/seller/section.ts'
import { userById } from '../users.ts'

export const noteReviewSection: SellerSection = {
  title: '笔记审核',
  entries: (world) =>
    world.notes
      .filter(({ status }) => status === 2)
      .map((note) => ({
        id: note.id,
        title: note.title,
        notes: [`${userById(note.author, world)?.nickname}：${note.text}`],
        // The others are drawn from words.
        pictures: note.pictures.filter((picture) => /^https?:/.test(picture)),
        moves: { 通过: () => (note.status = 1), 不通过: () => (note.status = 3) },
      })),
}
