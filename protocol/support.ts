export type SupportRoutes = {
  'GET /admin/support-chat/summary': { data: { total: number } }
}

export type SupportServerEvents = {
  /** Something changed among the chats that staff look after. */
  'support:staff_update': Record<string, unknown>
}
