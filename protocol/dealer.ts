import type { FoundPerson } from './agencies'
import type { BeanSource, EconomyWallet } from './wallet'

/** Coins as a dealer offers them. The price is in beans, so in dollars, with the discount taken off. */
export type DealerPackage = {
  _id: string
  packageName?: string
  coins?: number
  priceUSD?: number
  discountPercent?: number
  description?: string
  dealer?: Dealer | null
  /** Only the dealer's own list has these. */
  isFeatured?: boolean
  isActive?: boolean
  displayOrder?: number
  stats?: { views?: number; clicks?: number; transfers?: number; totalCoinsTransferred?: number } | null
}

export type ContactMethods = { whatsapp?: string; telegram?: string; phone?: string; instagram?: string }

export type Dealer = {
  _id: string
  username?: string
  profilePicture?: string
  coindealerInfo?: {
    isVerified?: boolean
    contactMethods?: ContactMethods
  }
}

export type DealerDashboard = {
  wallet?: EconomyWallet | null
  salesStats?: { totalCoinsSold?: number; totalTransactions?: number } | null
  topupStats?: { pendingRequests?: number; totalCoinsReceived?: number; totalUSDPaid?: number } | null
  recentTopups?: TopupRequest[] | null
  recentIncomingTransfers?: IncomingBeans[] | null
  isPubliclyListed?: boolean
  contactInfo?: ContactMethods | null
}

/** Coins that the service sells to dealers. `priceUSD` is the list price in beans, before the discount. */
export type CoinBundle = {
  _id: string
  name?: string
  coins?: number
  priceUSD?: number
  discountPercent?: number
  paymentDetails?: BankDetails | null
}

/** Where dealers pay when they don't pay with beans. */
export type BankDetails = {
  bankName?: string
  accountName?: string
  accountNumber?: string
  ifscCode?: string
  upiId?: string
  instructions?: string
}

/** Any number of coins, at a price for one. */
export type CustomCoinRate = {
  enabled?: boolean
  /** With the discount taken off, which is only named beside it. */
  unitUSD?: number
  discountPercent?: number
  minCoins?: number
  maxCoins?: number
  /** Whose beans an agency's owner may spend as well. */
  agency?: { name?: string; beans?: number } | null
}

/** Coins a dealer has bought, or wants to. */
export type TopupRequest = {
  _id: string
  status?: string
  /** For requests without a bundle. */
  coins?: number
  bundleSnapshot?: { name?: string; coins?: number; priceUSD?: number; discountPercent?: number } | null
  paymentReference?: string
  dealerNotes?: string
  adminNotes?: string
  rejectionReason?: string
  reviewedBy?: { username?: string } | string | null
  reviewedAt?: string
  createdAt?: string
}

/** Beans that somebody has paid out to the dealer, and the coins they became. */
export type IncomingBeans = {
  _id: string
  from?: { username?: string; playerId?: string; avatar?: string } | null
  amount?: number
  coins?: number
  coinDiscount?: number
  notes?: string
  createdAt?: string
}

/** Coins sent to somebody. */
export type CoinTransfer = {
  _id: string
  to?: { username?: string; playerId?: string; profilePicture?: string } | null
  amount?: number
  status?: string
  rollbackReason?: string
  notes?: string
  /** Sold by somebody who sells for the dealer. */
  metadata?: { soldByUsername?: string } | null
  createdAt?: string
}

export type PinStatus = { hasPin?: boolean; locked?: boolean; waitMinutes?: number }

export type DealerSeller = {
  user?: { _id?: string; username?: string; playerId?: string; avatar?: string } | null
  dailyLimit?: number | null
  todaySold?: number
  totalSold?: number
}

/** What somebody sees who sells for a dealer. */
export type SellerPanel = {
  dealer?: { username?: string; fullName?: string; avatar?: string; playerId?: string } | null
  dealerCoins?: number
  myTodaySold?: number
  myDailyLimit?: number | null
  totalSold?: number
  totalCount?: number
}

/** `discountPercent` and `description` are emptied by leaving them out. */
export type PackageFields = { packageName: string; coins: number; discountPercent?: number; description?: string }

/** Dates as moments: the first day's start, the last one's end. */
export type LedgerFilters = { startDate?: string; endDate?: string; search?: string }

type Ledger<Row> = {
  query: { page: number; limit: number } & LedgerFilters
  data: {
    transfers?: Row[] | null
    pagination?: { pages?: number; total?: number }
    totalAmount?: number
    totalCoins?: number
  }
}

export type DealerRoutes = {
  'GET /economy/coindealer/dashboard': { data: DealerDashboard }
  'GET /coindealer/packages/mine': { data: { packages?: DealerPackage[] | null } | DealerPackage[] }
  'POST /coindealer/packages': { body: PackageFields; data: unknown }
  'PUT /coindealer/packages/:id': { body: PackageFields | { isFeatured: true }; data: unknown }
  'DELETE /coindealer/packages/:id': { data: unknown }
  'PUT /coindealer/visibility': { body: { isPubliclyListed: boolean }; data: unknown }
  /** The whole record: what is missing is emptied. */
  'PUT /coindealer/contact': { body: ContactMethods; data: { contactMethods?: ContactMethods } }

  'GET /coindealer/bundles': { data: { bundles?: CoinBundle[] | null } | CoinBundle[] }
  'GET /coindealer/topup/custom-rate': { data: CustomCoinRate }
  'POST /coindealer/topup/request': {
    body: {
      bundleId: string
      paymentReference: string
      paymentProofUrl: string
      paymentProofFilename?: string
      dealerNotes?: string
    }
    data: unknown
  }
  'POST /coindealer/topup/pay-with-usd': {
    body: { bundleId: string; source: BeanSource } | { coins: number; source: BeanSource }
    data: unknown
  }
  'GET /coindealer/topup/history': {
    query: { page: number; limit: number; status?: string }
    data: { requests?: TopupRequest[] | null; pagination?: { pages?: number; total?: number } }
  }

  'POST /coindealer/transfer/search-user': { body: { query: string }; data: { user?: FoundPerson | null } }
  'GET /coindealer/pin': { data: PinStatus }
  'PUT /coindealer/pin': { body: { pin: string; currentPin?: string }; data: unknown }
  'POST /coindealer/transfer': {
    body: { recipientId: string; coins: number; pin: string; packageId?: string }
    data: unknown
  }

  'GET /coindealer/sellers': { data: { sellers?: DealerSeller[] | null; max?: number } }
  'POST /coindealer/sellers': { body: { playerId: string; dailyLimit?: number }; data: unknown }
  'PUT /coindealer/sellers/:id': { body: { dailyLimit: number | null }; data: unknown }
  'DELETE /coindealer/sellers/:id': { data: unknown }
  'GET /coindealer/seller/me': { data: SellerPanel }
  'DELETE /coindealer/seller/me': { data: unknown }

  'GET /coindealer/transfer/history': Ledger<CoinTransfer>
  'GET /coindealer/seller/history': Ledger<CoinTransfer>
  'GET /economy/coindealer/incoming-transfers': Ledger<IncomingBeans>

  // What everybody sees.
  'GET /coindealer/market': {
    query: { sort?: 'popular'; page: number; limit: number; search?: string }
    data: { packages?: DealerPackage[]; pagination?: { pages: number } }
  }
  'GET /coindealer/market/:dealerId': { data: { dealer?: Dealer; packages?: DealerPackage[] } }
  'POST /coindealer/market/packages/:id/click': { data: unknown }
}
