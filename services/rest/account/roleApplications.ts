import type { Fields } from '../../call.ts'
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

const roles = [
  { label: '育婴师', value: 1 },
  { label: '幼儿园老师', value: 2 },
  { label: '商家', value: 3 },
  { label: '医生', value: 4 },
  { label: '营养师', value: 5 },
]

/** Each user's latest application. Nobody reviews them here. */
export const createRoleApplications = () => ({ roleApplications: new Map<string, Fields>() })

export const roleApplications: Operations = {
  '/v2/User/getParamsForApplicationRole'(fields, world) {
    signedIn(fields, world)
    return { code: 200, data: { roles } }
  },
  '/v2/User/improveInformation'(fields, world) {
    const { uid } = signedIn(fields, world)
    const application: Fields = {}
    for (const [name, complaint] of Object.entries(requiredOf(fields.role_id))) {
      const value = fields[name]?.trim()
      if (!value) throw new Refusal(complaint)
      application[name] = value
    }
    world.roleApplications.set(uid, application)
    return { code: 200, msg: '提交成功' }
  },
}

function requiredOf(role?: string): Fields {
  return {
    realname: '请填写姓名',
    sex: '请选择性别',
    age: '请填写年龄',
    role_id: '请选择职业',
    ...(role === '4' && { hospital: '请填写认证医院' }),
    id_card_front: '请上传身份证正面',
    id_card_back: '请上传身份证反面',
    ...(role === '3'
      ? { business_license: '请上传企业营业执照' }
      : { qualifications_certificate: '请上传资格证书' }),
  }
}
