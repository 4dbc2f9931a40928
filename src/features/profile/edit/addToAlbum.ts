import { textIn } from '@/core/records'
import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { pickFailure } from '@/platform/pictures/pickFailure'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { addPhoto } from './ownAlbum'

const MAX_BYTES = 5 * 1024 * 1024
const MAX_SIDE = 2048

const endings: Record<string, string | undefined> = { 'image/jpeg': 'jpg', 'image/png': 'png' }

/** Lets somebody choose a photo and puts it into their album. Nothing happens when they change their mind. */
export async function addToAlbum(userId: string): Promise<void> {
  const [photo] = await whileSignedIn(() =>
    pickMedia({ kinds: ['image'], quality: 0.8, maxSide: MAX_SIDE, maxBytes: MAX_BYTES }),
  )
  if (!photo) return
  const ending = endings[photo.type]
  try {
    if (!ending) throw pickFailure('UNREADABLE')
    await addPhoto(userId, { ...photo, name: `album_${Date.now()}.${ending}` })
  } finally {
    ownFiles.release(photo.uri)
  }
}

const notices = {
  UNREADABLE: { name: 'invalidType', icon: 'alert-circle-outline', tone: 'error' },
  TOO_LARGE: { name: 'fileTooLarge', icon: 'alert-circle-outline', tone: 'error' },
  NO_ACCESS: { name: 'permission', icon: 'lock-closed-outline', tone: 'warning' },
  ALBUM_FULL: { name: 'full', icon: 'images-outline', tone: 'warning' },
} as const satisfies Record<string, { name: string; icon: IconName; tone: 'error' | 'warning' }>

const isTold = (reason: string): reason is keyof typeof notices => Object.hasOwn(notices, reason)

/** Why a photo didn't get there: what was picked, or what the server says. */
export function tellNotAdded(error: unknown): void {
  const t = i18n.bind('components')
  const reason = textIn(error, 'error') ?? textIn(error, 'code') ?? ''
  if (isTold(reason)) {
    const { name, ...look } = notices[reason]
    dialog.tell({ title: t(`album.${name}Title`), message: t(`album.${name}Message`), ...look })
  } else {
    const title = t('album.uploadFailedTitle')
    dialog.fail(error, { title, fallback: t('album.uploadFailedMessage'), icon: 'alert-circle-outline' })
  }
}
