import type { StoredMedia } from '@protocol/chat'
import { upload } from '@/core/calls/upload'
import type { TextKey } from '@/i18n/textTypes'
import type { OwnFile, ThreadMessage } from '../talk/messageList'

export type MediaKind = 'image' | 'voice' | 'video'

type Answer = { conversationId?: string; stored: readonly (StoredMedia | undefined)[] }
type Options = { signal: AbortSignal }
type To = { partnerId: string; conversationId?: string }

type Way = {
  send(messages: readonly ThreadMessage[], to: To, options: Options): Promise<Answer>
  icon: string
  refused: TextKey<'common'>
  lost: TextKey<'common'>
}

const fileOf = ({ upload: own }: ThreadMessage) => own?.file as OwnFile
const captionOf = (messages: readonly ThreadMessage[]): { messageText?: string } => {
  const messageText = messages.at(-1)?.upload?.caption
  return messageText ? { messageText } : {}
}

/** How each kind of file reaches the server, and what is said when it doesn't. */
export const uploadWays: Record<MediaKind, Way> = {
  image: {
    async send(messages, { partnerId }, options) {
      const form = { recipientId: partnerId, ...captionOf(messages), images: messages.map(fileOf) }
      const answer = await upload('POST /chat/upload/images', {}, form, {
        ...options,
        timeoutMs: 30_000,
      })
      return { conversationId: answer?.conversationId, stored: answer?.messages ?? [] }
    },
    icon: 'image-outline',
    refused: 'components:chatDetail.failedUploadImages',
    lost: 'components:chatDetail.failedSendImages',
  },
  voice: {
    async send(messages, { partnerId }, options) {
      const [message] = messages as [ThreadMessage]
      const form = { recipientId: partnerId, ...captionOf(messages), voice: fileOf(message) }
      const answer = await upload('POST /chat/upload/voice', {}, form, {
        ...options,
        timeoutMs: 60_000,
      })
      const { compressedUrl, duration } = answer?.message?.media ?? {}
      const media = { compressedUrl, duration: duration || message.media?.duration }
      return { conversationId: answer?.conversationId, stored: [answer?.message && { ...answer.message, media }] }
    },
    icon: 'mic-off-outline',
    refused: 'components:chatDetail.failedUploadVoice',
    lost: 'components:chatDetail.failedSendVoice',
  },
  video: {
    async send([message], { conversationId }, options) {
      // Refused, it would be gone, and the film exists nowhere else.
      if (!conversationId) throw new Error('A video needs a conversation')
      const length = message?.media?.duration
      const form = { conversationId, ...(length && { duration: `${length}` }), video: fileOf(message as ThreadMessage) }
      const answer = await upload('POST /chat/upload/video', {}, form, {
        ...options,
        timeoutMs: 120_000,
      })
      const { messageId, videoUrl, duration = length } = answer ?? {}
      return {
        conversationId: answer?.conversationId,
        stored: [messageId ? { _id: messageId, media: { originalUrl: videoUrl, duration } } : undefined],
      }
    },
    icon: 'videocam-off-outline',
    refused: 'components:chatDetail.failedUploadVideo',
    lost: 'components:chatDetail.failedSendVideo',
  },
}
