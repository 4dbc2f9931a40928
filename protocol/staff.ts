import type { SupportTicket } from './tickets'

/** What the staff can set. A reply sets others by itself. */
export const STAFF_TICKET_STATUSES = ['open', 'in_progress', 'resolved', 'closed'] as const
export type StaffTicketStatus = (typeof STAFF_TICKET_STATUSES)[number]

/** Somebody as the staff see them, hidden or not. Lists tell less than the record of one. */
export type StaffUser = {
  _id: string
  username?: string
  fullName?: string
  playerId?: string
  profilePicture?: string
  role?: string
  isActive?: boolean
  isOnline?: boolean
  isBanned?: boolean
  micBanned?: boolean
  vip?: { level?: number } | null
  levelInfo?: { wealthLevel?: number; charmingLevel?: number } | null
  specialId?: { value?: string } | null
  createdAt?: string
  lastActive?: string
  /** Null or missing: their level decides. */
  gamesEnabled?: boolean | null
  /** The law of their country doesn't bind them. */
  gamblingBanExempt?: boolean
  /** Off only when false. */
  funGamesEnabled?: boolean | null
  location?: unknown
}

export type RewardKind = 'frame' | 'car' | 'bubble' | 'vip' | 'specialId'

export type StoreThing = { _id: string; name?: string; type?: string; isActive?: boolean }

export type SpecialIdPattern = { _id: string; label?: string; code?: string; active?: boolean }

export type SpecialIdCheck = {
  available?: boolean
  /** "TAKEN": somebody else has it. */
  reason?: string
  holder?: { username?: string; playerId?: string } | null
  message?: string
}

export type ResolvedUser = { userId: string; username?: string; playerId?: string }

export type StaffRoom = {
  _id: string
  roomName?: string
  coverImage?: string
  host?: { username?: string; fullName?: string } | null
  currentStats?: { currentMembers?: number; currentSeats?: number } | null
  isLive?: boolean
  /** Closed only when false. */
  isActive?: boolean
  isPublic?: boolean
  maxSeats?: number
  createdAt?: string
  isFlagged?: boolean
  flagReason?: string
}

/** Seats count from 0 here, and nowhere else. */
export type StaffSeat = {
  _id?: string
  seatNumber?: number
  user?: { _id?: string; username?: string; fullName?: string; profilePicture?: string } | null
}

export type BanTitle = {
  key: string
  label?: string
  /** The title alone doesn't explain it. */
  needsDetail?: boolean
}
export type BanCategory = { key: string; label?: string; titles?: BanTitle[] | null }

type Done = { data: unknown }

export type StaffRoutes = {
  'GET /admin/users': { query: { page: number; limit: number; search?: string }; data: { users?: StaffUser[] } }
  'GET /admin/users/:id': { data: { user?: StaffUser } | StaffUser }
  /** Without `duration`, for good. */
  'PUT /admin/users/:id/ban': Done & { body: { reason: string; duration: number | null } }
  'PUT /admin/users/:id/unban': Done
  'PUT /admin/users/:id/mic-ban': Done & { body: { reason: string; hours: number } }
  'PUT /admin/users/:id/remove-mic-ban': Done
  'PUT /admin/users/:id/games-access': {
    body: { gamesEnabled: boolean | null }
    data: { gamesEnabled?: boolean | null }
  }
  'PUT /admin/users/:id/fun-games-access': {
    body: { funGamesEnabled: false | null }
    data: { funGamesEnabled?: boolean | null }
  }
  'PUT /admin/users/:id/gambling-exempt': {
    body: { gamblingBanExempt: boolean }
    data: { gamblingBanExempt?: boolean; gamesEnabled?: boolean | null }
  }
  'PUT /admin/users/:id/level': Done & { body: { wealthLevel?: number; charmingLevel?: number } }
  'POST /admin/users/resolve': {
    body: { ids: readonly string[] }
    data: { found?: ResolvedUser[] | null; notFound?: string[] | null }
  }
  'POST /admin/rewards/grant': {
    body: { userIds: readonly string[]; kind: RewardKind; refId: string; durationDays: number; quantity: number }
    data: { granted?: unknown[] }
  }
  'GET /admin/store/items': {
    query: { page: number; limit: number }
    data: { items?: StoreThing[] | null; pagination?: { pages?: number } }
  }
  'GET /admin/special-id/patterns': { data: { patterns?: SpecialIdPattern[] | null } | SpecialIdPattern[] }
  'POST /admin/special-id/check': { body: { value: string; userId: string }; data: SpecialIdCheck }
  /** 0 days: without an end. */
  'POST /admin/special-id/assign/:userId': Done & { body: { value: string; days: number } }
  'DELETE /admin/special-id/assign/:userId': Done

  'GET /admin/voice/rooms': {
    query: { page: number; limit: number; sort: 'members'; search?: string; isLive?: true }
    data: { rooms?: StaffRoom[]; pagination?: { page?: number; totalPages?: number; totalRooms?: number } }
  }
  'GET /admin/voice/rooms/:id': {
    data: { room?: StaffRoom; currentSeats?: StaffSeat[] | null; stats?: { currentOnlineMembers?: number } }
  }
  /** Closes an open room, and opens a closed one. */
  'POST /admin/voice/rooms/:id/toggle-status': Done
  'POST /admin/voice/rooms/:id/kick/:userId': Done & { body: Record<never, never> }

  // For whoever looks after order in the rooms.
  'GET /mod/ban-categories': { data: BanCategory[] }
  /** `duration` in days; 0: for good. */
  'POST /mod/users/:id/ban': Done & { body: { category: string; titleKey: string; detail?: string; duration: number } }
  /** A form with up to five "files". */
  'POST /mod/users/:id/ban-evidence': Done
  'POST /mod/users/:id/reset-nick': Done
  'POST /mod/users/:id/reset-avatar': Done
  'POST /mod/rooms/:id/kick/:userId': Done
  'POST /mod/rooms/:id/close': Done
  'POST /mod/rooms/:id/reset-cover': Done
  'POST /mod/rooms/:id/reset-name': Done

  /** With their replies, and the address of whoever asks. "open" are also those where it is the staff's turn again. */
  'GET /admin/support': { query: { status?: string }; data: { tickets?: SupportTicket[] } | SupportTicket[] }
  'POST /admin/support/:id/reply': { body: { message: string }; data: unknown }
  'PUT /admin/support/:id/status': { body: { status: StaffTicketStatus }; data: unknown }
}
