/** Whoever caused it. Some are nobody: then the fields are empty. */
export type NotificationSender = {
  _id?: string
  username?: string
  fullName?: string
  profilePicture?: string
  equippedFrameUrl?: string | null
}

/** Anything that somebody is told of: in the inbox, live, or as a toast. */
export type AppNotification = {
  _id: string
  type: string
  title: string
  message: string
  /** Both texts in the language of the app, below "notif." */
  i18nKey?: string
  i18nParams?: Record<string, string | number>
  sender?: NotificationSender | null
  relatedPost?: string
  relatedUser?: string | { _id?: string } | null
  relatedComment?: unknown
  /** Depends on the type. */
  data?: Record<string, unknown> | null
  /** What a tap does, as a record or as its JSON text. */
  actionData?: Record<string, unknown> | string | null
  isRead: boolean
  /** A date as text. */
  createdAt: string
}

type NotificationPage = {
  notifications?: AppNotification[]
  pagination?: { currentPage?: number; totalPages?: number; hasMore?: boolean }
}

export type NotificationRoutes = {
  'GET /notifications': {
    query: { page: number; limit: number; type?: string; category?: string; isRead?: boolean }
    data: NotificationPage
  }
  'GET /notifications/count': { data: { unreadCount?: number } }
  'PUT /notifications/read/:id': { data: unknown }
  'PUT /notifications/read-all': { data: unknown }
  'DELETE /notifications/:id': { data: unknown }
  'DELETE /notifications': { data: unknown }
}

/** Somebody broke the rules of a chat, or may write again. */
export type ModerationNotice = {
  kind?: string
  /** Epoch milliseconds. */
  until?: number | string
  minutes?: number | string
  category?: string
}

/** Of a "level_up" in an older form. */
type ReachedLevel = { level?: number; newLevel?: number }
type NewNotification = Partial<AppNotification> & ReachedLevel

export type NotificationServerEvents = {
  /** Some senders wrap the notification in a field of its own. */
  notification_new: NewNotification & { notification?: NewNotification }
  notification_count_update: { unreadCount?: number }
  notification_clear_all: { success?: boolean }
  'moderation:notice': ModerationNotice
}

export type NotificationClientEvents = {
  get_notification_count: { data: undefined; answer: undefined }
  notification_read: { data: { notificationId: string }; answer: undefined }
  notification_clear_all: { data: Record<never, never>; answer: undefined }
}
