import type { Doctor } from '@/api/doctors'
import type { RestReply } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import { onShow, usePage } from '@/host/hooks'
import { currentPage, navigate } from '@/host/navigation'
import { same } from '@/utils/values'

/** A doctor's profile, asked for at every show. A visitor is led to the sign-in. */
export function useDoctorProfile(ask: () => Promise<RestReply<Doctor> | undefined>) {
  const page = usePage()
  /** Who comes back without signing in isn't sent there again, or they could never leave. */
  let wasSentToSignIn = false

  const [doctordetaildata, load, waiting, lost] = useAnswer<Doctor>({}, async () => {
    const reply = await ask()
    if (same(reply?.code, 203)) askToSignIn()
    return reply
  })
  onShow(load)

  function askToSignIn() {
    if (wasSentToSignIn || page !== currentPage.value) return
    wasSentToSignIn = true
    navigate('/pages/register/register')
  }
  return { doctordetaildata, load, waiting, lost }
}
