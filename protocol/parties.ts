/** A date as text, or milliseconds. */
type Time = string | number

export type PartyStatus = 'pending' | 'rejected' | 'cancelled' | 'upcoming' | 'live' | 'ended'

/** Something that a room's owner has announced for a certain time in that room. */
export type Party = {
  id: string
  /** "birthday", "anniversary"; all others are themed parties. */
  type?: string
  topic?: string
  description?: string
  /** Twice as wide as high. */
  posterUrl?: string
  status: PartyStatus
  startAt: Time
  endAt?: Time
  durationHours?: number
  /** The viewer has subscribed. */
  subscribed?: boolean
  subscriberCount?: number
  isMine?: boolean
  owner?: { id: string; name?: string; avatar?: string | null; playerId?: string } | null
  room?: { id: string; name?: string; cover?: string | null } | null
  /** What publishing it has cost. */
  fee?: number
  refunded?: boolean
  rejectReason?: string
  cancelReason?: 'low_subscribers' | 'admin' | 'not_reviewed' | 'quota' | (string & {})
}

export type PartyConfig = {
  enabled?: boolean
  serverNow?: number
  types?: { key: string; fee: number }[]
  /** Hours. */
  durations?: number[]
  minLeadMinutes?: number
  maxLeadDays?: number
  maxOpen?: number
  minSubscribers?: number
  topicMax?: number
  descriptionMax?: number
}

export type PartyTab = 'live' | 'upcoming' | 'subscribed' | 'mine'
export type PartyStarPeriod = 'thisWeek' | 'lastWeek' | 'thisMonth' | 'lastMonth'

export type PartyStarPerson = { id?: string; name?: string; avatar?: string | null; value?: number }

/** A host, and who gave them most while their parties ran. */
export type PartyStarRow = { rank: number; presenter?: PartyStarPerson | null; fan?: PartyStarPerson | null }

export type PartyStarBoard = {
  period?: { startsAt: Time; endsAt: Time }
  settled?: boolean
  rewards?:
    | { from: number; to: number; hostCoins?: number; fanCoins?: number; vipLevel?: number; vipDays?: number }[]
    | null
  items?: PartyStarRow[] | null
}

/** The one that goes on in a room, and the next. */
export type RoomParties = { live?: Party | null; next?: Party | null }

export type PartyRoutes = {
  'GET /party-square/config': { data: PartyConfig | undefined }
  'GET /party-square/list': {
    query: { tab: PartyTab; page: number }
    data: { items?: (Party | null)[]; pageSize?: number } | undefined
  }
  'GET /party-square/events/:partyId': { data: Party | undefined }
  'GET /party-square/star': { query: { type: PartyStarPeriod }; data: PartyStarBoard | undefined }
  'GET /party-square/room/:roomId': { data: RoomParties | undefined }
  'POST /party-square/events/:partyId/subscribe': { data: { subscribed?: boolean } | undefined }
  'DELETE /party-square/events/:partyId/subscribe': { data: { subscribed?: boolean } | undefined }
  /** A form: "type", "topic", "description", "startAt" in milliseconds, "durationHours", and the picture as "poster". */
  'POST /party-square/events': { data: { party: Party; balance?: number } }
}

/** A party has begun or ended in this room: ask anew. */
type PartyNews = { roomId?: string | number }
export type PartyServerEvents = { 'party:live': PartyNews; 'party:ended': PartyNews }
