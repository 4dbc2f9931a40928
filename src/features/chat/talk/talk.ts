import type { DirectMessage } from '@protocol/chat'
import { socketLifecycleEvents } from '@/core/buses'
import type { AppSocket } from '@/core/connection/socket'
import { untilConnected } from '@/core/connection/untilConnected'
import { serverNow } from '@/core/serverClock'
import type { ValueStore } from '@/core/valueStore'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import type { Arrival } from '@/ui/sheets/notice'
import type { AnnouncedGift } from '../messages/announcedGift'
import { emptyThread, type Thread, type ThreadMessage, type ThreadNews, timeOf } from './messageList'

export type TalkState = {
  thread: Thread
  /** Unknown until one of them has written. */
  conversationId?: string
  canReply: boolean
  /** The server may hold older ones. */
  hasMore: boolean
  isLoadingOlder: boolean
  /** Whether there are messages is still to be found out. */
  isLoading: boolean
  /** The partner. */
  isTyping: boolean
  isOnline?: boolean
  /** Nobody has seen its effect yet, and it may be from somebody else. */
  announced?: AnnouncedGift
}

export const emptyTalk: TalkState = {
  thread: emptyThread,
  canReply: true,
  hasMore: false,
  isLoadingOlder: false,
  isLoading: true,
  isTyping: false,
}

/** What stands in the field for somebody, for `draftText`. */
export const draftPlace = (partnerId: string): string => `chat ${partnerId}`

/** What the parts of a conversation share. */
export type Talk = {
  readonly partnerId: string
  /** As the page that began it knew them; '' when it didn't. */
  readonly partnerName: string
  /** '' until the phone has said who is signed in. */
  ownId: string
  readonly state: ValueStore<TalkState>
  /** The connection, while it stands. */
  line: AppSocket | null
  /** Their session has ended, or nobody looks any more. Late answers change nothing. */
  isOver: boolean
  /** A page shows it. */
  isShown(): boolean
  change(news: ThreadNews): void
  update(part: Partial<TalkState>): void
  /** Ends when all that changed is on the phone. */
  saved(): Promise<void>
  /** The server named the conversation. */
  adopt(conversationId: string | undefined): void
  /** Asks for all that may have been missed. False when it didn't come whole. */
  catchUp(): Promise<boolean>
  /** Something has changed: an answer that is under way may still tell the old. */
  checkAgain(): void
}

/** For an own message that is about to leave. By the server's time, and below all that is already there: a wrong clock would put answers before questions. */
export function nextTime({ messages }: Thread): number {
  const newest = messages.at(-1)
  return Math.max(serverNow(), newest ? timeOf(newest) + 1 : 0)
}

export function newMessage(
  { ownId, partnerId, state }: Talk,
  key: string,
  messageType: string,
  content: string,
): DirectMessage & Pick<ThreadMessage, 'isTimedHere'> {
  const now = nextTime(state.get().thread)
  return {
    _id: key,
    tempMessageId: key,
    conversationId: state.get().conversationId,
    senderId: ownId,
    recipientId: partnerId,
    content,
    messageType,
    status: 'sending',
    sentAt: new Date(now).toISOString(),
    isTimedHere: true,
    sequenceNumber: now,
  }
}

/** Whether something can be sent; says so when not. */
export function isReachable({ line }: Pick<Talk, 'line'>): boolean {
  if (line?.connected) return true
  socketLifecycleEvents.emit('LINE_WANTED')
  dialog.tell({
    title: i18n.t('components:chatDetail.connectionError'),
    message: i18n.t('components:chatDetail.reconnectingWait'),
    tone: 'warning',
    icon: 'wifi-outline',
    until: untilConnected(),
  })
  return false
}

export const tellFailure = (
  reason: 'failedSendMessage' | 'failedLoadMessages',
  more: Arrival & { title?: string } = {},
) =>
  dialog.tell({
    title: i18n.t('components:chatDetail.error'),
    message: i18n.t(`components:chatDetail.${reason}`),
    tone: 'error',
    ...more,
  })

/** Some time after the press. Whoever is elsewhere by then reads whom it was for. */
export const tellUnsent = ({ partnerName, isShown }: Talk) =>
  tellFailure('failedSendMessage', { isNews: true, ...(partnerName && !isShown() && { title: partnerName }) })
