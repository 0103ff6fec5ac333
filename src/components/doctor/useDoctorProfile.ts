import { openSignIn } from '@/api/auth'
import type { Doctor } from '@/api/doctors'
import type { RestReply } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import { onShow, usePage } from '@/host/hooks'
import { currentPage } from '@/host/navigation'

/** A doctor's profile, asked for at every show. A visitor is led to the sign-in. */
export function useDoctorProfile(ask: () => Promise<RestReply<Doctor>>) {
  const page = usePage()
  /** Who comes back without signing in isn't sent there again, or they could never leave. */
  let wasSentToSignIn = false

  const [doctordetaildata, load, status] = useAnswer(
    async () => {
      const reply = await ask()
      if (reply.code === 203) askToSignIn()
      return reply
    },
    { empty: {}, refusalMeansNone: true },
  )
  onShow(load)

  function askToSignIn() {
    if (wasSentToSignIn || page !== currentPage.value) return
    wasSentToSignIn = true
    openSignIn()
  }
  return { doctordetaildata, status }
}
