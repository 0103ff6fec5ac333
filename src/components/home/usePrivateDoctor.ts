/*
 * Loads the private doctor, keeps the doctor's `threeuid` in the storage under `threedorId`, and
 * picks the page that a tap leads to: the doctor's own, or the purchase page for a user who has
 * none.
 */
import { computed } from 'vue'
import { getUid } from '@/api/auth'
import { askDoctorService, type Doctor } from '@/api/doctors'
import { purchasePage } from '@/components/doctor/roads'
import { useAnswer } from '@/composables/useAnswer'
import { navigate } from '@/host/navigation'
import { storage } from '@/host/storage'

/** The user's private doctor, who is also the one that the chat pages talk to. */
export function usePrivateDoctor() {
  const [doctordetaildata, doctordetail, doctorStatus] = useAnswer(
    () => askDoctorService<Doctor>('/doctorsDetail'),
    { empty: {}, onData: ({ threeuid }) => storage.set('threedorId', threeuid) },
  )
  // True only for a known user after an answer without a name. While the answer is pending or has
  // failed, and for a visitor, it is false, so nobody is sent to buy a doctor they may already
  // have.
  const hasNoDoctor = computed(
    () => doctorStatus.outcome === 'answered' && !doctordetaildata.value.name && !!getUid(),
  )

  function goPageDoctor() {
    navigate(hasNoDoctor.value ? purchasePage : '/pages/detail/doctorDetailpages')
  }

  function openDoctorTalk() {
    if (hasNoDoctor.value) navigate(purchasePage)
    else navigate('/pages/index/page/doctorTalk', { doctor_id: doctordetaildata.value.id ?? '' })
  }
  return { doctordetaildata, doctordetail, doctorStatus, hasNoDoctor, goPageDoctor, openDoctorTalk }
}
