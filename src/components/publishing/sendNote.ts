import { bodyOfFailure } from '@/api/reply'
import { identity, rest, restSubmit, toRestReply } from '@/api/rest'
import { config } from '@/config'
import { upload } from '@/host/files'
import type { CloudUploadTicket } from './records'
import { storeFilm } from './storeFilm'

export interface NoteWords {
  title: string
  describe: string
  shop_id: string
}

const path = '/release/release/'

/** All pictures travel with the words in one request. */
export function sendImageNote(pictures: string[], words: NoteWords) {
  const files = pictures.map((address, position) => ({ name: `file${position}`, address }))
  const fields = { classify: '1', ...identity(), ...words }
  const body = upload(config.apiUrl + path, { files, fields })
    .then(JSON.parse)
    .catch(bodyOfFailure)
  return body.then(toRestReply)
}

/** The film goes to the cloud first. Answers nothing when it didn't get there. */
export async function sendVideoNote(film: string, words: NoteWords) {
  const ticket = await restSubmit<CloudUploadTicket | undefined>('/release/getToken', identity())
  if (!ticket.ok) return ticket.lost ? undefined : ticket
  const { fileName: key = '', token = '' } = ticket.data ?? {}
  if (!(await storeFilm(film, key, token))) return undefined
  return rest(path, { classify: 2, ...identity(), key, ...words }, { method: 'POST' })
}
