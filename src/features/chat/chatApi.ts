import { ApiError } from '@protocol/apiError'
import { call, getShared } from '@/core/calls/call'
import { numberOf, recordsIn, textIn } from '@/core/records'

export async function getConversations(page = 1, limit = 20) {
  const { conversations, ...rest } = await call('GET /chat/conversations', { page, limit })
  // An answer without a list doesn't mean that there is nobody.
  if (!Array.isArray(conversations) && conversations !== null) throw new ApiError('refused', '')
  return { ...rest, conversations: recordsIn(conversations).filter(({ friend }) => textIn(friend, '_id')) }
}

type Part = { page?: number; limit?: number; before?: string; after?: string }

/** The newest ones of a conversation, or of the time between `after` and `before`. */
export const getConversationMessages = (id: string, { page = 1, limit = 50, ...times }: Part = {}) =>
  call('GET /chat/conversations/:id/messages', { id, page, limit, ...times })

export const markConversationAsRead = (id: string) => call('PUT /chat/conversations/:id/read', { id })

/** Empties it for the signed-in user, and takes it out of their list if they want. */
export const clearConversationMessages = (id: string, deleteFromList = false) =>
  call('DELETE /chat/conversations/:id/messages', { id }, deleteFromList ? { deleteFromList } : undefined)

export const getUnreadCount = async () => ({
  unreadCount: numberOf((await getShared('GET /chat/unread-count'))?.unreadCount),
})
