import type { DirectMessage } from '@protocol/chat'
import { keepCopy, releaseCopy } from '@/features/chat/media/ownCopies'
import type { Thread, ThreadMessage, ThreadNews, Upload } from '@/features/chat/talk/messageList'
import { nextTime } from '@/features/chat/talk/talk'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import type { SupportSide } from './supportLines'

export type SupportDraft = { text: string; tempId: string; photo?: PickedFile }

type Parts = {
  own: SupportSide
  threadNow: () => Thread
  change: (news: ThreadNews) => void
  take: (records: unknown, key: string) => void
  isOver: () => boolean
  send?: (draft: SupportDraft) => Promise<readonly unknown[] | undefined>
  sendFailed?: (error: unknown) => unknown
}

export const newTempId = (): string => `t_${Date.now()}_${Math.floor(Math.random() * 1_000_000)}`

/** Own lines on their way. One that doesn't arrive stays, marked, and can be sent again. */
export function createSupportSending({ own, threadNow, change, take, isOver, send, sendFailed }: Parts) {
  /** Those that the server doesn't have yet, for all that is known. */
  const photos = new Map<string, PickedFile>()
  const isUnderWay = (key: string) => threadNow().messages.some((line) => line.key === key && line.status === 'sending')

  /** True once the server has it. */
  async function transmit(line: DirectMessage, key: string): Promise<boolean> {
    const sentAt = new Date(nextTime(threadNow())).toISOString()
    change({ type: 'added', message: { ...line, status: 'sending', sentAt, isTimedHere: true } })
    try {
      take(await send?.({ text: line.content ?? '', tempId: key, photo: photos.get(key) }), key)
    } catch (error) {
      // Its copy may have come by the live connection, though the answer got lost.
      if (isUnderWay(key) && !isOver()) sendFailed?.(error)
    }
    const isSent = !isUnderWay(key)
    change({ type: 'failed', key })
    if (isSent) photos.delete(key)
    return isSent
  }

  function sendLine(messageType: 'text' | 'image', content: string, photo?: PickedFile): Promise<boolean> {
    const key = newTempId()
    const line: DirectMessage & { upload?: Upload } = {
      ...{ _id: key, tempMessageId: key, senderId: own, messageType, content, status: 'sending' },
      ...(photo && { media: { originalUrl: photo.uri }, upload: { key, caption: '', file: photo } }),
    }
    if (photo) {
      photos.set(key, photo)
      keepCopy(key, photo.uri)
    }
    return transmit(line, key)
  }

  return {
    sendText: (text: string) => sendLine('text', text),
    sendPhoto: (photo: PickedFile) => sendLine('image', '', photo),

    /** With its first name, so that it arrives once. */
    retry: ({ key, ...line }: ThreadMessage) => transmit(line, key),

    drop(key: string): void {
      change({ type: 'dropped', key })
      if (photos.delete(key)) releaseCopy(key)
    },

    /** What was never sent goes with its thread. */
    end(): void {
      for (const key of photos.keys()) releaseCopy(key)
      photos.clear()
    },
  }
}
