/** Two users who belong together, in no order. */
type Pair = { a: string; b: string }

/** The relations among people who sit in a room together. */
export type RoomCoupleData = {
  /** `boundA`: that one wears it. `hidden`: one of them keeps it to themselves. */
  pairs: (Pair & { level: number; type?: string | null; boundA?: boolean; boundB?: boolean; hidden?: boolean })[]
  /** What plays between the seats of a couple. */
  seatEffectUrl: string | null
  confidants: (Pair & { level: number; relateType: number })[]
  guardians: (Pair & { relateLevel: number; relateType: number; closeFriend?: boolean })[]
}

/** "pending_sent": the viewer has asked, and waits. */
export type CoupleStatus = 'none' | 'pending_sent' | 'pending_received' | 'bonded'

/** How somebody stands to the viewer. `points`: their heat, which they have before they are a couple too. */
export type PairStatus = { status: CoupleStatus; points: number; level: number }

export type RelationPartner = {
  _id: string
  username?: string
  profilePicture?: string
  equippedFrameUrl?: string | null
}

/** One of somebody's couples or close friends. */
export type CoupleRelation = {
  relationshipId?: string
  partner?: RelationPartner
  points?: number
  level?: number
  /** A key such as "bestie"; null when they have chosen none. */
  relationType?: string | null
  /** Anything but "bonded": close friends, no couple. */
  status?: string
  /** A date as text. */
  bondedAt?: string | null
  /** Only its owner still sees it among the own ones. */
  hidden?: boolean
  /** Stands on the profile's cover. */
  profileBound?: boolean
}

/** What a couple can be to each other. */
export type RelationType = { key: string; order?: number; label?: string }

/** An upgrade that waits for an answer. `mine`: the viewer has paid for it. */
export type SaleInvite = { mine?: boolean; saleType?: string; label?: string; price?: number; days?: number }
/** Another type of relation that waits for an answer. */
export type TypeInvite = { mine?: boolean; toType?: string; label?: string }

/** All between the viewer and somebody else. */
export type RelationshipDetail = Partial<PairStatus> & {
  /** From how much heat on each level is reached. */
  thresholds?: { level: number; min: number }[]
  /** Null on the highest level. */
  nextThreshold?: number | null
  /** From which level on they can ask each other, and show it on their profiles. */
  cpInviteLevel?: number
  bindLevel?: number
  partner?: RelationPartner
  relationType?: string | null
  relationTypes?: RelationType[]
  /** What each level brings, in words. */
  relationPerks?: { level: number; perk: string }[]
  bondedAt?: string | null
  /** Without a bond the heat doesn't rise above `heatCapMax`. */
  heatCapped?: boolean
  heatCapMax?: number
  /** The viewer shows this couple on the own profile, or another one. */
  profileBound?: boolean
  myProfilePartner?: RelationPartner | null
  /** The paid upgrade: what runs, and what waits for an answer. */
  upgradeEnabled?: boolean
  saleType?: string | null
  saleLabel?: string
  saleDaysLeft?: number
  saleInvite?: SaleInvite | null
  /** Another type of relation costs coins. */
  typeChangeEnabled?: boolean
  typeChangePrice?: number
  typeInvite?: TypeInvite | null
}

/** What brings two people closer each day. */
export type RelationshipTask = {
  /** "message", "roomTime" or "giftBonus". */
  key: string
  progress?: number
  /** Of "message" and "roomTime". */
  max?: number
  /** Coins, of "giftBonus". */
  goal?: number
  done?: boolean
  heatPer?: number
}

/** An upgrade on sale. */
export type CpUpgradeType = {
  key: string
  label: string
  price: number
  days: number
  enabled: boolean
  order: number
}

/** What the viewer can buy for the bond with somebody. */
export type CpUpgradeConfig = {
  enabled?: boolean
  bonded?: boolean
  types?: CpUpgradeType[]
  saleType?: string | null
  saleLabel?: string
  saleDaysLeft?: number
  saleExpiresAt?: string | null
  saleInvite?: SaleInvite | null
  /** So long the partner has for an answer; then the coins come back. */
  inviteHours?: number
}

/** `alreadyProcessed`: a repeat of what had been carried out before. Nothing was paid again. */
export type PaidAnswer = { result?: string; alreadyProcessed?: boolean }
type Answered = { result?: string }

export type RelationRoutes = {
  'GET /relationships/:userId': { data: { couples?: CoupleRelation[] } | undefined }
  'GET /relationships/status/:userId': { data: PairStatus | undefined }
  'GET /relationships/detail/:userId': { data: RelationshipDetail | undefined }
  'GET /relationships/tasks/:userId': { data: { tasks?: RelationshipTask[] | null } | undefined }
  'GET /relationships/close/:userId': { data: { friends?: CoupleRelation[] } | undefined }

  /** "bonded": the other one had asked as well. */
  'POST /relationships/:userId/request': {
    body: { relationType?: string }
    data: { status?: string } | undefined
  }
  'POST /relationships/:userId/respond': { body: { accept: boolean }; data: unknown }
  'POST /relationships/:userId/cancel': { data: unknown }
  'DELETE /relationships/:userId': { data: unknown }
  /** Shows this couple on the viewer's profile in place of any other, or no longer. */
  'POST /relationships/:userId/profile-bind': { body: { op: 'add' | 'del' }; data: unknown }
  /** The couple's card on the viewer's profile. */
  'POST /relationships/:userId/card': { body: { op: 'show' | 'hide' }; data: unknown }

  /** Costs coins, which come back when the partner refuses or stays silent. */
  'POST /relationships/:userId/type-change': {
    body: { relationType: string; idempotencyKey?: string }
    data: PaidAnswer | undefined
  }
  /** "ACCEPTED": the type has changed. */
  'POST /relationships/:userId/type-change/respond': { body: { accept: boolean }; data: Answered | undefined }
  'POST /relationships/:userId/type-change/cancel': { data: unknown }

  'GET /cp-upgrade/config/:userId': { data: CpUpgradeConfig | undefined }
  /** "INVITE_CREATED": the partner has to say yes. Anything else holds at once. */
  'POST /cp-upgrade/:userId/commit': {
    body: { saleType: string; idempotencyKey?: string }
    data: PaidAnswer | undefined
  }
  'POST /cp-upgrade/:userId/respond': { body: { accept: boolean }; data: Answered | undefined }
  'POST /cp-upgrade/:userId/cancel': { data: unknown }

  'POST /relationships/room-pairs': { body: { userIds: string[] }; data: Partial<RoomCoupleData> }
  /** Art that doesn't ship with the app: address by name of its slot. */
  'GET /cp-assets': { data: { version?: number; assets?: Record<string, string> } }
}
