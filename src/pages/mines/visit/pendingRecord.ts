import { ref, watch } from 'vue'
import { userChanges } from '@/api/identity'
import { tellingLoss } from '@/api/reply'
import { identity, restPost, unlessRefused } from '@/api/rest'
import { hasRow, sendOnce } from '@/api/sendOnce'
import { sendForm } from '@/api/upload'
import type { Query } from '@/host/page'
import { storage } from '@/host/storage'
import type { VisitRecord } from './VisitRow.vue'

/** What the first step asks. */
export interface FirstData {
  nameMy: string
  dataTime: string
  caseClass: string
  Hospital: string
  Departments: string
  doctorName: string
}

/** Each text has an editor of its own. These are their names in a query and in storage. */
const textKeys = ['Reason', 'Result', 'suggest', 'drag'] as const
export type TextKey = (typeof textKeys)[number]
export type Texts = Record<TextKey, string>

export interface Visits {
  userinfo?: { photo?: string; nickname?: string }
  healthRecords?: VisitRecord[]
}

export const askVisits = () => restPost<Visits>('/personal/healthRecords', identity())

/** Like the texts, the pictures outlive the pages and stay until the record is saved. */
export const imageList = ref<string[]>([])
watch(userChanges, dropPictures)

function dropPictures() {
  imageList.value = []
}

/** Keeps what a step or an editor has brought, and answers the texts so far. */
export function keepPending(query: Query) {
  if (query.fistData) storage.set('firstData', parse(query.fistData))
  for (const key of textKeys) if (query[key]) storage.set(key, query[key])
  return Object.fromEntries(textKeys.map((key) => [key, storage.get(key)])) as Texts
}

export function forgetPending() {
  for (const key of ['firstData', ...textKeys]) storage.remove(key)
  dropPictures()
}

/** The record as the list has it once it is saved. */
function pendingRow(texts: Texts) {
  const first = storage.get<Partial<FirstData>>('firstData')
  return {
    consultation_day: first.dataTime,
    consultation_hospital: first.Hospital,
    consultation_departments: first.Departments,
    hospital_name: first.doctorName,
    consultation_reason: texts.Reason,
    diagnostic_results: texts.Result,
  }
}

/** There is one at a time. The page that saves it gives way to the editors, so it can't stand for it. */
const pending = {}

export function savePending(texts: Texts) {
  return sendOnce(
    pending,
    () => tellingLoss(sendPending(texts)),
    askVisits,
    ({ data }) => hasRow(data?.healthRecords, pendingRow(texts)),
  )
}

function sendPending(texts: Texts) {
  const files = imageList.value.map((address, position) => ({ name: `file${position}`, address }))
  const fields = {
    ...identity(),
    ...pendingRow(texts),
    consultation_type: storage.get<Partial<FirstData>>('firstData').caseClass,
    doctor_advice: texts.suggest,
    drug_use: texts.drag,
  }
  return unlessRefused(sendForm('/personal/addHealth', { files, fields }))
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text) ?? {}
  } catch {
    return {}
  }
}
