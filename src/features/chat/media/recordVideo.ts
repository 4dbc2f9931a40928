import { logger } from '@/core/logger'
import { i18n } from '@/i18n/i18n'
import type { PickFailureCode } from '@/platform/pickFailure'
import { pickMedia } from '@/platform/pickMedia'
import { dialog } from '@/ui/dialog'
import type { useChatMessages } from '../useChatMessages'

export type VideoChat = Pick<ReturnType<typeof useChatMessages>, 'conversationId' | 'keepOpen' | 'sendMedia'>

const MAX_SECONDS = 60

/** A short video from the camera. It goes to whom it was made for, whatever page shows by then. */
export async function recordVideo({ conversationId, keepOpen, sendMedia }: VideoChat): Promise<void> {
  if (!conversationId) {
    await dialog.tell({
      title: i18n.t('components:chatDetail.sendMessageFirst'),
      message: i18n.t('components:chatDetail.sendMessageBeforeVideo'),
      tone: 'warning',
      icon: 'chatbubble-outline',
    })
    return
  }
  await film(sendMedia).finally(keepOpen())
}

async function film(sendMedia: VideoChat['sendMedia']): Promise<void> {
  const wish = { kinds: ['video'], from: 'camera', maxMs: 1000 * MAX_SECONDS } as const
  const [video] = await pickMedia(wish).catch(tellWhy)
  if (!video) return
  const { uri, name, type, duration = 0 } = video
  const file = { uri, name: name || `video_${Date.now()}.mp4`, type }
  await sendMedia('video', [{ file, duration: Math.floor(duration / 1000) }])
}

const reasons = (): Partial<Record<PickFailureCode, readonly [title: string, message: string]>> => ({
  NO_ACCESS: [
    i18n.t('components:chatDetail.permissionDenied'),
    i18n.t('components:chatDetail.cameraPermissionRequired'),
  ],
  BLOCKED: [i18n.t('components:chatDetail.cameraBlocked'), i18n.t('components:chatDetail.cameraBlockedMessage')],
  NO_CAMERA: [i18n.t('components:chatDetail.cameraError'), i18n.t('components:chatDetail.cameraNotAvailable')],
  TOO_LONG: [i18n.t('components:chatDetail.error'), i18n.t('screens:createPost.videoTooLong', { sec: MAX_SECONDS })],
  UNREADABLE: [i18n.t('components:chatDetail.error'), i18n.t('screens:createPost.selectVideoError')],
})

function tellWhy(error: { code?: string }): never[] {
  const known = reasons()[error.code as PickFailureCode]
  if (!known) logger.error(error)
  const [title, message] = known ?? [
    i18n.t('components:chatDetail.cameraError'),
    i18n.t('components:chatDetail.couldNotOpenCamera'),
  ]
  dialog.tell({ title, message, tone: 'error', icon: 'videocam-off-outline' })
  return []
}
