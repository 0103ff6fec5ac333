/*
 * Describes the roles one can apply for and takes the applications. The handlers that take them
 * are built by application, which gets a function from the request's fields to the required ones.
 * That lets the list depend on the chosen role, through requiredOf and papersOf. Accepted
 * applications are appended to `world.roleApplications` with the applicant's uid.
 */
import { picture, type Fields } from '../../call.ts'
import { Refusal, type Operation, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

/**
 * The values are numbers here but come back as text in role_id, so papersOf compares with '3' and
 * '4'.
 */
const roles = [
  { label: '育婴师', value: 1, role_level: '如：高级育婴师' },
  { label: '创作者', value: 2, role_level: '如：绘本作者、幼儿园老师' },
  { label: '商家', value: 3, role_level: '如：店长、品牌负责人' },
  { label: '医生', value: 4, role_level: '如：主治医师' },
  { label: '营养师', value: 5, role_level: '如：注册营养师' },
]

/** Those of the roles 2, 3 and 4, in that order. */
const agreements = Object.entries({
  创作者: '你发布的图文、视频和课程应为本人原创，或已取得权利人的许可。',
  平台企业: '你出售的商品应来源合法、质量合格，并按页面的承诺发货和退换。',
  平台医生: '你应持有有效的执业证书。线上建议不能代替面诊，遇到急症请提醒家长及时就医。',
}).map(([role, duty]) => ({
  value: `<h2>Pomelune${role}认证服务协议</h2>
<p>一、你提交的身份与资质材料应真实、有效。平台只用它们来审核，不会公开。</p>
<p>二、${duty}</p>
<p>三、发布孩子的照片或视频前，请先征得其监护人的同意。</p>
<p>四、违反本协议的，平台可以删除相关内容并取消认证。</p>`,
}))

/** Nobody reviews them here. */
export const createRoleApplications = () => ({
  roleApplications: [] as { uid: string; fields: Fields }[],
})

export const roleApplications: Operations = {
  '/v2/User/getParamsForApplicationRole'(_fields, _world, call) {
    const banner = picture(call, 'advert', '成为认证作者|把你的育儿经验讲给更多家长')
    return { data: { roles, banner, education: '如：本科、硕士' } }
  },
  '/v2/System/getProtocol': () => ({ code: 200, data: agreements }),
  '/v2/User/improveInformation': application(({ role_id }) => requiredOf(role_id)),
  '/v2/User/immigrationReview': application(({ role_id }) => ({
    realname: '请填写真实姓名',
    major: '请填写职业',
    ...papersOf(role_id),
  })),
  '/v2/Shop/addShop': application(() => ({
    realname: '请填写真实姓名',
    store_type_id: '请选择店铺分类',
    shopaddress: '请填写店铺地址',
    shopName: '请填写店铺名称',
    phone: '请填写手机号',
    IDCardAddress: '请上传身份证正面',
    IDCard1Address: '请上传身份证反面',
    zigeCardAddress: '请上传资格证书',
  })),
}

/** Takes an application that has these fields; each comes with the complaint about its lack. */
function application(required: (fields: Fields) => Fields): Operation {
  // The outer call fixes the rule once, when the table of operations is built; this inner function
  // runs for each request.
  return (fields, world) => {
    const { uid } = signedIn(fields, world)
    const taken: Fields = {}
    // The entries are checked in the order in which they are written, and the first one missing
    // decides the complaint. Reordering them changes which message the user sees first.
    for (const [name, complaint] of Object.entries(required(fields))) {
      // A value of spaces counts as missing, and what is stored is trimmed.
      const value = fields[name]?.trim()
      if (!value) throw new Refusal(complaint)
      taken[name] = value
    }
    // Nothing is stored until all required fields are there. Fields outside the list are left out
    // of the record.
    world.roleApplications.push({ uid, fields: taken })
    return { code: 200, msg: '提交成功' }
  }
}

/**
 * The general fields stand before the papers, so they are complained about first.
 */
function requiredOf(role?: string): Fields {
  return {
    realname: '请填写姓名',
    sex: '请选择性别',
    age: '请填写年龄',
    role_id: '请选择职业',
    ...papersOf(role),
  }
}

/**
 * Role '4' needs a hospital, both sides of the id card and a certificate; role '3' needs both
 * sides and a business licence in place of the certificate. Another role, or none, needs the card
 * and the certificate. Spreading `false` adds nothing, which keeps the hospital out for the
 * others.
 */
function papersOf(role?: string): Fields {
  return {
    ...(role === '4' && { hospital: '请填写认证医院' }),
    id_card_front: '请上传身份证正面',
    id_card_back: '请上传身份证反面',
    ...(role === '3'
      ? { business_license: '请上传企业营业执照' }
      : { qualifications_certificate: '请上传资格证书' }),
  }
}
