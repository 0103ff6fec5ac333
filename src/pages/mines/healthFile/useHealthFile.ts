import { reactive, ref } from 'vue'
import { identity, restPost, restSubmit } from '@/api/rest'
import { showToast } from '@/host/feedback'
import { onLoad } from '@/host/hooks'
import { isSet, records, type Value } from '@/utils/values'
import type { Option } from './sections'

const unloaded = { baby_name: 'XXX', sex: '男', weight: '', height: '', body_temperature: 'XX' }

/** What "保存" sends of the baby, as the page shows it. */
type Basics = typeof unloaded

interface BabyInfo extends Partial<Record<keyof Basics, Value | null>> {
  id?: Value
  /** The baby's age. */
  pregnancy?: string
  birth_date?: string
}

interface HealthFile {
  babyInfo?: BabyInfo
  fileInformation?: Record<number, { _data?: Option[] } | null>
}

const saveTypes = { ticked: 1, unticked: 2, picked: 3 }

/** The file of the baby whom the service chooses. Options are saved at once, the rest by `baocun`. */
export function useHealthFile() {
  const file = ref<HealthFile>({})
  const basics = reactive({ ...unloaded })
  const pickedBirthDate = ref('')

  onLoad(async function getList() {
    const reply = await restPost<HealthFile>('/v2/Baby/getBabyFileInformation', identity())
    if (reply?.code !== 200 || !reply.data) return
    file.value = reply.data
    if (reply.data.babyInfo) fillBasics(reply.data.babyInfo)
  })

  /** What the user has changed while the file was on its way stays. */
  function fillBasics(baby: BabyInfo) {
    const temperature = String(baby.body_temperature ?? '')
    const loaded = { ...baby, body_temperature: temperature.replace(/℃?$/, '℃') }
    for (const name of Object.keys(unloaded) as (keyof Basics)[]) {
      if (basics[name] === unloaded[name]) basics[name] = String(loaded[name] ?? '')
    }
  }

  const optionsOf = (key: number) => records(file.value.fileInformation?.[key]?._data)

  function saveOption({ value }: Option, type: number) {
    const id = file.value.babyInfo?.id
    restSubmit('/v2/Baby/saveBabyFileInformation', { ...identity(), id, type, value })
  }

  const pick = (option: Option) => saveOption(option, saveTypes.picked)

  function flip(option: Option) {
    option.checked = !isSet(option.checked)
    saveOption(option, option.checked ? saveTypes.ticked : saveTypes.unticked)
  }

  async function baocun() {
    const { babyInfo } = file.value
    const { sex, weight, height, baby_name, body_temperature } = basics
    const reply = await restSubmit('/v2/Baby/saveBabyBasicInfo', {
      ...identity(),
      id: babyInfo?.id,
      birth_date: pickedBirthDate.value || babyInfo?.birth_date,
      sex: sex === '男' ? 1 : 2,
      weight,
      height,
      baby_name,
      body_temperature,
    })
    if (reply) showToast(reply.msg)
  }

  return { file, basics, pickedBirthDate, optionsOf, pick, flip, baocun }
}
