import type {
  AgencyInvitation,
  AgencyMember,
  Answer,
  Commission,
  CommissionRange,
  ContractType,
  IncomingTransfer,
  MemberKind,
  SentInvitation,
} from '@protocol/agencies'
import { ApiError } from '@protocol/apiError'
import { call, getShared } from '@/core/calls/call'
import { clearSharedGets } from '@/core/calls/sharedGets'
import { unlessDone } from '@/core/calls/unlessDone'
import { fieldsOf, isRecord, recordsIn, textIn } from '@/core/records'
import { personIn } from '@/features/people/personIn'

const strict = { strict: true }

/** To join an agency. */
export async function getMyInvitations(): Promise<AgencyInvitation[]> {
  const answer = await getShared('GET /agency/my-invitations')
  const list = Array.isArray(answer) || answer === null ? answer : answer?.invitations
  // With a null in the place of the list there are none. Without either it isn't known.
  if (list !== null && !Array.isArray(list)) throw new ApiError('refused', 'Failed to fetch invitations')
  return recordsIn(list).filter((entry) => textIn(entry, '_id'))
}

export const respondToInvitation = (id: string, response: Answer, contractType?: ContractType) =>
  call('PUT /agency/invitation/:id/respond', { id }, { response, ...(contractType && { contractType }) }).catch(
    (error) => unlessDone(error, () => hasAnswered(id, response)),
  )

async function hasAnswered(id: string, response: Answer): Promise<boolean> {
  // One that was asked for meanwhile may tell the state before.
  clearSharedGets()
  const status = response === 'accept' ? 'accepted' : 'rejected'
  return (await getMyInvitations()).some(({ _id, userStatus }) => _id === id && userStatus === status)
}

/** To a broadcaster who wants to leave. */
export function respondToTransferAsOwner(id: string, response: Answer, notes = '') {
  const words = notes.trim()
  return call('POST /agency-owner/transfer/:id/respond', { id }, { response, ...(words && { notes: words }) })
}

/** To a broadcaster who wants to join. */
export const respondToIncomingTransfer = (id: string, response: Answer) =>
  call('POST /agency-owner/transfers/:id/respond-incoming', { id }, { response })

/** As the owner, to what a broadcaster asked for. */
export const respondOwnerContractChange = (broadcasterId: string, response: Answer) =>
  call('POST /agency-owner/contract/respond', {}, { broadcasterId, response })

/** As the broadcaster, to what the owner asked for. */
export const respondBroadcasterContractChange = (response: Answer) =>
  call('POST /broadcaster/contract/respond', {}, { response })

// As an agency's owner.

export const getAgencyOwnerDashboard = () => filled(call('GET /agency-owner/dashboard', {}, undefined, strict))

export const getAgencyOwnerMembers = async (type: MemberKind): Promise<AgencyMember[]> =>
  listIn(await call('GET /agency-owner/members', { type }, undefined, strict), 'members')

export const searchUserToInvite = async (text: string) =>
  personIn(await call('GET /agency-owner/search-user', { q: text.trim() }, undefined, { whole: true }))

export const inviteBroadcasterAsOwner = (userId: string) =>
  call('POST /agency-owner/invite-broadcaster', {}, { userId })

export const inviteAssistant = (userId: string, commissionShare: number) =>
  call('POST /agency-owner/invite-assistant', {}, { userId, commissionShare })

export const getOwnerInvitations = async (): Promise<SentInvitation[]> =>
  listIn(await call('GET /agency-owner/invitations', {}, undefined, strict), 'invitations')

export const getOwnerCommissions = async (page = 1, limit = 20): Promise<Commission[]> =>
  listIn(
    await call('GET /agency-owner/commissions', { page, limit }, undefined, strict),
    'transactions',
    'commissions',
    'items',
  )

export const getOwnerCommissionsByBroadcaster = (range: CommissionRange = '7d') =>
  filled(call('GET /agency-owner/commissions/by-broadcaster', { range }, undefined, strict))

export const getOwnerBroadcasterReport = (id: string, range: CommissionRange = '30d') =>
  filled(call('GET /agency-owner/broadcasters/:id/report', { id, range }, undefined, strict))

/** Who wants to join. */
export const getOwnerIncomingTransfers = async (): Promise<IncomingTransfer[]> =>
  listIn(await call('GET /agency-owner/transfers/incoming', {}, undefined, strict))

export const requestOwnerContractChange = (broadcasterId: string, to: ContractType) =>
  call('POST /agency-owner/contract/request', {}, { broadcasterId, to })

// As an assistant.

export const getAgencyAssistantDashboard = () =>
  withAgency(filled(call('GET /agency-assistant/dashboard', {}, undefined, strict)))

export const searchUserToInviteAssistant = async (text: string) =>
  personIn(await call('GET /agency-assistant/search-user', { q: text.trim() }, undefined, { whole: true }))

export const inviteBroadcasterAsAssistant = (userId: string) =>
  call('POST /agency-assistant/invite-broadcaster', {}, { userId })

export const getMyBroadcasters = async (): Promise<AgencyMember[]> =>
  listIn(await call('GET /agency-assistant/my-broadcasters', {}, undefined, strict), 'broadcasters')

export const getAllAgencyBroadcasters = async (): Promise<AgencyMember[]> =>
  listIn(await call('GET /agency-assistant/agency-broadcasters', {}, undefined, strict), 'broadcasters')

export const getAssistantCommissions = (page = 1, limit = 20) =>
  filled(call('GET /agency-assistant/commissions', { page, limit }, undefined, strict))

/** An empty answer has failed: what was there stays, and people can try again. */
async function filled<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const data = await answer
  if (!isRecord(data)) throw new ApiError('refused', '')
  return data
}

/** Without it all figures would read as if there were nothing. */
async function withAgency<Dashboard extends { agency?: unknown }>(answer: Promise<Dashboard>): Promise<Dashboard> {
  const dashboard = await answer
  if (!isRecord(dashboard.agency)) throw new ApiError('refused', '')
  return dashboard
}

/** The first list of these names, or the answer itself. What isn't a record, or comes without a list, counts as none. */
function listIn<Row>(answer: unknown, ...names: string[]): Row[] {
  const fields = fieldsOf(answer)
  return recordsIn([...names.map((name) => fields[name]), answer].find(Array.isArray)) as Row[]
}
