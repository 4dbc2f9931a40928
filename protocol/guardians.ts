/** One of two people watches over the other. */
export type GuardianRelation = {
  status: 'active' | 'pending' | 'refused' | 'ended'
  /** The tier. From 10 on the highest. */
  relateLevel: number
}

export type GuardianConfig = {
  /** Names of the relation types, by type. They win over those of the app. */
  relateNames?: Record<string, string>
  relateTypes?: { type: number; label: string }[]
  relateLevels?: { level: number; label: string }[]
  /** From which value on a tier is reached. */
  levels?: { level: number; val: number }[]
  /** What a relation costs, for how many days. */
  gifts?: { relateType: number; price: number; days: number }[]
  brokenCost?: number[]
}

export type GuardianRoutes = {
  'GET /guardian/config': { data: GuardianConfig | undefined }
  /** All between the viewer and that person. */
  'GET /guardian/pair/:userId': { data: { relations?: GuardianRelation[] } | undefined }
}
