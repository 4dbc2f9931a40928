import { getUserId } from '@protocol/rules/roomRoles'
import { serverNow } from '@/core/serverClock'
import { isUnsent, type ThreadMessage } from '../talk/messageList'

export type MessageAction = 'copy' | 'retry' | 'edit' | 'delete'

const CHANGEABLE_MS = 3_600_000

/** Whether somebody may still edit or take back a message: their own, for an hour. */
export function canActOnMessage(message: ThreadMessage, userId: string, now = serverNow()): boolean {
  const { senderId, isDeleted, messageType, sentAt, unguessed } = message
  // Without an id that is surely its own, the server would change another message or none.
  const isStored = !isUnsent(message) && !unguessed
  const isRecent = now - Date.parse(sentAt ?? '') < CHANGEABLE_MS
  return isStored && isRecent && !isDeleted && messageType !== 'gift' && getUserId(senderId) === userId
}

/** Which of the actions of its kind a message offers now. Without any there is no menu. */
export function messageActions(
  message: ThreadMessage,
  ofKind: readonly MessageAction[],
  userId: string,
  now = serverNow(),
): MessageAction[] {
  if (message.isDeleted) return []
  const isFailed = message.status === 'failed'
  const isChangeable = canActOnMessage(message, userId, now)
  const offers = { copy: true, retry: isFailed, edit: isChangeable, delete: isFailed || isChangeable }
  return ofKind.filter((action) => offers[action])
}
