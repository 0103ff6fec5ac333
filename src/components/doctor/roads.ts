import { navigate, redirect } from '@/host/navigation'

export const purchasePage = '/pages/detail/sirenyisheng'

/** Opens a page that shows a web address. These pages read it in the old escape form. */
export function openWebPage(name: 'onmore' | 'chatroom' | 'chatMydoctor', address?: string) {
  navigate(`/pages/information/${name}?consul=${escape(address ?? '')}`)
}

/** After a payment there is no way back to the page that sold. */
export function showMyDoctor() {
  redirect('/pages/information/doctorMy')
}
