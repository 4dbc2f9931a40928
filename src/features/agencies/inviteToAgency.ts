import { askOnSheet } from '@/ui/sheets/askOnSheet'
import type { InvitationKind } from './invitationKinds'

/** Asks whom, and sends the invitation. True once it was sent. */
export const inviteToAgency = async (kind: InvitationKind): Promise<boolean> =>
  (await askOnSheet<InvitationKind, true>(async () => (await import('./InviteSheet')).InviteSheet, kind)) === true
