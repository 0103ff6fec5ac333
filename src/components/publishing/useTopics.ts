import { reactive, ref } from 'vue'
import { identity, rest, restPost } from '@/api/rest'
import { useTypedSearch } from '@/composables/useTypedSearch'
import { withLoading } from '@/host/feedback'
import { records } from '@/utils/values'
import type { TopicRow } from './records'

/** A note's title is its topic: typing it looks for topics that exist. */
export function useTopics() {
  const titleMy = ref('')
  const topicItem = ref<TopicRow[]>([])
  /** The text area shows, and not the topics. */
  const doctorS = ref(true)
  const isMessage = ref(false)
  /** A topic was picked: there is no search until the title is emptied. */
  let isChecked = false
  /** There is no such topic yet. */
  let creatH = false
  let lastAsked = 0

  const search = useTypedSearch(titleMy, () => TopicSearch(titleMy.value))

  async function TopicSearch(label: string) {
    if (!label) isChecked = false
    if (isChecked) return
    const turn = ++lastAsked
    doctorS.value = !label
    const reply = await withLoading(restPost<TopicRow[]>('/label/labels', { ...identity(), label }))
    if (turn !== lastAsked || isChecked) return
    creatH = reply.code === 203
    isMessage.value ||= creatH
    topicItem.value = reply.ok ? records(reply.data) : []
    if (!reply.ok) doctorS.value = true
  }

  function Chtopic({ label = '' }: TopicRow) {
    isChecked = true
    creatH = false
    titleMy.value = label
    doctorS.value = true
  }

  /** For a title that is back after a reload: the text shows, as it was left. */
  function recall() {
    if (!titleMy.value) return
    search()
    doctorS.value = true
  }

  function createIfNew() {
    if (creatH) rest('/label/addlabel', { ...identity(), label: titleMy.value })
    creatH = false
  }

  return reactive({ titleMy, topicItem, doctorS, isMessage, Chtopic, recall, createIfNew })
}
