/** The public profile that the phone's platform gives of its user. */
export interface Profile {
  avatarUrl: string
  nickName: string
  gender: number
  city: string
  province: string
}

interface Encrypted {
  encryptedData: string
  iv: string
}

interface ProfileAnswer extends Partial<Encrypted> {
  userInfo: Profile
}

/** Services that exist only where the app runs inside a mini-program host. */
interface MiniProgram {
  login?: () => Promise<{ code?: string; errMsg?: string }>
  getUserProfile?: (reason: string) => Promise<ProfileAnswer>
  getUserInfo?: () => Promise<ProfileAnswer>
  /** Answers "accept" or "reject" for each template id. */
  requestSubscribeMessage?: (templateIds: string[]) => Promise<Record<string, string>>
  getSetting?: () => Promise<{ authSetting: Record<string, boolean> }>
  /** Ends when the user closes the permission settings. */
  openSetting?: () => Promise<void>
  getMenuButtonRect?: () => { top: number; height: number }
  getPhoneNumber?: () => Promise<Partial<Encrypted>>
  getStepData?: () => Promise<Partial<Encrypted>>
  getLiveStatus?: (roomId: string) => Promise<{ liveStatus: number }>
  /** Asks to be reminded when a live room starts. */
  subscribeLive?: (roomId: string) => unknown
  /** Opens a page of one of the host's plugins. */
  openPlugin?: (address: string) => unknown
  /** Opens the conversation with the customer service; the card is its first message. */
  openContact?: (sessionFrom: string, card?: object) => Promise<void>
}

export const miniProgram: MiniProgram = {}
