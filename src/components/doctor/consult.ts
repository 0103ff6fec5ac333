import { askConsultations, type Doctor } from '@/api/doctors'
import { tellingLoss } from '@/api/reply'
import type { RestReply } from '@/api/rest'
import { sendOnce } from '@/api/sendOnce'
import { records, same } from '@/utils/values'

/**
 * Begins a consultation and answers the address of its page. When that answer is lost, a consultation
 * with this doctor that can go on is as good: a second one isn't begun.
 */
export async function consult(doctor: Doctor, begin: () => Promise<RestReply<string>>) {
  let running: string | undefined
  const reply = await sendOnce(
    doctor,
    () => tellingLoss(begin()),
    askConsultations,
    ({ data }) => {
      const isWithDoctor = ({ name, hospital, is_buy }: Doctor) =>
        same(is_buy, 1) && same(name, doctor.name) && same(hospital, doctor.hospital)
      running = records(data).find(isWithDoctor)?.link
      return !!running
    },
  )
  return { ...reply, data: reply.data ?? running }
}
