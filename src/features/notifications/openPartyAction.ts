import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { openRoomById } from '@/features/visit/roomVisit'
import { actionText, type NotificationAction } from './notificationAction'

/** Opens a party, the room it takes place in, or the best of them. False without an action. */
export function openPartyAction(given: NotificationAction | null | undefined): boolean {
  if (!given) return false
  const { action } = given
  const partyId = actionText(given.partyId)
  if (action === 'open_party_star') leaveRoomFor('PartyStar')
  else if (action === 'join_room' && openRoomById(actionText(given.roomId))) return true
  else if (partyId) leaveRoomFor('PartyDetail', { partyId })
  else leaveRoomFor('PartySquare')
  return true
}
