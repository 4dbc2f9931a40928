/** "free": the broadcaster may leave when they like. "approved": the owner has to agree. */
export type ContractType = 'free' | 'approved'

/** Dollars for a million diamonds. */
export type ContractRates = { broadcaster?: number | string; agency?: number | string }

export type ContractOffer = Record<ContractType, ContractRates> & { transferCooldownDays?: number }

export type Answer = 'accept' | 'reject'

/** Somebody is to join an agency, as its broadcaster or as an assistant. */
export type AgencyInvitation = {
  _id: string
  agency?: { name?: string } | null
  invitationType?: string
  /** Percent, of assistants. */
  commissionShare?: number
  contractOffer?: ContractOffer | null
  inviter?: { username?: string } | null
  /** "pending" until they have answered. */
  userStatus?: string
  adminStatus?: string
  finalStatus?: string
  createdAt?: string
}

/** Somebody has invited the user. */
export type AgencyServerEvents = { agency_invitation_ready: object }

type Respond = { body: { response: Answer }; data: unknown }

export type AgencyRoutes = {
  'GET /agency/my-invitations': { data: { invitations?: AgencyInvitation[] } | AgencyInvitation[] }
  'PUT /agency/invitation/:id/respond': { body: { response: Answer; contractType?: ContractType }; data: unknown }
  /** A broadcaster wants to leave the agency. */
  'POST /agency-owner/transfer/:id/respond': { body: { response: Answer; notes?: string }; data: unknown }
  /** A broadcaster wants to join it. */
  'POST /agency-owner/transfers/:id/respond-incoming': Respond
  'POST /agency-owner/contract/respond': { body: { broadcasterId: string; response: Answer }; data: unknown }
  'POST /broadcaster/contract/respond': Respond
}
