import { ApiError } from '@protocol/apiError'
import type { MessageMedia, StoredMedia } from '@protocol/chat'
import type { ComponentProps } from 'react'
import { proveSession } from '@/core/calls/proveSession'
import { isLost } from '@/core/calls/requestKeys'
import { draftText } from '@/core/keptForSession'
import { getAccessToken } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { Icon } from '@/ui/Icon'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog } from '@/ui/sheets/dialog'
import { isUnsent, type OwnFile, type ThreadMessage, type Upload } from '../talk/messageList'
import { isStored } from '../talk/messageRecords'
import { offerUnblock } from '../talk/offerUnblock'
import type { Unsent } from '../talk/pairRecord'
import { draftPlace, isReachable, newMessage, type Talk } from '../talk/talk'
import { copyOf, keepCopy, releaseCopy } from './ownCopies'
import { type MediaKind, uploadWays } from './uploads'

/** For each of the two questions that a line gets. On slow networks, answers come late. */
const PROOF_MS = 5000
/** Without any answer, a dead line has gone by then. */
const GONE_MS = 60_000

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
  /** What tells the partner of a clip that the server holds, until it has heard that it shall. */
  const untold = new Map<string, () => void>()

  const all = () => talk.state.get().thread.messages
  const batchOf = (key: string | undefined) => all().filter(({ upload }) => upload !== undefined && upload.key === key)
  const unsentOf = (batch: readonly ThreadMessage[]) => {
    const keys = new Set(batch.map(({ key }) => key))
    return all().filter((message) => keys.has(message.key) && isUnsent(message))
  }

  /** Puts it at the end, on its way. */
  function begin(key: string, kind: MediaKind, media: MessageMedia | undefined, upload: Upload): void {
    const message: Unsent = { ...newMessage(talk, key, kind, upload.caption || births[kind].content), media, upload }
    talk.change({ type: 'added', message })
  }

  /** True once the server has them. */
  async function transmit(key: string): Promise<boolean> {
    const messages = batchOf(key)
    const kind = messages[0]?.messageType as MediaKind
    const to = { partnerId: talk.partnerId, conversationId: talk.state.get().conversationId }
    try {
      const { conversationId, stored } = await uploadWays[kind].send(messages, to, { signal: stop.signal })
      if (talk.isOver) return false
      if (!stored.some((copy) => copy?._id)) throw new Error('The answer names no message')
      talk.adopt(conversationId)
      for (const [i, message] of messages.entries()) take(message, stored[i], conversationId)
      return true
    } catch (error) {
      const waiting = unsentOf(messages)
      if (!talk.isOver && waiting.length > 0) fail(waiting, kind, error)
      // The history may have had them before the answer got lost.
      return waiting.length === 0
    }
  }

  function take(message: ThreadMessage, copy: StoredMedia | undefined, conversationId?: string): void {
    const { key, messageType } = message
    if (!copy?._id) {
      talk.change({ type: 'failed', key })
      return
    }
    const { _id: id, content, media } = copy
    const arrive = () => talk.change({ type: 'uploaded', key, id, conversationId, content, media })
    if (messageType === 'voice') {
      // A text above it may have moved it since it left.
      const { sentAt } = all().find((one) => one.key === key) ?? message
      // With its id at once: the history may bring it before its partner has heard, and others that wait look like it.
      talk.change({ type: 'added', message: { ...message, _id: id, sentAt } })
      const tell = telling({ ...message, media }, () => untold.delete(key) && arrive())
      untold.set(key, tell)
      tell()
    } else {
      arrive()
    }
  }

  function fail(messages: readonly ThreadMessage[], kind: MediaKind, error: unknown): void {
    const isRefused = error instanceof ApiError && error.kind === 'refused' && !isLost(error)
    for (const { key } of messages) {
      if (isRefused) drop(key)
      else talk.change({ type: 'failed', key })
    }
    if (error instanceof ApiError && (error.kind === 'cancelled' || error.kind === 'abandoned')) return
    if (error instanceof ApiError && error.error === 'USER_BLOCKED') {
      void offerUnblock(talk.partnerId).then((isTold) => isTold || tell(kind, error, isRefused))
    } else {
      tell(kind, error, isRefused)
    }
  }

  function tell(kind: MediaKind, error: unknown, isRefused: boolean): void {
    const { icon, refused, lost } = uploadWays[kind]
    // A proxy's word: no further try gets it through.
    const isTooLarge = error instanceof ApiError && error.error === 'TOO_LARGE'
    const words = i18n.t(isTooLarge ? 'failures.fileTooLarge' : isRefused ? refused : lost)
    dialog.tell({
      title: i18n.t(`components:chatDetail.${isRefused ? 'uploadFailed' : 'error'}`),
      // Photos have words of their own for every refusal.
      message: (isRefused && kind !== 'image' && inWords((error as ApiError).message)) || words,
      tone: 'error',
      icon: (isRefused ? icon : 'close-circle-outline') as ComponentProps<typeof Icon>['name'],
      isNews: true,
    })
  }

  /** Its words return to the field. Whatever was typed since stays, too. */
  function drop(key: string): void {
    const caption = all().find((message) => message.key === key && isUnsent(message))?.upload?.caption
    if (caption) draftText(draftPlace(talk.partnerId)).set((text) => [caption, text].filter(Boolean).join('\n'))
    talk.change({ type: 'dropped', key })
    releaseCopy(key)
  }

  /**
   * Tells the partner of a clip: only then do they hear of it. The server takes each address once, and doesn't answer.
   * Its answer to what follows on the same line shows that it has heard. A first line without one is dead, and closed. Later
   * ones are left to end by themselves: slow networks would lose them again and again.
   */
  function telling({ key, media = {} }: ThreadMessage, heard: () => void): () => Promise<void> {
    let firstLine: string | undefined
    return async () => {
      const token = (await getAccessToken()) ?? ''
      const { line, partnerId } = talk
      if (!line?.connected) return
      const { id } = line
      firstLine ??= id
      const { compressedUrl: voiceUrl = '', duration = 0 } = media
      line.emit('chat_voice', { recipientId: partnerId, voiceUrl, duration, tempMessageId: key })
      if (id === firstLine) {
        if (await proveSession(line, token, PROOF_MS)) heard()
      } else {
        line.emit('authenticate', { token }, heard)
        setTimeout(() => line.id === id && heard(), GONE_MS)
      }
    }
  }

  return {
    /** Shows them at once. Ends with true when the server has them. */
    async send(kind: MediaKind, drafts: readonly Draft[], caption = ''): Promise<boolean> {
      if (!talk.ownId || talk.isOver || drafts.length === 0) return false
      const names = drafts.map(() => `temp_${births[kind].mark}_${Date.now()}_${Math.random()}`)
      const [uploadKey = ''] = names
      for (const [i, { file, duration }] of drafts.entries()) {
        const key = names[i] as string
        const local = kind === 'video' ? { videoUrl: file.uri } : { compressedUrl: file.uri }
        const media = { ...local, ...(kind === 'image' && { thumbnailUrl: file.uri }), duration }
        keepCopy(key, file.uri)
        // The words stand below the last photo.
        const isLast = i === drafts.length - 1
        begin(key, kind, media, { key: uploadKey, caption: isLast ? caption.trim() : '', file })
      }
      await talk.saved()
      return transmit(uploadKey)
    },

    /** All that left together, if the server turns out not to have them. Ends as `send` does. */
    async retry({ upload }: ThreadMessage): Promise<boolean> {
      if (!upload || !isReachable(talk)) return false
      const failed = unsentOf(batchOf(upload.key))
      // Where they stand: by their time the history knows them.
      for (const message of failed) talk.change({ type: 'added', message: { ...message, status: 'sending' } })
      await talk.catchUp()
      const missing = unsentOf(failed)
      if (talk.isOver || missing.length === 0) return missing.length === 0
      for (const { key, messageType, media, upload: own } of missing) {
        if (own) begin(key, messageType as MediaKind, media, own)
      }
      return transmit(upload.key)
    },

    drop,

    /** After a complete catch-up: the server has clips whose upload lost its answer. */
    caughtUp(): void {
      for (const tell of untold.values()) tell()
      const arrived = all().filter((one) => one.upload && isStored(one) && !untold.has(one.key))
      for (const message of arrived) take(message, message)
    },

    /** Of an earlier visit. Browsers lose such files with their page. */
    resume(messages: readonly Unsent[]): void {
      for (const message of messages) {
        const key = message.tempMessageId ?? message._id
        if (!ownFiles.outliveApp && !copyOf(key)) continue
        keepCopy(key, message.upload?.file.uri ?? '')
        const failed: Unsent = { ...message, status: 'failed' }
        talk.change({ type: 'added', message: failed })
      }
    },

    end(): void {
      stop.abort()
      // What nobody had before their eyes still has its copy.
      for (const { key } of all().filter(isStored)) releaseCopy(key)
    },
  }
}
