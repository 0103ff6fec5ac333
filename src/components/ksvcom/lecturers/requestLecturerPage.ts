import type { ShopFields } from '@/utils/ksvjs/askShop'
import { request } from '@/utils/ksvjs/request'

/** A page of lecturers, or of their courses. `pointer` asks for it again after a new sign-in. */
export async function requestLecturerPage<Row>(data: ShopFields, pointer: () => unknown) {
  const reply = await request<Row[]>({ data, pointer, noTip: true })
  // Only 400 refuses the page. After any other failure it is still to be asked for.
  return reply.ok || reply.ec === 400 ? reply : { ...reply, lost: true }
}
