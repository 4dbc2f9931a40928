import type { AgencyInvitation, Answer, ContractType } from '@protocol/agencies'
import { ApiError } from '@protocol/apiError'
import { call, getShared } from '@/core/call'
import { isRecord, textIn } from '@/core/records'

/** A lost answer may have been carried out: then the next try ends well. */
const once = { once: 'header' } as const

/** To join an agency. */
export async function getMyInvitations(): Promise<AgencyInvitation[]> {
  const answer = await getShared('GET /agency/my-invitations')
  const list = Array.isArray(answer) ? answer : answer?.invitations
  // An answer without a list doesn't mean that there are none.
  if (!Array.isArray(list)) throw new ApiError('refused', 'Failed to fetch invitations')
  return list.filter((entry) => isRecord(entry) && textIn(entry, '_id'))
}

export const respondToInvitation = (id: string, response: Answer, contractType?: ContractType) =>
  call('PUT /agency/invitation/:id/respond', { id }, { response, ...(contractType && { contractType }) }, once)

/** To a broadcaster who wants to leave. */
export function respondToTransferAsOwner(id: string, response: Answer, notes = '') {
  const words = notes.trim()
  return call('POST /agency-owner/transfer/:id/respond', { id }, { response, ...(words && { notes: words }) }, once)
}

/** To a broadcaster who wants to join. */
export const respondToIncomingTransfer = (id: string, response: Answer) =>
  call('POST /agency-owner/transfers/:id/respond-incoming', { id }, { response }, once)

/** As the owner, to what a broadcaster asked for. */
export const respondOwnerContractChange = (broadcasterId: string, response: Answer) =>
  call('POST /agency-owner/contract/respond', {}, { broadcasterId, response }, once)

/** As the broadcaster, to what the owner asked for. */
export const respondBroadcasterContractChange = (response: Answer) =>
  call('POST /broadcaster/contract/respond', {}, { response }, once)
