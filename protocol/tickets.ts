export type TicketAttachment = { url: string }

/** Whoever asked, or answered. */
export type TicketPerson = {
  username?: string
  profilePicture?: string | null
  /** For the staff. */
  email?: string
}

/** Older answers lack some of these. */
export type TicketReply = {
  /** Empty beside photos alone. */
  message?: string
  attachments?: readonly TicketAttachment[]
  sender?: TicketPerson | null
  /** By the staff. Either of the two says so. */
  isAdminReply?: boolean
  admin?: boolean
  /** Both say when. */
  timestamp?: string
  createdAt?: string
}

/** What somebody has told support in writing, outside of its chat. */
export type SupportTicket = {
  _id: string
  subject?: string
  message?: string
  /** "technical", "billing", "feature", "account", "other": any word is shown as it comes. */
  category?: string
  /** "low", "medium", "high". */
  priority?: string
  /**
   * "open", "in_progress", "waiting_admin_reply", "waiting_user_reply", "resolved", "closed". The last two take no reply.
   */
  status?: string
  createdAt?: string
  user?: TicketPerson | null
  attachments?: readonly TicketAttachment[]
  replyCount?: number
  /** Missing in lists. */
  replies?: readonly TicketReply[]
}

export type NewTicket = { subject: string; message: string; category: string; priority: string }

export type TicketRoutes = {
  /** One's own, the newest first. */
  'GET /support/my-tickets': {
    query: { page: number; limit: number }
    data: { tickets?: SupportTicket[]; pagination?: { page: number; pages: number } } | undefined
  }
  'GET /support/:id': { data: { ticket?: SupportTicket } | undefined }
  /** Both are forms, with up to two photos as "attachments". */
  'POST /support': { body: NewTicket; data: unknown }
  'POST /support/:id/reply': { body: { message: string }; data: { ticket?: SupportTicket } | undefined }
}
