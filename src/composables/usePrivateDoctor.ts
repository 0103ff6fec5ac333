import { config } from '@/config'
import { identity, type RestReply } from '@/api/rest'
import { navigate } from '@/host/navigation'
import { send } from '@/host/network'
import { storage } from '@/host/storage'
import type { Value } from '@/utils/values'
import { useAnswer } from './useAnswer'

export interface Doctor {
  id?: Value
  name?: string
  position?: string
  hospital?: string
  head_photo?: string
  /** The doctor's id on the chat service. */
  threeuid?: Value
}

const nobody: Doctor = {}

/** The user's private doctor, who is also the one that the chat pages talk to. */
export function usePrivateDoctor() {
  const [doctordetaildata, load, waiting] = useAnswer(nobody, () =>
    send<RestReply<Doctor>>(`${config.apidoctorUrl}/doctorsDetail`, {
      method: 'POST',
      body: 'form',
      data: identity(),
    }).catch(() => undefined),
  )

  async function doctordetail() {
    const doctor = await load()
    if (doctor && doctor !== nobody) storage.set('threedorId', doctor.threeuid)
  }

  function openDoctorTalk() {
    navigate('/pages/index/page/doctorTalk', { doctor_id: doctordetaildata.value.id ?? '' })
  }
  return { doctordetaildata, doctordetail, openDoctorTalk, waiting }
}
