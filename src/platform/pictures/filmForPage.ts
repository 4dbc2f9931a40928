import { File } from 'expo-file-system'
import type { FilmForPage } from './filmForPage.types'

/** Android takes pages of 20 MB at most, and packs them twice. */
const MOST_BYTES = 10_000_000

/** They can't open files. */
export const filmForPage: FilmForPage = async (uri) => {
  const film = new File(uri)
  if (film.size > MOST_BYTES) throw new Error('The film is too large for a page')
  return `data:video/mp4;base64,${await film.base64()}`
}
