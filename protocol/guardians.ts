import type { RelationPartner } from './relations'

/** What can happen to a relation of two people: a guardian and the one they watch over. */
export const GUARDIAN_OP = {
  DELETE: 2,
  /** Buys a token. While such a relation is active, it lasts longer at once. */
  APPLY: 3,
  REFUSE: 4,
  ACCEPT: 5,
  /** Takes an own application back, and the coins with it. */
  CANCEL: 6,
} as const
export type GuardianOp = (typeof GUARDIAN_OP)[keyof typeof GUARDIAN_OP]

/** Everybody has one confidant at most. */
export const CLOSE_FRIEND_OP = { APPLY: 1, ACCEPT: 2, REFUSE: 3, DELETE: 4 } as const
export type CloseFriendOp = (typeof CLOSE_FRIEND_OP)[keyof typeof CLOSE_FRIEND_OP]

/** Two people have one relation of each type at most, and no id for it: partner and type name it. */
export type GuardianRelation = {
  /** The other one, seen from the person whose list it is. */
  partner?: RelationPartner | null
  /** 1 to 11. */
  relateType?: number
  /** The tier. From 10 on the highest. */
  relateLevel: number
  guardianValue?: number
  /** Dates as text: the end of what is paid for, and the beginning. */
  deadline?: string | null
  startTime?: string | null
  status: 'active' | 'pending' | 'refused' | 'ended'
  /** Who has applied, and for how many days. */
  requestedBy?: string
  days?: number
  /** Of all relations of the two, this one is shown. */
  isCard?: boolean
  /** The two are confidants. */
  closeFriend?: boolean
  /** Who has asked to be a confidant, while it waits for an answer. */
  closeFriendRequestBy?: string | null
}

/** What a relation costs, for how many days. */
export type GuardianToken = { relateType: number; price: number; days: number }
/** From which value on a tier is reached. */
export type GuardianLevel = { level: number; val: number }

export type GuardianConfig = {
  /** Names of the relation types, by type. They win over those of the app. */
  relateNames?: Record<string, string> | null
  relateTypes?: { type: number; label: string }[] | null
  relateLevels?: { level: number; label: string }[] | null
  levels?: GuardianLevel[] | null
  /** A token's number is its place here, from 0 on. */
  gifts?: GuardianToken[] | null
  /** The first is what it costs to end a relation. */
  brokenCost?: number[] | null
}

export type GuardianPage = { guardians: GuardianRelation[]; nextIndex: number | null; hasMore: boolean }

export type GuardianRoutes = {
  'GET /guardian/config': { data: GuardianConfig | undefined }
  /** Confidants come first, then the most valuable. */
  'GET /guardian/user/:userId': { query: { startIndex: number }; data: Partial<GuardianPage> | undefined }
  /** All between the viewer and that person, whatever has become of them. */
  'GET /guardian/pair/:userId': { data: { relations?: GuardianRelation[] } | undefined }
  /** `giftId`: the token's number. `alreadyProcessed`: a repeat of what had been paid before. */
  'POST /guardian/relation-op': {
    body: { op: GuardianOp; guardianUid: string; relateType?: number; giftId?: number; idempotencyKey?: string }
    data: { alreadyProcessed?: boolean } | undefined
  }
  'POST /guardian/close-friend': { body: { opt: CloseFriendOp; targetId: string }; data: unknown }
  'POST /guardian/set-card': { body: { targetId: string; relateType: number; isCard: boolean }; data: unknown }
}
