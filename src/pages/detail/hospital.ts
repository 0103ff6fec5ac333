import { operator } from '@/operator'

/** The sample that the hospital pages show until appointments can be made. */
export const hospital = {
  name: operator.hospital,
  grade: '三级甲等',
  address: '杭州市西湖区柚园路88号健康服务中心1号楼',
  phone: operator.phone,
  introduction:
    '一家面向0至14岁儿童和孕产家庭的医院，设有儿童保健、儿童内科、新生儿科等科室，候诊区备有母婴室和游戏角。',
  rules: [
    '1.可预约7天内的号源，每天8:00放号。',
    '2.请带好孩子的证件，提前15分钟到院取号。',
    '3.如需取消，请在就诊前一天17:00前办理。',
  ],
}
