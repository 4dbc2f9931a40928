import type { StoreItem } from './mall'
import type { RoomUser } from './room'
import type { ToRoom } from './toRoom'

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

/** How a flying message is answered. Without `ok` it hasn't been sent, and nothing was paid. */
export type FlyingAnswer = {
  ok?: boolean
  /** Messages that are paid for already, and coins: what is left. */
  quota?: number
  balance?: number
  /** "INSUFFICIENT_BALANCE", "COOLDOWN", "TOO_LONG", "FLYING_OFF", "CHAT_LOCKED", "MODERATION" … */
  error?: string
  required?: number
  retryAfter?: number
  maxLength?: number
}

export type RoomChatClientEvents = {
  /** Only flying messages are answered. */
  'voice:send_message': {
    data: { roomId: string; message: string; type: 'text'; replyTo?: string; flying?: boolean }
    answer: FlyingAnswer | undefined
  }
  'voice:typing': ToRoom
  'voice:stop_typing': ToRoom
  'voice:clear_chat': ToRoom
  'voice:lock_chat': ToRoom
  'voice:unlock_chat': ToRoom
  'client:dup_report': ToRoom<{ messageId: string }>
}

export type RoomChatRoutes = {
  /** What a flying message costs, once `quota` is used up. */
  'GET /flying-msg/quota': {
    data: {
      enabled?: boolean
      quota?: number
      coinPrice?: number
      cooldownSec?: number
      maxLength?: number
      packs?: StoreItem[]
    }
  }
  /** Without a room, `roomAllows` says nothing. */
  'GET /room-images/quota': {
    query: { roomId: string }
    data: {
      quota?: number
      settings?: { enabled?: boolean; cooldownSec?: number }
      packs?: StoreItem[]
      roomAllows?: boolean
    }
  }
  /** A form: "roomId", "image", and "replyTo" for an answer. `pending`: the staff look at it first. */
  'POST /room-images/send': { data: { pending?: boolean; quota?: number } }
  /** For everybody. */
  'DELETE /room-images/:roomId/:messageId': { data: unknown }
}
