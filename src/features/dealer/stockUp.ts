import { askOnSheet } from '@/ui/sheets/askOnSheet'

/** Stocks up. `beans`: what the dealer could pay with. True once coins were bought or asked for. */
export const stockUp = async (beans: number): Promise<boolean> =>
  (await askOnSheet<number, true>(async () => (await import('./BundleTopupModal')).BundleTopupModal, beans)) === true
