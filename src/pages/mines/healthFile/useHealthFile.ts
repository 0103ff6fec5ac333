/*
 * Loads the health file of a baby and keeps what the page changes in it. The loaded file itself is
 * left as it came: ticks and picks lie over it as a list of changes, and optionsOf merges the two
 * for display. A change is listed first and sent right after, and it is withdrawn if the service
 * doesn't take it. The basic fields are copied into a form of their own, which goes out as a whole
 * with baocun.
 */
import { computed, reactive, ref, shallowReactive } from 'vue'
import { tellRefusal } from '@/api/reply'
import { identity, restPost, restSubmit, unlessRefused } from '@/api/rest'
import { useAnswer } from '@/composables/useAnswer'
import { showToast } from '@/host/feedback'
import { onLoad } from '@/host/hooks'
import { isSet, records, type Value } from '@/utils/values'
import type { Option } from './sections'

/**
 * Its keys decide which fields fillBasics copies and what Basics consists of, so a new field
 * starts here and must also be named in baocun.
 */
const blank = { baby_name: '', sex: '', weight: '', height: '', body_temperature: '' }

/** What "保存" sends of the baby, as the page shows it. */
type Basics = typeof blank

interface BabyInfo extends Partial<Record<keyof Basics, Value | null>> {
  id?: Value
  /** The baby's age. */
  pregnancy?: string
  /**
   * Sent back unchanged by baocun as long as no other date was picked.
   */
  birth_date?: string
}

interface HealthFile {
  babyInfo?: BabyInfo
  fileInformation?: Record<number, { _data?: Option[] } | null>
}

const saveTypes = { ticked: 1, unticked: 2, picked: 3 }

interface Change {
  key: number
  option: Option
  type: number
}

/** The file of the baby whom the service chooses. Options are saved at once, the rest by `baocun`. */
export function useHealthFile() {
  const [file, getList, status] = useAnswer(
    () => restPost<HealthFile>('/v2/Baby/getBabyFileInformation', identity()),
    { onData: ({ babyInfo }) => babyInfo && fillBasics(babyInfo) },
  )
  const baby = computed(() => file.value?.babyInfo)
  const basics = reactive({ ...blank })
  const pickedBirthDate = ref('')
  /** They show at once, over the file. One that the service doesn't take leaves the list again. */
  const changes = shallowReactive<Change[]>([])

  onLoad(getList)

  // Numbers become text, and null or a missing value becomes empty. The temperature then ends in
  // exactly one ℃: 37 gives 37℃, and 36.8℃ stays as it is.
  function fillBasics(babyInfo: BabyInfo) {
    for (const name of Object.keys(blank) as (keyof Basics)[]) {
      basics[name] = String(babyInfo[name] ?? '')
    }
    basics.body_temperature = basics.body_temperature.replace(/℃?$/, '℃')
  }

  const changesIn = (key: number) => changes.filter((change) => change.key === key)
  // The latest change of the section, or undefined when there is none and the loaded options
  // decide.
  const pickedIn = (key: number) => changesIn(key).at(-1)?.option

  function optionsOf(key: number) {
    return records(file.value?.fileInformation?.[key]?._data).map((option) => {
      // An option may have several changes under way; the latest one counts. If that one is
      // withdrawn, the one before it shows again, and in the end the loaded state.
      const change = changesIn(key).findLast((change) => change.option.value === option.value)
      return change ? { ...option, checked: change.type !== saveTypes.unticked } : option
    })
  }

  const pick = (key: number, option: Option) => saveOption({ key, option, type: saveTypes.picked })

  // Takes the option as optionsOf returned it, with the changes merged in. With the bare loaded
  // one, a second tap would send the same type again.
  function flip(key: number, option: Option) {
    saveOption({ key, option, type: isSet(option.checked) ? saveTypes.unticked : saveTypes.ticked })
  }

  async function saveOption(change: Change) {
    changes.push(change)
    const fields = {
      ...identity(),
      id: baby.value?.id,
      type: change.type,
      value: change.option.value,
    }
    const reply = await unlessRefused(restSubmit('/v2/Baby/saveBabyFileInformation', fields))
    // A granted change stays in the list, because the file is not loaded again and still holds the
    // old state.
    if (reply.ok) return
    // The place is looked up now, since other changes may have come or gone while the answer was
    // awaited.
    changes.splice(changes.indexOf(change), 1)
    if (!reply.lost) showToast(reply.msg || '保存失败')
  }

  async function baocun() {
    const { sex, weight, height, baby_name, body_temperature } = basics
    const reply = await restSubmit('/v2/Baby/saveBabyBasicInfo', {
      ...identity(),
      id: baby.value?.id,
      birth_date: pickedBirthDate.value || baby.value?.birth_date,
      sex: sex === '男' ? 1 : 2,
      weight,
      height,
      baby_name,
      body_temperature,
    })
    if (reply.ok) showToast(reply.msg || '保存成功')
    else tellRefusal(reply)
  }

  return { baby, status, basics, pickedBirthDate, optionsOf, pickedIn, pick, flip, baocun }
}
