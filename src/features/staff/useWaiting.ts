import { useQueries } from '@tanstack/react-query'
import { isRecord, numberOf } from '@/core/records'
import { staffSupportSummary } from '@/features/support/supportApi'
import { useSeen } from '@/ui/useSeen'
import { staffDealerHolds } from './ownerApi'
import { invitations, transfers } from './queues/agencies/agencyQueues'
import { MODERATION_QUEUES } from './queues/moderation/moderationQueues'
import { staffApprovalCounts } from './queues/queuesApi'
import { queueKey } from './queues/StaffQueue'
import type { StaffTabKey } from './staffTabs'
import { supportTotalKey } from './support/staffChats'

/** A number that colleagues and people change follows within this time. */
const EVERY_MS = 60_000

type Source = { queryKey: string[]; queryFn: () => Promise<unknown> }

/** The tab's own queries, where it has some: once it is open, nothing is asked for twice. */
const ofQueues = (queues: readonly { key: string; load: () => Promise<readonly unknown[]> }[]): Source[] =>
  queues.map(({ key, load }) => ({ queryKey: queueKey(key), queryFn: () => load() }))

const sources: Partial<Record<StaffTabKey, Source[]>> = {
  moderation: ofQueues(MODERATION_QUEUES),
  agencies: ofQueues([invitations, transfers]),
  support: [{ queryKey: supportTotalKey, queryFn: async () => (await staffSupportSummary()).total }],
  approvals: [{ queryKey: queueKey('counts'), queryFn: staffApprovalCounts }],
  dealer: [{ queryKey: queueKey('holdCount'), queryFn: async () => (await staffDealerHolds())?.pending?.count ?? 0 }],
}

/** A list, a number, or several of them by name. Nothing while it isn't there. */
function countOf(data: unknown): number {
  if (Array.isArray(data)) return data.length
  return isRecord(data) ? Object.values(data).reduce((sum: number, count) => sum + numberOf(count), 0) : numberOf(data)
}

/** How much waits in one of these tabs. */
export function useWaiting(tabs: readonly StaffTabKey[]): (tab: StaffTabKey) => number {
  const asked = tabs.flatMap((tab) => (sources[tab] ?? []).map((source) => ({ tab, source })))
  const refetchInterval = useSeen() && EVERY_MS
  const answers = useQueries({ queries: asked.map(({ source }) => ({ ...source, refetchInterval })) })
  return (tab) => answers.reduce((sum, { data }, i) => (asked[i]?.tab === tab ? sum + countOf(data) : sum), 0)
}
