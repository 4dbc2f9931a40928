import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useSessionUser } from '@/core/session'
import { getPendingFriendRequests } from '@/features/people/usersApi'
import { usePagedList } from '@/ui/lists/usePagedList'
import { useStillRows } from '@/ui/lists/useStillRows'
import { addRequest, type RequestRow, toRequestRows, withoutRequest } from './friendRequests'

const MOST_SHOWN = 20

/** Who waits for the viewer's answer, kept true while the page is open. */
export function useFriendRequests() {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const list = usePagedList<RequestRow>({
    key: ['friendRequests', viewerId],
    async load() {
      const { requests } = await getPendingFriendRequests(1, MOST_SHOWN)
      return { rows: toRequestRows(requests) }
    },
  })
  const { update } = list

  const takeOut = (userId: string | undefined) => update((rows) => withoutRequest(rows, userId))

  useSocketEvents({
    friend_request_received(event) {
      if (event.receiverId && event.receiverId !== viewerId) return
      update((rows) => addRequest(rows, event))
    },
    friend_request_cancelled: ({ senderId }) => takeOut(senderId),
    // Answered on their page, or on another device.
    friend_request_accepted: ({ requesterId }) => takeOut(requesterId),
  })

  return { list: { ...list, rows: useStillRows(list.rows, list.idOf) }, takeOut }
}
