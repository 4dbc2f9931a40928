export type ChatRoutes = {
  'GET /chat/unread-count': { data: { unreadCount: number } }
}

export type ChatServerEvents = {
  chat_message_receive: Record<string, unknown>
}
