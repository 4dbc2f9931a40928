/** Events about the connection and the account behind it. */
export type AccountServerEvents = {
  /** Whether the account may speak in rooms. */
  'account:mic_banned': { micBanned?: boolean }
  /** Somebody signed in with this account on another device. */
  'session:replaced': undefined
  /** The server no longer accepts this connection's token. */
  error_auth: undefined
  'account:banned': { device?: boolean; message?: string }
  admin_maintenance: { maintenanceMode?: boolean }
  notification_new: NotificationPayload
}

/** Some senders wrap the notification in a field of its own. */
export type NotificationPayload = NotificationRecord & { notification?: NotificationRecord }

export type NotificationRecord = {
  _id?: string
  type?: string
  title?: string
  message?: string
  level?: number
  newLevel?: number
  data?: { level?: number; newLevel?: number }
}

export type AccountClientEvents = {
  authenticate: { data: { token: string }; answer: unknown }
}
