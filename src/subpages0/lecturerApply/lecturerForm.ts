import { toRefs } from 'vue'
import type { LecturerCategory, MyLecturerInfo } from '@/components/ksvcom/lecturers/records'
import type { UploadedImage } from '@/components/ksvcom/uploadImage/uploadedImage'
import { same, texts, type Value } from '@/utils/values'

export const standings = { none: 0, inReview: 1, approved: 2, refused: 3 }

export type ImageField = 'avatar' | 'idCardFront' | 'idCardBack'

export interface LecturerForm extends Record<ImageField, UploadedImage> {
  resgiterName: string
  resgiterPhone: string
  label: string
  categoryId?: Value
}

/** The form as a record fills it; empty without one. */
export const formOf = (record: MyLecturerInfo = {}): LecturerForm => ({
  resgiterName: record.name ?? '',
  resgiterPhone: record.mobile ?? '',
  label: texts(record.label).join(' '),
  categoryId: record.categoryId,
  avatar: { fullPath: record.avatar, relativePath: record.avatarTemp },
  idCardFront: { fullPath: record.cardFront, relativePath: record.cardFrontTemp },
  idCardBack: { fullPath: record.cardBack, relativePath: record.cardBackTemp },
})

/** What a draft may keep of the form: not the ID cards. */
export function wordsOf(form: LecturerForm) {
  const { resgiterName, resgiterPhone, label, categoryId, avatar } = toRefs(form)
  return { resgiterName, resgiterPhone, label, categoryId, avatar }
}

/** The first one stands in for a category that is none of them. */
export const categoryOf = ({ categoryId }: LecturerForm, categories: LecturerCategory[]) =>
  categories.find(({ id }) => same(id, categoryId)) ?? categories[0]

/** What the shop is sent. The cards belong to an application, not to an edit. */
export function fieldsOf(form: LecturerForm, categories: LecturerCategory[], withCards: boolean) {
  return {
    name: form.resgiterName,
    mobile: form.resgiterPhone,
    label: form.label,
    cate: categoryOf(form, categories)?.id,
    avatar: form.avatar.relativePath,
    ...(withCards && {
      cardFront: form.idCardFront.relativePath,
      cardBack: form.idCardBack.relativePath,
    }),
  }
}

const complaints = {
  name: '请输入您的姓名',
  mobile: '请输入联系电话',
  cate: '请选择所属类别',
  avatar: '请上传头像',
  cardFront: '请上传身份证正面图片',
  cardBack: '请上传身份证反面图片',
}

/** Names the first field that is to be sent and is empty. */
export function complaintAbout(fields: Record<string, Value | undefined>) {
  const isEmpty = (field: string) => field in fields && (fields[field] ?? '') === ''
  return Object.entries(complaints).find(([field]) => isEmpty(field))?.[1]
}
