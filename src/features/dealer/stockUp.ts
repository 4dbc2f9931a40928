import { askOnSheet } from '@/ui/sheets/askOnSheet'

/** Coins for the dealer, bought or asked for. */
export const stockUp = () =>
  askOnSheet<null, true>(async () => (await import('./BundleTopupModal')).BundleTopupModal, null)
