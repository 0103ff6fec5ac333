import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'

export const openGoodsNote = (imgTextId?: Value) => navigate('/pages/detail/imgText', { imgTextId })

/** The home of a member or a shop. */
export const openMember = (videoId?: Value) => navigate('/pages/detail/alone', { videoId })
