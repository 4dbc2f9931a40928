import type { VideoEligibility } from '@protocol/feed'
import { whileSignedIn } from '@/core/whileSignedIn'
import { i18n } from '@/i18n/i18n'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { ownFiles } from '@/platform/storage/ownFiles'
import { dialog } from '@/ui/sheets/dialog'
import { addVideo, setPicking } from './newPost'
import { excessOf } from './videoLimits'

/** Lets somebody choose the video of their new post. What is too long or too large isn't taken, and they hear why. */
export async function pickVideo(limits: VideoEligibility): Promise<void> {
  setPicking(true)
  const picking = whileSignedIn(() => pickMedia({ kinds: ['video'], maxSide: null }))
  const [video] = await picking.finally(() => setPicking(false))
  if (!video) return
  const excess = excessOf(video, limits)
  if (!excess) return addVideo(video)

  ownFiles.release(video.uri)
  const t = i18n.bind('screens')
  const notice =
    'seconds' in excess
      ? { message: t('createPost.videoTooLong', { sec: excess.seconds }), icon: 'time-outline' as const }
      : { message: t('createPost.videoTooLarge', { mb: excess.megabytes }), icon: 'alert-circle-outline' as const }
  void dialog.tell({ title: t('createPost.videoTitle'), tone: 'warning', ...notice })
}
