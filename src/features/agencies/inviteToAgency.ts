import { askOnSheet } from '@/ui/sheets/askOnSheet'
import type { InvitationKind } from './invitationKinds'

/** Asks whom, and sends the invitation. */
export const inviteToAgency = (kind: InvitationKind): Promise<unknown> =>
  askOnSheet(async () => (await import('./InviteSheet')).InviteSheet, kind)
