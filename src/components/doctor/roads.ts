import { showToast } from '@/host/feedback'
import { useDelay, usePage } from '@/host/hooks'
import { currentPage, navigate, redirect } from '@/host/navigation'

export const purchasePage = '/pages/detail/sirenyisheng'

/** Opens a page that shows a web address. These pages read it in the old escape form. */
export function openWebPage(name: 'onmore' | 'chatroom' | 'chatMydoctor', address?: string) {
  navigate(`/pages/information/${name}?consul=${escape(address ?? '')}`)
}

/** After a payment there is no way back to the page that sold. */
export function showMyDoctor() {
  redirect('/pages/information/doctorMy')
}

/** Says something and moves on a moment later, unless the user has moved on by then. */
export function useToastThen() {
  const page = usePage()
  const delay = useDelay()
  return function toastThen(
    text: string,
    step: () => void,
    { icon = 'none' as 'none' | 'success', wait = 1000 } = {},
  ) {
    showToast(text, { icon })
    delay(wait, () => page === currentPage.value && step())
  }
}
