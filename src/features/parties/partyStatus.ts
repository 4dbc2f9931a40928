import type { PartyStatus } from '@protocol/parties'
import type { Translate } from '@/i18n/textTypes'

const keys = {
  live: 'partySquare.liveNow',
  ended: 'partySquare.ended',
  upcoming: 'partySquare.statusUpcoming',
  pending: 'partySquare.statusPending',
  rejected: 'partySquare.statusRejected',
  cancelled: 'partySquare.statusCancelled',
} as const satisfies Record<PartyStatus, string>

/** How far it has got. What this app doesn't know won't take place. */
export const statusLabel = (t: Translate<'liveRoom'>, status: PartyStatus): string =>
  t(Object.hasOwn(keys, status) ? keys[status] : keys.cancelled)
