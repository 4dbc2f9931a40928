import type { RoomUser } from './room'

/** A message in a room, as the server sends it. Any field may be missing. */
export type RoomChatRecord = {
  _id?: string | number
  /** "gift", "image"; anything else is text. */
  type?: string
  message?: string
  user?: RoomUser & { badges?: unknown; isHost?: boolean; appRole?: string }
  userId?: string
  giftInfo?: GiftNotice
  /** The quoted message. */
  replyTo?: { name?: string; text?: string } | null
  /** How the sender's messages are framed. */
  bubble?: { imageUrl?: string } | null
  image?: { url?: string; width?: number | string; height?: number | string }
  equippedNickEffect?: string | null
  /** Paid for, to fly over the room. */
  flying?: boolean
}

export type GiftNotice = {
  senderName?: string
  recipientName?: string
  giftName?: string
  quantity?: number
  imageUrl?: string
}

export type RoomChatServerEvents = {
  'voice:message_received': { message?: RoomChatRecord }
  'voice:messages_history': { messages?: RoomChatRecord[] }
  'voice:message_deleted': { messageId?: string | number }
}

type InRoom = { data: { roomId: string }; answer: undefined }

export type RoomChatClientEvents = {
  'voice:send_message': { data: { roomId: string; message: string; type: 'text'; replyTo?: string }; answer: undefined }
  'voice:typing': InRoom
  'voice:stop_typing': InRoom
  'voice:clear_chat': InRoom
  'voice:lock_chat': InRoom
  'voice:unlock_chat': InRoom
  'client:dup_report': { data: { roomId: string; messageId: string }; answer: undefined }
}
