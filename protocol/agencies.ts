import type { EconomyWallet } from './wallet'

/** "free": the broadcaster may leave when they like. "approved": the owner has to agree. */
export type ContractType = 'free' | 'approved'

/** Dollars for a million diamonds. */
type ContractRates = { broadcaster?: number | string; agency?: number | string }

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

/** An agency as its owner or an assistant sees it. */
type AgencyCard = { id?: string; name?: string; agencyCode?: string; logo?: string | null }

type WithdrawalWindow = {
  windowStart?: string
  windowEnd?: string
  minWithdrawalUSD?: number
  canWithdrawToday?: boolean
}

/** What an agency or an assistant got for a gift. `source` is its title. */
export type Commission = { _id?: string; source?: string; amount?: number | string; createdAt?: string }

export type OwnerDashboard = {
  agency?: AgencyCard | null
  agencyWallet?: EconomyWallet | null
  userWallet?: EconomyWallet | null
  withdrawalWindow?: WithdrawalWindow | null
  stats?: {
    totalBroadcasters?: number
    totalAssistants?: number
    totalCommissionEarned?: number
    totalCommissionTransactions?: number
  } | null
  recentCommissions?: Commission[] | null
}

export type AssistantDashboard = {
  agency?: AgencyCard | null
  wallet?: EconomyWallet | null
  withdrawalWindow?: WithdrawalWindow | null
  myRole?: { commissionShare?: number; joinedAt?: string } | null
  stats?: {
    myRecruitedBroadcasters?: number
    totalAgencyBroadcasters?: number
    totalAgencyAssistants?: number
    myTotalCommissionEarned?: number
    myTotalCommissionTransactions?: number
  } | null
  recentCommissions?: Commission[] | null
}

export type MemberKind = 'broadcaster' | 'assistant'

export type AgencyMember = {
  _id: string
  username?: string
  playerId?: string
  profilePicture?: string
  isOnline?: boolean
  joinedAt?: string
  contractType?: ContractType
  contractChange?: { requestedBy?: 'owner' | 'broadcaster'; to?: ContractType } | null
  /** Percent, of assistants. */
  commissionShare?: number
  /** Whether the asking assistant brought them in. */
  isMyRecruit?: boolean
}

/** Somebody who may be invited. */
export type FoundPerson = {
  _id: string
  username?: string
  fullName?: string
  playerId?: string
  profilePicture?: string
  businessRoles?: readonly string[]
}

/** An invitation as whoever sent it sees it. */
export type SentInvitation = {
  _id: string
  invitedUser?: { username?: string; playerId?: string; profilePicture?: string } | null
  invitationType?: string
  commissionShare?: number
  status?: string
  finalStatus?: string
  createdAt?: string
}

export type CommissionRange = 'today' | '7d' | '30d' | 'all'

export type BroadcasterIncome = {
  broadcasterId: string
  username?: string
  profilePicture?: string
  gifts?: number
  diamonds?: number
  /** Beans for the agency. */
  total?: number
}

export type BroadcasterReport = {
  broadcaster?: {
    username?: string
    playerId?: string
    profilePicture?: string
    isOnline?: boolean
    lastActive?: string
  } | null
  membership?: { joinedAgencyAt?: string; invitedByUsername?: string | null } | null
  gifts?: { count?: number; diamonds?: number; biggest?: number } | null
  commissionToAgency?: { usd?: number } | null
  conversions?: { times?: number; usd?: number } | null
  daily?: { date?: string; gifts?: number; diamonds?: number }[] | null
}

/** Somebody from another agency who wants to join. */
export type IncomingTransfer = {
  _id: string
  broadcaster?: { username?: string; fullName?: string; playerId?: string; profilePicture?: string } | null
  currentAgency?: { name?: string } | null
  contractType?: ContractType
  reason?: string
  createdAt?: string
}

type Page = { query: { page: number; limit: number } }
type Found = { user?: FoundPerson | null }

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

  'GET /agency-owner/dashboard': { data: OwnerDashboard }
  'GET /agency-owner/members': {
    query: { type: MemberKind }
    data: { members?: AgencyMember[] | null } | AgencyMember[]
  }
  'GET /agency-owner/search-user': { query: { q: string }; data: Found }
  'POST /agency-owner/invite-broadcaster': { body: { userId: string }; data: unknown }
  'POST /agency-owner/invite-assistant': { body: { userId: string; commissionShare: number }; data: unknown }
  'GET /agency-owner/invitations': {
    query: { status?: string }
    data: { invitations?: SentInvitation[] | null } | SentInvitation[]
  }
  /** Shorter than `limit`: the last page. */
  'GET /agency-owner/commissions': Page & {
    data: { transactions?: Commission[]; commissions?: Commission[]; items?: Commission[] } | Commission[]
  }
  'GET /agency-owner/commissions/by-broadcaster': {
    query: { range: CommissionRange }
    data: { broadcasters?: BroadcasterIncome[]; totals?: { total?: number; gifts?: number; diamonds?: number } }
  }
  'GET /agency-owner/broadcasters/:id/report': { query: { range: CommissionRange }; data: BroadcasterReport }
  'GET /agency-owner/transfers/incoming': { data: IncomingTransfer[] }
  'POST /agency-owner/contract/request': { body: { broadcasterId: string; to: ContractType }; data: unknown }

  'GET /agency-assistant/dashboard': { data: AssistantDashboard }
  'GET /agency-assistant/search-user': { query: { q: string }; data: Found }
  'POST /agency-assistant/invite-broadcaster': { body: { userId: string }; data: unknown }
  'GET /agency-assistant/my-broadcasters': { data: { broadcasters?: AgencyMember[] | null } | AgencyMember[] }
  'GET /agency-assistant/agency-broadcasters': { data: { broadcasters?: AgencyMember[] | null } | AgencyMember[] }
  'GET /agency-assistant/commissions': Page & {
    data: { transactions?: Commission[]; pagination?: { page?: number; pages?: number } }
  }
}
