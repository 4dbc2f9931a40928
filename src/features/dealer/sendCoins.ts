import type { DealerPackage } from '@protocol/dealer'
import { askOnSheet } from '@/ui/sheets/askOnSheet'

export type SaleQuestion = {
  /** What a sale may belong to. */
  packages: readonly DealerPackage[]
  /** The coins are those of a dealer, for whom one sells. */
  isSeller?: boolean
}

/** Coins to somebody, confirmed by a PIN. */
export const sendCoins = (question: SaleQuestion) =>
  askOnSheet<SaleQuestion, true>(async () => (await import('./TransferModal')).TransferModal, question)
