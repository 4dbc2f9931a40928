/*
 * Offers the moderation buttons on a person's card: admin role, microphone, seat and removal from
 * the room. The rights come from roomRights for the viewer, the person and the room, while seat
 * and mute state are read live from the room store. A press closes the card first and acts a
 * moment later through the visit's timer.
 */
import { roomRights } from '@protocol/rules/roomRights'
import type { Person } from '@/features/people/toPerson'
import { seatOf } from '@/features/visit/people/seats'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { handleKickFromSeat, handleMuteOnSeat } from '../state/moderateSeat'
import { handleAddAdmin, handleRemoveAdmin } from '../state/moderation'
import { askToRemove } from './askToRemove'

/** Questions lie above the sheet that may open again below them. */
const ACT_AFTER_MS = 200

/** What the room's host and admins can do with somebody. */
export function CardModeration({ person, close }: { person: Person; close: () => void }) {
  const t = useText('liveRoom')
  const { id, name, hidden } = person
  const me = useRoom((state) => state.me)
  const room = useRoom((state) => state.room)
  const seat = useRoom(({ seats }) => seatOf(seats, id))
  // Seats count from one and the array from zero, so seat 3 is read at seats[2]. Without a seat
  // nobody counts as muted.
  const isMuted = useRoom(({ seats }) => seat !== null && seats[seat - 1]?.seatMuted === true)
  const rights = roomRights(me.id, id, room)
  // The right to take the role away doubles as the sign that the person has it, and so picks
  // label, icon and handler together.
  const isAdmin = rights.removeAdmin
  // Somebody hidden can't be given or lose the role here, but can still be muted or removed.
  const canChangeAdmin = !hidden && (rights.makeAdmin || rights.removeAdmin)
  if (id === me.id || !(canChangeAdmin || rights.kickRoom)) return null

  // The action keeps the values from the press: after a tap on mute, it asks for mute even if the
  // seat changes during the delay.
  const act = (run: () => unknown) => () => {
    close()
    visit.after(ACT_AFTER_MS, run)
  }

  return (
    <ActionList
      look="bar"
      items={[
        {
          label: t(isAdmin ? 'members.removeAdmin' : 'members.makeAdmin'),
          icon: isAdmin ? 'shield-outline' : 'shield-checkmark-outline',
          tone: 'primary',
          when: canChangeAdmin,
          run: act(() => (isAdmin ? handleRemoveAdmin(id, name) : handleAddAdmin(id, name))),
        },
        {
          label: t(isMuted ? 'mic.unmute' : 'mic.mute'),
          icon: isMuted ? 'mic-outline' : 'mic-off-outline',
          when: rights.kickRoom,
          disabled: seat === null,
          run: act(() => handleMuteOnSeat(id, !isMuted)),
        },
        {
          label: t('room.removeFromSeat'),
          icon: 'exit-outline',
          tone: 'warning',
          when: rights.kickRoom,
          disabled: seat === null,
          run: act(() => handleKickFromSeat(id)),
        },
        {
          label: t('room.removeFromRoom'),
          icon: 'ban-outline',
          tone: 'danger',
          when: rights.kickRoom,
          run: act(() => askToRemove(id, name)),
        },
      ]}
    />
  )
}
