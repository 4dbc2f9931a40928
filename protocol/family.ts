/** A family member calls the others into a room. */
export type FamilyCall = {
  roomId: string
  roomName?: string
  familyName?: string
  familyEmblem?: string
  callerName?: string
  /** A date as text, or milliseconds. */
  expiresAt?: string | number
}

export type FamilyServerEvents = {
  'family:call': FamilyCall
  /** A new message in the family's chat, for those who watch. */
  'family:message_notify': object
}

type Bare = { data: undefined; answer: undefined }

export type FamilyClientEvents = { 'family:watch': Bare; 'family:unwatch': Bare }

export type FamilyRoutes = {
  /** The signed-in user's own family. */
  'GET /family/me': { data: { family: { _id: string } | null } | undefined }
  /** Messages of the family's chat that the user hasn't seen. */
  'GET /family/chat/unread': { data: { count: number } }
}
