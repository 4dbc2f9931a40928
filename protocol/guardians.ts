/** One of two people watches over the other. */
export type GuardianRelation = {
  status: 'active' | 'pending' | 'refused' | 'ended'
  /** The tier. From 10 on the highest. */
  relateLevel: number
}

export type GuardianRoutes = {
  /** All between the viewer and that person. */
  'GET /guardian/pair/:userId': { data: { relations?: GuardianRelation[] } | undefined }
}
