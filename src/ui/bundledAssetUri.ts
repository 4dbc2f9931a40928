import { Asset } from 'expo-asset'

/** Every picture of the folder, whether anybody names it or not: to add one, drop the file. */
const pictures = require.context('../../assets', true, /\.(png|webp)$/)
const found = new Set(pictures.keys())
const uris = new Map<string, string>()

/** Address of a picture that ships with the app, by its path: "assets/images/logo.png". '' when there is none. */
export function bundledAssetUri(path: string): string {
  const file = path.replace(/^(src\/)?assets\//, './')
  if (!found.has(file)) return ''
  const uri = uris.get(file) ?? Asset.fromModule(pictures(file)).uri
  uris.set(file, uri)
  return uri
}
