import { storedEffectTime, storeEffectTime } from '@/features/gifts/effectTimes'
import { readEffectPicture } from '@/ui/pictures/warmPicture'

/** Adds up how long each frame of an animated WebP stands. Null: it has none, or the file broke off on its way. */
export function webpDuration(file: Uint8Array): number | null {
  const byte = (at: number) => file[at] ?? 0
  const isFrame = (at: number) => String.fromCharCode(byte(at), byte(at + 1), byte(at + 2), byte(at + 3)) === 'ANMF'
  const sizeAt = (at: number) => byte(at) + 256 * byte(at + 1) + 65_536 * byte(at + 2) + 16_777_216 * byte(at + 3)

  if (8 + sizeAt(4) > file.length) return null
  let total = 0
  let frames = 0
  let at = 12
  while (file.length > 20 && at + 8 < file.length) {
    if (isFrame(at)) {
      frames += 1
      total += byte(at + 20) + 256 * byte(at + 21) + 65_536 * byte(at + 22)
    }
    const size = sizeAt(at + 4)
    // Chunks begin at even places.
    at += 8 + size + (size % 2)
  }
  return frames > 0 ? total : null
}

/** Of a picture in the network. Reads the whole file the first time; never fails. Null: no animated WebP. */
export async function getWebpAnimationDuration(url: string): Promise<number | null> {
  const stored = await storedEffectTime(url)
  // What is known of a GIF is one round of many.
  if (stored) return stored.isGif ? null : stored.duration
  try {
    const total = webpDuration(await readEffectPicture(url))
    if (total !== null) storeEffectTime(url, total)
    return total
  } catch (error) {
    console.warn('⚠️ Failed to parse WebP duration:', error)
    return null
  }
}
