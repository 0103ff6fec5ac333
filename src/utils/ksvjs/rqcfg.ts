import { config } from '@/config'

const { domin } = config
const suid = import.meta.env.VITE_SHOP_SUID ?? 'pomelune'
const appid = import.meta.env.VITE_SHOP_APPID ?? 'pomelune-app'
const avatar =
  import.meta.env.VITE_SHOP_AVATAR ??
  new URL('static/images/mine/avatar_default.png', location.href).href
const shop = `suid=${suid}&appid=${appid}`

/** The operator's shop: where it answers, and which shop and application are meant. */
export const rqcfg = {
  domin,
  rqurl: `${domin}/applet.php?${shop}`,
  liverqurl: `${domin}/live.php?${shop}`,
  version: '1.0.0',
  base: 0,
  appid,
  suid,
  /** Stands in for a member's missing picture. */
  avatar,
}
