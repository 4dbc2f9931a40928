import { textIn } from '@/core/records'
import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { device } from '@/platform/device'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { type CroppedFile, cropMedia } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { isSilent } from '@/ui/sheets/failureText'

const VIP_FOR_MOVING = 5
const SIDE = 512

const endings: Record<string, string | undefined> = {
  'image/jpeg': 'jpg',
  'image/gif': 'gif',
  'video/quicktime': 'mov',
}

/** Lets somebody choose a picture and the part of it to show. Null when they changed their mind or can't have it. */
export async function pickAvatar(vipLevel: number): Promise<CroppedFile | null> {
  const mayMove = vipLevel >= VIP_FOR_MOVING
  // Only an iPhone's gallery is asked to leave out what can't be used.
  const kinds = mayMove || device.info.platform !== 'ios' ? (['image', 'video'] as const) : (['image'] as const)
  try {
    const [file] = await whileSignedIn(() => pickMedia({ kinds, maxSide: null }))
    if (!file) return null
    const isTooMuch = !mayMove && /^video\/|gif$/.test(file.type)
    const choice = isTooMuch ? tellVipOnly() : await crop(file)
    if (choice?.file.uri !== file.uri) ownFiles.release(file.uri)
    return choice
  } catch (error) {
    if (!isSilent(error)) tellUnusable(error)
    return null
  }
}

async function crop(picked: PickedFile): Promise<CroppedFile | null> {
  const title = i18n.t('screens:editProfile.cropTitle')
  const choice = await cropMedia(picked, { aspect: 1, round: true, width: SIDE, title })
  if (!choice) return null
  const name = `profile_image_${Date.now()}.${endings[choice.file.type] ?? 'mp4'}`
  return { ...choice, file: { ...choice.file, name } }
}

function tellVipOnly(): null {
  const t = i18n.bind('screens')
  const [title, message] = [t('editProfile.vipRequired'), t('editProfile.gifVip5Only')]
  dialog.tell({ title, message, tone: 'warning', icon: 'star-outline' })
  return null
}

function tellUnusable(error: unknown): void {
  const t = i18n.bind('common')
  if (['NO_ACCESS', 'BLOCKED'].includes(textIn(error, 'code') ?? '')) {
    const message = t('screens:editProfile.galleryPermissionNeeded')
    dialog.tell({ title: t('alerts.permissionNeeded'), message, tone: 'warning', icon: 'lock-closed-outline' })
  } else {
    const message = t('alerts.failedUploadImage')
    dialog.tell({ title: t('status.error'), message, tone: 'error', icon: 'alert-circle-outline' })
  }
}
