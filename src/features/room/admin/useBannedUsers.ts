import type { BannedUser } from '@protocol/roomOrder'
import { getUserId } from '@protocol/rules/roomRoles'
import { socketAsk } from '@/features/visit/line/socketAsk'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'

const noRows: never[] = []
const idOf = ({ kickedUser }: BannedUser) => getUserId(kickedUser)

/** Whom the host has blocked. The answer only ends the wait: the list lies in the room, where events shorten it. */
export function useBannedUsers(enabled: boolean): PagedListState<BannedUser> {
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''
  const rows = useRoom((room) => room.bannedUsers) ?? noRows
  const list = usePagedList<BannedUser>({
    key: ['room', roomId, 'bannedUsers'],
    enabled: enabled && roomId !== '',
    async load() {
      await socketAsk('voice:get_banned_users', { roomId }, { answer: 'voice:banned_users' })
      return { rows: [] }
    },
  })
  return { ...list, rows, idOf }
}
