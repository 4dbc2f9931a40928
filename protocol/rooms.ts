import type { SessionUser } from './auth'
import type { MemberRecord, RoomDetails, SeatGrant, VoiceConfig } from './room'

/** A room as the server sends it. Lists need few of its fields, the room page more. */
export type RoomRecord = {
  _id: string
  id?: string
  roomName: string
  roomTag?: string
  coverImage?: string | null
  stats?: {
    currentListeners?: number
    peakListeners?: number
    totalLikes?: number
    totalDiamondsReceived?: number
  }
  host?: Partial<SessionUser>
  isPublic?: boolean
  isPrivate?: boolean
  hasPassword?: boolean
  password?: string | null
  isLive?: boolean
  /** False: closed by its owner, who can open it again. */
  isActive?: boolean
  location?: string
  timeAgo?: string
  maxSeats?: number
  hasActivePouch?: boolean
  isOfficial?: boolean
  pinnedTop?: boolean
}

/** The part of a picture or video to show: fractions of its width and height. */
export type CropRect = { x: number; y: number; w: number; h: number }

export type RoomPage = { rooms: RoomRecord[]; pagination: { hasMore: boolean } }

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

/** What changed in the lists of rooms. */
export type RoomListUpdate =
  | { type: 'created'; room: RoomRecord }
  | { type: 'closed' | 'hidden' | 'visible'; roomId: string }
  | { type: 'count_updated'; roomId: string; count: number }
  | { type: 'updated'; roomId: string; roomName?: string | null; coverImage?: string | null; roomTag?: string | null }
  | { type: 'pouch'; roomId: string; active: boolean }

export type RoomServerEvents = { 'room:list_update': RoomListUpdate }

export type RoomClientEvents = {
  /** From now on the changes of the lists are wanted. */
  'home:watch': { data: undefined; answer: undefined }
  'home:unwatch': { data: undefined; answer: undefined }
  'voice:join_room': { data: { roomId: string }; answer: unknown }
  'voice:leave_room': { data: { roomId: string }; answer: { ok: boolean } }
}
