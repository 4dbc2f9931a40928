import type { ContactMethods, DealerPackage } from '@protocol/dealer'
import { askOnSheet } from '@/ui/sheets/askOnSheet'

/** A new package, or a changed one. */
export const editPackage = (pack: DealerPackage | null) =>
  askOnSheet<DealerPackage | null, true>(async () => (await import('./PackageModal')).PackageModal, pack)

/** How people reach the dealer. What is stored now, or null. */
export const editContacts = (contacts: ContactMethods): Promise<ContactMethods | null> =>
  askOnSheet(async () => (await import('./ContactModal')).ContactModal, contacts)
