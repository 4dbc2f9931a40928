import type { SupportSummary } from '@protocol/support'
import { call } from '@/core/call'

const nothing: SupportSummary = { queue: 0, mine: 0, mineUnread: 0, total: 0 }

/** Never fails: without an answer nothing waits. */
export const staffSupportSummary = () => call('GET /admin/support-chat/summary').catch(() => nothing)
