import type { ContributionPeriod } from '@protocol/roomOrder'
import { call } from '@/core/calls/call'

export const getKickLogs = (id: string) => call('GET /voice/rooms/:id/kick-logs', { id }, undefined, { bare: true })

/** Lifts the lock of an active entry, and deletes any other. */
export const liftOrRemoveLog = (id: string, entryId: string) =>
  call('DELETE /voice/rooms/:id/kick-logs/:entryId', { id, entryId }, undefined, { bare: true })

export const getContributions = (id: string, period: ContributionPeriod) =>
  call('GET /voice/rooms/:id/diamond-contribution', { id, period })
