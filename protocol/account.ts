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
}

export type AccountClientEvents = {
  authenticate: { data: { token: string }; answer: unknown }
}
