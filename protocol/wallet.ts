import type { BusinessRole, Wallet } from './auth'

/** The balances as the economy calls give them. Beans are US dollars, in the fields named `usd…`. */
export type EconomyWallet = Wallet & {
  /** Beans to pay out, or to load coins with. */
  usdWithdrawable?: number
  usdPending?: number
  totalDiamondsEarned?: number
  totalDiamondsConverted?: number
  conversionRate?: { diamondToUSD?: number; diamondToCoinsPercent?: number; diamondsValueUSD?: number }
}

/** A change of balance, the numbers on top or in `wallets`. Without any, the balances have to be read anew. */
export type WalletNews = Wallet & { wallets?: Wallet }

/** Coins in the phone's store. A package without a product id can't be bought there. */
export type CoinPackage = {
  _id: string
  coinAmount: number
  bonusCoins?: number
  priceUSD: number
  googlePlayProductId?: string
  appleProductId?: string
  displayOrder?: number
}

export type StoreMethod = 'google_play' | 'apple_iap'

type Side = { _id?: string; username?: string; profilePicture?: string }

/** One line of the history. A side that is null is the service itself. */
export type WalletTransaction = {
  _id: string
  type?: string
  status?: string
  amount: number
  /** "usd" for beans, "diamonds", "silver"; all else are coins. */
  currency?: string
  notes?: string
  from?: Side | null
  to?: Side | null
  createdAt?: string
}

/** A name in both languages, or as it stands. */
export type GameText = string | { tr?: string; en?: string }

/** One played game. `kind` says which fields it has; there may be kinds that nobody here knows. */
export type GameHistoryRow = {
  id: string
  kind?: 'round' | 'spin' | 'session' | 'crash' | 'table' | (string & {})
  gameName?: GameText
  at?: string | number
  roundNo?: number
  bet?: number
  win?: number
  result?: { name?: GameText; odds?: number }
  presses?: number
  picks?: { name?: GameText; amount?: number; win?: number }[]
  free?: boolean
  info?: { k: string; v: number }[]
}

export type BroadcasterLevel = {
  level?: number
  name: string
  minDiamonds: number
  maxDiamonds?: number
  multiplier?: number
  diamondsToNextLevel?: number
}

export type BroadcasterLevels = {
  currentLevel: BroadcasterLevel
  nextLevel?: BroadcasterLevel
  totalDiamondsEarned?: number
  allLevels?: BroadcasterLevel[]
}

/** Whose beans are spent: one's own, or the agency's. */
export type BeanSource = 'personal' | 'agency'

export type WalletRoutes = {
  'GET /economy/wallet': {
    data: { wallet?: EconomyWallet; businessRoles?: BusinessRole[]; broadcasterLevelData?: BroadcasterLevels | null }
  }
  'GET /mall/coins/packages': { data: { packages?: CoinPackage[] } }
  'GET /mall/coins/iap-eligibility': {
    query: { platform: StoreMethod }
    data: { allowed?: boolean; reason?: string } | undefined
  }
  /** Credits what the token was paid for, once. */
  'POST /mall/coins/purchase': {
    body: { packageId: string; paymentMethod: StoreMethod; purchaseToken: string }
    data: { coinsAdded?: number; newBalance?: number; packageName?: string } | undefined
  }
  'POST /economy/diamonds/convert': { body: { diamonds: number }; data: unknown }
  'POST /economy/coins/load-self': { body: { amount: number; source: BeanSource }; data: { coinsAdded?: number } }
  /** The whole body is the answer. `pending`: held until the staff has agreed. */
  'POST /economy/transfer/coindealer': {
    body: { coindealerPlayerId: string; amount: number; source: BeanSource }
    data: { pending?: boolean; title?: string; message?: string }
  }
  'GET /economy/transactions/history': {
    query: { page: number; limit: number; excludeGames: 1 }
    data: {
      transactions?: WalletTransaction[]
      pagination?: { total: number; page: number; pages: number; limit: number }
    }
  }
  /** Newest first; `next` asks for what lies before. */
  'GET /economy/games/history': {
    query: { limit: number; before?: string; game?: string }
    data: { rows?: GameHistoryRow[]; next?: string | null }
  }
  /** A form with the one field "file". */
  'POST /auth/upload/file': { query: { folder: string }; data: { url?: string } }
}

export type WalletServerEvents = { wallet_updated: WalletNews }
