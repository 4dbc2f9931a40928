import { call, getShared } from '@/core/calls/call'
import { numberOf } from '@/core/records'

/** Messages of the family's chat that wait to be seen. 0 when it can't be had: a badge is worth no notice. */
export async function getFamilyChatUnread(): Promise<number> {
  const answer = await getShared('GET /family/chat/unread').catch(() => null)
  return numberOf(answer?.count)
}

/** Answers that wait to be read. 0 when it can't be had: a badge is worth no notice. */
export const getSupportUnread = () =>
  call('GET /support/chat/unread').then(
    (answer) => numberOf(answer?.unread),
    () => 0,
  )
