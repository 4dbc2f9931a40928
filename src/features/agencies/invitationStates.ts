import type { SentInvitation } from '@protocol/agencies'
import type { PillTone } from '@/ui/StatusPill'

export const INVITATION_FILTERS = ['all', 'pending', 'approved', 'rejected'] as const
export type InvitationFilter = (typeof INVITATION_FILTERS)[number]

const states = {
  pending: { tone: 'primary', label: 'pending' },
  pending_user: { tone: 'primary', label: 'pendingUser' },
  pending_admin: { tone: 'warning', label: 'pendingAdmin' },
  approved: { tone: 'success', label: 'approved' },
  rejected: { tone: 'error', label: 'rejected' },
  expired: { tone: 'muted', label: 'expired' },
  cancelled: { tone: 'muted', label: 'cancelled' },
} as const satisfies Record<string, { tone: PillTone; label: string }>

type State = { status: string; tone: PillTone; label?: (typeof states)[keyof typeof states]['label'] }

/** The outcome, once there is one. Unknown states go by their own name. */
export function invitationState({ finalStatus, status }: SentInvitation): State {
  const state = finalStatus || status || ''
  return { status: state, tone: 'muted', ...(Object.hasOwn(states, state) && states[state as keyof typeof states]) }
}

/** Three states are "pending": whoever waits doesn't care for whom. */
export function passes(invitation: SentInvitation, filter: InvitationFilter): boolean {
  const { status } = invitationState(invitation)
  return filter === 'all' || (filter === 'pending' ? status.startsWith('pending') : status === filter)
}
