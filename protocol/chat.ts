export type ChatRoutes = {
  'GET /chat/unread-count': { data: { unreadCount: number } }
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
  message: string
  /** A date as text. */
  timestamp: string
}

export type ChatServerEvents = {
  chat_message_receive: IncomingMessage
}
