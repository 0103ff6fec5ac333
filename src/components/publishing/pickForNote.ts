import { navigate } from '@/host/navigation'
import { chooseImages, chooseVideo } from '@/host/pictures'

const composer = '/pages/detail/publish'

/** These two open the composer with what the user has picked. */
export async function pickPictures(choice: Parameters<typeof chooseImages>[0]) {
  const pictures = await chooseImages(choice)
  if (pictures) navigate(composer, { type: 1, files: pictures.join() })
}

export async function pickFilm(choice: Parameters<typeof chooseVideo>[0]) {
  const film = await chooseVideo(choice)
  if (film) navigate(composer, { type: 2, files: film })
}
