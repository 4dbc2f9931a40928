/** Chats with people who need help, as one member of the staff sees them. */
export type SupportSummary = {
  /** Waiting for somebody to answer. */
  queue: number
  /** Taken by the one who asks. */
  mine: number
  /** Of those, with unread messages. */
  mineUnread: number
  /** What the badge shows. */
  total: number
}

/** One line of somebody's own chat with support. */
export type SupportMessage = {
  _id: string
  from: 'user' | 'staff' | 'bot'
  type: 'text' | 'image' | 'system'
  text: string
  createdAt: string
}

export type SupportRoutes = {
  /** Answers that the signed-in user hasn't read. */
  'GET /support/chat/unread': { data: { unread?: number } }
  'GET /admin/support-chat/summary': { data: SupportSummary }
}

export type SupportServerEvents = {
  /** In the own chat with support. */
  'support:message': Partial<SupportMessage>
  /** Something changed among the chats that staff look after. */
  'support:staff_update': Record<string, unknown>
}
