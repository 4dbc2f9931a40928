import type { SupportSummary } from '@protocol/support'
import { call } from '@/core/call'

const nothing: SupportSummary = { queue: 0, mine: 0, mineUnread: 0, total: 0 }

/** Answers that wait to be read. 0 when it can't be had: a badge is worth no notice. */
export async function getSupportUnread(): Promise<number> {
  const answer = await call('GET /support/chat/unread').catch(() => null)
  return typeof answer?.unread === 'number' ? answer.unread : 0
}

/** Never fails: without an answer nothing waits. */
export const staffSupportSummary = () => call('GET /admin/support-chat/summary').catch(() => nothing)
