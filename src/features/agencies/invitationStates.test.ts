import { expect, test } from 'vitest'
import { INVITATION_FILTERS, invitationState, passes } from './invitationStates'

test.each([
  [{ status: 'pending' }, 'pending', 'all pending'],
  [{ status: 'accepted', finalStatus: 'pending_admin' }, 'pendingAdmin', 'all pending'],
  [{ status: 'pending', finalStatus: 'approved' }, 'approved', 'all approved'],
  [{ status: 'rejected' }, 'rejected', 'all rejected'],
  [{ status: 'expired' }, 'expired', 'all'],
  [{ status: 'cancelled' }, 'cancelled', 'all'],
  [{ status: 'withdrawn' }, undefined, 'all'],
  [{}, undefined, 'all'],
])('%o reads "%s", below %s', (states, label, filters) => {
  const invitation = { _id: '1', ...states }
  expect(invitationState(invitation).label).toBe(label)
  expect(INVITATION_FILTERS.filter((filter) => passes(invitation, filter)).join(' ')).toBe(filters)
})
