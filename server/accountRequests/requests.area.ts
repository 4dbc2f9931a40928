import type { AccountRequestType } from '@protocol/accountRequests'
import type { SessionUser } from '@protocol/auth'
import { numberedPage } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { onDeletion } from '../people/deletePerson'
import {
  addRequest,
  afterDeed,
  historyRecord,
  openRecord,
  openRequest,
  requestsOf,
  type StoredRequest,
} from './requests'
import { waitingFromStart } from './sampleRequests'

const LONGEST_TEXT = 1000

const textIn = (value: unknown): string =>
  String(value ?? '')
    .trim()
    .slice(0, LONGEST_TEXT)

/** What people want done with their accounts and their data. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('accountRequests', () => new Map(waitingFromStart(clock.now()).map((request) => [request._id, request])))

  onDeletion(service, ({ _id }) => {
    for (const [id, { userId }] of db.accountRequests) if (userId === _id) db.accountRequests.delete(id)
  })

  function ask(
    user: SessionUser,
    type: AccountRequestType,
    body: { email: string; reason: string; feedback?: string },
  ) {
    const [email, reason] = [textIn(body.email), textIn(body.reason)]
    if (!reason) refuse('VALIDATION_ERROR', 'Please say why.')
    if (openRequest(db, user, type)) refuse('REQUEST_EXISTS', 'You already have an open request of this kind.', 409)
    addRequest(db, { userId: user._id, type, email, reason, feedback: textIn(body.feedback), at: clock.now() })
  }
  const ownRequest = ({ _id }: SessionUser, id: string): StoredRequest =>
    requestsOf(db, _id).find((request) => request._id === id && !request.isSample) ??
    refuse('REQUEST_NOT_FOUND', 'There is no such request.', 404)

  route('GET /auth/requests/active', ({ user }) => ({
    delete: openRecord(openRequest(db, user, 'account_delete'), clock.now()),
    export: openRecord(openRequest(db, user, 'data_export'), clock.now()),
  }))
  route('POST /auth/requests/data-export', ({ user, body }) => {
    if (!/^\S+@\S+\.\S+$/.test(textIn(body.email))) refuse('VALIDATION_ERROR', 'Please enter a valid email.')
    ask(user, 'data_export', body)
  })
  route('POST /auth/requests/account-delete', ({ user, body }) => ask(user, 'account_delete', body))

  route('DELETE /auth/requests/:id', ({ user, params }) => {
    const request = ownRequest(user, params.id)
    request.status =
      afterDeed(request, 'withdraw') ?? refuse('ALREADY_DECIDED', 'This request has already been decided.', 409)
  })
  route('POST /auth/requests/:id/cancel', ({ user, params }) => {
    const request = ownRequest(user, params.id)
    request.status =
      afterDeed(request, 'askToStay') ?? refuse('NOT_APPROVED', 'Only an approved deletion can be called off.', 409)
  })

  route('GET /auth/requests/history', ({ user, params }) => {
    const own = requestsOf(db, user._id).filter(({ type }) => type === params.type)
    const { rows, pagination } = numberedPage(own, params)
    return { requests: rows.map((request) => historyRecord(request, clock.now())), pagination }
  })
}
