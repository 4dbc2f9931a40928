import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pickMedia'
import { takesVideoCovers } from '@/platform/takesVideoCovers'
import { cropMedia } from '@/ui/cropMedia'
import { dialog } from '@/ui/dialog'
import type { ChosenCover } from './editRoom'

const VIP_FOR_VIDEOS = 5
const MAX_VIDEO_MB = 10
const MAX_VIDEO_BYTES = MAX_VIDEO_MB * 1024 * 1024

/** Lets an editor choose a new cover. GIFs are for everybody. Null when they changed their mind or it can't be used. */
export async function chooseCover(vipLevel: number): Promise<ChosenCover | null> {
  const t = i18n.bind('liveRoom')
  try {
    const mayBeVideo = takesVideoCovers && vipLevel >= VIP_FOR_VIDEOS
    const [file] = await pickMedia({ kinds: mayBeVideo ? ['image', 'video'] : ['image'] })
    if (!file) return null
    if (file.type.startsWith('video/') && file.size > MAX_VIDEO_BYTES) {
      return refuse(t('screens:createPost.videoTooLarge', { mb: MAX_VIDEO_MB }))
    }
    return await cropMedia(file, { aspect: 1, title: t('screens:editProfile.cropTitle') })
  } catch {
    // Whatever it was, another picture is the way out.
    return refuse(t('room.createValidationImage'))
  }
}

function refuse(message: string): null {
  dialog.tell({ title: i18n.t('liveRoom:room.error'), message, tone: 'error', icon: 'image-outline' })
  return null
}
