/*
 * Lets the user pick pictures or a film and hands the addresses to the composer twice: to
 * `keepFiles`, and joined by commas in the query, with `type` 1 for pictures and 2 for a film. A
 * pick that answers nothing opens no page.
 */
import { navigate } from '@/host/navigation'
import { keepFiles } from '@/host/pickedFiles'
import { chooseImages, chooseVideo } from '@/host/pictures'

const composer = '/pages/detail/publish'

/** These two open the composer with what the user has picked. */
export async function pickPictures(choice: Parameters<typeof chooseImages>[0]) {
  const pictures = await chooseImages(choice)
  if (pictures) compose(1, pictures)
}

export async function pickFilm(choice: Parameters<typeof chooseVideo>[0]) {
  const film = await chooseVideo(choice)
  if (film) compose(2, [film])
}

function compose(type: 1 | 2, files: string[]) {
  keepFiles(files)
  navigate(composer, { type, files: files.join() })
}
