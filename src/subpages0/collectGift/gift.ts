import type { Value } from '@/utils/values'

export interface CollectGiftSetting {
  /** Of the member's screenshot: 0 none, 1 under review, 2 rewarded, 3 rejected. */
  status?: Value
  appName?: string
  appLogo?: string
  prizeName?: string
  /** The reviewer's own words. */
  dealNote?: string
}
