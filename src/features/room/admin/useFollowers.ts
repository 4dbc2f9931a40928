import { getUserId } from '@protocol/rules/roomRoles'
import { recordsIn } from '@/core/records'
import { getUserFollowers } from '@/features/people/usersApi'
import { buildMember } from '@/features/visit/people/roomPeople'
import type { RoomMember } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { usePagedList } from '@/ui/lists/usePagedList'

const MOST_FOLLOWERS = 100

/** Those who follow the room's host, in the room or not. */
export function useFollowers(enabled: boolean) {
  const hostId = useRoom(({ room }) => getUserId(room?.host))
  const me = useRoom((room) => room.me)
  return usePagedList<RoomMember>({
    key: ['roomFollowers', hostId],
    enabled: enabled && hostId !== '',
    async load() {
      const { followers } = await getUserFollowers(hostId, 1, MOST_FOLLOWERS)
      return { rows: recordsIn(followers).flatMap((user) => buildMember(user, 'user', me) ?? []) }
    },
  })
}
