import type { CommissionRange, MemberKind } from '@protocol/agencies'
import { queryOptions } from '@tanstack/react-query'
import { seeTruth } from '@/core/payOnce'
import { queryClient } from '@/core/queryClient'
import {
  getAgencyAssistantDashboard,
  getAgencyOwnerDashboard,
  getAgencyOwnerMembers,
  getAllAgencyBroadcasters,
  getMyBroadcasters,
  getOwnerBroadcasterReport,
  getOwnerCommissionsByBroadcaster,
  getOwnerIncomingTransfers,
  getOwnerInvitations,
} from './agenciesApi'

/** People go to and fro between the pages of the hub: what was there is there again at once, and loads anew. */
export const kept = { gcTime: 5 * 60_000 }

const key = (name: string, ...more: string[]) => ['agency', name, ...more]

export const ownerQuery = queryOptions({
  ...kept,
  queryKey: key('owner'),
  queryFn: () => seeTruth(getAgencyOwnerDashboard),
})

export const assistantQuery = queryOptions({
  ...kept,
  queryKey: key('assistant'),
  queryFn: () => seeTruth(getAgencyAssistantDashboard),
})

export const membersQuery = (kind: MemberKind) =>
  queryOptions({ ...kept, queryKey: key('members', kind), queryFn: () => getAgencyOwnerMembers(kind) })

export const incomingQuery = queryOptions({
  ...kept,
  queryKey: key('incoming'),
  queryFn: getOwnerIncomingTransfers,
})

export const invitationsQuery = queryOptions({
  ...kept,
  queryKey: key('invitations'),
  queryFn: getOwnerInvitations,
})

export const incomeQuery = (range: CommissionRange) =>
  queryOptions({ ...kept, queryKey: key('income', range), queryFn: () => getOwnerCommissionsByBroadcaster(range) })

export const reportQuery = (id: string, range: CommissionRange) =>
  queryOptions({ queryKey: key('report', id, range), queryFn: () => getOwnerBroadcasterReport(id, range) })

export const recruitsQuery = queryOptions({ ...kept, queryKey: key('recruits'), queryFn: getMyBroadcasters })

export const everybodyQuery = queryOptions({ ...kept, queryKey: key('everybody'), queryFn: getAllAgencyBroadcasters })

type Name = 'owner' | 'assistant' | 'members' | 'incoming' | 'invitations' | 'recruits'

/** Quietly: nobody has asked for it, and what is there stays when it fails. */
export const reloadAgency = (...names: Name[]): Promise<unknown> =>
  Promise.all(names.map((name) => queryClient.refetchQueries({ queryKey: key(name), type: 'active' })))
