/** Two users who belong together, in no order. */
type Pair = { a: string; b: string }

/** The relations among people who sit in a room together. */
export type RoomCoupleData = {
  /** `boundA`: that one shows it to everybody. */
  pairs: (Pair & { level: number; type?: string | null; boundA?: boolean; boundB?: boolean })[]
  /** What plays between the seats of a couple. */
  seatEffectUrl: string | null
  confidants: (Pair & { level: number; relateType: number })[]
  guardians: (Pair & { relateLevel: number; relateType: number; closeFriend?: boolean })[]
}

/** How somebody stands to the viewer. */
export type PairStatus = {
  status: 'none' | 'pending_sent' | 'pending_received' | 'bonded'
  points: number
  level: number
}

/** One of somebody's couples. */
export type CoupleRelation = {
  partner?: { _id: string; username?: string; profilePicture?: string; equippedFrameUrl?: string | null }
  level?: number
  status?: string
  /** Stands on the profile's cover. */
  profileBound?: boolean
}

export type RelationRoutes = {
  'GET /relationships/:userId': { data: { couples?: CoupleRelation[] } }
  'POST /relationships/:userId/respond': { body: { accept: boolean }; data: unknown }
  'POST /relationships/:userId/cancel': { data: unknown }
  'DELETE /relationships/:userId': { data: unknown }
  'GET /relationships/status/:userId': { data: PairStatus | undefined }
  'POST /relationships/room-pairs': { body: { userIds: string[] }; data: Partial<RoomCoupleData> }
  /** Art that doesn't ship with the app: address by name of its slot. */
  'GET /cp-assets': { data: { version?: number; assets?: Record<string, string> } }
}
