/** From the lowest to the highest; a message never goes back. */
export type MessageStatus = 'failed' | 'sending' | 'sent' | 'delivered' | 'read'

export type MessageMedia = {
  compressedUrl?: string
  originalUrl?: string
  thumbnailUrl?: string
  videoUrl?: string
  /** Seconds. */
  duration?: number
  fileName?: string
  fileSize?: number
  mimeType?: string
  dimensions?: { width?: number; height?: number }
}

export type MessageGift = {
  giftId?: string
  giftName?: string
  imageUrl?: string
  animationUrl?: string
  imageType?: string
  quantity?: number
  coinPrice?: number
  alphaSide?: string
}

/** Either side of a message: a record of somebody, or their id alone. */
type MessagePerson = string | { _id: string; username?: string; fullName?: string; profilePicture?: string | null }

/** A message between two people. */
export type DirectMessage = {
  /** Of its own making until the server has stored it. */
  _id: string
  conversationId?: string
  senderId?: MessagePerson
  recipientId?: MessagePerson
  content?: string
  messageType: string
  media?: MessageMedia
  giftData?: MessageGift
  status: MessageStatus
  /** A date as text. */
  sentAt?: string
  sequenceNumber?: number
  /** The id it was written with. */
  tempMessageId?: string
  isDeleted?: boolean
  isEdited?: boolean
}

/** Somebody the user is friends with or has written to. */
export type ConversationRow = {
  friend: {
    _id: string
    username?: string
    fullName?: string
    profilePicture?: string
    equippedFrameUrl?: string | null
    isOnline?: boolean
    lastActive?: string
    vipLevel?: number
    vip?: { level?: number }
  }
  /** Absent until one of them has written. */
  conversation?: {
    _id: string
    unreadCount?: number
    lastMessage?: { content?: string; timestamp?: string } | null
  } | null
  hasConversation?: boolean
  status?: 'existing' | 'friend'
}

type Page = { page: number; limit: number }

/** What the server made of one uploaded file. */
export type StoredMedia = { _id: string; media?: MessageMedia; content?: string }

export type ChatRoutes = {
  /** A form with "recipientId", "messageText" for a caption, and up to five files as "images". */
  'POST /chat/upload/images': { data: { conversationId?: string; messages?: StoredMedia[] } }
  /** A form with "recipientId", "messageText" and the file as "voice". It reaches nobody before "chat_voice". */
  'POST /chat/upload/voice': { data: { conversationId?: string; message?: StoredMedia } }
  /** A form with "conversationId", "duration" in seconds and the file as "video". */
  'POST /chat/upload/video': {
    data: { messageId?: string; videoUrl?: string; duration?: number; conversationId?: string }
  }
  'GET /chat/unread-count': { data: { unreadCount: number } }
  'GET /chat/conversations': { query: Page; data: { conversations?: ConversationRow[]; hasNext?: boolean } }
  /** `before` and `after` leave out their own moment. */
  'GET /chat/conversations/:id/messages': {
    query: Page & { before?: string; after?: string }
    data: { messages?: DirectMessage[]; hasMore?: boolean; canReply?: boolean; recalls?: string[] }
  }
  'PUT /chat/conversations/:id/read': { data: unknown }
  'DELETE /chat/conversations/:id/messages': { body: { deleteFromList: true } | undefined; data: unknown }
}

/** A new message for the signed-in user. */
export type IncomingMessage = {
  messageId: string
  conversationId: string
  senderId: string
  senderName?: string
  senderUsername?: string
  senderProfilePicture?: string
  recipientId: string
  messageType: string
  message?: string
  giftData?: MessageGift
  media?: MessageMedia
  videoUrl?: string
  duration?: number
  /** A date as text. */
  timestamp?: string
  /** Text and time under the names that they have in the history. */
  content?: string
  sentAt?: string
  sequenceNumber?: number
}

type Ids = { messageIds?: string[] }
type Typing = { userId?: string }

export type ChatServerEvents = {
  chat_message_receive: IncomingMessage
  /** The same in an older form. */
  message_received: { message?: Partial<DirectMessage> }
  /** The server has stored an own message. So does the second, whatever its name says. */
  chat_message_sent: { tempMessageId?: string; messageId?: string; conversationId?: string }
  chat_message_delivered: { tempMessageId?: string; messageId?: string }
  /** They have reached the partner's phone. */
  chat_messages_delivered: Ids
  chat_message_read: { messageId?: string }
  conversation_messages_read: Ids & { readBy?: string; conversationId?: string }
  chat_message_edited: { messageId?: string; newContent?: string }
  chat_message_deleted: { messageId?: string }
  gift_sent_chat: { giftData?: MessageGift }
  typing_start: Typing
  typing_stop: Typing
}

type ToPartner<Name extends string> = { data: Record<Name, string>; answer: undefined }

export type ChatClientEvents = {
  join_chat_room: ToPartner<'friendId'>
  leave_chat_room: ToPartner<'friendId'>
  typing_start: ToPartner<'recipientId'>
  typing_stop: ToPartner<'recipientId'>
  chat_message_send: {
    data: {
      recipientId: string
      message: string
      messageType: 'text'
      mediaUrl: null
      mediaType: null
      tempMessageId: string
    }
    answer: { success?: boolean; messageId?: string; conversationId?: string; error?: string }
  }
  /** An uploaded clip goes to the partner. */
  chat_voice: {
    data: { recipientId: string; voiceUrl: string; duration: number; tempMessageId: string }
    answer: undefined
  }
  chat_message_edit: { data: { messageId: string; newContent: string }; answer: { ok?: boolean; error?: string } }
  chat_message_delete: { data: { messageId: string }; answer: { ok?: boolean; error?: string } }
  /** These are kept on this phone. */
  chat_message_ack: { data: { messageIds: string[] }; answer: undefined }
  chat_recall_ack: { data: { messageIds: string[] }; answer: undefined }
  chat_message_read: { data: { messageId: string; senderId: string }; answer: undefined }
}
