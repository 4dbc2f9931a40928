import { viewerRole } from '@protocol/rules/roomRoles'
import { useRoom } from '@/features/visit/useRoom'

/** Host, admin, or whoever may do what the host may. */
export const useIsModerator = (): boolean => useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
