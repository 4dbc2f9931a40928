import type { DealerPackage } from '@protocol/dealers'
import { askOnSheet } from '@/ui/askOnSheet'

export type SaleQuestion = {
  /** What a sale may belong to. */
  packages: readonly DealerPackage[]
  /** The dealer's balance, for those who sell for one. Without it, one's own. */
  coins?: number
}

/** Coins to somebody, confirmed by a PIN. True once they have been sent. */
export const sendCoins = async (question: SaleQuestion): Promise<boolean> =>
  (await askOnSheet<SaleQuestion, true>(async () => (await import('./TransferModal')).TransferModal, question)) === true
