import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { takesVideoCovers } from '@/platform/pictures/takesVideoCovers'
import { cropMedia } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'

const VIP_FOR_MOVING = 5
const MAX_VIDEO_MB = 10

/** Lets somebody choose a cover and the part of it to show. Null when they changed their mind or it can't be used. */
export async function pickCover({ vipLevel, gifsForAll = false }: { vipLevel: number; gifsForAll?: boolean }) {
  const t = i18n.bind('liveRoom')
  const mayMove = vipLevel >= VIP_FOR_MOVING
  try {
    const kinds = mayMove && takesVideoCovers ? (['image', 'video'] as const) : (['image'] as const)
    const [file] = await pickMedia({ kinds, maxSide: null })
    if (!file) return null
    if (file.type === 'image/gif' && !mayMove && !gifsForAll) return tellVipOnly()
    if (file.type.startsWith('video/') && file.size > MAX_VIDEO_MB * 1024 * 1024) {
      return tellUnusable(t('screens:createPost.videoTooLarge', { mb: MAX_VIDEO_MB }))
    }
    return await cropMedia(file, { aspect: 1, title: t('screens:editProfile.cropTitle') })
  } catch {
    // Whatever it was, another picture is the way out.
    return tellUnusable(t('room.createValidationImage'))
  }
}

function tellVipOnly(): null {
  const t = i18n.bind('liveRoom')
  dialog.tell({ title: t('room.vipRequired'), message: t('room.gifVip5Only'), tone: 'warning', icon: 'star-outline' })
  return null
}

function tellUnusable(message: string): null {
  dialog.tell({ title: i18n.t('liveRoom:room.error'), message, tone: 'error', icon: 'image-outline' })
  return null
}
