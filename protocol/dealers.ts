/** Coins that a dealer sends, held back until the owner has decided. */
export type HeldTransfer = { _id: string; fromUserId: string; toUserId: string; coins: number; createdAt: string }

/** Coins as a dealer offers them. The price is in beans, so in dollars. */
export type DealerPackage = {
  _id: string
  packageName?: string
  coins?: number
  priceUSD?: number
  discountPercent?: number
  description?: string
  dealer?: Dealer | null
}

export type Dealer = {
  _id: string
  username?: string
  profilePicture?: string
  coindealerInfo?: {
    isVerified?: boolean
    contactMethods?: { whatsapp?: string; telegram?: string; phone?: string; instagram?: string }
  }
}

export type DealerRoutes = {
  'GET /coindealer/market': {
    query: { sort?: 'popular'; page: number; limit: number; search?: string }
    data: { packages?: DealerPackage[]; pagination?: { pages: number } }
  }
  'GET /coindealer/market/:dealerId': { data: { dealer?: Dealer; packages?: DealerPackage[] } }
  'POST /coindealer/market/packages/:id/click': { data: unknown }
  'GET /admin/dealer-transfers/holds': {
    query: { status: 'pending'; limit: number }
    data: { holds?: HeldTransfer[]; pending?: { count?: number } }
  }
}
