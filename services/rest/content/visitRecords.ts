/*
 * Builds two finished visits of the user '1001' from short rows, one column for each text, and
 * dates them by counting back from today.
 */
import { daysAgo } from '../../dates.ts'
import { hospital } from '../../doctor/doctors.ts'

export interface VisitRecord {
  id: string
  uid: string
  /** Under the names that they travel by. `hospital_name` is the doctor's. */
  texts: Record<string, string>
  pictures: string[]
}

export function createVisitRecords() {
  // The constant assertion keeps each row a tuple, so that the age is known as a number and the
  // columns after it as texts.
  const visits = [
    [16, '门诊', '儿童保健科', '苏禾', '脸颊起红疹，夜里总抓', '轻度湿疹', '每天多次涂保湿霜'],
    [47, '急诊', '儿童内科', '程砚舟', '半夜发烧到39℃', '急性上呼吸道感染', '多喂奶，留意精神'],
  ] as const
  // The order of the names here has to follow the columns of the rows.
  const visitRecords = visits.map(
    ([age, type, department, doctor, reason, result, advice], position): VisitRecord => ({
      id: String(position + 1),
      uid: '1001',
      texts: {
        consultation_day: daysAgo(age),
        consultation_type: type,
        consultation_hospital: hospital,
        consultation_departments: department,
        hospital_name: doctor,
        consultation_reason: reason,
        diagnostic_results: result,
        doctor_advice: advice,
        drug_use: '',
      },
      pictures: [],
    }),
  )
  return { visitRecords }
}
