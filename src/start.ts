/*
 * Sets up the app and returns it unmounted. `startApp` registers the device id and push handlers
 * and enters the shop, then starts navigation, and only then creates the app. The listeners at the
 * end belong to the module, so they are set once on import, however often `startApp` is called.
 */
import { createApp, defineAsyncComponent } from 'vue'
import type { RouterHistory } from 'vue-router'
import { enterShop, followOtherTabs } from '@/api/identity'
import App from './App.vue'
import { globalData } from './app-global'
import { watchAbsences } from './host/absence'
import { navigate, startNavigation } from './host/navigation'
import { onPush, pushClientId } from './host/push'
import { storage } from './host/storage'
import './styles/base.css'

/** Everything that happens before the first page shows. */
export function startApp(history: RouterHistory) {
  launch()
  startNavigation(history)
  return createApp(App)
    .component(
      'FrLoading',
      defineAsyncComponent(() => import('./components/FrLoading.vue')),
    )
    .component(
      'Footer',
      defineAsyncComponent(() => import('./components/Footer.vue')),
    )
}

function launch() {
  storage.set('cid', pushClientId())
  onPush('click', (message) => console.debug(message))
  onPush('receive', () => navigate('/pages/detail/doctorDetailpages'))
  enterShop()
}

followOtherTabs()
watchAbsences()
document.addEventListener('visibilitychange', () => {
  // Leaving the tab or minimising the window hides the document, and answers of a running exam are
  // saved then. Without an exam nothing happens.
  if (document.hidden) globalData.examInfo?.saveAnswer()
})
