import { readJson, readTexts } from '../json.ts'

/** What a person answered, as the seller reads it: what is ticked and a place come in JSON. */
export function answerText(type: string, value: string) {
  if (type === 'checkbox') return readTexts(value).join('、')
  // Its address, latitude and longitude.
  if (type === 'map') return String([readJson(value)].flat()[0] ?? '')
  return value
}
