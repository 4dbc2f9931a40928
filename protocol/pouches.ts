/** Looks only: a super pouch is dearer, and announced more grandly. */
export type PouchTier = 'normal' | 'super'

/** Coins that somebody in a room puts up, for the quickest to share. */
export type LuckyPouch = {
  id: string
  /** "gathering" until it may be opened. */
  status: 'gathering' | 'active'
  /** When it opens, as ISO text or milliseconds. */
  activeAt: string | number
  tier?: PouchTier
  senderName?: string
  remainingSlots?: number
}

/** What people may put up. */
export type PouchPreset = {
  id: string | number
  tier: PouchTier
  amount: number
  /** For how many people. */
  peopleOptions?: number[]
  /** A last choice after those. */
  maxPeople?: number
  /** A text of one's own passes through every room. */
  allowMessage?: boolean
  gatherSeconds?: number
}

export type NewPouch = {
  roomId: string
  tier: PouchTier
  amount: number
  people: number
  /** Only where the preset allows one. */
  bannerText?: string
}

/** Only `ok` says that it was paid and sent. */
type PouchCreateAnswer = { ok?: boolean; message?: string }

export type PouchGrabResult = {
  ok?: boolean
  /** The own share, in coins. */
  amount?: number
  /** "stamped": another account collects on this phone. Anything else: too late. */
  reason?: string
  /** With "stamped": the name of that account. */
  mainName?: string
}

/** To everybody in any room. */
export type PouchBroadcast = {
  roomId: string
  id?: string
  senderName?: string
  senderAvatar?: string | null
  amount?: number
  tier?: PouchTier
  bannerText?: string
  /** "lv1" to "lv4", or "custom" with the address of a picture. */
  banner?: { style?: string; url?: string } | null
}

/** Somebody has got a share. */
export type PouchGrabCard = {
  pouchId: string
  grabberName?: string
  grabberAvatar?: string | null
  /** Whoever put up the pouch. */
  senderName?: string
  amount?: number | string
  tier?: PouchTier
}

/** Any field may be missing or wrong: apps check what they build on. */
export type PouchServerEvents = {
  'pouch:new': LuckyPouch
  'pouch:active': { id: string }
  'pouch:update': { id: string; remainingSlots: number }
  'pouch:ended': { id: string }
  /** A text that slides through the room of the pouch. */
  'pouch:banner': { text: string; senderName?: string }
  'pouch:grab_barrage': PouchGrabCard
  'pouch:broadcast': PouchBroadcast
}

/** What follows from an event may arrive before its answer. */
export type PouchClientEvents = {
  'pouch:presets': { data: object; answer: { ok?: boolean; presets?: PouchPreset[] } }
  'pouch:create': { data: NewPouch; answer: PouchCreateAnswer }
  'pouch:grab': { data: { pouchId: string }; answer: PouchGrabResult }
  /** Those that the asker can still grab. */
  'pouch:list': { data: { roomId: string }; answer: { ok?: boolean; pouches?: LuckyPouch[] } }
}
