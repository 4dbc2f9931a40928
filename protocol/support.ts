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

export type SupportRoutes = {
  'GET /admin/support-chat/summary': { data: SupportSummary }
}

export type SupportServerEvents = {
  /** Something changed among the chats that staff look after. */
  'support:staff_update': Record<string, unknown>
}
