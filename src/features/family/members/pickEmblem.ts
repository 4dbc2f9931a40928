import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { cutPicture } from '@/platform/pictures/cutPicture'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { cropMedia } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'

const SIZE = { width: 512, height: 512 }

/** Lets somebody choose an emblem and the part of it to show. Null when they changed their mind, or after `failed`. */
export async function pickEmblem(failed: (error: unknown) => unknown): Promise<PickedFile | null> {
  try {
    const [picked] = await whileSignedIn(() => pickMedia({ kinds: ['image'], maxSide: null }))
    return picked ? await cut(picked).finally(() => ownFiles.release(picked.uri)) : null
  } catch (error) {
    failed(error)
    return null
  }
}

async function cut(picked: PickedFile): Promise<PickedFile | null> {
  const title = i18n.t('screens:family.create.emblemCrop')
  const choice = await cropMedia(picked, { aspect: 1, round: true, title, ...SIZE })
  // Moving pictures come back whole, and an emblem stands still.
  return choice?.crop ? cutPicture(picked.uri, choice.crop, SIZE) : (choice?.file ?? null)
}

/** Whatever it was, another picture is the way out. */
export async function failEmblem(error: unknown): Promise<void> {
  if (isSilent(error)) return
  const [title, message] = [i18n.t('status.error'), i18n.t('screens:family.create.emblemFailed')]
  await dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline' })
}
