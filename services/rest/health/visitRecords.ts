/*
 * Keeps the members' records of doctor's visits: lists, adds and deletes them. All users share the
 * one list in `world.visitRecords`, so each operation narrows it by the uid of the signed-in user.
 */
import { readDate } from '../../dates.ts'
import { storeFile } from '../../files.ts'
import { newId } from '../../ids.ts'
import { Refusal, type Operations } from '../operations.ts'
import { portrait, signedIn } from '../users.ts'

const required = [
  'consultation_type',
  'consultation_hospital',
  'consultation_departments',
  'consultation_reason',
  'diagnostic_results',
]
const optional = ['hospital_name', 'doctor_advice', 'drug_use']

export const visitRecords: Operations = {
  '/personal/healthRecords'(fields, world, call) {
    const user = signedIn(fields, world)
    const healthRecords = world.visitRecords
      .filter(({ uid }) => uid === user.uid)
      .map(({ id, texts }) => ({ id, ...texts }))
    const userinfo = { photo: portrait(user, call), nickname: user.nickname }
    return { code: 200, data: { userinfo, healthRecords } }
  },
  '/personal/addHealth'(fields, world, call) {
    const { uid } = signedIn(fields, world)
    const day = readDate(fields.consultation_day)
    // Each known name gets a trimmed string, '' if it is missing, so blanks alone fail the check
    // for required texts.
    const given = Object.fromEntries(
      [...required, ...optional].map((name) => [name, fields[name]?.trim() ?? '']),
    )
    // This has to come before the record is built, or a refused form would leave its pictures
    // stored.
    if (!day || required.some((name) => !given[name])) throw new Refusal('请完善就诊信息')
    world.visitRecords.unshift({
      id: newId(),
      uid,
      texts: { consultation_day: day, ...given },
      pictures: Object.values(call.files).map((file) => storeFile(file, world, call)),
    })
    return {}
  },
  '/personal/delHealth'(fields, world) {
    const user = signedIn(fields, world)
    // Somebody else's record counts as not found. The check below also matters for `splice`, which
    // would take -1 as the last record.
    const position = world.visitRecords.findIndex(
      ({ id, uid }) => id === fields.id && uid === user.uid,
    )
    if (position < 0) throw new Refusal('记录不存在')
    world.visitRecords.splice(position, 1)
    return { code: 200 }
  },
}
