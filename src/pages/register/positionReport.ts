import { getUid } from '@/api/auth'
import { rest } from '@/api/rest'
import { systemInfo } from '@/host/device'
import { getPosition } from '@/host/location'
import { storage } from '@/host/storage'

/** Tells the service, after a save, the phone's brand and place. */
export async function getAddress() {
  storage.set('systemInfo', systemInfo().brand)
  // A word about a declined position would read as if the save had failed.
  await getPosition().then(report, () => {})
}

function report({ latitude, longitude, address }: Awaited<ReturnType<typeof getPosition>>) {
  rest('/index.php/Personal/upUserMsg', {
    uid: getUid(),
    country: address?.country,
    province: address?.province,
    lat: latitude,
    lng: longitude,
    city: address?.city,
    phone_type: storage.get('systemInfo'),
  })
}
