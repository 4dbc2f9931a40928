import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import type { PickFailureCode } from '@/platform/pictures/pickFailure'
import { pickMedia, takeLostMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import type { useChatMessages } from '../talk/useChatMessages'

export type VideoChat = Pick<ReturnType<typeof useChatMessages>, 'conversationId' | 'keepOpen' | 'sendMedia'>

const MAX_SECONDS = 60

/** The conversation that is being filmed for. Cheap phones may end the app behind the camera. */
const FILMED_FOR = 'filmed_for'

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
  await film(conversationId, sendMedia).finally(keepOpen())
}

/** Sends what was filmed for this conversation when the app didn't live to take it. */
export async function sendLostVideo({ conversationId, keepOpen, sendMedia }: VideoChat): Promise<void> {
  if (!conversationId || (await kv.get(FILMED_FOR)) !== conversationId) return
  await kv.remove(FILMED_FOR)
  const [video] = await takeLostMedia()
  if (video?.type.startsWith('video/')) await send(video, sendMedia).finally(keepOpen())
}

async function film(conversationId: string, sendMedia: VideoChat['sendMedia']): Promise<void> {
  const wish = { kinds: ['video'], maxSide: null, from: 'camera', maxMs: 1000 * MAX_SECONDS } as const
  await kv.set({ [FILMED_FOR]: conversationId }).catch(() => {})
  const [video] = await pickMedia(wish).catch(tellWhy)
  kv.remove(FILMED_FOR).catch(() => {})
  if (video) await send(video, sendMedia)
}

async function send({ uri, name, type, duration = 0 }: PickedFile, sendMedia: VideoChat['sendMedia']): Promise<void> {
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
