import type { CallQuota } from '@protocol/family'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomMenuTools } from '@/features/visit/roomMenuTools'
import { addRoomState, type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { getFamilyCallQuota } from '../familyApi'
import { callIntoRoom, refreshQuota } from './callIntoRoom'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** How often the viewer may still call their family. Null until it is known, and where nobody can be called. */
    familyCallQuota: CallQuota | null
  }
}

addRoomState({ familyCallQuota: null })

/** The room, if everybody who is called can enter it. */
const openRoomId = ({ room }: RoomState): string | undefined =>
  room && room.isPublic !== false && !room.hasPassword ? room._id : undefined

async function askForQuota(): Promise<void> {
  const { signal } = visit
  const roomId = openRoomId(useRoom.getState())
  const familyCallQuota = roomId ? await getFamilyCallQuota() : null
  if (!signal.aborted && openRoomId(useRoom.getState()) === roomId) useRoom.setState({ familyCallQuota })
}

useRoom.subscribe((room, before) => {
  if (openRoomId(room) !== openRoomId(before)) void askForQuota()
})
// The first room may have been there before this file.
void askForQuota()

addRoomEvents({ 'family:membership_ended': () => useRoom.setState({ familyCallQuota: null }) })

roomMenuTools.add({
  id: 'familyCall',
  order: 15,
  icon: 'call-outline',
  label: (t) => t('menu.familyCall'),
  when: (room) => openRoomId(room) !== undefined && room.familyCallQuota?.allowed === true,
  // A visit may last past midnight, and each day brings new ones.
  onOpen: refreshQuota,
  run: callIntoRoom,
})
