/*
 * Sends a note with pictures as one form, and a note with a film in three steps: get a ticket,
 * store the film under the ticket's key, publish with that key. If either of the first two fails,
 * `unsent` makes a reply of the failure, so the caller handles it like an answer of the service.
 */
import { bodyOfFailure } from '@/api/reply'
import { identity, rest, restPost, toRestReply, unlessRefused } from '@/api/rest'
import { sendForm } from '@/api/upload'
import { Unsent } from '@/host/network'
import type { CloudUploadTicket } from './records'
import { failedUpload, storeFilm } from './storeFilm'

export interface NoteWords {
  title: string
  describe: string
  shop_id: string
}

const path = '/release/release/'

/** All pictures travel with the words in one request. */
export function sendImageNote(pictures: string[], words: NoteWords) {
  // Two pictures become `file0` and `file1`, in the order in which they were picked.
  const files = pictures.map((address, position) => ({ name: `file${position}`, address }))
  const fields = { classify: '1', ...identity(), ...words }
  return unlessRefused(sendForm(path, { files, fields }))
}

/** The film goes to the cloud first. */
export async function sendVideoNote(film: string, words: NoteWords) {
  const ticket = await restPost<CloudUploadTicket | undefined>('/release/getToken', identity())
  const { fileName: key = '', token = '' } = ticket.data ?? {}
  if (!ticket.ok) return unsent(ticket.msg || failedUpload)
  // The publishing call names the film only by its key, so the film has to be stored before.
  if (!(await storeFilm(film, key, token))) return unsent(failedUpload)
  return rest(path, { classify: 2, ...identity(), key, ...words }, { method: 'POST' })
}

/** Nothing has reached the call that publishes. */
const unsent = (text: string) => toRestReply(bodyOfFailure(new Unsent(text)))
