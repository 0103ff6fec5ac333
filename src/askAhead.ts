import { appConfig } from './app-config'
import { config } from './config'
import { sendAhead } from './host/network'
import { storage } from './host/storage'
import { pause } from './utils/pause'

/** A quick answer is worth waiting for: the page is then drawn once, with the child in it. */
const patience = 250

/** Asks for the child at the top of the home tab, if the app opens there for somebody. */
export async function askAhead(address: string) {
  const id = storage.get('uid')
  const opensAtHome = ['', '/', `/${appConfig.entryPagePath}`].includes(address)
  if (!id || !opensAtHome) return
  await Promise.race([sendAhead(`${config.apiUrl}/v2/baby/babayTx`, { id }), pause(patience)])
}
