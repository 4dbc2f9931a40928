import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { deletePerson } from '../people/deletePerson'
import { afterDeed, type StoredRequest } from './requests'
import { requestWords } from './words'

const HOUR = 3_600_000

/** How long it takes from the approval. People who leave get a week to think again. */
const TAKES_MS = { account_delete: 7 * 24 * HOUR, data_export: HOUR }

type Words = { reason?: string; note?: string }

/** The staff's word on a request, or on somebody's wish to stay after all. */
export function decide(service: Service, request: StoredRequest, isApproved: boolean, { reason, note }: Words = {}) {
  const { clock } = service
  const status = afterDeed(request, isApproved ? 'approve' : 'reject')
  request.status = status ?? refuse('ALREADY_DECIDED', 'Bu talep artık karar beklemiyor.', 409)
  if (note) request.adminNotes = note
  if (!isApproved && reason) request.rejectionReason = reason
  tell(service, request)
  if (status === 'approved') setDue(service, request, clock.now() + TAKES_MS[request.type])
  // Its day may have passed while they thought about it.
  if (status === 'cancel_rejected') setDue(service, request, request.dueAt ?? clock.now())
}

export function setDue(service: Service, request: StoredRequest, at: number): void {
  request.dueAt = at
  service.clock.at(at, () => {
    // Another day may have been set since.
    if (request.dueAt === at && afterDeed(request, 'carryOut')) carryOut(service, request)
  })
}

export function carryOut(service: Service, request: StoredRequest): void {
  request.status = afterDeed(request, 'carryOut') ?? refuse('NOT_APPROVED', 'This request is not approved.')
  const user = service.db.people.get(request.userId)
  if (request.type === 'data_export') tell(service, request)
  else if (user) deletePerson(service, user)
}

const tell = (service: Service, request: StoredRequest): void =>
  notify(service, request.userId, {
    type: 'admin_message',
    ...requestWords(service, request),
    actionData: { action: 'open_security' },
  })
