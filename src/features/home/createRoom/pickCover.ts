import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pickMedia'
import { takesVideoCovers } from '@/platform/takesVideoCovers'
import { cropMedia } from '@/ui/cropMedia'
import { dialog } from '@/ui/dialog'
import type { RoomCoverChoice } from './roomForm'

const VIP_FOR_MOVING = 5
const MAX_VIDEO_BYTES = 10 * 1024 * 1024

/** Lets somebody choose a cover and the part of it to show. Null when they changed their mind or it can't be used. */
export async function pickCover(vipLevel: number): Promise<RoomCoverChoice | null> {
  const mayMove = vipLevel >= VIP_FOR_MOVING
  const kinds = mayMove && takesVideoCovers ? (['image', 'video'] as const) : (['image'] as const)
  try {
    const [file] = await pickMedia({ kinds })
    if (!file) return null
    if (file.type === 'image/gif' && !mayMove) return tellVipOnly()
    if (file.type.startsWith('video/') && file.size > MAX_VIDEO_BYTES) return tellUnusable()
    return await cropMedia(file, { aspect: 1 })
  } catch {
    // Whatever it was, another picture is the way out.
    return tellUnusable()
  }
}

function tellVipOnly(): null {
  const t = i18n.bind('liveRoom')
  dialog.tell({ title: t('room.vipRequired'), message: t('room.gifVip5Only'), tone: 'warning', icon: 'star-outline' })
  return null
}

function tellUnusable(): null {
  const t = i18n.bind('liveRoom')
  dialog.tell({
    title: t('room.error'),
    message: t('room.createValidationImage'),
    tone: 'error',
    icon: 'image-outline',
  })
  return null
}
