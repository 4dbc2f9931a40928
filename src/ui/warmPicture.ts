import { Image } from 'expo-image'

/** Has a picture ready for the moment it is needed. For moving ones that come without notice. */
export function warmPicture(address: string): void {
  if (address) Image.prefetch(address).catch(() => {})
}

/** Every picture is loaded anew when it is next shown. */
export async function forgetPictures(): Promise<void> {
  await Image.clearDiskCache()
  await Image.clearMemoryCache()
}
