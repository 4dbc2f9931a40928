import { filmForPage } from '@/platform/pictures/filmForPage'
import { preCacheMedia, resolveMediaUrl } from '@/platform/storage/mediaCache'
import { effectKind } from './effectKind'

/** Where an effect plays from: its copy on the phone, whatever its form. Never fails. */
export async function effectSource(address: string): Promise<string> {
  const isFilm = effectKind(address) === 'film'
  // Films begin before they are whole. Everything else would load twice.
  if (!isFilm) await preCacheMedia(address)
  const copy = await resolveMediaUrl(address)
  return isFilm && copy !== address ? filmForPage(copy).catch(() => address) : copy
}
