import type { ContractOffer, ContractType } from './agencies'
import type { EconomyWallet } from './wallet'

/** Roles that people can apply for. */
export type WantedRole = 'broadcaster' | 'coindealer' | 'agency_owner'

/** A field that the server invents. Types that nobody here knows aren't drawn. */
export type RoleField = {
  name: string
  label?: string
  type?: string
  placeholder?: string | null
  required?: boolean
  options?: { value: string; label?: string }[] | null
  validation?: { minLength?: number; maxLength?: number; accept?: string } | null
  helpText?: string | null
  /** From 1 on. */
  step?: number
  order?: number
  isVisible?: boolean
}

export type RoleForm = {
  formTitle?: string
  formDescription?: string
  totalSteps?: number
  fields?: RoleField[] | null
}

/** By the fields' names. Boxes to tick give lists. */
export type RoleValues = Record<string, string | string[] | undefined>

export type RoleApplication = {
  _id?: string
  requestedRole?: string
  status?: string
  createdAt?: string
  reviewNotes?: string | null
  reviewedAt?: string | null
}

/** An agency that people can join. Either id may be missing. */
export type ListedAgency = { _id?: string; agencyId?: string; agencyName?: string; ownerName?: string }

export type BroadcasterContract = {
  type?: ContractType
  since?: string
  perMillion?: ContractOffer
  pendingChange?: { requestedBy?: 'owner' | 'broadcaster'; to?: ContractType } | null
  cooldownDaysLeft?: number
}

type Earned = { usd?: number; diamonds?: number }

export type BroadcasterDashboard = {
  level?: {
    current?: { name?: string }
    nextLevel?: { name?: string } | null
    diamondsToNextLevel?: number
    unconvertedDiamonds?: number
  }
  agencySummary?: { agencyName?: string } | null
  earnings?: { today?: Earned; thisMonth?: Earned }
  wallet?: EconomyWallet | null
  liveOverview?: { totalSessions?: number; liveDurationMinutes?: number; liveDays?: number }
  contract?: BroadcasterContract | null
}

export type LiveSession = {
  start?: string
  end?: string | null
  durationMinutes?: number
  type?: string
  diamonds?: number
}

export type LiveRecords = {
  monthly?: {
    totalValidDays?: number
    totalDiamonds?: number
    totalActiveDurationMinutes?: number
    streamingDurationMinutes?: number
    micDurationMinutes?: number
    roomDiamondTally?: number
  } | null
  /** Only when a day was asked for. */
  daily?: { sessions?: LiveSession[] } | null
}

/** Beans on their way out. */
export type WithdrawalRequest = {
  _id: string
  amount?: number
  /** "coindealer_transfer", or by a bank. */
  method?: string
  coindealerInfo?: { coindealerUsername?: string } | null
  status?: string
  rejectionReason?: string | null
  createdAt?: string
}

export type BroadcasterAgency = {
  id?: string
  name?: string
  description?: string
  status?: string
  owner?: { username?: string; playerId?: string } | null
  joinedAt?: string
  createdAt?: string
}

export type AgencyTransfer = {
  status?: string
  transferType?: string
  reason?: string
  newAgency?: { name?: string } | null
  createdAt?: string
}

/** Somebody who gives. */
export type Supporter = {
  userId: string
  username?: string
  playerId?: string
  profilePicture?: string
  totalGifts?: number
  lastGiftAt?: string
  totalCoinsSpent?: number
}

export type PayslipGift = {
  giftName?: string
  diamonds?: number
  amount?: number
  description?: string
  date?: string
  createdAt?: string
}

export type Payslip = {
  month?: string
  currentLevel?: { name?: string; multiplier?: number } | null
  thisMonth?: { usdConverted?: number; diamondsReceivedFromGifts?: number; diamondsConverted?: number } | null
  lifetimeStats?: {
    totalDiamondsEarned?: number
    totalDiamondsConverted?: number
    unconvertedDiamonds?: number
  } | null
  giftTransactions?: PayslipGift[] | null
}

/** Months are "2026-12", days "2026-12-24". */
export type CreatorRoutes = {
  'GET /economy/forms/:role': { data: { form?: RoleForm } }
  'POST /economy/role/apply': {
    body: {
      requestedRole: WantedRole
      applicationData: RoleValues
      agencyInfo:
        | Pick<ListedAgency, '_id' | 'agencyId' | 'agencyName'>
        | { agencyName: string; description: string; logo: string }
        | null
    }
    data: unknown
  }
  'GET /economy/role/my-application': { data: { applications?: RoleApplication[] } }
  'GET /agency/list': { data: { agencies?: ListedAgency[] } }
  'GET /broadcaster/dashboard': { data: BroadcasterDashboard }
  'GET /broadcaster/live-records': { query: { month?: string; date?: string }; data: LiveRecords }
  'GET /broadcaster/wallet': { data: EconomyWallet }
  'GET /broadcaster/withdrawals': {
    query: { page: number; limit: number }
    data: { requests?: WithdrawalRequest[] }
  }
  'GET /broadcaster/my-agency': { data: { agency?: BroadcasterAgency | null } }
  'GET /broadcaster/transfer/status': { data: { transfers?: AgencyTransfer[] } }
  'GET /broadcaster/supporters': {
    query: { page: number; limit: number; month?: string }
    data: { supporters?: Supporter[]; pagination?: { page?: number; pages?: number } }
  }
  'GET /broadcaster/payslip': { query: { month?: string }; data: Payslip }
  /** "abnormal" goes past the owner, to the staff. */
  'POST /broadcaster/transfer': {
    body: { newAgencyId: string; transferType: 'normal' | 'abnormal'; reason: string; contractType?: ContractType }
    data: { status?: string }
  }
  'POST /broadcaster/contract/request': { body: { to: ContractType }; data: unknown }
}
