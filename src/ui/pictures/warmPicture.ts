import { Image } from 'expo-image'
import { effectSource } from './effectSource'

/** Has a picture ready for the moment it is needed. For moving ones that come without notice. Never fails. */
export async function warmPicture(address: string): Promise<void> {
  if (address) await Image.prefetch(address).catch(() => {})
}

/** The file of a picture that plays as an effect. It loads once for both. */
export async function readEffectPicture(address: string): Promise<Uint8Array> {
  const answer = await fetch(await effectSource(address))
  if (!answer.ok) throw new Error(`${answer.status} for a picture`)
  return new Uint8Array(await answer.arrayBuffer())
}

/** Every picture is loaded anew when it is next shown. */
export async function forgetPictures(): Promise<void> {
  await Image.clearDiskCache()
  await Image.clearMemoryCache()
}
