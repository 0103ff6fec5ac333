import { showDialog } from '@/host/feedback'
import { askShop } from './askShop'

/** Asks for the points of a share. The user is back from sharing by then. */
export function getPoint() {
  setTimeout(async () => {
    const text = await askSharePoints()
    if (text) showDialog({ text, cancelText: '' })
  }, 3000)
}

/** Answers what the shop says about the points, if anything. */
export async function askSharePoints() {
  const { ok, data, em } = await askShop<{ msg?: string }>({ map: 'applet_share_get_point' })
  return ok ? data?.msg : em
}
