import type { FilmForPage } from './filmForPage.types'

/** They come from nowhere, and few servers let such pages read their files. */
export const filmForPage: FilmForPage = async (uri) => {
  const film = await (await fetch(uri)).blob()
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(film)
  })
}
