import { loadAndAsk } from './parts'

export interface WechatAccount {
  openid: string
  access_token: string
}

/** Asks for a WeChat account; resolves with nothing when the user declines. */
export function authorizeWechat() {
  return loadAndAsk<WechatAccount>(() => import('./WechatAuthorization.vue'))
}
