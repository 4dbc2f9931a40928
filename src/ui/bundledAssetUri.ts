import { Asset } from 'expo-asset'
import { filmForPage } from '@/platform/pictures/filmForPage'

/** Every picture, film and sound of the folder, whether anybody names it or not: to add one, drop the file. */
const files = require.context('../../assets', true, /\.(png|webp|mp4|wav)$/)
const found = new Set(files.keys())
const uris = new Map<string, string>()

const fileOf = (path: string) => path.replace(/^(src\/)?assets\//, './')

/** Address of a picture or sound that ships with the app, by its path: "assets/images/logo.png". '' when there is none. */
export function bundledAssetUri(path: string): string {
  const file = fileOf(path)
  if (!found.has(file)) return ''
  const uri = uris.get(file) ?? Asset.fromModule(files(file)).uri
  uris.set(file, uri)
  return uri
}

/** A film that ships with the app, for `AlphaVideo`. '' when there is none. */
export async function bundledFilm(path: string): Promise<string> {
  const file = fileOf(path)
  if (!found.has(file)) return ''
  // On phones it lies packed within the app, where no player gets at it.
  const { localUri } = await Asset.fromModule(files(file)).downloadAsync()
  return localUri ? filmForPage(localUri) : ''
}
