import type { MemberRecord, RoomDetails, SeatGrant, VoiceConfig } from './room'
import type { RoomPage, RoomRecord } from './rooms'

type OwnRoom = { hasActiveRoom: boolean; room?: RoomRecord }

export type RoomRoutes = {
  'GET /voice/rooms/hot': { query: { page: number; limit: number; country?: string }; data: RoomPage }
  'GET /voice/rooms/friends': { query: { page: number; limit: number }; data: RoomPage }
  /** Countries in which rooms are open. */
  'GET /voice/rooms/countries': { data: { countries: { country: string }[] } }
  /** The own room, also when it is closed. */
  'GET /voice/rooms/me/active': { data: OwnRoom }
  'GET /voice/rooms/user/:userId/active': { data: OwnRoom }
  'GET /voice/rooms/:id': { data: RoomDetails }
  /** As a form when there is a cover: the same fields as texts, "cropX" …, then "coverImage". */
  'POST /voice/rooms': {
    body: { roomName: string; roomTag: string; isPublic: boolean; maxSeats: number; password?: string }
    data: { room: RoomRecord; coverPendingApproval?: boolean }
  }
  'PUT /voice/rooms/:id': { body: { isActive: boolean }; data: unknown }
  'POST /voice/rooms/:id/join': {
    body: { password?: string }
    data: { room?: RoomRecord; member?: MemberRecord; seat?: SeatGrant | null; voice?: VoiceConfig }
  }
  'POST /voice/rooms/:id/leave': { data: unknown }
}
