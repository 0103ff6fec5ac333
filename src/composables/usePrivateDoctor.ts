import { askDoctorService, type Doctor } from '@/api/doctors'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'
import { useAnswer } from './useAnswer'

/** The user's private doctor, who is also the one that the chat pages talk to. */
export function usePrivateDoctor() {
  const [doctordetaildata, doctordetail, doctorStatus] = useAnswer(
    () => askDoctorService<Doctor>('/doctorsDetail'),
    {
      empty: {},
      refusalMeansNone: true,
      onData: ({ threeuid }) => storage.set('threedorId', threeuid),
    },
  )

  function openDoctorTalk() {
    navigate('/pages/index/page/doctorTalk', { doctor_id: doctordetaildata.value.id ?? '' })
  }
  return { doctordetaildata, doctordetail, openDoctorTalk, doctorStatus }
}
