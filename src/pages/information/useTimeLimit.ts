import { showToast } from '@/host/feedback'
import { onLoad, onUnload, usePage } from '@/host/hooks'
import { closePage } from '@/host/navigation'

/** In seconds. */
const limit = 900
const warning = 300

/** Ends a consultation after a quarter of an hour, by closing its page. */
export function useTimeLimit() {
  const page = usePage()
  const start = Date.now()
  let time = limit
  let timer = 0

  onLoad(() => {
    showToast('倒计时15分钟')
    tick()
  })
  onUnload(() => clearTimeout(timer))

  function tick() {
    // A phone halts timers while another app shows: the clock tells which ticks were missed.
    const left = Math.min(time, limit - Math.floor((Date.now() - start) / 1000))
    if (left <= 0) return closePage(page)
    if (time > warning && left - 1 <= warning) showToast('还剩5分钟', { duration: 3000 })
    time = left - 1
    timer = window.setTimeout(tick, 1000)
  }
}
