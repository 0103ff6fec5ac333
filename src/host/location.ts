import { loadAndAsk } from './parts'

export interface Coordinates {
  latitude: number
  longitude: number
}

export interface Address {
  country: string
  province: string
  city: string
  district: string
}

export interface Place extends Coordinates {
  name: string
  address: string
}

/** Rejects when the user refuses or the browser has no position. The address may be missing, as far from China. */
export async function getPosition(): Promise<Coordinates & { address?: Address }> {
  const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      timeout: 10_000,
      maximumAge: 60_000,
    }),
  )
  const { latitude, longitude } = coords
  const cities = await import('./cities').catch(() => undefined)
  return { latitude, longitude, address: cities?.findAddress({ latitude, longitude }) }
}

/** Lets the user choose a place; resolves with nothing when none was chosen. */
export function choosePlace() {
  return loadAndAsk<Place>(() => import('./PlacePicker.vue'))
}

/** Shows a place on a map. `scale` is a zoom level: 18 shows a few streets, 10 a city. */
export function openPlace(place: Coordinates & Partial<Place> & { scale?: number }) {
  return loadAndAsk(() => import('./PlaceMap.vue'), { place })
}
