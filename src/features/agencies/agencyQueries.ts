import type { AgencyMember, CommissionRange, MemberKind } from '@protocol/agencies'
import { queryOptions } from '@tanstack/react-query'
import { keptAWhile, queryClient, readAnew } from '@/core/queryClient'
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

const key = (name: string, ...more: string[]) => ['agency', name, ...more]

export const ownerQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('owner'),
  queryFn: getAgencyOwnerDashboard,
})

export const assistantQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('assistant'),
  queryFn: getAgencyAssistantDashboard,
})

export const membersQuery = (kind: MemberKind) =>
  queryOptions({ ...keptAWhile, queryKey: key('members', kind), queryFn: () => getAgencyOwnerMembers(kind) })

export const incomingQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('incoming'),
  queryFn: getOwnerIncomingTransfers,
})

export const invitationsQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('invitations'),
  queryFn: getOwnerInvitations,
})

export const incomeQuery = (range: CommissionRange) =>
  queryOptions({
    ...keptAWhile,
    queryKey: key('income', range),
    queryFn: () => getOwnerCommissionsByBroadcaster(range),
  })

export const reportQuery = (id: string, range: CommissionRange) =>
  queryOptions({ queryKey: key('report', id, range), queryFn: () => getOwnerBroadcasterReport(id, range) })

export const recruitsQuery = queryOptions({ ...keptAWhile, queryKey: key('recruits'), queryFn: getMyBroadcasters })

export const everybodyQuery = queryOptions({
  ...keptAWhile,
  queryKey: key('everybody'),
  queryFn: getAllAgencyBroadcasters,
})

/** All of it that is on show: most changes touch several lists and the figures above them. */
export const reloadAgency = (): Promise<boolean> => readAnew([['agency']])

/** What was just agreed on shows at once, so that nobody can answer it twice. */
export function changeMember(id: string, change: Partial<AgencyMember>): void {
  queryClient.setQueryData(membersQuery('broadcaster').queryKey, (members) =>
    members?.map((member) => (member._id === id ? { ...member, ...change } : member)),
  )
  reloadAgency()
}

/** They have their answer. */
export function removeIncoming(id: string): void {
  queryClient.setQueryData(incomingQuery.queryKey, (transfers) => transfers?.filter(({ _id }) => _id !== id))
  reloadAgency()
}
