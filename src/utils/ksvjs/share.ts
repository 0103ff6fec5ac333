import { showDialog } from '@/host/feedback'
import { askShop } from './askShop'

/** Asks for the points of a share. The user is back from sharing by then. */
export function getPoint() {
  setTimeout(async () => {
    const { ok, data, em } = await askShop<{ msg?: string }>({ map: 'applet_share_get_point' })
    const text = ok ? data?.msg : em
    if (text) showDialog({ text, cancelText: '' })
  }, 3000)
}
