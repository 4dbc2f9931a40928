import type { SessionUser } from '@protocol/auth'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { CustomTheme } from '@protocol/themes'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { SentFile } from '../files/forms'
import { receivePicture } from '../files/receivePicture'
import { saveFile } from '../files/saveFile'
import { idOf } from '../people/samplePeople'

export const LOCKED_MS = 7 * 86_400_000
const FIRST_LEVEL = 4
const MAX_MB = 20

declare module '../core/db' {
  interface Db {
    /** Room backgrounds that people have uploaded, by person. */
    backgrounds: Map<string, CustomTheme[]>
  }
}

export const backgroundsOf = (db: Db, { _id }: SessionUser): CustomTheme[] => db.backgrounds.get(_id) ?? []

/** How many somebody may have: one for each VIP level, once they may have any. */
export function backgroundQuota({ vip }: SessionUser): number {
  const level = vip?.level ?? 0
  return level < FIRST_LEVEL ? 0 : level
}

/** Cuts a picture to the shape of a room. Videos stay whole, and are all called ".mp4": apps play nothing else here. */
export function receiveBackground(file: SentFile | undefined, form: object): Promise<string> {
  if (!file) return refuse('NO_FILE', 'No file has arrived.')
  if (file.content.length > MAX_MB * 1024 * 1024) {
    refuse('FILE_TOO_LARGE', `Backgrounds have at most ${MAX_MB} MB.`, 413)
  }
  const type = mediaTypeOf(file.content)
  if (type?.startsWith('video/')) return saveFile(file, ['video'], 'mp4')
  // Each frame of a GIF takes its time.
  const size: [number, number] = type === 'image/gif' ? [540, 960] : [1080, 1920]
  return receivePicture(file, form, { use: 'backgrounds', mayMove: true, maxMb: MAX_MB, size })
}

/** Ayşe has one in each state. */
export function sampleBackgrounds(): Db['backgrounds'] {
  const own = (photo: string, status: string, more?: Partial<CustomTheme>) => ({
    _id: idOf(`background ${photo}`),
    imageUrl: `/art/tall/${photo}.webp`,
    status,
    ...more,
  })
  const unlockAt = new Date(Date.now() + LOCKED_MS / 2).toISOString()
  const hers = [own('snow', 'approved', { unlockAt }), own('roof', 'pending'), own('beach', 'rejected')]
  return new Map([[idOf('ayse'), hers]])
}
