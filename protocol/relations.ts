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

export type RelationRoutes = {
  'GET /relationships/status/:userId': { data: PairStatus | undefined }
  'POST /relationships/room-pairs': { body: { userIds: string[] }; data: Partial<RoomCoupleData> }
  /** Art that doesn't ship with the app: address by name of its slot. */
  'GET /cp-assets': { data: { version?: number; assets?: Record<string, string> } }
}
