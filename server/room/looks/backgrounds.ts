import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { CustomTheme } from '@protocol/themes'
import type { Db } from '../../core/db'
import type { SentFile } from '../../core/forms'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { receivePicture } from '../../files/receivePicture'
import { deleteFile, saveFile } from '../../files/saveFile'
import { tellVerdict } from '../../notifications/verdicts'
import { idOf } from '../../people/samplePeople'

const LOCKED_MS = 7 * 86_400_000
const FIRST_LEVEL = 4
const MAX_MB = 20

export type Background = CustomTheme & { createdAt?: string }

declare module '../../core/db' {
  interface Db {
    /** Room backgrounds that people have uploaded, by person. */
    backgrounds: Map<string, Background[]>
  }
}

export const backgroundsOf = (db: Db, { _id }: Pick<SessionUser, '_id'>): Background[] => db.backgrounds.get(_id) ?? []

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

export function submitBackground({ clock, db }: Service, user: SessionUser, imageUrl: string): void {
  const added = { _id: randomUUID(), imageUrl, status: 'pending', createdAt: new Date(clock.now()).toISOString() }
  db.backgrounds.set(user._id, [...backgroundsOf(db, user), added])
}

/** The staff's word on one that waits. Of a refused one, its owner keeps the entry alone. */
export async function decideBackground(
  service: Service,
  ownerId: string,
  background: Background,
  isApproved: boolean,
  reason?: string,
): Promise<void> {
  const { imageUrl = '' } = background
  if (isApproved) {
    background.status = 'approved'
    background.unlockAt = new Date(service.clock.now() + LOCKED_MS).toISOString()
  } else Object.assign(background, { status: 'rejected', imageUrl: undefined })
  tellVerdict(service, ownerId, { about: 'background', isApproved, reason })
  if (!isApproved) await deleteFile(imageUrl)
}

/** Ayşe has one in each state. Three more wait: a PNG, a WebP and a film. */
export function sampleBackgrounds(now: number): Db['backgrounds'] {
  const own = (name: string, imageUrl: string, status: string, hours: number, more?: Partial<Background>) => ({
    ...{ _id: idOf(`background ${name}`), imageUrl, status },
    createdAt: new Date(now - hours * 3_600_000).toISOString(),
    ...more,
  })
  const unlockAt = new Date(now + LOCKED_MS / 2).toISOString()
  return new Map([
    [
      idOf('ayse'),
      [
        own('snow', '/art/tall/snow.webp', 'approved', 84, { unlockAt }),
        own('roof', '/art/tall/roof.webp', 'pending', 5),
        own('beach', '/art/tall/beach.webp', 'rejected', 200),
      ],
    ],
    [idOf('guest-18'), [own('png', '/art/png/tall-stage_guest-18.png', 'pending', 1)]],
    [idOf('guest-54'), [own('links', '/art/support/links.webp', 'pending', 8)]],
    [idOf('guest-63'), [own('film', '/art/posts/rain.mp4', 'pending', 27)]],
  ])
}
