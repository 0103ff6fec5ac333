import { tellingLoss } from '@/api/reply'
import { identity, restSubmit, toRestReply, type RestReply } from '@/api/rest'
import { config } from '@/config'
import { upload } from '@/host/files'
import type { CloudUploadTicket } from './records'
import { storeFilm } from './storeFilm'

interface NoteWords {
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
    .catch(() => undefined)
  return tellingLoss(body.then(toRestReply))
}

/** The film goes to the cloud first. Answers nothing when it didn't get there. */
export async function sendVideoNote(
  film: string,
  words: NoteWords,
): Promise<RestReply | undefined> {
  const ticket = await restSubmit<CloudUploadTicket | undefined>('/release/getToken', identity())
  if (!ticket.ok) return ticket
  const { fileName: key = '', token = '' } = ticket.data ?? {}
  if (!(await storeFilm(film, key, token))) return undefined
  return restSubmit(path, { classify: 2, ...identity(), key, ...words }, { method: 'POST' })
}
