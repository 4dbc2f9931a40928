import type { LiveRoomRecord } from '../room'

export type RoomRights = {
  mute: boolean
  lock: boolean
  kickSeat: boolean
  kickRoom: boolean
  block: boolean
  makeAdmin: boolean
  removeAdmin: boolean
  invite: boolean
  take: boolean
}

/** What somebody may do to somebody else in a room. Asked by every surface, and by the server. */
export function roomRights(_viewerId: string, _targetId: string | null, _room: LiveRoomRecord): RoomRights {
  return {
    mute: false,
    lock: false,
    kickSeat: false,
    kickRoom: false,
    block: false,
    makeAdmin: false,
    removeAdmin: false,
    invite: false,
    take: false,
  }
}
