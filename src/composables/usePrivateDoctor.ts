import { askDoctorService, type Doctor } from '@/api/doctors'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { useAnswer } from './useAnswer'

const nobody: Doctor = {}

/** The user's private doctor, who is also the one that the chat pages talk to. */
export function usePrivateDoctor() {
  const [doctordetaildata, load, doctorStatus] = useAnswer(nobody, () =>
    askDoctorService<Doctor>('/doctorsDetail'),
  )

  async function doctordetail() {
    const doctor = await load()
    if (doctor && doctor !== nobody) storage.set('threedorId', doctor.threeuid)
  }

  function openDoctorTalk() {
    navigate('/pages/index/page/doctorTalk', { doctor_id: doctordetaildata.value.id ?? '' })
  }
  return { doctordetaildata, doctordetail, openDoctorTalk, doctorStatus }
}
