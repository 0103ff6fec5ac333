import type { PhotoItem } from '@/api/albums'
import { previewImages } from '@/host/pictures'
import { records } from '@/utils/values'

/** The photos of a day, or of an album on a day. */
export interface PhotoGroup {
  members?: PhotoItem[]
}

export const photosOf = (group: PhotoGroup) => records(group.members)

export function previewPhotos(group: PhotoGroup, start: number) {
  const addresses = photosOf(group).map(({ img }) => img)
  previewImages(addresses, start)
}
