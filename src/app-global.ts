import { reactive } from 'vue'
import { rqcfg } from '@/utils/ksvjs/rqcfg'
import type { Value } from '@/utils/values'

/** The shop's record of the member, as `applet_member_info` answers it. */
export interface ShopMember {
  vesk_session_applet?: string
  /** 1 while the shop lacks the member's avatar and nickname. */
  slient?: Value
  mobile?: string
  iosShow?: Value
  haveUnionid?: Value
  haveVcmCard?: Value
  avatar?: string
  nickname?: string
  /** The member's id, which shared links carry. */
  mid?: Value
  city?: string
  sex?: string
  money?: Value
  deduct_ktx?: Value
  [field: string]: unknown
}

/** What the shop knows of the member. It goes when another user signs in. */
interface MemberFields {
  /** Any text counts as a ready session: the shop also knows the user by the address. */
  veskSession: string
  userInfo: ShopMember
  slient?: Value
  userMobile?: string
  iosShow?: Value
  isHasunionid?: Value
  haveVcmCard?: Value
  contactPhone?: string
  hadAttendance?: Value
  /** The state of the member's own shop, and the shop service's words about it. */
  shopStatus?: Value
  shopMsg?: string
  requestCartNum?: Value
  /** JSON text {nickName, city} for the customer service. */
  sessionForm: string
  /** The distributor's record and standing. */
  memberInfo?: ShopMember
  isdistrib?: Value
  isapply?: Value
  posterInfo?: { posterImg: string; mid?: Value }
  /** The running exam: the app saves its answers when it goes to the background. */
  examInfo?: { id: Value; saveAnswer: () => unknown }
}

interface SessionFields {
  /** The shop's address with the identity of the signed-in user. */
  requestUrl: string
  liverqurl: string
  domin: string
  suid: string
  appid: string
  /** The loader of a page that found no session. The last page wins. */
  veskSessionCallback?: (session: string) => unknown
  isLogining: boolean
  requestQueue: (() => unknown)[]
  sessionFailNum: number
  /** The shop refused the session for good. */
  loginFail: boolean
  friendScene?: Value
  scene?: Value
  loginPath?: string
}

interface SubscriptionFields {
  /** The message templates to offer before an operation. */
  requestTmplIds: Record<string, string[]>
  saveTmplNum: number
  saveTmplArr: Record<string, number>
}

/** What the shared player plays. */
interface AudioFields {
  isPlay?: boolean
  playMusicid?: Value
  playMusictype?: 'article' | 'information'
  musicName?: string
  playMusicCover?: string
  /** The item whose track the player holds; empty after an error or a video. */
  curInfoMusicid?: Value
  isRecordingTime: boolean
}

/** The shop's settings, as its home page loads them. */
interface SettingFields {
  shareInfo?: { shareCover: string; shareTitle: string }
  sharedata?: { shareOpen: Value; shareUrl: string; shareTitle: string }
  namelogo?: { name: string; logo: string }
  telphone?: string
  phoneOpen?: Value
  customerService?: Value
  watermark?: string
  openWatermark?: Value
  supportOpen?: Value
  watermarkLogo?: string
  version?: string
  location?: { lat: Value; lng: Value }
  mustAddress?: Value
  mustTime?: Value
}

interface NavigationFields {
  /** The tab that a shop page returns to. */
  backHomeType: '' | 'course' | 'mall'
  homePath?: string
  menuTitle?: Record<string, string>
  pageviewlink?: Record<string, Value>
  enterFrom?: string
}

/** What single features keep while the app runs. */
interface FeatureFields {
  showGroupCode?: boolean
  groupMsg?: unknown
  awardMobile?: string
  answerTime?: Value
  questionShare?: { shareTitle: string; shareCover: string }
  stepRule?: string
  formIds?: { formId: string; expire: number }[]
  onHide?: () => unknown
  noLiveGoods?: Value[]
  notOpenLive?: boolean
  comInfor?: unknown
  communityDesc?: string
  system?: string
  curCity?: { id: Value }
}

export interface GlobalData
  extends
    SessionFields,
    MemberFields,
    SubscriptionFields,
    AudioFields,
    SettingFields,
    NavigationFields,
    FeatureFields {}

/** The member fields of somebody whom the shop does not know yet. */
const unknownMember = (): { [Field in keyof Required<MemberFields>]: MemberFields[Field] } => ({
  veskSession: '123',
  userInfo: {},
  slient: undefined,
  userMobile: undefined,
  iosShow: undefined,
  isHasunionid: undefined,
  haveVcmCard: undefined,
  contactPhone: undefined,
  hadAttendance: undefined,
  shopStatus: undefined,
  shopMsg: undefined,
  requestCartNum: undefined,
  sessionForm: '',
  memberInfo: undefined,
  isdistrib: undefined,
  isapply: undefined,
  posterInfo: undefined,
  examInfo: undefined,
})

const { rqurl: requestUrl, liverqurl, domin, suid, appid } = rqcfg

/** What the pages of the shop half share. */
export const globalData: GlobalData = reactive({
  requestUrl,
  liverqurl,
  domin,
  suid,
  appid,
  isLogining: false,
  requestQueue: [],
  sessionFailNum: 0,
  loginFail: false,

  ...unknownMember(),

  requestTmplIds: {},
  saveTmplNum: 0,
  saveTmplArr: {},

  isRecordingTime: false,

  backHomeType: '',
})

export function forgetMember() {
  Object.assign(globalData, unknownMember())
}
