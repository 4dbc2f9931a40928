import { call, getShared } from '@/core/call'

export const getMyFamily = () => call('GET /family/me', {}, undefined, { fallback: 'Aile bilgisi alınamadı' })

/** Messages of the family's chat that wait to be seen. 0 when it can't be had: a badge is worth no notice. */
export async function getFamilyChatUnread(): Promise<number> {
  const answer = await getShared('GET /family/chat/unread').catch(() => null)
  return Number(answer?.count) || 0
}
