/*
 * Loads one article from the shop, takes payment for it and toggles its like. One query, built by
 * `detailOf`, serves the load, the check whether reading is free and the check of a like. Each
 * loaded record first hands its watermark fields to `globalData`, then goes to the caller's
 * `onLoaded`. A payment ends in a cleared reload, while a like edits the loaded record in place.
 */
import { computed } from 'vue'
import { globalData } from '@/app-global'
import { sendOnce } from '@/api/sendOnce'
import { useAction } from '@/composables/useAction'
import { useAnswer } from '@/composables/useAnswer'
import { useShopPay } from '@/composables/useShopPay'
import { askShop } from '@/utils/ksvjs/askShop'
import { callShop, shopSubmit } from '@/utils/ksvjs/callShop'
import { showWords } from '@/utils/ksvjs/errorTip'
import { forCashier } from '@/utils/ksvjs/payment'
import { amount, same, type Value } from '@/utils/values'
import { countLimit, type InformationDetailRecord } from './article'

const isPriced = (article?: InformationDetailRecord) => amount(article?.price) > 0

const detailOf = (id: Value) => ({ map: 'applet_applet_information_details', id })
const askArticle = (id: Value) => askShop<InformationDetailRecord>(detailOf(id))

/** Nothing: the shop didn't say. */
export async function isFreeToRead(id: Value) {
  const { ok, data } = await askArticle(id)
  return ok ? !isPriced(data) : undefined
}

/** An article: loading it, paying for it and liking it. */
export function useArticle(id: Value, onLoaded: (article: InformationDetailRecord) => void) {
  const [record, requestDetail, status] = useAnswer(
    () => callShop<InformationDetailRecord>(detailOf(id)),
    {
      onData(article) {
        const { watermark, openWatermark, supportOpen } = article
        Object.assign(globalData, { watermark, openWatermark, supportOpen })
        onLoaded(article)
      },
    },
  )
  // A refusal hides the article even if `record` still holds one from an earlier load.
  const articleInfo = computed(() => (status.outcome === 'refused' ? undefined : record.value))
  const isPay = computed(() => isPriced(articleInfo.value))

  const { pay: paySingleread } = useShopPay({
    subject: () => `article:${id}`,
    order: async () =>
      forCashier(await callShop({ map: 'applet_information_pay', id, type: 'single' })),
    isPaid: () => isFreeToRead(id),
    async onPaid() {
      await showWords('支付成功')
      // The price of an article that is paid for must not stay on the screen.
      await requestDetail({ clear: true })
    },
    onUnpaid: () => showWords('支付失败'),
  })

  const { run: toggleLike } = useAction(async () => {
    const wasLiked = same(record.value?.isLike, 1)
    // The last function judges a fresh copy of the article: the like has been taken if `isLike`
    // there differs from its state before the tap.
    const reply = await sendOnce(
      record,
      () => shopSubmit<{ isLike?: Value }>({ map: 'applet_information_like', aid: id }),
      () => askArticle(id),
      ({ data }) => !!data && same(data.isLike, 1) !== wasLiked,
    )
    const article = record.value
    if (!reply.ok || !article) return
    // A reply without data counts as a plain flip of the state before the tap.
    const isLike = Number(reply.data ? same(reply.data.isLike, 1) : !wasLiked)
    // Measured against the record as it is now. From 0 to 1 a count of 7 becomes 8; if a reload
    // has already brought the 1, the change is 0 and nothing is counted twice.
    const change = isLike - Number(same(article.isLike, 1))
    const likeNum = Number(article.likeNum ?? 0) + change
    // A count that came as words ("1.2万") stays as it is.
    if (likeNum >= 0 && amount(article.likeNumTrue) < countLimit) article.likeNum = likeNum
    article.isLike = isLike
  })

  return { articleInfo, status, isPay, requestDetail, paySingleread, toggleLike }
}
