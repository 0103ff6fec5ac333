import { config } from '@/config'
import { send } from '@/host/network'
import { records, same, type Value } from '@/utils/values'
import { identity, rest, restPost, toRestReply, type RestReply } from './rest'

export interface Doctor {
  id?: Value
  name?: string
  position?: string
  department?: string
  hospital?: string
  head_photo?: string
  begood?: string
  label?: string
  price?: Value
  /** Anything but 0: the user holds this doctor's service. */
  is_buy?: Value
  /** The doctor's id on the chat service. */
  threeuid?: Value
}

/** A period of the service: `special` is what is paid, `amount` the list price. */
export interface Plan {
  day: Value
  special?: Value
  amount?: Value
}

export interface Offer {
  doctorPrice?: Plan[]
  doctorList?: Doctor[]
}

export interface Membership {
  vipDetail?: { typeName?: string; limit_time?: string }
  doctorDeatail?: Doctor
}

export interface Consultation extends Doctor {
  addtime?: string
  type?: unknown
  /** The page on which it goes on. */
  link?: string
}

export async function askDoctorService<Data>(path: string) {
  const answer = send(config.apidoctorUrl + path, {
    method: 'POST',
    body: 'form',
    data: identity(),
  })
  return toRestReply<Data>(await answer.catch(() => undefined))
}

export function getOffer() {
  return restPost<Offer>('/v2/Doctor/doctorList', identity())
}

export function getMembership() {
  const { uid, token } = identity()
  return restPost<Membership>('/v2/vip/vipDetail', { uid, page: '', search: '', token })
}

/** The user's own doctor, or another one of those on offer. */
export async function getDoctorProfile(id?: Value): Promise<RestReply<Doctor>> {
  const own = await restPost<Doctor>('/v2/Inoculation/doctorDetail', identity())
  if (!id || own.lost || same(own.data?.id, id)) return own
  const offer = await getOffer()
  if (offer.lost) return { ok: false, lost: true, code: 0, msg: '' }
  const named = records(offer.data?.doctorList).find((doctor) => same(doctor.id, id))
  return { ...own, data: named ?? own.data } as RestReply<Doctor>
}

/** Code 200 brings the address of the consultation's page. */
export function getConsultation(doctor_id?: Value) {
  return rest<string>('/healthy/interrogation', { ...identity(), doctor_id })
}

export const askConsultations = () => rest<Consultation[]>('/v2/User/myAdvisory', identity())

/** The picture that stands for an uploaded video. */
export function getVideoCover(file: string) {
  return send<{ videoFirst?: string } | undefined>(`${config.apidoctorUrl}/uploadImg`, {
    method: 'POST',
    data: { file },
  }).catch(() => undefined)
}
