/** Coins that a dealer sends, held back until the owner has decided. */
export type HeldTransfer = { _id: string; fromUserId: string; toUserId: string; coins: number; createdAt: string }

export type DealerRoutes = {
  'GET /admin/dealer-transfers/holds': {
    query: { status: 'pending'; limit: number }
    data: { holds?: HeldTransfer[]; pending?: { count?: number } }
  }
}
