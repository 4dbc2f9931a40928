import { ApiError } from '@protocol/apiError'
import type { ComponentProps } from 'react'
import { isLost } from '@/core/requestKeys'
import { i18n } from '@/i18n/i18n'
import { ownFiles } from '@/platform/ownFiles'
import { inWords } from '@/ui/codeSentences'
import { dialog } from '@/ui/dialog'
import type { Icon } from '@/ui/Icon'
import { isUnsent, type OwnFile, type ThreadMessage } from '../messageList'
import { isStored } from '../messageRecords'
import type { Unsent } from '../pairRecord'
import { isReachable, newMessage, type Talk } from '../talk'
import { copyOf, keepCopy, releaseCopy } from './ownCopies'
import { type MediaKind, uploadWays } from './uploads'

export type Draft = {
  file: OwnFile
  /** Seconds, of clips and videos. */
  duration?: number
}

const births: Record<MediaKind, { mark: string; content: string }> = {
  image: { mark: 'img', content: 'Image' },
  voice: { mark: 'voice', content: 'Voice message' },
  video: { mark: 'video', content: 'Video message' },
}

/** Own photos, clips and videos on their way to the server. What doesn't arrive stays, to be sent again. */
export function createMediaSending(talk: Talk) {
  const stop = new AbortController()

  const all = () => talk.state.get().thread.messages
  const batchOf = (key: string | undefined) => all().filter(({ upload }) => upload !== undefined && upload.key === key)

  /** True once the server has them. */
  async function transmit(key: string): Promise<boolean> {
    const messages = batchOf(key)
    const kind = messages[0]?.messageType as MediaKind
    const to = { partnerId: talk.partnerId, conversationId: talk.state.get().conversationId }
    try {
      const { conversationId, stored } = await uploadWays[kind].send(messages, to, { key, signal: stop.signal })
      if (talk.isOver) return false
      talk.adopt(conversationId)
      for (const [i, message] of messages.entries()) {
        const copy = stored[i]
        if (!copy?._id) talk.change({ type: 'failed', key: message.key })
        else {
          if (kind === 'voice') announce({ ...message, media: copy.media })
          const { _id: id, content, media } = copy
          talk.change({ type: 'uploaded', key: message.key, id, conversationId, content, media })
        }
      }
      return true
    } catch (error) {
      if (!talk.isOver) fail(messages, kind, error)
      return false
    }
  }

  function fail(messages: readonly ThreadMessage[], kind: MediaKind, error: unknown): void {
    const isRefused = error instanceof ApiError && error.kind === 'refused' && !isLost(error)
    for (const { key } of messages) {
      if (isRefused) drop(key)
      else talk.change({ type: 'failed', key })
    }
    if (error instanceof ApiError && (error.kind === 'cancelled' || error.kind === 'abandoned')) return
    const { icon, refused, lost } = uploadWays[kind]
    const words = i18n.t(isRefused ? refused : lost)
    dialog.tell({
      title: i18n.t(`components:chatDetail.${isRefused ? 'uploadFailed' : 'error'}`),
      // Photos have words of their own for every refusal.
      message: (isRefused && kind !== 'image' && inWords((error as ApiError).message)) || words,
      tone: 'error',
      icon: (isRefused ? icon : 'close-circle-outline') as ComponentProps<typeof Icon>['name'],
      isNews: true,
    })
  }

  function drop(key: string): void {
    talk.change({ type: 'dropped', key })
    releaseCopy(key)
  }

  /** Only then does the partner hear of a clip. The server takes each address once. */
  function announce({ key, media = {} }: ThreadMessage): void {
    const { compressedUrl: voiceUrl = '', duration = 0 } = media
    talk.line?.emit('chat_voice', { recipientId: talk.partnerId, voiceUrl, duration, tempMessageId: key })
  }

  return {
    /** Shows them at once. Ends with true when the server has them. */
    async send(kind: MediaKind, drafts: readonly Draft[], caption = ''): Promise<boolean> {
      if (!talk.ownId || drafts.length === 0) return false
      const { mark, content } = births[kind]
      const names = drafts.map(() => `temp_${mark}_${Date.now()}_${Math.random()}`)
      const [uploadKey = ''] = names
      for (const [i, { file, duration }] of drafts.entries()) {
        const key = names[i] as string
        const local = kind === 'video' ? { videoUrl: file.uri } : { compressedUrl: file.uri }
        const media = { ...local, ...(kind === 'image' && { thumbnailUrl: file.uri }), duration }
        const upload = { key: uploadKey, caption: caption.trim(), file }
        keepCopy(key, file.uri)
        const message: Unsent = { ...newMessage(talk, key, kind, content), media, upload }
        talk.change({ type: 'added', message })
      }
      await talk.saved()
      return transmit(uploadKey)
    },

    /** All that left together, if the server turns out not to have them. */
    async retry({ upload }: ThreadMessage): Promise<void> {
      if (!upload || !isReachable(talk)) return
      const failed = batchOf(upload.key).filter(isUnsent)
      for (const message of failed) talk.change({ type: 'added', message: { ...message, status: 'sending' } })
      await talk.catchUp()
      if (!talk.isOver && batchOf(upload.key).some(isUnsent)) transmit(upload.key)
    },

    drop,

    /** After a complete catch-up: the server has clips whose upload lost its answer. */
    caughtUp(): void {
      for (const message of all().filter((one) => one.upload && isStored(one))) {
        if (message.messageType === 'voice') announce(message)
        talk.change({ type: 'uploaded', key: message.key, id: message._id })
      }
    },

    /** Of an earlier visit. Browsers lose such files with their page. */
    resume(messages: readonly Unsent[]): void {
      for (const message of messages.filter(({ _id }) => ownFiles.outliveApp || copyOf(_id))) {
        keepCopy(message._id, message.upload?.file.uri ?? '')
        const failed: Unsent = { ...message, status: 'failed' }
        talk.change({ type: 'added', message: failed })
      }
    },

    end: () => stop.abort(),
  }
}
