import type { Ref } from 'vue'
import { getUid } from '@/api/auth'
import { identity, rest, restSubmit, unlessRefused } from '@/api/rest'
import { showToast } from '@/host/feedback'
import { getPosition } from '@/host/location'
import { same, type Value } from '@/utils/values'

const savePath = '/index.php/Personal/upUserMsg'

/** "杭州市" is "杭州", and "石家庄市" is "石家庄". */
const shortCity = (name: string) => (name.length > 3 ? name.replace(/市$/, '') : name.slice(0, 2))

/** Shows the city that the service keeps; where it keeps none, the phone's. */
export async function checkCity(shown: Ref<string>) {
  const { data } = await rest<{ status?: Value } | null>(
    '/index.php/v2/User/checkUserIsLocation',
    identity(),
  )
  if (same(data?.status, 0)) return locateCity(shown)
  if (!same(data?.status, 1)) return
  const saved = await rest<{ city?: string } | null>('/index.php/Personal/adressDetail', identity())
  shown.value = saved.data?.city ?? shown.value
}

export async function locateCity(shown: Ref<string>) {
  const position = await getPosition().catch(() => showToast('获取地理位置失败，请检查定位权限'))
  if (!position?.address) return
  const { address, longitude, latitude } = position
  shown.value = shortCity(address.city)
  const place = {
    uid: getUid(),
    country: '中国',
    province: address.province,
    city: shown.value,
    addressInfo: address.district,
    lng: longitude,
    lat: latitude,
  }
  const reply = await unlessRefused(rest(savePath, place))
  if (!reply.ok) showToast('保存地理位置失败')
}

/** The service refuses a city without a district and a position: these are fillers. */
export function saveChosenCity(city: string) {
  const place = { country: '', province: '', city, addressInfo: '河南省', lat: '1', lng: '1' }
  return unlessRefused(restSubmit(savePath, { uid: getUid(), ...place }, {}))
}
