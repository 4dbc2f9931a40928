import { kv } from '@/platform/storage/kv'
import { readEffectPicture } from '@/ui/pictures/warmPicture'

/** How long moving pictures run, by the address they come from. Others say so themselves. */
const keyOf = (url: string) => `animCache:${url}`

export type EffectTime = {
  /** In ms. 0: it doesn't say. */
  duration: number
  isGif: boolean
}

const unknown: EffectTime = { duration: 0, isGif: false }

/** GIFs are stored as a record, everything else as plain milliseconds. */
export function readEffectTime(text: string | null): EffectTime | null {
  try {
    const stored: unknown = JSON.parse(text ?? '')
    const { duration, isGif } =
      typeof stored === 'object' ? { ...unknown, ...stored } : { ...unknown, duration: stored }
    const isUseful = typeof duration === 'number' && (duration > 0 || (duration === 0 && isGif === true))
    return isUseful ? { duration, isGif: isGif === true } : null
  } catch {
    return null
  }
}

export const storedEffectTime = async (url: string): Promise<EffectTime | null> =>
  readEffectTime(await kv.get(keyOf(url)).catch(() => null))

export function storeEffectTime(url: string, ms: number): void {
  kv.set({ [keyOf(url)]: String(Math.round(ms)) }).catch(() => {})
}

/** Of a picture. Reads the whole file the first time; never fails. */
export async function parseGifDuration(url: string): Promise<EffectTime> {
  const stored = await storedEffectTime(url)
  if (stored) return stored
  try {
    const file = await readEffectPicture(url)
    if (!startsAsGif(file)) return unknown
    const time = { duration: gifDuration(file), isGif: true }
    // What broke off on its way has a shorter one.
    if (file.at(-1) === GIF_END) kv.set({ [keyOf(url)]: JSON.stringify(time) }).catch(() => {})
    return time
  } catch {
    return unknown
  }
}

const GIF_END = 0x3b
const startsAsGif = ([g, i, f]: Uint8Array) => g === 0x47 && i === 0x49 && f === 0x46

/** Adds up how long each frame of a GIF stands. Frames without a time stand for 100 ms, as browsers do it. */
export function gifDuration(file: Uint8Array): number {
  const byte = (at: number) => file[at] ?? 0
  /** Bytes of the colours that follow, by the flags before them. */
  const colors = (flags: number) => (flags & 0x80 ? 3 * 2 ** ((flags & 7) + 1) : 0)
  /** Behind a chain of blocks that each begin with their length. */
  const skipBlocks = (start: number) => {
    let at = start
    while (byte(at) > 0) at += byte(at) + 1
    return at + 1
  }

  let total = 0
  let at = 13 + colors(byte(10))
  while (at < file.length && byte(at) !== GIF_END) {
    const isTime = byte(at) === 0x21 && byte(at + 1) === 0xf9
    if (isTime) {
      if (at + 8 <= file.length) total += (byte(at + 4) + 256 * byte(at + 5) || 10) * 10
      at += 8
    } else if (byte(at) === 0x21) at = skipBlocks(at + 2)
    else if (byte(at) === 0x2c) at = skipBlocks(at + 11 + colors(byte(at + 9)))
    else at += 1
  }
  return total
}

/** How long a gift's picture stays, its fading included. Null: it doesn't say. */
export async function giftPictureTime(url: string): Promise<number | null> {
  const { duration } = await parseGifDuration(url)
  return duration > 0 ? Math.max(3000, duration + 800) : null
}
