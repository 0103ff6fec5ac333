import { globalData } from '@/app-global'
import { getPosition } from '@/host/location'

/** Where the phone is. Once known it serves every page; after a refusal it is asked for again. */
export async function locate() {
  const found = !globalData.location && (await getPosition().catch(() => undefined))
  if (found) globalData.location = { lat: found.latitude, lng: found.longitude }
  return globalData.location
}
