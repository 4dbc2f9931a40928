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

export type FamilyServerEvents = { 'family:call': FamilyCall }

export type FamilyRoutes = {
  /** The signed-in user's own family. */
  'GET /family/me': { data: { family: { _id: string } | null } | undefined }
}
