/*
 * Supplies the quiz's share card and asks the shop for a revive card whenever that card is
 * requested. The caller's `reviveCard` ref is updated in place, and the returned action only
 * starts the share.
 */
import type { Ref } from 'vue'
import { globalData } from '@/app-global'
import { useShopShare } from '@/composables/useShopShare'
import { usePage } from '@/host/hooks'
import { sendToFriend } from '@/host/share'
import { shopSubmit } from '@/utils/ksvjs/callShop'
import { errorTip } from '@/utils/ksvjs/errorTip'
import { amount, type Value } from '@/utils/values'

const defaultPoster = new URL('static/images/share-poster.jpg', location.href).href

/** Sharing the quiz earns a revive card, also when the share is then cancelled. Answers a button's action. */
export function useQuizShare(path: string, reviveCard: Ref<number>) {
  const page = usePage()

  async function earnCard() {
    const { ok, data } = await shopSubmit<{ msg?: string; num?: Value } | undefined>(
      { map: 'applet_subject_fetch_use_card', type: 'fetch' },
      { loading: false },
    )
    // A failed call leaves the count untouched, and so does an answer without `num`.
    if (!ok) return
    errorTip(data?.msg)
    reviveCard.value = amount(data?.num ?? reviveCard.value)
  }

  useShopShare({
    points: false,
    message() {
      // Not awaited, so that the share card is returned at once instead of after the shop's
      // answer.
      earnCard()
      const { shareTitle, shareCover } = globalData.questionShare ?? {}
      return { title: shareTitle || '趣味答题', imageUrl: shareCover || defaultPoster, path }
    },
  })
  return () => sendToFriend(page)
}
