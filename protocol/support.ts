/** What people need help with, in the order in which it is offered. */
export const SUPPORT_TOPICS = [
  'payment',
  'account',
  'agency',
  'moderation',
  'room',
  'vip_family',
  'games',
  'other',
] as const
export type SupportTopic = (typeof SUPPORT_TOPICS)[number]

/** With the assistant, waiting for a person, with a person, over. */
export type SupportStage = 'bot' | 'queue' | 'human' | 'closed'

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

/** What the server tells by a line of its own. Its `text` may add a time or an order. */
export type SupportSystemCode =
  'queued' | 'queued_offline' | 'context_attached' | 'agent_joined' | 'transferred' | 'closed_staff' | 'closed_user'

/** One line of somebody's chat with support. */
export type SupportMessage = {
  _id: string
  /** The `SupportSession` it belongs to. */
  session: string
  from: 'user' | 'staff' | 'bot'
  type: 'text' | 'image' | 'system'
  text: string
  imageUrl?: string | null
  code?: SupportSystemCode | (string & {}) | null
  createdAt: string
  /** On a question from the list. */
  faqId?: string
  /** On an answer of the assistant. */
  link?: string
  linkLabel?: string
  feedback?: 'up' | 'down'
  /** On lines of the person who asks, and on those of the staff. */
  readByStaff?: boolean
  readByUser?: boolean
  /** What the app that sent it calls it. A question and its answer share one. */
  tempId?: string
}

/** What an app tells of a payment that failed. */
export type SentPaymentContext = {
  kind: string
  code?: string
  platform?: string
  orderId?: string
  productId?: string
  packageId?: string
}

/** The same as the staff see it. Order, package and purchase are for admins. */
export type SupportPaymentContext = {
  code?: string
  platform?: string
  /** When it was attached. */
  at?: string
  orderId?: string
  package?: { name?: string; coins?: number }
  /** The service's own record of the order. */
  purchase?: { status?: 'credited' | 'pending' | 'failed' | 'voided' | 'blocked' | (string & {}) } | null
}

/** One conversation with support. Who asks decides what the server tells of it. */
export type SupportSession = {
  _id: string
  stage: SupportStage
  createdAt?: string
  closedAt?: string
  /** From 1, while it waits. */
  queuePosition?: number
  /** It is over and may still be rated. */
  canRate?: boolean

  /** In the list of ended ones. */
  firstMessage?: { type?: string; text?: string } | null
  withAgent?: boolean
  /** Lines of the other side that nobody has read; for the staff those of the person who asks. */
  unread?: number
  rating?: number | null

  /** For the staff. */
  user?: {
    username?: string
    profilePicture?: string
    playerId?: string | number
    vipLevel?: number
    isBanned?: boolean
  }
  assignedTo?: { _id: string; username?: string } | null
  canWrite?: boolean
  topic?: SupportTopic | null
  /** It came in outside office hours. */
  queuedOffHours?: boolean
  context?: SupportPaymentContext | null
  closeNote?: string
  ratingComment?: string
  lastMsgFrom?: SupportMessage['from']
  lastMsgPreview?: string
  queuedAt?: string
  lastMsgAt?: string
}

export type SupportHours = {
  /** False: there are none, somebody is always there. */
  enabled?: boolean
  open?: boolean
  nextOpenAt?: string
}

export type SupportFaqItem = { _id: string; question: string }
export type SupportFaqCategory = {
  _id: string
  topic: SupportTopic
  name: string
  icon?: string
  items: SupportFaqItem[]
}

/** What the staff can look up about whoever asks. */
export type SupportUserCard = {
  vipLevel?: number
  isBanned?: boolean
  banReason?: string
  isOnline?: boolean
  lastActive?: string
  agencyRole?: 'broadcaster' | 'owner' | 'assistant' | (string & {})
  language?: string
  createdAt?: string
  /** How many earlier chats there are. */
  previousSessions?: number
  /** Both for admins. */
  wallet?: { yuvoCoins?: number; diamonds?: number; usdWithdrawable?: number }
  purchases?: { createdAt?: string; coins?: number; status?: string; orderId?: string }[]
}

export type SupportStaffMember = { _id: string; username?: string; isOnline?: boolean; role?: string }
export type SupportCannedReply = { _id: string; title: string; text: string }

/** A part of a chat, the newest line first. */
type SupportPage = { messages?: SupportMessage[]; hasMore?: boolean }
/** What an action has brought, the oldest line first. */
type SupportNews = { messages?: SupportMessage[]; session?: SupportSession }

export type SupportRoutes = {
  /** The present chat, or the last one; of an ended one without its lines. `unread`: of this chat. */
  'GET /support/chat': {
    data: SupportPage & { session?: SupportSession | null; unread?: number; hours?: SupportHours }
  }
  'GET /support/chat/messages': { query: { before: string }; data: SupportPage }
  'GET /support/faq': { query: { lang: string }; data: { categories?: SupportFaqCategory[] } }
  'GET /support/faq/suggest': { query: { q: string; lang: string }; data: { items?: SupportFaqItem[] } }
  'POST /support/chat/faq': { body: { faqId: string; tempId: string; lang: string }; data: SupportNews }
  'POST /support/chat/agent': { body: { context?: SentPaymentContext }; data: SupportNews }
  /** With a photo it is a form: `text`, `tempId`, `context` as JSON, `image`. */
  'POST /support/chat/messages': {
    body: { text: string; tempId: string; context?: SentPaymentContext }
    data: SupportNews
  }
  'POST /support/chat/close': { data: { session?: SupportSession } }
  'POST /support/chat/rate': {
    body: { sessionId: string; rating: number; comment: string } | { sessionId: string; skip: true }
    data: { session?: SupportSession }
  }
  'POST /support/chat/messages/:messageId/feedback': {
    body: { helpful: boolean }
    data: { message?: SupportMessage }
  }
  /** Answers that the signed-in user hasn't read, in all chats. */
  'GET /support/chat/unread': { data: { unread?: number } }
  /** Without a chat, all of them count as read. */
  'POST /support/chat/read': { body: { sessionId?: string } | undefined; data: unknown }
  'GET /support/chat/history': { query: { before?: string }; data: { items?: SupportSession[]; hasMore?: boolean } }
  'GET /support/chat/history/:id/messages': {
    query: { before?: string }
    data: SupportPage & { session?: SupportSession }
  }

  'GET /admin/support-chat/summary': { data: SupportSummary }
  'GET /admin/support-chat/sessions': {
    query: { tab: SupportTab; page: number }
    data: { sessions?: SupportSession[] }
  }
  'GET /admin/support-chat/sessions/:id': {
    data: SupportPage & { session?: SupportSession; user?: SupportUserCard }
  }
  'GET /admin/support-chat/sessions/:id/messages': { query: { before: string }; data: SupportPage }
  /** `force`: an admin takes it from a colleague. */
  'POST /admin/support-chat/sessions/:id/claim': { body: { force?: true }; data: unknown }
  /** With a photo it is a form: `text`, `image`. */
  'POST /admin/support-chat/sessions/:id/messages': { body: { text: string }; data: { messages?: SupportMessage[] } }
  'POST /admin/support-chat/sessions/:id/transfer': { body: { staffId: string }; data: unknown }
  'POST /admin/support-chat/sessions/:id/topic': { body: { topic: SupportTopic }; data: unknown }
  'POST /admin/support-chat/sessions/:id/close': { body: { note: string; topic?: SupportTopic }; data: unknown }
  'POST /admin/support-chat/sessions/:id/read': { data: unknown }
  'GET /admin/support-chat/staff': { data: { staff?: SupportStaffMember[] } }
  'GET /admin/support-chat/canned': { data: { replies?: SupportCannedReply[] } }
}

/** Lists of the staff. */
export type SupportTab = 'queue' | 'mine' | 'open' | 'closed'

export type SupportServerEvents = {
  /** A new line in the own chat with support, or a known one that has changed. */
  'support:message': Partial<SupportMessage>
  'support:session': SupportSession
  /** The staff have read the own lines. */
  'support:read': { sessionId?: string }
  /** Something changed among the chats that staff look after. */
  'support:staff_update': { sessionId?: string }
}
