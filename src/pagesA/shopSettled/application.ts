import type { Branch, MyShopRecord, SignUpSettings } from '@/components/ksvcom/merchants/records'
import { couldBePhone, wrongPhone } from '@/utils/phoneRule'
import { records, same, type Value } from '@/utils/values'

export const [inReview, approved, refused] = [1, 2, 3]

/** The form: blank, or filled from the member's shop. The licence has to be uploaded anew. */
export function formOf(shop?: MyShopRecord) {
  return {
    name: shop?.name ?? '',
    contacts: shop?.contact ?? '',
    mobile: shop?.mobile ?? '',
    vrurl: shop?.vrurl ?? '',
    address: shop?.address ?? '',
    detail: shop?.detail ?? '',
    lng: shop?.lng || 0,
    lat: shop?.lat || 0,
    /** The chosen id on each level of the shop types, and of the districts. */
    types: [shop?.cate1, shop?.cate2],
    districts: [shop?.city, shop?.district1, shop?.district2],
    license: '',
  }
}

export type Application = ReturnType<typeof formOf>

/** The chosen entry of each level. Where none fits the id, it is the level's first. */
export function pathAlong(
  level: Branch[] | undefined,
  [id, ...deeper]: (Value | undefined)[],
): Branch[] {
  const entries = records(level)
  const entry = entries.find((entry) => same(entry.id, id)) ?? entries[0]
  return entry ? [entry, ...pathAlong(entry.secondItem, deeper)] : []
}

export function firstMissing(form: Application, needs: { licence: boolean; consent: boolean }) {
  if (!form.name.trim()) return '请输入商家名称'
  if (!form.contacts.trim()) return '请输入负责人'
  if (!form.mobile) return '请输入电话或手机号'
  if (!couldBePhone(form.mobile)) return wrongPhone
  if (!form.address) return '请选择店铺地址'
  if (needs.licence && !form.license) return '请上传营业执照'
  if (needs.consent) return '请同意入驻协议'
}

export function fieldsOf({ types, districts, ...plain }: Application, settings: SignUpSettings) {
  // Where the choices never came, an edited shop keeps what it has.
  const idsAlong = (tree: Branch[] | undefined, ids: (Value | undefined)[]) =>
    tree ? pathAlong(tree, ids).map(({ id }) => id) : ids
  const [cate1 = '', cate2 = ''] = idsAlong(settings.category, types)
  const [city = '', district1 = '', district2 = ''] = idsAlong(settings.newDistrict, districts)
  return { ...plain, cate1, cate2, city, district1, district2 }
}
