/*
 * Defines one sign-up form, takes in members' submissions and shows them to the seller until they
 * are dealt with. Fields and submitted values are paired by position alone, so the app has to send
 * a record for each field in form order, including the intro and the submit button. Entries gather
 * in the shop's `formEntries`, which both the handler and the seller's section use.
 */
import type { CustomForm, FormField } from '../../src/components/ksvcom/forms/records.ts'
import { readRecords } from '../json.ts'
import { answerText } from './answers.ts'
import { done, membersOnly, refusal, success, type ShopTable } from './protocol.ts'
import type { SellerSection } from './seller/section.ts'

/**
 * `require` is a text, so it has to be compared with 'true'; the text 'false' would pass as
 * truthy.
 */
const optional = (type: FormField['type'], title: string, more: FormField['data'] = {}) => ({
  type,
  require: 'false',
  data: { title, ...more },
})
const required = (...field: Parameters<typeof optional>) => ({
  ...optional(...field),
  require: 'true',
})
/**
 * Gives the `more` part of a field with choices, to be merged in beside its title.
 */
const among = (...titles: string[]) => ({ options: titles.map((title) => ({ title })) })

const form = {
  id: 1,
  title: '亲子活动报名',
  formData: [
    optional('intro', '', {
      detail: '<h3>周末亲子小聚</h3><p>每场8组家庭，免费参加。报名后我们会电话和您确认时间。</p>',
    }),
    required('input', '家长姓名', { placeholder: '请输入您的姓名' }),
    required('input', '联系电话', { placeholder: '方便我们联系您' }),
    required('time', '宝宝生日'),
    required('select', '参加场次', among('周六上午', '周六下午', '周日上午')),
    required('radio', '陪同家长', among('妈妈', '爸爸', '其他家人')),
    required('checkbox', '想参加的活动', among('绘本共读', '音乐律动', '辅食课堂')),
    optional('map', '出发地点', { placeholder: '选择位置，为您安排最近的场地' }),
    optional('upload', '宝宝照片'),
    optional('textarea', '备注', { placeholder: '过敏食物或其他需要照顾的地方' }),
    optional('submit', '提交报名'),
  ],
} satisfies CustomForm

interface FormEntry {
  uid: string
  /** Each with its field's title, for the seller to read. */
  answers: string[]
  pictures: string[]
  isRead?: boolean
}

/** The newest first. */
export const createForms = () => ({ formEntries: [] as FormEntry[] })

export const forms: ShopTable = {
  applet_custom_form: ({ id }) => (id === String(form.id) ? success(form) : refusal('表单不存在')),

  applet_submit_form_data: membersOnly(({ id, data }, { account: { uid } }, { shop }) => {
    if (id !== String(form.id)) return refusal('表单不存在')
    // A list with nothing chosen arrives as '[]', which would otherwise pass as an answer to a
    // required field.
    const values = readRecords(data).map(({ value }) => (value === '[]' ? '' : value))
    // Finds the first gap in form order, so the message names one field even when several are
    // empty. A record that was not sent counts as a gap too.
    const missing = form.formData.find(({ require }, place) => require === 'true' && !values[place])
    if (missing) return refusal(`请填写${missing.data.title}`)
    // Leaves out uploads and empty values; the rest read like 家长姓名：, followed by the answer.
    const answers = form.formData.flatMap(({ type, data }, place) => {
      const value = type === 'upload' ? '' : values[place]
      return value ? `${data.title}：${answerText(type, value)}` : []
    })
    // Keeps just the values that the shop's files know.
    const pictures = values.filter((value = '') => shop.files.has(value)) as string[]
    shop.formEntries.unshift({ uid, answers, pictures })
    return done('提交成功')
  }),
}

export const formsSection: SellerSection = {
  title: form.title,
  entries: ({ shop: { formEntries } }) =>
    formEntries.flatMap((entry, place) => {
      // The first answer, normally the parent's name, becomes the title and the others become
      // notes.
      const [title = '', ...notes] = entry.answers
      const moves = { 已联系: () => (entry.isRead = true) }
      const { pictures, isRead } = entry
      // Entries marked as contacted leave the list but stay stored, so ids hold: with three
      // entries the newest is 3, and the next arrival becomes 4 without shifting the others.
      return isRead ? [] : { id: formEntries.length - place, title, notes, pictures, moves }
    }),
}
