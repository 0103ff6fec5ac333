import { defineAsyncComponent } from 'vue'
import { ask } from './overlays'

export interface WechatAccount {
  openid: string
  access_token: string
}

const WechatAuthorization = defineAsyncComponent(() => import('./WechatAuthorization.vue'))

/** Asks for a WeChat account; resolves with nothing when the user declines. */
export function authorizeWechat() {
  return ask<WechatAccount>(WechatAuthorization)
}
